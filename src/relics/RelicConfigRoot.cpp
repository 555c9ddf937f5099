/*
 * Loads all relics and missions, indexes them by id, group and level, and keeps the sets that
 * offers draw from. Loading makes a first split by id range. `resetRelicConfigByType` must follow
 * once card groups exist: it redoes the split and is the only place that fills the offer lists and
 * the normal relics by group.
 */
#include "relics/RelicConfigRoot.h"

#include "engine/core/Lists.h"
#include "pieces/CardGroupConfig.h"
#include "progression/CardGroupData.h"
#include "relics/RelicMissionConfig.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"

namespace {

// Both ends belong to the range.
bool isInRange(const RelicConfig* relic, const RangeObject<int>& ids) {
    return relic->id >= ids.min && relic->id <= ids.max;
}

/// The groups come in the order in which they are first met.
OrderedMap<int, Refs<RelicConfig>> byGroup(const Refs<RelicConfig>& relics) {
    OrderedMap<int, Refs<RelicConfig>> groups;
    for (RelicConfig* relic : relics)
        groups[relic->group].push_back(relic);
    // Relics may arrive in any order, so each group is sorted on its own.
    for (auto& group : groups)
        sortById(group.second);
    return groups;
}

} // namespace

void RelicConfigRoot::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    const Dictionary slots = dictionaryValue(parameters, "missionLv");
    for (const auto& slot : slots)
        if (auto relicIds = intListValue(slots, slot.first); !relicIds.empty())
            missionLv[ObjectConvert::toInt(slot.first)] = std::move(relicIds);

    // Passing `RelicConfig::make` gives each entry the subclass of its kind.
    configs = objectDictValueByKind<RelicConfig>(parameters, "config", RelicConfig::make);
    configList = sortedById(configs);
    relicConfigsByGroup = byGroup(configs.values());

    missionConfigs = objectDictValueByDict<RelicMissionConfig>(parameters, "mission");
    missionConfigList = sortedById(missionConfigs);
    // Walking the sorted list keeps each level's missions in ascending id order too.
    for (RelicMissionConfig* mission : missionConfigList)
        missionConfigListByLv[mission->lv].push_back(mission);

    const auto normalRelicRange = intRangeValue(parameters, "normalRelicRange");
    tempRelicRange = intRangeValue(parameters, "tempRelicRange");
    // The two tests are independent, so a relic within both ranges lands in both sets.
    for (RelicConfig* relic : configList) {
        if (isInRange(relic, normalRelicRange))
            normalConfigs[relic->id] = relic;
        if (isInRange(relic, tempRelicRange))
            tempRelicConfigs[relic->id] = relic;
    }
}

void RelicConfigRoot::resetRelicConfigByType(EducationData* data) {
    Refs<RelicConfig> tiedToGroups;
    // Relics related to any card group are gathered first, to be kept out of the normal set.
    for (const CardGroupData* group : data->chapterDataRoot()->cardGroupDataList)
        appendAll(tiedToGroups, group->config->getRelateRelicConfigs());

    // Cleared so that a repeated call does not keep relics from the previous split.
    normalConfigs.clear();
    tempRelicConfigs.clear();
    for (RelicConfig* relic : configList) {
        // The temporary range is tested first, so such a relic stays temporary even when a card
        // group relates to it. The normal range plays no part any more: whatever is neither
        // temporary nor tied counts as normal.
        if (isInRange(relic, tempRelicRange))
            tempRelicConfigs[relic->id] = relic;
        else if (!contains(tiedToGroups, relic))
            normalConfigs[relic->id] = relic;
    }
    // These are copies of the maps' contents and must be rebuilt whenever the maps change.
    tempRelicConfigList = tempRelicConfigs.values();
    normalConfigList = normalConfigs.values();
    normalRelicConfigsByGroup = byGroup(normalConfigList);
}
