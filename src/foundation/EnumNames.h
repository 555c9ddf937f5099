#pragma once

#include "foundation/ConversionError.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The names of one enumeration, for configuration files that spell its values out.
class EnumTable {
public:
    template <class E>
    EnumTable(const char* typeName, std::string_view commaSeparatedNames, std::initializer_list<E> values)
        : _typeName(typeName), _names(splitNames(commaSeparatedNames)) {
        for (E value : values)
            _values.push_back(static_cast<int>(value));
    }

    const std::vector<int>& values() const { return _values; }
    /// A value without a name is written as its number.
    std::string nameOf(int value) const;
    /// Names are case-sensitive; a decimal text stands for that number.
    std::optional<int> find(std::string_view name) const;
    int parse(std::string_view name) const;

private:
    static std::vector<std::string> splitNames(std::string_view names);

    std::string _typeName;
    std::vector<std::string> _names;
    std::vector<int> _values;
};

/// Follows an enumeration, outside any class: `ENUM_NAMES(Suit, Hearts, Spades)`.
#define ENUM_NAMES(Type, ...)                                                                                          \
    inline const EnumTable& enumTable(Type) {                                                                          \
        using enum Type;                                                                                               \
        static const EnumTable table(#Type, #__VA_ARGS__, {__VA_ARGS__});                                              \
        return table;                                                                                                  \
    }

template <class E>
std::string enumName(E value) {
    return enumTable(value).nameOf(static_cast<int>(value));
}

/// Throws a `ConversionError` that names the text when it is no value of E.
template <class E>
E parseEnum(std::string_view name) {
    return static_cast<E>(enumTable(E{}).parse(name));
}

template <class E>
std::optional<E> tryParseEnum(std::string_view name) {
    const auto value = enumTable(E{}).find(name);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

template <class E>
std::vector<E> enumValues() {
    std::vector<E> values;
    for (int value : enumTable(E{}).values())
        values.push_back(static_cast<E>(value));
    return values;
}
