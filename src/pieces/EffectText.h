#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Builds the texts that describe effects: fills their placeholders and joins their lines.
namespace EffectText {

std::string number(double value);

/// Replaces every occurrence of the placeholder.
std::string fill(std::string text, std::string_view placeholder, std::string_view replacement);
/// A number also settles the words that go with it: "{value} {value|hit|hits}", "{value|once|{value} times}".
std::string fill(std::string text, std::string_view placeholder, double value);

/// Appends a part unless it is empty, after the separator unless it is the first.
void append(std::string& text, const std::string& part, std::string_view separator = "\n");

/// The names of the piece types, joined by "/". Unknown ids are left out.
std::string cardNames(const std::vector<int>& cardIds);
std::string distinctCardNames(const std::vector<int>& cardIds);

} // namespace EffectText
