/*
 * Builds resource paths and language names from enum values by joining fixed folders with the
 * enumerator's name. Unknown values are logged and contribute an empty string. The language and
 * effect lookups then return an empty result, while the save and table paths still return their
 * folder.
 */
#include "dormant/toolkit/FrameworkPaths.h"

#include "data/CustomGlobalConfig.h"
#include "dormant/toolkit/TextLib.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "foundation/IntConvert.h"

namespace ZentuFrameWork {
namespace {

constexpr int ChineseNameText = 44;
constexpr int EnglishNameText = 45;
// Must match the numbered variants that exist, as the number drawn becomes the end of the path.
constexpr int FloorEffectVariants = 7;
constexpr int FaceEffectVariants = 4;

// Checks membership first, because a number cast to the enum need not be one of its named values.
template <class E>
std::string nameOrComplaint(E value, std::string_view complaint = "Not Find EnumUIType! type: ") {
    if (contains(enumValues<E>(), value))
        return enumName(value);
    Log::info("{}{}", complaint, enumName(value));
    return {};
}

// `LanguageType::none` is a named value, yet it counts as unknown here.
bool isKnownLanguage(LanguageType language) {
    const bool known = language == LanguageType::CH || language == LanguageType::EN;
    if (!known)
        Log::info("Not Find LanguageType! _Type: {}", enumName(language));
    return known;
}

std::string randomVariant(int count) {
    return std::to_string(1 + IntConvert::toCCRandomIndex(count));
}

} // namespace

std::string Language::GetLanguagePath(LanguageType language) {
    if (!isKnownLanguage(language))
        return {};
    return language == LanguageType::CH ? "ch/" : "en/";
}

std::string Language::GetLanguageName(LanguageType language) {
    if (!isKnownLanguage(language))
        return {};
    return TextLib::Instance()->GetString(language == LanguageType::CH ? ChineseNameText : EnglishNameText);
}

std::string PathDecide::StreamingAssetsPath() {
    return "file:///" + (CustomGlobalConfig::streamingAssetBasePath().relative_path() / "").generic_string();
}

std::string EfxPath::GetEfxPath(EfxType type) {
    const std::string name = nameOrComplaint(type, "Not Find _efxType! _efxType: ");
    // Without this check an unknown type would come back as a bare folder.
    if (name.empty())
        return {};
    // Relies on the order of the enum: everything from `BlockText` to `MyDeadText_en` lives in the
    // text folder. A new text effect must be declared between those two.
    const bool isText = type >= EfxType::BlockText && type <= EfxType::MyDeadText_en;
    return (isText ? EFX_TEXT_TEMPLATE_PATH : EFX_TEMPLATE_PATH) + name;
}

std::string EfxPath::GetFloorEfxPath(bool isBig) {
    // A big one with variant 3 gives "Prefabs/EFX/BloodFloor/b3".
    return FLOOR_BLOOD_TEMPLATE_PATH + (isBig ? "b" : "s") + randomVariant(FloorEffectVariants);
}

std::string EfxPath::GetFaceEfxPath(bool) {
    return FLOOR_BLOOD_TEMPLATE_PATH + "face_blood" + randomVariant(FaceEffectVariants);
}

std::string CsvPath::GetSaveFolderPath() {
    return CustomGlobalConfig::persistentDataPath().string() + UI_SAVE_PATH;
}

std::string CsvPath::GetSavePath(SaveID save) {
    return GetSaveFolderPath() + nameOrComplaint(save);
}

std::string CsvPath::GetStrPath(EnumStrCsvType table) {
    // The folder is "ch/" whatever language is in use, so `UIText` gives "Data/Text/ch/UIText".
    return UI_TEXT_PATH + Language::GetLanguagePath(LanguageType::CH) + nameOrComplaint(table);
}

std::string CsvPath::GetParmPath(EnumParmCsvType table) {
    return UI_PARM_PATH + nameOrComplaint(table);
}

} // namespace ZentuFrameWork
