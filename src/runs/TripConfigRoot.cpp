/*
 * Loads the kinds of map node and the tables keyed by their type words, then serves lookups by id.
 */
#include "runs/TripConfigRoot.h"

void TripConfigRoot::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    unlockTrips = stringListValue(parameters, "unlock");
    tripNames = stringStringDictValue(parameters, "tripNames");
    tripNpcs = stringIntDictValue(parameters, "tripNpcs");
    configs = objectDictValueByKind<TripConfig>(parameters, "config", TripConfig::make);
    configList = sortedById(configs);
    // Comes last because it needs both the built kinds and tripNames. A kind that brought its own
    // name keeps it.
    for (TripConfig* kind : configList)
        if (kind->_name.empty())
            kind->_name = tripNames.get(kind->type);
}

Refs<TripConfig> TripConfigRoot::getConfigs(const std::vector<int>& tripIds) const {
    return DictionaryConvert::objectValues(configs, tripIds);
}
