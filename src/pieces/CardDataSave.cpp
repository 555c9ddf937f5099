// How a piece is made, saved and copied.

#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "pieces/LenientRead.h"
#include "pieces/SimpleCardData.h"

void CardData::initialize() {
    currentValueObj = create<MultiplyObjectByInt>(0, UnitCalculate::Add);
    tempLevelObj = create<MultiplyObjectByInt>(0, UnitCalculate::Add);
    extraAtkValueObj = create<MultiplyObjectByFloat>(0.f, UnitCalculate::Add);
    atkRateObj = create<MultiplyObjectByFloat>(0.f, UnitCalculate::Add);
    criticalDamageObj = create<MultiplyObjectByFloat>(0.f, UnitCalculate::Add);

    // Forwards changes of the inner values to the piece's public events. The attack value and rate
    // share one event, while the counter and critical damage are not forwarded here.
    tempLevelObj->onValueChangeAction.add(this, [this] { onLevelChangeAction(); });
    extraAtkValueObj->onValueChangeAction.add(this, [this] { onAtkValueChangeAction(); });
    atkRateObj->onValueChangeAction.add(this, [this] { onAtkValueChangeAction(); });
}

void CardData::reloadDataByConfig(CardConfig* cardConfig) {
    // Comes first because the lines below read `config`.
    UnitSimpleData::reloadDataByConfig(cardConfig);
    // Written straight to the field, as `setBaseLevel` would also refill health, which is set once
    // below.
    baseLevel = 1;
    actionDataList = loadActionDataList<CardActionData>(config->actionConfigList, nullptr);
    setHealth(maxHealth());
    setCurrentValue(config->value);
}

void CardData::reloadDataByData(const Dictionary& parameters, CardConfig* cardConfig) {
    using namespace LenientRead;
    config = cardConfig;
    id = integer(parameters, "id");
    setAtkValue(number(parameters, "extraAtkValue"));
    setAtkRate(number(parameters, "atkRate"));
    setCriticalDamage(number(parameters, "criticalDamage"));
    // Must precede the health, and bypasses `setBaseLevel`, whose refill has no place in a load. A
    // save without `currentHealth` starts at `maxHealth()`, worked out once config and base level
    // are in place.
    baseLevel = integer(parameters, "baseLevel");
    setHealth(integer(parameters, "currentHealth", maxHealth()));
    weightRate = number(parameters, "weightRate", 1);
    extraWeight = integer(parameters, "extraWeight");
    setCurrentValue(integer(parameters, "currentValue"));
    ignoreMaxLevel = flag(parameters, "ignoreMaxLevel");
    canDelete = flag(parameters, "canDelete", true);
    isLockByPackage = flag(parameters, "isLockByPackage");
    isTemp = flag(parameters, "isTemp");

    actionDataList = loadActionDataList<CardActionData>(config->actionConfigList, parameters);
    // Attached pieces are read as `CardData` too, so pieces nested inside them load by the same
    // route.
    attachCardDataList = records<CardData>(parameters, "attachCardDataList", CardConfigRoot::loaded());
    markDataList = records<CardAffixesData>(parameters, "markDataList", CardAffixesConfigRoot::loaded());
    affixesDataList = records<CardAffixesData>(parameters, "affixesDataList1", CardAffixesConfigRoot::loaded());
    // Runs last because it needs the piece's level and the filled lists.
    refreshAffixesDataLevel();
}

Dictionary CardData::toCache() {
    // Keys must match those read in `reloadDataByData`; a changed name would make older saves fall
    // back to defaults. The temporary level, tags, effects and marks are not written.
    cacheData["isLockByPackage"] = isLockByPackage;
    cacheData["canDelete"] = canDelete;
    cacheData["ignoreMaxLevel"] = ignoreMaxLevel;
    cacheData["currentValue"] = currentValue();
    cacheData["extraWeight"] = extraWeight;
    cacheData["extraAtkValue"] = extraAtkValue();
    cacheData["atkRate"] = atkRate();
    cacheData["criticalDamage"] = criticalDamage();
    cacheData["currentHealth"] = currentHealth;
    cacheData["baseLevel"] = baseLevel;
    cacheData["isTemp"] = isTemp;
    cacheData["weightRate"] = weightRate;
    // The lists go into `cacheData` before the base call below returns the result.
    cacheUserDataListByList("attachCardDataList", attachCardDataList);
    cacheUserDataListByList("actionDataList", actionDataList);
    cacheUserDataListByList("markDataList", markDataList);
    cacheUserDataListByList("affixesDataList1", affixesDataList);
    return UnitSimpleData::toCache();
}

Ref<CardData> CardData::savedCopy() {
    return makeRecord<CardData>(toCache(), config.get());
}

Ref<CardData> CardData::copy() {
    auto twin = savedCopy();
    // The twin gets the same objects, not copies. Adding a mark also sets it to the twin's level,
    // which the original sees too. Doubled effects, the temporary level and temporary tags are not
    // carried over, nor is anything temporary on attached pieces.
    for (const auto& action : tempActionDataList)
        twin->addTempActionData(action);
    for (const auto& mark : tempMarkDataList)
        twin->addTempMarkAffixesData(mark);
    return twin;
}

Ref<SimpleCardData> CardData::convertToSimpleCardData() {
    return makeRecord<SimpleCardData>(toCache(), config.get());
}
