/*
 * Tracks a mission's progress and state, and presents it as a card together with the relic it
 * promises. Counts enter through tryAddCurrentValue, which moves the mission to Complete through
 * setState; listeners of the state event then bring the relic into play. The relic is built on
 * first use and kept until its id changes.
 */
#include "relics/RelicMissionData.h"

#include "engine/core/Numbers.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"

void RelicMissionData::reloadDataByConfig(RelicMissionConfig* missionConfig) {
    UnitSimpleData::reloadDataByConfig(missionConfig);
    setState(State::Unlock);
}

void RelicMissionData::reloadDataByData(const Dictionary& parameters, RelicMissionConfig* missionConfig) {
    using DictionaryConvert::intValue;
    UnitSimpleData::reloadDataByData(parameters, missionConfig);
    setState(static_cast<State>(intValue(parameters, "state", static_cast<int>(State::Unlock))));
    setRelicIndex(intValue(parameters, "relicIndex"));
    // Set directly, so loading fires no value event and does not complete the mission; the saved
    // state decides that.
    currentValue = intValue(parameters, "currentValue");
}

Dictionary RelicMissionData::toCache() {
    cacheData["currentValue"] = currentValue;
    cacheData["relicIndex"] = relicIndex;
    cacheData["state"] = state;
    return UnitSimpleData::toCache();
}

void RelicMissionData::setState(State value) {
    if (std::exchange(state, value) != value)
        onStateChangeAction(this);
}

RelicData* RelicMissionData::relicData() const {
    // An id without a config leaves the cache null, so the lookup is repeated on the next call.
    if (!_relicData)
        if (RelicConfig* relic = EducationData::Instance()->relicConfigRoot()->getConfig(relicIndex))
            _relicData = relic->getRelicData();
    return _relicData;
}

void RelicMissionData::setRelicIndex(int relicId) {
    relicIndex = relicId;
    _relicData = nullptr;
}

bool RelicMissionData::tryAddCurrentValue(int count) {
    if (!isUnlock())
        return false;
    // The sum is not cut to the goal: 8 plus 5 against a goal of 10 stays 13. Value listeners hear
    // of it before the state changes, and later counts are refused because the mission is no
    // longer unlocked.
    currentValue = saturatingAdd(currentValue, count);
    onValueChangeAction(this);
    if (currentValue >= config->value)
        setState(State::Complete);
    return true;
}

Sprite* RelicMissionData::iconSprite() const {
    return relicData() ? relicData()->iconSprite() : nullptr;
}

Sprite* RelicMissionData::bgSprite() const {
    return relicData() ? relicData()->bgSprite() : nullptr;
}

std::string RelicMissionData::selectDesc() const {
    // Completion shifts the texts: the mission's own text gives way to the relic's description,
    // and otherDesc moves on from that description to the relic's gifts.
    return isComplete() && relicData() ? relicData()->selectDesc() : getDesc();
}

std::string RelicMissionData::otherDesc() const {
    if (!relicData())
        return {};
    return isComplete() ? relicData()->otherDesc() : relicData()->selectDesc();
}

float RelicMissionData::bgFillAmount() const {
    // A goal of 0 or less counts as full and avoids dividing by zero. The result can pass 1, as 13
    // of 10 gives 1.3.
    return config->value > 0 ? static_cast<float>(currentValue) / static_cast<float>(config->value) : 1;
}
