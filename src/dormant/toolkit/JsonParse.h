#pragma once

#include "engine/io/Json.h"

/// JSON for callers that expect one kind of value.
namespace JsonParse {

inline std::string SerializeObject(const Value& value) {
    return Json::write(value);
}

/// Nothing when the text does not parse or holds another kind.
template <class T>
std::optional<T> DeserializeObject(std::string_view text) {
    const Value value = Json::parse(text);
    return value.getIf<T>() ? std::optional(*value.getIf<T>()) : std::nullopt;
}

} // namespace JsonParse
