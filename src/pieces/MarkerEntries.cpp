/*
 * Supplies the icons and explanations of the two marker entries, which share one background.
 */
#include "pieces/MarkerEntries.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"

Sprite* MarkerEntry::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cardLevel0");
}

Sprite* PlayerEditeData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("playerEditIcon");
}

// The Chinese sentence is itself the lookup key, so rewording it here also means changing the key
// in the translations.
std::string PlayerEditeData::selectDesc() const {
    return LocalizedUtils::StringForKey("该内容由玩家提供，将随机出现在冒险中^_^");
}

Sprite* CardSelectOnlyOneData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("selectOnlyOneIcon");
}

std::string CardSelectOnlyOneData::selectDesc() const {
    return LocalizedUtils::StringForKey("该棋子只能选择一次");
}
