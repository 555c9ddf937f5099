/*
 * Wraps what the shop shows as cells: relics with a price in coins, and a progress tile for the
 * run's spending. The relic entry passes its looks on to the relic and adds only the price. The
 * progress tile reads the chapter anew on each call, so it follows the spending without being
 * told.
 */
#include "screens/choices/ShopEntries.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "relics/TempRelicData.h"
#include "runs/ChapterData.h"

namespace {

struct RelicPrice {
    int base;
    int perLevel;
};
constexpr RelicPrice LastingRelicPrice{150, 100};
constexpr RelicPrice TempRelicPrice{100, 75};

} // namespace

ShopRelicData::ShopRelicData(RelicData* relic) : relicData(relic) {}

int ShopRelicData::cost() const {
    // Temporary relics are cheaper at equal level: at level 2 one costs 100 + 75 * 2 = 250, a
    // lasting one 150 + 100 * 2 = 350.
    const RelicPrice price = as<TempRelicData>(relicData) ? TempRelicPrice : LastingRelicPrice;
    return price.base + price.perLevel * relicData->level;
}

Sprite* ShopRelicData::iconSprite() const {
    return relicData->iconSprite();
}
Sprite* ShopRelicData::bgSprite() const {
    return relicData->bgSprite();
}
std::string ShopRelicData::selectName() const {
    return relicData->selectName();
}
std::string ShopRelicData::selectDesc() const {
    return relicData->selectDesc();
}
std::string ShopRelicData::otherDesc() const {
    return relicData->otherDesc();
}
bool ShopRelicData::playerEdite() const {
    return relicData->playerEdite();
}
bool ShopRelicData::showName() const {
    return relicData->showName();
}
bool ShopRelicData::showCrack() const {
    return relicData->showCrack();
}
float ShopRelicData::iconScale() const {
    return relicData->iconScale();
}

ShopRewardGiftData::ShopRewardGiftData(ChapterData* run) : chapterData(run) {}

Sprite* ShopRewardGiftData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("giftCardIcon");
}

Sprite* ShopRewardGiftData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("giftRewardBg");
}

std::string ShopRewardGiftData::selectDesc() const {
    return LocalizedUtils::Format("消费<color=#FF6600>{0}/{1}</color>金币后，获得一个蜜罐", chapterData->shopCostCoin,
                                  chapterData->shopRewardCoin());
}

float ShopRewardGiftData::bgFillAmount() const {
    const int goal = chapterData->shopRewardCoin();
    // 150 coins spent towards a goal of 600 fill a quarter. A goal of 0 gives an empty tile
    // instead of a division by zero.
    return goal > 0 ? static_cast<float>(chapterData->shopCostCoin) / static_cast<float>(goal) : 0;
}
