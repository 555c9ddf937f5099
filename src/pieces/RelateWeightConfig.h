#pragma once

#include "data/NSObject.h"
#include "engine/core/OrderedMap.h"

#include <limits>

/// A bonus to one candidate's draft weight. `max` caps it where it is multiplied by the copies owned.
class SimpleWeightRateConfig : public NSConfigObject {
public:
    int value = 0;
    int max = std::numeric_limits<int>::max();

    void initializeByParameters(const Dictionary& parameters) override;
    void addValue(int amount);
};

/// How owning a piece or a relic makes related groups, pieces and relics likelier in later offers.
class RelicAndCardRelateWeightConfig : public NSConfigObject {
public:
    OrderedMap<int, Ref<SimpleWeightRateConfig>> cardGroup;
    OrderedMap<int, Ref<SimpleWeightRateConfig>> card;
    OrderedMap<int, Ref<SimpleWeightRateConfig>> relic;

    void initializeByParameters(const Dictionary& parameters) override;
    void addCardWeight(int cardId, int amount);
};
