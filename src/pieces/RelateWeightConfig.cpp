/*
 * Reads the weight bonuses, kept by id in three separate maps, and lets the piece bonuses grow
 * afterwards.
 */
#include "pieces/RelateWeightConfig.h"

#include "engine/core/Numbers.h"

void SimpleWeightRateConfig::initializeByParameters(const Dictionary& parameters) {
    value = DictionaryConvert::intValue(parameters, "value");
    max = DictionaryConvert::intValue(parameters, "max", std::numeric_limits<int>::max());
}

// Stops at the int limits instead of overflowing. `max` is not applied here, so the stored value
// may exceed it.
void SimpleWeightRateConfig::addValue(int amount) {
    value = saturatingAdd(value, amount);
}

void RelicAndCardRelateWeightConfig::initializeByParameters(const Dictionary& parameters) {
    using DictionaryConvert::objectDictValueByDict;
    cardGroup = objectDictValueByDict<SimpleWeightRateConfig>(parameters, "cardGroup");
    card = objectDictValueByDict<SimpleWeightRateConfig>(parameters, "card");
    relic = objectDictValueByDict<SimpleWeightRateConfig>(parameters, "relic");
}

void RelicAndCardRelateWeightConfig::addCardWeight(int cardId, int amount) {
    // The entry must exist before it is dereferenced below, so an unknown id first gets one built
    // from an empty dictionary.
    if (!card.contains(cardId))
        card[cardId] = DictionaryConvert::makeConfig<SimpleWeightRateConfig>(cardId, Dictionary());
    card[cardId]->addValue(amount);
}
