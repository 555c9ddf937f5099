#pragma once

#include "foundation/EnumNames.h"

#include <string>

/// Where the framework keeps its own texts, tables, saves and effects. The game's content does not
/// go through here. A value that has no path is logged.
namespace ZentuFrameWork {

enum class LanguageType { none = -1, CH = 0, EN = 1 };
ENUM_NAMES(LanguageType, none, CH, EN)

enum class EnumStrCsvType { UIText };
ENUM_NAMES(EnumStrCsvType, UIText)

enum class EnumParmCsvType {
    ConfigInit,
    DeskParm,
    CardParm,
    CardEventParm,
    CardSkillParm,
    TalkingParm,
    SightParm,
    PostProcessParm,
    LootParm
};
ENUM_NAMES(EnumParmCsvType, ConfigInit, DeskParm, CardParm, CardEventParm, CardSkillParm, TalkingParm, SightParm,
           PostProcessParm, LootParm)

enum class SaveID { AutoSave, Save1, Save2, Save3, BookSave, Config };
ENUM_NAMES(SaveID, AutoSave, Save1, Save2, Save3, BookSave, Config)

enum class EfxType {
    LittleBlood,
    MIdBlood,
    StabBlood1,
    StabBlood2,
    StabBlood5s,
    BlockText,
    BlockBackHurtText,
    HurtText,
    DeadText,
    MyHurtText,
    MyDeadText,
    BreakBlockText,
    BlockText_chf,
    BlockBackHurtText_chf,
    HurtText_chf,
    DeadText_chf,
    MyHurtText_chf,
    MyDeadText_chf,
    BlockText_en,
    BlockBackHurtText_en,
    HurtText_en,
    DeadText_en,
    MyHurtText_en,
    MyDeadText_en,
    ChainLightning
};
ENUM_NAMES(EfxType, LittleBlood, MIdBlood, StabBlood1, StabBlood2, StabBlood5s, BlockText, BlockBackHurtText, HurtText,
           DeadText, MyHurtText, MyDeadText, BreakBlockText, BlockText_chf, BlockBackHurtText_chf, HurtText_chf,
           DeadText_chf, MyHurtText_chf, MyDeadText_chf, BlockText_en, BlockBackHurtText_en, HurtText_en, DeadText_en,
           MyHurtText_en, MyDeadText_en, ChainLightning)

namespace Language {
std::string GetLanguagePath(LanguageType language);
std::string GetLanguageName(LanguageType language);
} // namespace Language

namespace PathDecide {
/// The address of the read-only assets, ending in "/".
std::string StreamingAssetsPath();
} // namespace PathDecide

namespace EfxPath {
inline const std::string EFX_TEMPLATE_PATH = "Prefabs/EFX/";
inline const std::string FLOOR_BLOOD_TEMPLATE_PATH = "Prefabs/EFX/BloodFloor/";
inline const std::string EFX_TEXT_TEMPLATE_PATH = "Prefabs/EFX/TextEfx/";

std::string GetEfxPath(EfxType type);
/// These two pick one of their variants at random.
std::string GetFloorEfxPath(bool isBig);
std::string GetFaceEfxPath(bool isBig);
} // namespace EfxPath

namespace CsvPath {
inline const std::string UI_SAVE_PATH = "/";
inline const std::string UI_TEXT_PATH = "Data/Text/";
inline const std::string UI_PARM_PATH = "Data/Parm/";

std::string GetSaveFolderPath();
std::string GetSavePath(SaveID save);
std::string GetStrPath(EnumStrCsvType table);
std::string GetParmPath(EnumParmCsvType table);
} // namespace CsvPath

} // namespace ZentuFrameWork
