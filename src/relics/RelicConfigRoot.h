#pragma once

#include "relics/RelicConfig.h"

class EducationData;
class RelicMissionConfig;

/// The "relic" module: every relic and mission, and the sets that a run's offers draw from.
/// All lists are by ascending id.
class RelicConfigRoot : public NSConfigObject {
public:
    /// The relics that missions promise. An offer draws one from each slot.
    OrderedMap<int, std::vector<int>> missionLv;
    OrderedMap<int, Ref<RelicConfig>> configs;
    Refs<RelicConfig> configList;
    OrderedMap<int, Refs<RelicConfig>> relicConfigsByGroup;

    OrderedMap<int, Ref<RelicMissionConfig>> missionConfigs;
    Refs<RelicMissionConfig> missionConfigList;
    OrderedMap<int, Refs<RelicMissionConfig>> missionConfigListByLv;

    /// Neither temporary nor tied to a card group.
    OrderedMap<int, Ref<RelicConfig>> normalConfigs;
    Refs<RelicConfig> normalConfigList;
    OrderedMap<int, Refs<RelicConfig>> normalRelicConfigsByGroup;

    OrderedMap<int, Ref<RelicConfig>> tempRelicConfigs;
    Refs<RelicConfig> tempRelicConfigList;
    RangeObject<int> tempRelicRange;

    void initializeByParameters(const Dictionary& parameters) override;
    /// Sorts the relics into the offer sets, once the card groups are known.
    void resetRelicConfigByType(EducationData* data);

    /// Null when there is no such relic.
    RelicConfig* getConfig(int relicId) const { return configs.get(relicId); }
};
