/*
 * Carries a perk's use count through loading and saving, and turns it into a fill amount and a
 * change event for display.
 */
#include "progression/NpcCapabilityData.h"

#include "data/CacheManager.h"

void NpcCapabilityData::reloadDataByData(const Dictionary& parameters, NpcCapabilityConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    triggerCount = DictionaryConvert::intValue(parameters, "triggerCount");
}

Dictionary NpcCapabilityData::toCache() {
    cacheData["triggerCount"] = triggerCount;
    return UnitSimpleData::toCache();
}

Sprite* NpcCapabilityData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(config->url);
}
Sprite* NpcCapabilityData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("relicBg1");
}

float NpcCapabilityData::bgFillAmount() const {
    // A limit of zero or below shows as full, which also avoids dividing by zero. Otherwise 1 use
    // out of 4 gives 1 - 0.25 = 0.75.
    if (config->triggerCount <= 0)
        return 1;
    return std::clamp(1 - static_cast<float>(triggerCount) / static_cast<float>(config->triggerCount), 0.0f, 1.0f);
}

bool NpcCapabilityData::showInBattle() const {
    return config->type == NPCCapabilityType::Relive ||
           config->type == NPCCapabilityType::AddSelectCardCountByEnemyDeath;
}

void NpcCapabilityData::addTriggerCount() {
    // The count rises before the event, so listeners read the new value.
    ++triggerCount;
    onTriggerCountChangeAction();
}
