#include "foundation/StringConvert.h"

#include "engine/core/Numbers.h"
#include "engine/io/Digest.h"
#include "foundation/NumberText.h"
#include "foundation/ObjectConvert.h"

#include <algorithm>
#include <istream>
#include <ostream>
#include <regex>

namespace {
bool startsCharacter(int byte) {
    return (byte & 0xC0) != 0x80;
}

/// The text for what stands between a pair of braces: an index and perhaps a colon and a format.
std::string fillPlaceholder(std::string_view placeholder, const std::vector<Value>& values) {
    const size_t colon = placeholder.find(':');
    const auto index = NumberText::parseWhole(placeholder.substr(0, colon));
    if (!index || *index < 0 || *index >= std::ssize(values))
        throw ConversionError("there is no value for {" + std::string(placeholder) + "}");

    const Value& value = values[*index];
    const bool isNumber = value.getIf<std::int64_t>() || value.getIf<float>() || value.getIf<double>();
    if (!isNumber || colon == std::string_view::npos || colon + 1 == placeholder.size())
        return ObjectConvert::toString(value);
    return NumberText::formatted(ObjectConvert::toDouble(value), placeholder.substr(colon + 1));
}

bool matchesWhole(const std::string& text, const std::regex& pattern) {
    // The matcher recurses once for each character, so a huge text would overflow the stack.
    constexpr size_t LongestMatch = 2048;
    return text.size() <= LongestMatch && std::regex_match(text, pattern);
}
} // namespace

namespace StringConvert {

bool IsNullOrEmpty(std::string_view text) {
    return text.empty() || text == "0";
}

std::string formatList(std::string_view pattern, const std::vector<Value>& values) {
    std::string text;
    for (size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        if (c != '{' && c != '}') {
            text += c;
        } else if (i + 1 < pattern.size() && pattern[i + 1] == c) {
            text += pattern[i++];
        } else {
            const size_t close = pattern.find('}', i);
            if (c == '}' || close == std::string_view::npos)
                throw ConversionError("a brace has no partner");
            text += fillPlaceholder(pattern.substr(i + 1, close - i - 1), values);
            i = close;
        }
    }
    return text;
}

std::string replace(std::string text, std::string_view from, std::string_view to) {
    if (from.empty())
        return text;
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
    return text;
}

std::vector<std::string> split(std::string_view text, char separator) {
    std::vector<std::string> parts(1);
    for (const char c : text) {
        if (c == separator)
            parts.emplace_back();
        else
            parts.back() += c;
    }
    return parts;
}

std::string_view trim(std::string_view text) {
    constexpr std::string_view Blanks = " \t\n\v\f\r";
    text.remove_prefix(std::min(text.find_first_not_of(Blanks), text.size()));
    return text.substr(0, text.find_last_not_of(Blanks) + 1);
}

int characterCount(std::string_view text) {
    return static_cast<int>(std::ranges::count_if(text, startsCharacter));
}

std::string firstCharacters(std::string_view text, int count) {
    size_t end = 0;
    while (end < text.size() && (!startsCharacter(text[end]) || count-- > 0))
        ++end;
    return std::string(text.substr(0, end));
}

Vec2 sizeValue(const std::string& text) {
    if (text.empty())
        return Vec2(0);
    const auto parts = split(text, ',');
    if (parts.size() < 2)
        throw ConversionError("\"" + text + "\" is no pair of numbers");
    return {ObjectConvert::toFloat(replace(parts[0], "{", "")), ObjectConvert::toFloat(replace(parts[1], "}", ""))};
}

Vec3 pointValue(const std::string& text) {
    return {sizeValue(text), 0};
}
std::string MD5(std::string_view text) {
    return Digest::md5(text);
}
std::string SHA1(std::string_view text) {
    return Digest::sha1(text);
}
bool equals(std::string_view a, std::string_view b) {
    return a == b;
}

void writeString(std::ostream& writer, std::string_view text) {
    writer.put(static_cast<char>(characterCount(text))) << text;
}

std::string readString(std::istream& reader) {
    std::string text;
    for (int left = reader.get(); left > 0 && reader.peek() != EOF; --left) {
        do
            text += static_cast<char>(reader.get());
        while (!startsCharacter(reader.peek()));
    }
    return text;
}

std::string capitalizeFirstLetter(std::string text) {
    if (!text.empty())
        text[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(text[0])));
    return text;
}

std::string CutUserName(const std::string& text, float percent) {
    if (text.empty())
        return text;
    return firstCharacters(text, toInt(static_cast<float>(characterCount(text)) * percent)) + "...";
}

int GetUTF8Length(std::string_view text) {
    return static_cast<int>(text.size());
}

bool IsUrl(const std::string& text) {
    static const std::regex pattern(R"(https?://([-\w]+\.)+[-\w]+(/[-\w./?%&=]*)?)");
    return matchesWhole(text, pattern);
}

bool IsNumeric(const std::string& text) {
    static const std::regex pattern(R"([+-]?\d*\.?\d*)");
    return matchesWhole(text, pattern);
}

bool IsEmail(const std::string& text) {
    static const std::regex pattern(R"([-\w.]+@(\[(\d{1,3}\.){3}|([-\w]+\.)+)([a-zA-Z]{2,4}|\d{1,3})\]?)");
    return matchesWhole(text, pattern);
}

std::string removeQuotes(const std::string& text) {
    return text.size() > 1 && text.front() == '"' && text.back() == '"' ? text.substr(1, text.size() - 2) : text;
}

std::string findMidStrEx(const std::string& source, const std::string& start, const std::string& stop) {
    const size_t startAt = source.find(start);
    if (startAt == std::string::npos)
        return {};
    const size_t from = startAt + start.size();
    const size_t stopAt = source.find(stop, from);
    return stopAt == std::string::npos ? "" : source.substr(from, stopAt - from);
}

} // namespace StringConvert
