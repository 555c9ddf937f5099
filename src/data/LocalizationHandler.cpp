/*
 * Chooses the player's language and serves its texts from a CSV table with one column for each
 * language. The key language needs no table, since its texts are the keys. The language is worked
 * out afresh on each call, but the table changes only in load, so load must follow a change of
 * language.
 */
#include "data/LocalizationHandler.h"

#include "data/Csv.h"
#include "data/FileUtils.h"
#include "engine/core/Lists.h"
#include "engine/io/Preferences.h"
#include "engine/io/Resources.h"
#include "engine/platform/Application.h"
#include "foundation/StringConvert.h"

namespace {
constexpr const char* LanguagePreference = "currentLang";
} // namespace

const std::vector<SystemLanguage> LocalizationHandler::SupportLanguages{
    SystemLanguage::ChineseSimplified, SystemLanguage::ChineseTraditional, SystemLanguage::English,
    SystemLanguage::Japanese, SystemLanguage::German};

const std::map<SystemLanguage, std::string> LocalizationHandler::LanguageDesc{
    {SystemLanguage::ChineseSimplified, "简体中文"},
    {SystemLanguage::ChineseTraditional, "繁體中文"},
    {SystemLanguage::English, "English"},
    {SystemLanguage::Japanese, "日本語"},
    {SystemLanguage::German, "Deutsch"},
};

const std::map<SystemLanguage, std::string> LocalizationHandler::ChangeLangDesc{
    {SystemLanguage::ChineseSimplified, "是否切换语言到简体中文，游戏将会重启"},
    {SystemLanguage::ChineseTraditional, "游戏将会重启,是否切換語言到繁體中文，遊戲將會重啟"},
    {SystemLanguage::English, "Switching language to English will restart the game"},
    {SystemLanguage::Japanese, "日本語に切り替えますか？ゲームが再起動します"},
    {SystemLanguage::German, "Wenn du die Sprache auf Deutsch umstellst, wird das Spiel neu gestartet."},
};

// Plain Chinese is not in the supported list and is taken as Simplified. Other unsupported
// languages fall back to English: a device set to French gets English.
SystemLanguage LocalizationHandler::languageFor(SystemLanguage device) {
    if (device == SystemLanguage::Chinese)
        return SystemLanguage::ChineseSimplified;
    return contains(SupportLanguages, device) ? device : SystemLanguage::English;
}

SystemLanguage LocalizationHandler::currentLang() {
    const auto chosen = static_cast<SystemLanguage>(Preferences::getInt(LanguagePreference));
    // A stored number that matches no supported language counts as no choice, and the device
    // decides.
    return contains(SupportLanguages, chosen) ? chosen : languageFor(Application::systemLanguage());
}

void LocalizationHandler::setCurrentLang(SystemLanguage language) {
    if (!contains(SupportLanguages, language))
        return;
    // The enumerator's number is what gets stored, so renumbering the languages would change the
    // meaning of saved choices.
    Preferences::setInt(LanguagePreference, static_cast<int>(language));
    Preferences::save();
}

std::string LocalizationHandler::getValue(const std::string& key) const {
    if (StringConvert::IsNullOrEmpty(key) || currentLang() == KeyLang)
        return key;
    // A lookup with find leaves the map untouched, as a const method must. An unknown key and an
    // empty cell both give the empty text.
    const auto found = _configs.find(key);
    return found == _configs.end() ? "" : found->second;
}

void LocalizationHandler::load() {
    // Cleared before the early returns, so texts of the former language cannot linger.
    _configs.clear();
    if (currentLang() == KeyLang)
        return;

    const auto text = Resources::read(fmt::format("{}/{}.csv", FilePath, FileName));
    auto rows = FileUtils::ConvertStringToCsv(FileUtils::withoutByteOrderMarks(text.value_or("")));
    const DataTable table = FileUtils::CSVToDataTable(rows);
    const int keyColumn = indexOf(table.columns, enumName(KeyLang));
    const int textColumn = indexOf(table.columns, enumName(currentLang()));
    // When either column is absent the map stays empty, and every lookup gives the empty text.
    if (keyColumn < 0 || textColumn < 0)
        return;
    // Rows without a key are passed over; when a key appears twice, the later row wins.
    for (const auto& row : table.rows)
        if (!row[keyColumn].empty())
            _configs[row[keyColumn]] = row[textColumn];
}
