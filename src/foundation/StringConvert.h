#pragma once

#include "engine/io/Value.h"

#include <iosfwd>

/// Helpers on UTF-8 texts. Lengths and positions count characters, not bytes.
namespace StringConvert {

/// The game's test for an absent text: empty, or exactly "0".
bool IsNullOrEmpty(std::string_view text);

/// Fills `{0}`, `{1:00}`, `{0:D2}`, `{0:F1}`, `{0:0.##}` and the like; `{{` and `}}` are braces.
/// Throws a `ConversionError` for a stray brace or a placeholder without a value.
std::string formatList(std::string_view pattern, const std::vector<Value>& values);
template <class... Values>
std::string format(std::string_view pattern, const Values&... values) {
    return formatList(pattern, std::vector<Value>{Value(values)...});
}

/// Replaces every occurrence, as in `replace(desc, "{value}", "3")`.
std::string replace(std::string text, std::string_view from, std::string_view to);
std::vector<std::string> split(std::string_view text, char separator);
std::string_view trim(std::string_view text);
int characterCount(std::string_view text);
std::string firstCharacters(std::string_view text, int count);

/// From "{x,y}".
Vec2 sizeValue(const std::string& text);             // Dormant.
Vec3 pointValue(const std::string& text);            // Dormant.
std::string MD5(std::string_view text);              // Dormant.
std::string SHA1(std::string_view text);             // Dormant.
bool equals(std::string_view a, std::string_view b); // Dormant.
/// One byte with the character count, then the characters.
void writeString(std::ostream& writer, std::string_view text);   // Dormant.
std::string readString(std::istream& reader);                    // Dormant.
std::string capitalizeFirstLetter(std::string text);             // Dormant.
std::string CutUserName(const std::string& text, float percent); // Dormant.
int GetUTF8Length(std::string_view text);                        // Dormant.
bool IsUrl(const std::string& text);                             // Dormant.
bool IsNumeric(const std::string& text);                         // Dormant.
bool IsEmail(const std::string& text);                           // Dormant.
std::string removeQuotes(const std::string& text);
std::string findMidStrEx(const std::string& source, const std::string& start, const std::string& stop); // Dormant.

} // namespace StringConvert
