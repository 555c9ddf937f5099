#pragma once

#include <string_view>

/// The numbers are stored in players' preferences.
enum class SystemLanguage {
    Chinese = 6,
    English = 10,
    French = 14,
    German = 15,
    Japanese = 22,
    ChineseSimplified = 40,
    ChineseTraditional = 41,
    Unknown = 42,
};

/// The language of a locale such as ("zh", "TW"); the country may be empty.
SystemLanguage languageOfLocale(std::string_view language, std::string_view country);
