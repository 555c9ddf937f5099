#pragma once

#include "data/ConfigHandler.h"
#include "data/DataHandler.h"
#include "data/DataModule.h"

/// The handlers of the sixteen modules, as in `CardDataHandler::Instance()->configRoot`. Records use
/// them while they load; everything else goes through `EducationData`. Include the root's own header.

class AbilityUnitConfigRoot;
class AchievementConfigRoot;
class AchievementDataRoot;
class AdventureConfigRoot;
class BossRewardConfigRoot;
class CapabilityConfigRoot;
class CapabilityDataRoot;
class CardAffixesConfigRoot;
class CardConfigRoot;
class CardDataRoot;
class ChapterConfigRoot;
class ChapterDataRoot;
class EnergyConfigRoot;
class EnergyDataRoot;
class GuideConfigRoot;
class GuideDataRoot;
class NpcConfigRoot;
class NpcDataRoot;
class RelicConfigRoot;
class RemindTipConfigRoot;
class SimpleCacheData;
class ThanksConfigRoot;
class TripConfigRoot;

// `Instance` is defined in the source file so that only that file needs every root's header.
#define CONFIG_MODULE(Handler, Name, Root)                                                                             \
    class Handler final : public SimpleConfigHandler<Root, Handler> {                                                  \
    public:                                                                                                            \
        static auto Instance() -> Handler*;                                                                            \
        std::string module() const override;                                                                           \
    };

#define SAVED_MODULE(Handler, Name, ConfigRoot, DataRoot)                                                              \
    class Handler final : public SimpleDataHandler<ConfigRoot, DataRoot, Handler> {                                    \
    public:                                                                                                            \
        static auto Instance() -> Handler*;                                                                            \
        std::string module() const override;                                                                           \
    };

#include "root/Modules.def"

/// The handler of a module by its name; null when the module is not of that sort.
IConfigHandler* findConfigHandler(std::string_view module);
IDataHandler* findDataHandler(std::string_view module);
