/*
 * Holds the state of an affix on a piece and converts it to and from saved data. The effect list
 * is built from the config, and the save only supplies each effect's state by position, so
 * reordering a config's effects would pair old saves with the wrong ones.
 */
#include "pieces/CardAffixesData.h"

#include "data/CacheManager.h"
#include "pieces/EffectText.h"
#include "pieces/LenientRead.h"

void CardAffixesData::reloadDataByConfig(CardAffixesConfig* affixConfig) {
    UnitSimpleData::reloadDataByConfig(affixConfig);
    // Null stands in for the save, so no stored counters are passed on. The level is not set here;
    // getAffixesData does that afterwards.
    actionDataList = loadActionDataList<CardActionData>(config->actionConfigList, nullptr);
}

void CardAffixesData::reloadDataByData(const Dictionary& parameters, CardAffixesConfig* affixConfig) {
    // The config must be assigned first, because the effect list below is built from it.
    config = affixConfig;
    id = LenientRead::integer(parameters, "id");
    level = LenientRead::integer(parameters, "level");
    isTemp = LenientRead::flag(parameters, "isTemp");
    actionDataList = loadActionDataList<CardActionData>(config->actionConfigList, parameters);
}

Dictionary CardAffixesData::toCache() {
    // These values go into cacheData before the base call produces the result. copy() also goes
    // through here, so a field left out would be lost in copies as well as in saves.
    cacheData["isTemp"] = isTemp;
    cacheData["level"] = level;
    cacheUserDataListByList("actionDataList", actionDataList);
    return UnitSimpleData::toCache();
}

Sprite* CardAffixesData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(config->icon);
}

Sprite* CardAffixesData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle(config->bg);
}

// Joins the effects' descriptions at this affix's level, in config order; without effects the text
// is empty.
std::string CardAffixesData::selectDesc() const {
    std::string text;
    for (const auto& action : actionDataList)
        EffectText::append(text, action->config->getDesc(level));
    return text;
}

void SimpleCardAffixesData::reloadDataByConfig(CardAffixesConfig* affixConfig) {
    UnitSimpleData::reloadDataByConfig(affixConfig);
    actionDataList = loadActionDataList<SimpleCardActionData>(config->actionConfigList, nullptr);
}

void SimpleCardAffixesData::reloadDataByData(const Dictionary& parameters, CardAffixesConfig* affixConfig) {
    config = affixConfig;
    id = LenientRead::integer(parameters, "id");
    level = LenientRead::integer(parameters, "level");
    actionDataList = loadActionDataList<SimpleCardActionData>(config->actionConfigList, parameters);
}

Dictionary SimpleCardAffixesData::toCache() {
    cacheData["level"] = level;
    cacheUserDataListByList("actionDataList", actionDataList);
    return UnitSimpleData::toCache();
}
