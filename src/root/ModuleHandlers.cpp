/*
 * Turns the single list in `Modules.def` into the handlers' accessors, their module names and the
 * two lookups by name. The list is included three times, with `CONFIG_MODULE` and `SAVED_MODULE`
 * meaning something else each time, so an entry added there reaches all three.
 */
#include "root/ModuleHandlers.h"

#include "pieces/CardAffixesConfigRoot.h"
#include "progression/AchievementDataRoot.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardDataRoot.h"
#include "progression/EnergyDataRoot.h"
#include "progression/GuideDataRoot.h"
#include "progression/NpcDataRoot.h"
#include "progression/RemindTipConfigRoot.h"
#include "progression/SimpleCacheData.h"
#include "progression/ThanksConfigRoot.h"
#include "relics/RelicConfigRoot.h"
#include "runs/AdventureConfigRoot.h"
#include "runs/BossRewardConfigRoot.h"
#include "runs/ChapterDataRoot.h"
#include "runs/TripConfigRoot.h"
#include "units/AbilityUnitConfigRoot.h"

#define CONFIG_MODULE(Handler, Name, ...)                                                                              \
    Handler* Handler::Instance() {                                                                                     \
        return Singletons::Slot<Handler>::get();                                                                       \
    }                                                                                                                  \
    std::string Handler::module() const {                                                                              \
        return DataModule::Name;                                                                                       \
    }
// Saved entries carry one more root than the others, which the variadic macro ignores. Both names
// are defined anew below without an `#undef` here, so the list itself has to undefine them.
#define SAVED_MODULE CONFIG_MODULE
#include "root/Modules.def"

// Each entry becomes one comparison, tried in list order.
#define RETURN_IF_NAMED(Handler, Name, ...)                                                                            \
    if (module == DataModule::Name)                                                                                    \
        return Handler::Instance();

IConfigHandler* findConfigHandler(std::string_view module) {
#define CONFIG_MODULE RETURN_IF_NAMED
// Empty, so that saved entries produce no code and their names end in null here.
#define SAVED_MODULE(...)
#include "root/Modules.def"
    return nullptr;
}

IDataHandler* findDataHandler(std::string_view module) {
#define CONFIG_MODULE(...)
#define SAVED_MODULE RETURN_IF_NAMED
#include "root/Modules.def"
    return nullptr;
}

#undef RETURN_IF_NAMED
