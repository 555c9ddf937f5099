#include "foundation/ObjectConvert.h"

#include "engine/core/Numbers.h"
#include "foundation/NumberText.h"
#include "foundation/StringConvert.h"

#include <fmt/core.h>

#include <array>
#include <cfloat>
#include <cmath>

namespace {
[[noreturn]] void failConversion(const Value& value, const char* target) {
    throw ConversionError(fmt::format("\"{}\" cannot be read as {}", ObjectConvert::toString(value), target));
}

template <class T>
T exactKind(const Value& value, T defaultValue, const char* target) {
    if (value.isNull())
        return defaultValue;
    if (!value.getIf<T>())
        failConversion(value, target);
    return *value.getIf<T>();
}

std::string groupSuffix(int group) {
    static constexpr std::array MPDict{"", "K", "M", "B", "T", "P", "E", "Z", "Y"};
    constexpr int Letters = 26;
    if (group < static_cast<int>(MPDict.size()))
        return MPDict[group];
    const int n = group - static_cast<int>(MPDict.size());
    return {static_cast<char>('A' + n / Letters), static_cast<char>('A' + n % Letters)};
}

/// Cuts, and never rounds, so that a figure never promises more than the player has.
std::string threeDigits(const std::string& number) {
    const size_t point = number.find('.');
    const std::string whole = number.substr(0, point);
    const std::string fraction = (point == std::string::npos ? "" : number.substr(point + 1)) + "00";
    return whole.size() >= 3 ? whole : whole + "." + fraction.substr(0, 3 - whole.size());
}

void mergeDictionaries(Dictionary into, const Dictionary& from) {
    for (const auto& [key, value] : from)
        ObjectConvert::replaceValue(into[key], value);
}

void mergeLists(List into, const List& from) {
    for (size_t i = 0; i < from.size(); ++i) {
        if (from.at(i).isNull())
            continue;
        if (i < into.size())
            ObjectConvert::replaceValue(into[i], from.at(i));
        else
            into.push_back(from.at(i));
    }
}

/// Copies each list and dictionary once, so that what was shared in the original is shared in the copy.
class DeepCopier {
public:
    Value copy(const Value& value) {
        if (value.getIf<Ref<Object>>())
            failConversion(value, "plain data");
        if (!value.list() && !value.dictionary())
            return value;
        for (const auto& [original, copied] : _copies)
            if (original.list().sameAs(value.list()) && original.dictionary().sameAs(value.dictionary()))
                return copied;

        Value copied = value.list() ? Value(List()) : Value(Dictionary());
        _copies.emplace_back(value, copied);
        for (const Value& item : value.list())
            copied.list().push_back(copy(item));
        for (const auto& [key, member] : value.dictionary())
            copied.dictionary()[key] = copy(member);
        return copied;
    }

private:
    std::vector<std::pair<Value, Value>> _copies;
};
} // namespace

