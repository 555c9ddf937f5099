/*
 * Keeps a relic's level and counters, saves and restores them, and works out its offer weight,
 * price and card texts. Level changes made here end in storeLevel, which fires the level event
 * only when the value differs; setLevel and addLevel bound the level first, while the two reloads
 * store what they are given. toCache and reloadDataByData must agree on their key names, because
 * copy builds the new record from that same dictionary.
 */
#include "relics/RelicData.h"

#include "data/CacheManager.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "pieces/CardConfig.h"
#include "pieces/LenientRead.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int RelicPricePerLevel = 50;
constexpr int PlainRelicWeight = 100;

} // namespace

void RelicData::reloadDataByConfig(RelicConfig* relicConfig) {
    UnitSimpleData::reloadDataByConfig(relicConfig);
    currentRound = 0;
    storeLevel(relicConfig->lv);
}

// Relics also come in the run records of other players.
void RelicData::reloadDataByData(const Dictionary& parameters, RelicConfig* relicConfig) {
    using namespace LenientRead;
    config = relicConfig;
    id = relicConfig->id;
    extraWeight = integer(parameters, "extraWeight");
    weightRate = number(parameters, "weightRate");
    currentRound = integer(parameters, "currentRound");
    useCount = integer(parameters, "useCount");
    forbid = flag(parameters, "forbid");
    // Stored last, so that level listeners already see the other restored fields. A record without
    // a level falls back to the config's.
    storeLevel(integer(parameters, "level", relicConfig->lv));
}

Dictionary RelicData::toCache() {
    cacheData["forbid"] = forbid;
    cacheData["useCount"] = useCount;
    cacheData["extraWeight"] = extraWeight;
    cacheData["weightRate"] = weightRate;
    cacheData["level"] = level;
    cacheData["currentRound"] = currentRound;
    return UnitSimpleData::toCache();
}

Ref<RelicData> RelicData::copy() {
    return config->getRelicData(toCache());
}

void RelicData::storeLevel(int value) {
    if (std::exchange(level, value) != value)
        onLevelChangeAction();
}

void RelicData::setLevel(int value) {
    // The config's own level is the floor: with lv 2 and a maximum of 5, a value of 0 becomes 2
    // and 9 becomes 5.
    storeLevel(value < config->lv ? config->lv : std::min(value, config->getMaxLevel()));
}

void RelicData::addLevel(int levels) {
    setLevel(saturatingAdd(level, levels));
}

void RelicData::addCurrentRound(int rounds) {
    currentRound = saturatingAdd(currentRound, rounds);
}

void RelicData::addUseCount(int uses) {
    useCount = saturatingAdd(useCount, uses);
    // Fires even when 0 uses are added, unlike the level and forbid events.
    onUseCountChangeAction();
}

void RelicData::setForbid(bool value) {
    if (std::exchange(forbid, value) != value)
        onForbidChangeAction();
}

int RelicData::weight() const {
    // With extraWeight 20 and weightRate 0.5 this gives 0.5 * 120 = 60. The floor of 1 keeps the
    // weight positive even at the default rate of 0.
    return std::max(roundToInt(weightRate * static_cast<float>(saturatingAdd(extraWeight, PlainRelicWeight))), 1);
}

Sprite* RelicData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle(fmt::format("relicBg{}", level));
}

std::string RelicData::otherDesc() const {
    const EducationNode* game = EducationNode::Instance();
    // The null checks must come first, as the hero's list is reached through the battle. A hero
    // who already holds this kind gets no gift text.
    if (!game || !game->battleObject || holdsRelic(game->battleObject->heroActiveData()->relicDataList, config))
        return {};
    return config->giftDesc();
}

int RelicData::cost() const {
    return saturatingMul(level, RelicPricePerLevel);
}
