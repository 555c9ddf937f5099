/*
 * Keeps one achievement's progress in step with its target, its listeners and the save. Loading,
 * addValue and complete all go through setValue, which caps the number and announces a change.
 */
#include "progression/AchievementData.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "foundation/StringConvert.h"

void AchievementData::reloadDataByData(const Dictionary& parameters, AchievementConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    const int reached = DictionaryConvert::intValue(parameters, "currentValue");
    setValue(reached);
    // With a target of 50 and a saved 80, progress becomes 50 while 80 is kept for toCache. This
    // must come after setValue, which may clear the kept number.
    _valueBeyondTarget = reached > _currentValue ? std::optional(reached) : std::nullopt;
    _state = static_cast<AchievementState>(DictionaryConvert::intValue(parameters, "state", static_cast<int>(_state)));
}

Dictionary AchievementData::toCache() {
    cacheData["state"] = _state;
    cacheData["currentValue"] = _valueBeyondTarget.value_or(_currentValue);
    return UnitSimpleData::toCache();
}

Sprite* AchievementData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(config->url);
}
Sprite* AchievementData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("achievementUnlock");
}
std::string AchievementData::selectName() const {
    return LocalizedUtils::StringForKey(config->name);
}

float AchievementData::bgFillAmount() const {
    if (isComplete())
        return 1;
    // The test avoids a division by zero, and the casts keep 3 of 4 at 0.75 instead of 0.
    return config->value <= 0 ? 0 : static_cast<float>(_currentValue) / static_cast<float>(config->value);
}

std::string AchievementData::getDesc() const {
    std::string text = LocalizedUtils::StringForKey(config->desc);
    text = StringConvert::replace(text, "{value}", ObjectConvert::toMPString(config->value));
    text = StringConvert::replace(text, "{currentValue}", ObjectConvert::toMPString(_currentValue));
    return StringConvert::replace(text, "{level}", ObjectConvert::toMPString(config->level));
}

void AchievementData::setValue(int value) {
    const int capped = std::min(value, config->value);
    // An unchanged number raises no event and leaves the kept surplus alone, so adding to a full
    // 50 of 50 still saves the 80.
    if (std::exchange(_currentValue, capped) == capped)
        return;
    _valueBeyondTarget.reset();
    onCurrentValueChangeAction();
}

void AchievementData::addValue(int value) {
    setValue(saturatingAdd(_currentValue, value));
}

void AchievementData::complete() {
    // Progress is filled before the state changes, so listeners to the state see it at the target.
    // The test below lets that event fire once.
    setValue(config->value);
    if (isComplete())
        return;
    _state = AchievementState::Complete;
    onStateChangeAction(this);
}
