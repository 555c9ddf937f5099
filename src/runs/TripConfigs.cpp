/*
 * Reads the extra settings of the node kinds that have any, and decides whether a kind may be put
 * on a run's map. Each check combines the general rule of TripConfig with one of its own, usually
 * that the hero still has something to gain there. The checks only read the run and its hero, so
 * their answer holds for that moment and has to be asked again as the run changes.
 */
#include "runs/TripConfigs.h"

#include "data/CustomGlobalConfig.h"
#include "engine/core/Lists.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"
#include "runs/HeroNeeds.h"
#include "units/AbilityUnitActiveData.h"

void TripConfig_Adventure::initializeByParameters(const Dictionary& parameters) {
    TripConfig::initializeByParameters(parameters);
    // Tested after the base class has read the parameters, so the default icon is used only when
    // nothing else has set one.
    if (url.empty())
        url = "maptrip_adventure";
    adventureList = DictionaryConvert::intListValue(parameters, "adventure");
}

void TripConfig_Relic::initializeByParameters(const Dictionary& parameters) {
    TripConfig::initializeByParameters(parameters);
    relateCardCount = DictionaryConvert::intValue(parameters, "relateCardCount", 1);
}

bool TripConfig_Relic::checkCanAddData(const ChapterData* run) const {
    // The base check goes first, and the hero's relics are looked up only when it passes.
    return TripConfig::checkCanAddData(run) && !HeroNeeds::missingRelics(*run->heroActiveData).empty();
}

void TripConfig_RelicMission::initializeByParameters(const Dictionary& parameters) {
    TripConfig::initializeByParameters(parameters);
    randomCount = DictionaryConvert::intValue(parameters, "randomCount", 3);
    selectCount = DictionaryConvert::intValue(parameters, "selectCount", 1);
}

// A missing relic is not enough by itself: at least one must be of a level that has missions. If
// the hero lacks only level 3 relics and missions exist for levels 1 and 2, the node stays off the
// map.
bool TripConfig_RelicMission::checkCanAddData(const ChapterData* run) const {
    const auto& missionsByLevel = EducationData::Instance()->relicConfigRoot()->missionConfigListByLv;
    return TripConfig::checkCanAddData(run) &&
           std::ranges::any_of(HeroNeeds::missingRelics(*run->heroActiveData),
                               [&](const RelicConfig* relic) { return missionsByLevel.contains(relic->lv); });
}

// One lasting card with a known evolution is enough. The ids in evolveCards are resolved through
// the card table, so a card whose list yields no configs does not count.
bool TripConfig_Evolve::checkCanAddData(const ChapterData* run) const {
    return TripConfig::checkCanAddData(run) &&
           std::ranges::any_of(run->heroActiveData->lastingCards(), [](const CardData* card) {
               return !CardConfigRoot::loaded()->getConfigs(card->config->evolveCards).empty();
           });
}

bool TripConfig_Affixes::checkCanAddData(const ChapterData* run) const {
    return TripConfig::checkCanAddData(run) && !HeroNeeds::missingAffixes(*run->heroActiveData).empty();
}

bool TripConfig_Merge::checkCanAddData(const ChapterData* run) const {
    return TripConfig::checkCanAddData(run) && !HeroNeeds::mergeableCards(*run->heroActiveData).empty();
}

bool TripConfig_CureCard::checkCanAddData(const ChapterData* run) const {
    // Curing cards depends on the global CardCostLife setting. While that is off, the run is not
    // looked at.
    return CustomGlobalConfig::CardCostLife && TripConfig::checkCanAddData(run);
}

bool TripConfig_AddLattice::checkCanAddData(const ChapterData* run) const {
    // The pointer serves as the condition: null means that no lattice is left to offer.
    return TripConfig::checkCanAddData(run) && run->getUnReachLatticeData();
}

bool TripConfig_AddCardMaxLevel::checkCanAddData(const ChapterData* run) const {
    // The comparison is strict, so a run that has already reached ExtraMaxLevel gets no more of
    // these nodes.
    return run->extraMaxLevel() < CardData::ExtraMaxLevel && TripConfig::checkCanAddData(run);
}
