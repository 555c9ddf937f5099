#include "foundation/EnumNames.h"

#include "engine/core/Lists.h"
#include "foundation/StringConvert.h"

#include <charconv>

std::vector<std::string> EnumTable::splitNames(std::string_view names) {
    std::vector<std::string> trimmed;
    for (const std::string& name : StringConvert::split(names, ','))
        trimmed.emplace_back(StringConvert::trim(name));
    return trimmed;
}

std::string EnumTable::nameOf(int value) const {
    const int index = indexOf(_values, value);
    return index < 0 ? std::to_string(value) : _names[index];
}

std::optional<int> EnumTable::find(std::string_view name) const {
    name = StringConvert::trim(name);
    if (name.empty())
        return std::nullopt;
    if (const int index = indexOf(_names, name); index >= 0)
        return _values[index];
    int number = 0;
    const auto parsed = std::from_chars(name.begin(), name.end(), number);
    return parsed.ec == std::errc() && parsed.ptr == name.end() ? std::optional(number) : std::nullopt;
}

int EnumTable::parse(std::string_view name) const {
    if (const auto value = find(name))
        return *value;
    throw ConversionError("\"" + std::string(name) + "\" is no " + _typeName);
}
