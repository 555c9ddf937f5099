/*
 * Keeps an effect's round counter, from loading through counting to saving. The interval is read
 * from the config on each call, so config and its conditionActConfig must be set before rounds are
 * added.
 */
#include "pieces/CardActionData.h"

#include "engine/core/Numbers.h"
#include "pieces/CardBaseConditionActConfig.h"
#include "pieces/LenientRead.h"

void CardActionData::reloadDataByConfig(CardBaseActConfig* actConfig) {
    UnitSimpleData::reloadDataByConfig(actConfig);
    currentRound = 0;
}

void CardActionData::reloadDataByData(const Dictionary& parameters, CardBaseActConfig* actConfig) {
    config = actConfig;
    id = LenientRead::integer(parameters, "id");
    currentRound = LenientRead::integer(parameters, "currentRound");
}

Dictionary CardActionData::toCache() {
    cacheData["currentRound"] = currentRound;
    return UnitSimpleData::toCache();
}

int CardActionData::triggerRound() const {
    return config->conditionActConfig->triggerRound;
}

bool CardActionData::addRound(int value) {
    if (currentRound >= triggerRound())
        return false;
    // With an interval of 3, a counter at 2 plus 5 stops at 3, and one at 1 minus 4 stops at 0.
    currentRound = std::min(std::max(saturatingAdd(currentRound, value), 0), triggerRound());
    onRoundChangeAction();
    return true;
}

// Unlike triggerAct, this tells the listeners of the reset.
void CardActionData::clearRound() {
    currentRound = 0;
    onRoundChangeAction();
}

void SimpleCardActionData::reloadDataByData(const Dictionary& parameters, CardBaseActConfig* actConfig) {
    config = actConfig;
    id = LenientRead::integer(parameters, "id");
}
