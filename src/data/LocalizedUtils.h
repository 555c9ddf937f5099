#pragma once

#include "engine/io/Value.h"

/// The way to every text the player reads. Keys are the Simplified Chinese texts themselves.
namespace LocalizedUtils {

/// The text in the current language, or the key when there is none.
std::string StringForKey(const std::string& key);

/// Fills `{0}`, `{1:00}` and so on. A translation with a stray brace is logged and shown as it is.
std::string FormatList(const std::string& key, const std::vector<Value>& values);
template <class... Values>
std::string Format(const std::string& key, const Values&... values) {
    return FormatList(key, std::vector<Value>{Value(values)...});
}

} // namespace LocalizedUtils
