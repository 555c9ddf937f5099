#include "engine/platform/SystemLanguage.h"

SystemLanguage languageOfLocale(std::string_view language, std::string_view country) {
    if (language == "zh") {
        if (country.empty())
            return SystemLanguage::Chinese;
        const bool traditional = country == "TW" || country == "HK" || country == "MO";
        return traditional ? SystemLanguage::ChineseTraditional : SystemLanguage::ChineseSimplified;
    }
    return language == "en"   ? SystemLanguage::English
           : language == "fr" ? SystemLanguage::French
           : language == "de" ? SystemLanguage::German
           : language == "ja" ? SystemLanguage::Japanese
                              : SystemLanguage::Unknown;
}