namespace ObjectConvert {

int toInt(const Value& value, int defaultValue) {
    const std::int64_t whole = toLong(value, defaultValue);
    if (!std::in_range<int>(whole))
        failConversion(value, "a 32-bit whole number");
    return static_cast<int>(whole);
}

std::int64_t toLong(const Value& value, std::int64_t defaultValue) {
    if (value.isNull())
        return defaultValue;
    if (const auto* whole = value.getIf<std::int64_t>())
        return *whole;
    if (const auto* text = value.getIf<std::string>()) {
        if (const auto whole = NumberText::parseWhole(*text))
            return *whole;
    } else if (const double rounded = roundHalfEven(toDouble(value)); rounded >= -0x1p63 && rounded < 0x1p63) {
        return toInt64(rounded);
    }
    failConversion(value, "a whole number");
}

double toDouble(const Value& value, double defaultValue) {
    if (value.isNull())
        return defaultValue;
    if (const auto* whole = value.getIf<std::int64_t>())
        return static_cast<double>(*whole);
    if (const auto* fraction = value.getIf<double>())
        return *fraction;
    if (const auto* single = value.getIf<float>())
        return *single;
    if (const auto* flag = value.getIf<bool>())
        return *flag ? 1 : 0;
    if (const auto* text = value.getIf<std::string>())
        if (const auto number = NumberText::parseNumber(*text))
            return *number;
    failConversion(value, "a number");
}

float toFloat(const Value& value, float defaultValue) {
    return static_cast<float>(toDouble(value, defaultValue));
}

bool toBool(const Value& value, bool defaultValue) {
    const auto* text = value.getIf<std::string>();
    if (!text)
        return toDouble(value, defaultValue) != 0;
    std::string word;
    for (const char letter : *text)
        word += letter == '\0' ? ' ' : static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    const std::string_view trimmed = StringConvert::trim(word);
    if (trimmed != "true" && trimmed != "false")
        failConversion(value, "true or false");
    return trimmed == "true";
}

std::string toString(const Value& value, const std::string& defaultValue) {
    if (value.isNull())
        return defaultValue;
    if (const auto* text = value.getIf<std::string>())
        return *text;
    if (const auto* whole = value.getIf<std::int64_t>())
        return std::to_string(*whole);
    if (const auto* single = value.getIf<float>())
        return NumberText::general(*single, NumberText::FloatDigits);
    if (const auto* fraction = value.getIf<double>())
        return NumberText::general(*fraction, NumberText::DoubleDigits);
    if (const auto* flag = value.getIf<bool>())
        return *flag ? "True" : "False";
    if (const auto* object = value.getIf<Ref<Object>>())
        return (*object)->className();
    return value.list() ? "(list)" : value.dictionary() ? "(dictionary)" : "(vector)";
}

List toList(const Value& value, const List& defaultValue) {
    return value.isNull() ? defaultValue : value.list();
}

Dictionary toDictionary(const Value& value, const Dictionary& defaultValue) {
    return value.isNull() ? defaultValue : value.dictionary();
}

List toObjectList(const Value& value, const List& defaultValue) {
    return value.isNull() || value.list() ? toList(value, defaultValue) : List{value};
}

Vec2 toVector2(const Value& value, Vec2 defaultValue) {
    return exactKind(value, defaultValue, "a 2-vector");
}
Vec3 toVector3(const Value& value, Vec3 defaultValue) {
    return exactKind(value, defaultValue, "a 3-vector");
}
Vec4 toVector4(const Value& value, Vec4 defaultValue) {
    return exactKind(value, defaultValue, "a 4-vector");
}
Rect toRect(const Value& value, Rect defaultValue) {
    return exactKind(value, defaultValue, "a rectangle");
}

bool isNull(const Value& value) {
    const auto* object = value.getIf<Ref<Object>>();
    return object ? !isAlive(*object) : value.isNull();
}

std::string cutMidStr(const std::string& source, const std::string& startStr, const std::string& stopStr) {
    return StringConvert::IsNullOrEmpty(source) ? "" : StringConvert::findMidStrEx(source, startStr, stopStr);
}

std::string toMPString(const Value& value, double cut) {
    const double number = toDouble(value);
    if (!std::isfinite(number))
        return toString(number);
    if (number > 0 && number < 10)
        return NumberText::fixed(number, 0, 2);
    if (std::abs(number) < cut)
        return std::to_string(toInt64(roundHalfEven(number)));

    const int group = number > 0 ? ::toInt(std::log10(number)) / 3 : 0;
    return threeDigits(toString(number / std::pow(10.0, 3 * group))) + groupSuffix(group);
}

std::string toMPLString(const Value& value) {
    return toMPString(value, 99999);
}

std::string toMPNString(float number) {
    return (number < 0 ? "-" : "+") + toMPLString(std::ceil(std::abs(number)));
}

std::string toPowerString(const Value& value) {
    return toString(value);
}

Value deepCopy(const Value& value) {
    return DeepCopier().copy(value);
}

void replaceValue(Value& a, const Value& b) {
    if (a.dictionary())
        mergeDictionaries(a.dictionary(), b.dictionary());
    else if (a.list())
        mergeLists(a.list(), b.list());
    else
        a = b;
}

} // namespace ObjectConvert
