#pragma once

#include <filesystem>
#include <optional>
#include <string>

/// The built-in resources, by their path below `Paths::resources()`, extension included.
namespace Resources {

std::filesystem::path path(const std::string& name);
std::optional<std::string> read(const std::string& name);

} // namespace Resources
