#pragma once

#include "engine/platform/SystemLanguage.h"
#include "foundation/EnumNames.h"
#include "foundation/Singleton.h"

#include <map>
#include <unordered_map>

// The names head the columns of the text table.
ENUM_NAMES(SystemLanguage, Chinese, English, German, Japanese, ChineseSimplified, ChineseTraditional, Unknown)

/// The player's language and the texts of that language. A change shows after the next `load`.
class LocalizationHandler : public SingletonData<LocalizationHandler> {
public:
    static constexpr SystemLanguage KeyLang = SystemLanguage::ChineseSimplified;
    static constexpr const char* FilePath = "Localization";
    static constexpr const char* FileName = "Localization";
    static const std::vector<SystemLanguage> SupportLanguages;
    /// Each language's name, and the prompt before switching to it, in that language.
    static const std::map<SystemLanguage, std::string> LanguageDesc;
    static const std::map<SystemLanguage, std::string> ChangeLangDesc;

    /// The supported language for a player whose device is set to this one.
    static SystemLanguage languageFor(SystemLanguage device);

    static SystemLanguage currentLang();
    /// Saved at once. An unsupported language is ignored.
    static void setCurrentLang(SystemLanguage language);

    /// Empty when the table has no text for the key.
    std::string getValue(const std::string& key) const;
    void load();

private:
    std::unordered_map<std::string, std::string> _configs;
};
