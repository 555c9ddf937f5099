/*
 * Words the rewards of a fight and pays them out. For the plain kinds, the amount given at
 * construction is what triggerReward() applies to the hero, the run or the player's lasting data.
 * Talent points and gifts are booked twice, once for the player and once in the run's totals. No
 * flag marks a reward as paid, so the caller decides how often it is.
 */
#include "screens/choices/BattleRewardData.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "pieces/CardData.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "units/AbilityUnitActiveData.h"

BattleRewardData::BattleRewardData(BattleObject* controller, int amount) : battleObject(controller), value(amount) {}

// url() is virtual, so a kind changes its icon just by naming another sprite.
Sprite* BattleRewardData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(url());
}

Sprite* BattleRewardData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("battleResultIconBg");
}

std::string BattleCoinRewardData::desc() const {
    return LocalizedUtils::Format("获得<color=#FF6600>{0}</color>金币", value);
}

void BattleCoinRewardData::triggerReward() {
    battleObject->heroActiveData()->addCoin(value);
}

std::string BattleTalentRewardData::desc() const {
    return LocalizedUtils::Format("获得<color=#FF6600>{0}</color>天赋点", value);
}

void BattleTalentRewardData::triggerReward() {
    EducationData* game = EducationData::Instance();
    // The points go to the hero's data under the chapter root, and the run's total is told
    // separately, since the result window reads only the latter.
    game->addTalet(game->chapterDataRoot()->heroCacheData, value);
    battleObject->chapterData->addTotalTalent(value);
}

std::string BattleCureRewardData::desc() const {
    return LocalizedUtils::Format("回复<color=#FF6600>{0}</color>生命值", value);
}

void BattleCureRewardData::triggerReward() {
    AbilityUnitActiveData* hero = battleObject->heroActiveData();
    // With 40 health and a value of 15 this asks for 55; no limit is applied at this point.
    hero->setCurrentHp(hero->currentHp() + static_cast<float>(value));
}

std::string BattleAddMaxHealthRewardData::desc() const {
    return LocalizedUtils::Format("最大血量提升<color=#FF6600>{0}</color>点", value);
}

void BattleAddMaxHealthRewardData::triggerReward() {
    EducationData::Instance()->addHeroMaxHealth(battleObject->chapterData, value);
}

std::string BattleGiftRewardData::desc() const {
    return LocalizedUtils::StringForKey("或许可以用来送礼。");
}

void BattleGiftRewardData::triggerReward() {
    EducationData* game = EducationData::Instance();
    game->addGift(value);
    battleObject->chapterData->addTotalGift(value);
}

BattleUpgradeCardRewardData::BattleUpgradeCardRewardData(BattleObject* controller, int amount, CardData* piece)
    : BattleRewardData(controller, amount), cardData(piece) {}

std::string BattleUpgradeCardRewardData::url() const {
    return cardData->config->url;
}

std::string BattleUpgradeCardRewardData::desc() const {
    return LocalizedUtils::StringForKey("等级提升一级");
}

void BattleUpgradeCardRewardData::triggerReward() {
    cardData->shiftLevel(1);
}

BattleTempRelicRewardData::BattleTempRelicRewardData(BattleObject* controller, int amount, ISelectCardData* relic)
    : BattleRewardData(controller, amount), relicData(relic) {}

void BattleTempRelicRewardData::triggerReward() {
    // A temporary relic also passes as a RelicData, so the narrower type is tested first; the
    // other way round it would be added as a lasting one. Anything that is neither is ignored.
    if (auto* temporary = as<TempRelicData>(relicData))
        battleObject->heroActiveData()->addTempRelic(temporary);
    else if (auto* lasting = as<RelicData>(relicData))
        battleObject->heroActiveData()->addRelicData(lasting);
}
