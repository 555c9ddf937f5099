/*
 * Supplies the sprites and texts by which a choice cell shows the shop's heal and gift. Both goods
 * share one background and keep no state, so each call looks its answer up afresh.
 */
#include "screens/widgets/ShopGoods.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"

Sprite* ShopGood::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cardLevel1");
}

Sprite* CureSelectCardData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cureHealthIcon");
}
std::string CureSelectCardData::selectName() const {
    return LocalizedUtils::StringForKey("治疗");
}
std::string CureSelectCardData::selectDesc() const {
    // The amount comes from value(), so the text follows if the 30 is changed.
    return LocalizedUtils::Format("回复{0}点血", value());
}

Sprite* GiftSelectCardData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("giftIcon");
}
std::string GiftSelectCardData::selectName() const {
    return LocalizedUtils::StringForKey("蜜罐");
}
std::string GiftSelectCardData::selectDesc() const {
    return LocalizedUtils::StringForKey("或许可以用来送礼。");
}
