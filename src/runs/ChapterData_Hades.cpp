/*
 * Holds the plan of a run through a short list of regions, on top of the endless run that it
 * extends. Entering the run fills the waiting list, and each step to the next region takes one
 * from its front. The run is at its end once that list is empty and the last layer is being
 * played. Saving keeps the regions still waiting, so a resumed run goes on in the same order.
 */
#include "runs/ChapterData_Hades.h"

#include "engine/core/Lists.h"
#include "root/EducationData.h"
#include "runs/ChapterConfigs.h"
#include "runs/TripData.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/EnemyRegionConfig.h"
#include "units/EnemyRegionData.h"

void ChapterData_Hades::reloadDataByData(const Dictionary& parameters, ChapterConfig* chapterConfig) {
    ChapterData_Endless::reloadDataByData(parameters, chapterConfig);
    remindHadesChapterComplete = DictionaryConvert::boolValue(parameters, "remindHadesChapterComplete");
    loadDataListByConfigs(hadesRegionDataList, "hadesRegionDataList", parameters,
                          EducationData::Instance()->abilityUnitConfigRoot()->enemyRegionConfigs);
    // This counts the waiting regions, so it must follow the line that loads them.
    planRemainingRegions();
}

// Older saves hold fewer fill words than regions. Were the words to begin anew, the opening's fights would come back
// late in the run, at many times the strength that it can bear.
void ChapterData_Hades::planRemainingRegions() {
    const auto& words = endlessConfig()->fillTripList;
    const int remaining = std::min(countOf(hadesRegionDataList), progressCount);
    // With two regions waiting and one fill word saved, the last two of the four configured words
    // replace the list.
    if (countOf(words) == progressCount && countOf(fillTripList) < remaining)
        fillTripList.assign(words.end() - remaining, words.end());
}

void ChapterData_Hades::cacheTypeKeys() {
    cacheData["remindHadesChapterComplete"] = remindHadesChapterComplete;
    cacheUserDataListByList("hadesRegionDataList", hadesRegionDataList);
    ChapterData_Endless::cacheTypeKeys();
}

void ChapterData_Hades::enter(AbilityUnitActiveData* hero) {
    hadesRegionDataList.clear();
    for (EnemyRegionConfig* region : EducationData::Instance()->abilityUnitConfigRoot()->enemyRegionConfigList)
        if (countOf(hadesRegionDataList) < progressCount)
            hadesRegionDataList.push_back(makeRecord<HadesRegionData>(nullptr, region));
    ListConvert::shuffle(hadesRegionDataList, 0, countOf(hadesRegionDataList) - 1);
    ChapterData_Endless::enter(hero);
}

bool ChapterData_Hades::isFinalTrip(const TripData* trip) const {
    return hadesRegionDataList.empty() && (tripDataList.empty() || contains(tripDataList.back(), trip));
}

bool ChapterData_Hades::isMapBroken() const {
    // Once the last region is behind, having no current region is expected. The level above zero
    // tells this apart from a run that has not begun.
    const bool hasCrossedAllRegions = chapterLevel > 0 && hadesRegionDataList.empty() && !currentRegionData;
    return !hasCrossedAllRegions && ChapterData_Endless::isMapBroken();
}

void ChapterData_Hades::setNextRegion() {
    if (hadesRegionDataList.empty()) {
        setCurrentRegionData(nullptr);
        return;
    }
    const auto next = ListConvert::pop(hadesRegionDataList, 0);
    setChapterLevel(chapterLevel + 1);
    setCurrentRegionData(next->config->getRegionData());
}
