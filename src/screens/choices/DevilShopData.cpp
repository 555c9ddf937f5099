/*
 * Sells relics and armour for maximum health instead of coins. Each triggerAct() gives the good
 * first and then calls takePrice(), which lowers the hero's maximum by cost(). A relic is priced
 * by its level and lends the tile its own look, while armour is priced by the hero's health and
 * brings its own icon and text.
 */
#include "screens/choices/DevilShopData.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "relics/RelicData.h"
#include "runs/BattleObject.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int HealthPerRelicLevel = 10;
constexpr float HealthShareForArmor = 0.3f;

} // namespace

DevilShopData::DevilShopData(BattleObject* controller, AbilityUnitActiveData* hero)
    : battleObject(controller), activeData(hero) {}

void DevilShopData::takePrice() {
    // The cost is worked out at this moment, not remembered from when the tile was drawn.
    activeData->reduceValue(UnitParameterType::MaxHealth, static_cast<float>(cost()));
}

DevilRelicShopData::DevilRelicShopData(BattleObject* controller, AbilityUnitActiveData* hero, RelicData* relic)
    : DevilShopData(controller, hero), relicData(relic) {}

int DevilRelicShopData::cost() const {
    // A relic of level 3 takes 30 maximum health, however much the hero has.
    return relicData->level * HealthPerRelicLevel;
}

void DevilRelicShopData::triggerAct(SelectCardNode* cell) {
    battleObject->addRelicDataByRelicUI(cell, relicData);
    takePrice();
}

Sprite* DevilRelicShopData::iconSprite() const {
    return relicData->iconSprite();
}
Sprite* DevilRelicShopData::bgSprite() const {
    return relicData->bgSprite();
}
std::string DevilRelicShopData::selectName() const {
    return relicData->selectName();
}
std::string DevilRelicShopData::selectDesc() const {
    return relicData->selectDesc();
}
std::string DevilRelicShopData::otherDesc() const {
    return relicData->otherDesc();
}
bool DevilRelicShopData::playerEdite() const {
    return relicData->playerEdite();
}
float DevilRelicShopData::bgFillAmount() const {
    return relicData->bgFillAmount();
}

Sprite* DevilArmorShopData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("armorIcon");
}

Sprite* DevilArmorShopData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("relicBg");
}

std::string DevilArmorShopData::selectName() const {
    return LocalizedUtils::StringForKey("伤害减免");
}

std::string DevilArmorShopData::selectDesc() const {
    // The text uses the same cost() as the payment, so the two agree as long as the maximum health
    // has not changed in between.
    return LocalizedUtils::Format("生命值-{0}，获得{1}护甲以减少伤害", cost(), value);
}

int DevilArmorShopData::cost() const {
    // A maximum of 80 gives a price of 24. That leaves 56, for which the next price would be 16.8,
    // rounded to 17.
    return roundToInt(activeData->maxHp() * HealthShareForArmor);
}

void DevilArmorShopData::triggerAct(SelectCardNode* /*cell*/) {
    activeData->addValue(UnitParameterType::Armor, value);
    takePrice();
}
