#pragma once

#include "runs/TripConfig.h"

/// The "trip" module: every kind of map node.
class TripConfigRoot : public NSConfigObject {
public:
    OrderedMap<int, Ref<TripConfig>> configs;
    /// By ascending id.
    Refs<TripConfig> configList;
    /// The type words that need no talent.
    std::vector<std::string> unlockTrips;
    /// By type word: the name of a kind that has none of its own, and the character who lives there.
    OrderedMap<std::string, std::string> tripNames;
    OrderedMap<std::string, int> tripNpcs;

    void initializeByParameters(const Dictionary& parameters) override;

    /// Null when there is no such kind.
    TripConfig* getConfig(int tripId) const { return configs.get(tripId); }
    /// The kinds of the ids in list order; unknown ids are left out.
    Refs<TripConfig> getConfigs(const std::vector<int>& tripIds) const;
};
