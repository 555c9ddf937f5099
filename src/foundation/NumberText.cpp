#include "foundation/NumberText.h"

#include "foundation/ConversionError.h"
#include "foundation/StringConvert.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {
bool isDigit(char c) {
    return c >= '0' && c <= '9';
}

/// The text without blanks and without a plus sign; empty unless a digit or a point follows the sign.
std::string_view bareNumber(std::string_view text) {
    text = StringConvert::trim(text);
    const size_t start = text.starts_with('+') || text.starts_with('-') ? 1 : 0;
    if (start >= text.size() || !(isDigit(text[start]) || text[start] == '.'))
        return {};
    return text.starts_with('+') ? text.substr(1) : text;
}

template <class Number>
std::optional<Number> parseExactly(std::string_view text) {
    Number number{};
    const auto parsed = std::from_chars(text.begin(), text.end(), number);
    return parsed.ec == std::errc() && parsed.ptr == text.end() ? std::optional(number) : std::nullopt;
}

void addOne(std::string& digits) {
    const size_t last = digits.find_last_not_of('9');
    std::fill(digits.begin() + static_cast<std::ptrdiff_t>(last + 1), digits.end(), '0');
    if (last == std::string::npos)
        digits.insert(0, "1");
    else
        ++digits[last];
}

/// The digits of the magnitude times 10^decimals, rounded to a whole number; none for zero.
std::string scaledDigits(double magnitude, int decimals) {
    const std::string scientific = fmt::format("{:.{}e}", magnitude, NumberText::DoubleDigits - 1);
    const size_t exponentMark = scientific.find('e');
    std::string digits = scientific.substr(0, exponentMark).erase(1, 1);
    const int kept = std::stoi(scientific.substr(exponentMark + 1)) + 1 + decimals;
    if (kept < 0)
        return {};
    const bool roundsUp = kept < static_cast<int>(digits.size()) && digits[kept] >= '5';
    digits.resize(kept, '0');
    if (roundsUp)
        addOne(digits);
    return digits.erase(0, digits.find_first_not_of('0'));
}

std::string withGroupCommas(std::string number) {
    const size_t firstDigit = number.starts_with('-') ? 1 : 0;
    for (size_t end = std::min(number.find('.'), number.size()); end > firstDigit + 3; end -= 3)
        number.insert(end - 3, ",");
    return number;
}

int occurrences(std::string_view text, char wanted) {
    return static_cast<int>(std::ranges::count(text, wanted));
}
} // namespace

std::optional<std::int64_t> NumberText::parseWhole(std::string_view text) {
    return parseExactly<std::int64_t>(bareNumber(text));
}

std::optional<double> NumberText::parseNumber(std::string_view text) {
    text = StringConvert::trim(text);
    if (text == "NaN" || text == "Infinity" || text == "-Infinity")
        return parseExactly<double>(text);
    std::string number(bareNumber(text));
    const auto wholeEnd =
        number.begin() + static_cast<std::ptrdiff_t>(std::min(number.find_first_of(".eE"), number.size()));
    number.erase(std::remove(number.begin(), wholeEnd, ','), wholeEnd);
    return parseExactly<double>(number);
}

std::string NumberText::general(double number, int digits) {
    if (std::isnan(number))
        return "NaN";
    if (std::isinf(number))
        return number > 0 ? "Infinity" : "-Infinity";
    return number == 0 ? "0" : fmt::format("{:.{}G}", number, digits);
}

std::string NumberText::fixed(double number, int minDecimals, int maxDecimals, int minWholeDigits) {
    if (!std::isfinite(number))
        return general(number, DoubleDigits);
    std::string digits = scaledDigits(std::abs(number), maxDecimals);
    const char* sign = number < 0 && !digits.empty() ? "-" : "";
    digits = fmt::format("{:0>{}}", digits, minWholeDigits + maxDecimals);

    const size_t wholeDigits = digits.size() - maxDecimals;
    while (digits.size() > wholeDigits + minDecimals && digits.back() == '0')
        digits.pop_back();
    return sign + (digits.size() > wholeDigits ? digits.insert(wholeDigits, ".") : digits);
}

std::string NumberText::formatted(double number, std::string_view format) {
    if (format.find_first_not_of("0#.,") == std::string_view::npos) {
        const std::string_view whole = format.substr(0, format.find('.'));
        const std::string_view fraction = format.substr(whole.size());
        const int zeros = occurrences(fraction, '0');
        const std::string text = fixed(number, zeros, zeros + occurrences(fraction, '#'), occurrences(whole, '0'));
        return occurrences(whole, ',') > 0 ? withGroupCommas(text) : text;
    }
    const int letter = std::toupper(static_cast<unsigned char>(format.front()));
    const auto precision = format.size() == 1 ? (letter == 'D' ? 1 : 2) : parseExactly<std::uint8_t>(format.substr(1));
    if (precision && letter == 'D')
        return fixed(number, 0, 0, std::max<int>(*precision, 1));
    if (precision && letter == 'F')
        return fixed(number, *precision, *precision);
    if (precision && letter == 'N')
        return withGroupCommas(fixed(number, *precision, *precision));
    throw ConversionError(fmt::format("\"{}\" is no number format", format));
}
