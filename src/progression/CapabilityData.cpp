/*
 * Moves one talent from locked through unlocked to complete, and passes the change along a chain.
 * Each successful tryComplete counts one purchase and tries to unlock the next talent, while check
 * brings the state in line with the one before.
 */
#include "progression/CapabilityData.h"

#include "data/CacheManager.h"
#include "engine/core/Numbers.h"
#include "services/StatManager.h"

CapabilityData::State CapabilityData::startingState() const {
    return config->unlockType == CapabilityUnlockType::Single ? State::Unlock : State::Lock;
}

void CapabilityData::reloadDataByConfig(CapabilityConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    // A fresh record heeds the config's complete flag; a saved one takes its own state.
    state = config->complete ? State::Complete : startingState();
}

void CapabilityData::reloadDataByData(const Dictionary& parameters, CapabilityConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    state = static_cast<State>(DictionaryConvert::intValue(parameters, "state", static_cast<int>(startingState())));
    _savedCount = DictionaryConvert::intValue(parameters, "completeCount");
    // If 5 were saved and the limit is now 3, the talent works with 3, and toCache still writes 5.
    completeCount = std::min(_savedCount, config->repeatCount);
}

Dictionary CapabilityData::toCache() {
    cacheData["completeCount"] = std::max(completeCount, _savedCount);
    cacheData["state"] = state;
    return UnitSimpleData::toCache();
}

Sprite* CapabilityData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(config->url);
}
Sprite* CapabilityData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("capabilitybg");
}

int CapabilityData::cost() const {
    // The price grows by the base cost with each purchase: 10, 20, 30. Multiplication saturates,
    // so a huge price cannot wrap round.
    return config->repeatCount > 0 ? saturatingMul(config->cost, completeCount + 1) : config->cost;
}

void CapabilityData::setState(State newState) {
    if (std::exchange(state, newState) != newState)
        onStateChangeAction();
}

bool CapabilityData::tryUnlock() {
    if (!isLock())
        return false;
    setState(State::Unlock);
    // A goal already met completes at once, which may unlock the next talent in turn.
    if (isGoalMet())
        tryComplete();
    return true;
}

void CapabilityData::tryLock() {
    if (!isComplete())
        setState(State::Lock);
}

bool CapabilityData::tryComplete() {
    if (!isUnlock())
        return false;
    completeCount = std::min(completeCount + 1, config->repeatCount);
    // Listeners see the new count while the state is still Unlock, even on the last purchase.
    onCompleteChangeAction();
    if (completeCount >= config->repeatCount)
        setState(State::Complete);
    StatManager::Instance()->upgradeCapablity(id, completeCount);
    // The first purchase is enough to open the next talent, not just the last.
    if (nextCapabilityData)
        nextCapabilityData->tryUnlock();
    return true;
}

// A predecessor that is unlocked but not complete changes nothing, so a talent opened by its first
// purchase stays open.
void CapabilityData::check() {
    if (!preCapabilityData || preCapabilityData->isComplete())
        tryUnlock();
    else if (preCapabilityData->isLock())
        tryLock();
}
