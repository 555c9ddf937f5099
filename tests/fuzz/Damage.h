#pragma once

#include <random>
#include <string>

/// Ways to spoil a sound input. The same generator state gives the same damage.
namespace Damage {

/// Overwrites, repeats, drops or cuts off bytes.
std::string toBytes(const std::string& sound, std::mt19937& random);
/// Keeps JSON well formed, so that the damage gets past the parser: members go missing, change their type or take
/// extreme values. Any other input has its bytes damaged.
std::string toValues(const std::string& input, std::mt19937& random);

} // namespace Damage
