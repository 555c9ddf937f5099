/*
 * Loads and saves the level of one boss reward and derives its strength, pictures and text from
 * that level and the config.
 */
#include "runs/BossRewardData.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"

void BossRewardData::reloadDataByData(const Dictionary& parameters, BossRewardConfig* rewardConfig) {
    UnitSimpleData::reloadDataByData(parameters, rewardConfig);
    level = DictionaryConvert::intValue(parameters, "level");
}

Dictionary BossRewardData::toCache() {
    cacheData["level"] = level;
    return UnitSimpleData::toCache();
}

float BossRewardData::value() const {
    // Level 0 counts as 1, so a reward not yet chosen shows what its first level gives: with
    // `value1` at 5, levels 0, 1 and 3 give 5, 5 and 15.
    return config->value1 * static_cast<float>(std::max(level, 1));
}

void BossRewardData::addLevel(AbilityUnitActiveData* hero) {
    // Raised first, so whatever reads `level` or `value()` during the action sees the new level.
    ++level;
    config->tryLevelUpAction(hero);
}

Sprite* BossRewardData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(config->url);
}

Sprite* BossRewardData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle(fmt::format("cardLevel{}", level));
}

std::string BossRewardData::selectDesc() const {
    return LocalizedUtils::Format(config->desc, value(), config->value2);
}
