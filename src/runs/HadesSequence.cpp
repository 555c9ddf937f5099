/*
 * Builds map layers one at a time, under limits on how often and how closely trip kinds may recur.
 * The dealer keeps its tallies from call to call, so the layers must be dealt in their order in
 * the sequence, with a new dealer for each sequence.
 */
#include "runs/HadesSequence.h"

#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "root/EducationData.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData.h"

void HadesSeqTripConfig::initializeByParameters(const Dictionary& parameters) {
    fixedTrip = DictionaryConvert::intListValue(parameters, "fixedTrip");
    count = DictionaryConvert::intValue(parameters, "count");
}

void HadesTripLimitConfig::initializeByParameters(const Dictionary& parameters) {
    minGap = DictionaryConvert::intValue(parameters, "minGap");
    maxGap = DictionaryConvert::intValue(parameters, "maxGap");
    maxCount = DictionaryConvert::intValue(parameters, "maxCount");
}

Ref<HadesTripLimitData> HadesTripLimitConfig::getLimitData() {
    return SavedRecord::makeRecord<HadesTripLimitData>(nullptr, this);
}

void HadesTripLimitData::reloadDataByConfig(HadesTripLimitConfig* limit) {
    UnitSimpleData::reloadDataByConfig(limit);
    // Starting at minGap means that the gap rule does not hold a kind back from the first layer.
    currentGap = limit->minGap;
}

void HadesTripLimitData::addGap(int layers) {
    currentGap = saturatingAdd(currentGap, layers);
}

HadesLayerDealer::HadesLayerDealer(const OrderedMap<int, Ref<HadesTripLimitConfig>>& limitConfigs)
    : _trips(EducationData::Instance()->tripConfigRoot()) {
    // Limits for unknown trip ids are dropped here, so the later lookups by a limit's id find a
    // config.
    for (const auto& [tripId, limit] : limitConfigs)
        if (_trips->getConfig(tripId))
            _limits.push_back(limit->getLimitData());
}

TripLayer HadesLayerDealer::deal(const HadesSeqTripConfig& plan) {
    TripLayer layer;
    const auto holds = [&layer](int tripId) {
        return std::ranges::any_of(layer, [tripId](const TripData* trip) { return trip->id == tripId; });
    };
    const auto fillFrom = [&](Refs<TripConfig> kinds) {
        while (!kinds.empty() && countOf(layer) < plan.count)
            layer.push_back(ListConvert::getRandomOneByRemove(kinds)->getTrigData());
    };
    const auto availableKinds = [&](bool overdueOnly) {
        Refs<TripConfig> kinds;
        for (const HadesTripLimitData* limit : _limits)
            if (limit->remainCount() > 0 && limit->canAppear() && !holds(limit->id) &&
                (limit->mustAppear() || !overdueOnly))
                kinds.push_back(_trips->getConfig(limit->id));
        return kinds;
    };

    fillFrom(_trips->getConfigs(plan.fixedTrip));
    fillFrom(availableKinds(/*overdueOnly=*/true));
    // The kinds are gathered anew, so one just placed as overdue is not drawn again.
    fillFrom(availableKinds(/*overdueOnly=*/false));
    // An empty layer leaves the tallies as they were and does not widen the gaps.
    if (layer.empty())
        return layer;

    // Fixed kinds are tallied too. With a minGap of 2, a kind placed in layer 1 has gap 0, then 1,
    // then 2, and may return in layer 4.
    for (HadesTripLimitData* limit : _limits) {
        if (holds(limit->id)) {
            limit->addCount();
            limit->clearGap();
        } else {
            limit->addGap(1);
        }
    }
    return layer;
}
