/*
 * Reads one credits entry from a dictionary and serves it as a selectable card. The name and desc
 * keys are looked up at each call, not at load, so the texts follow whatever LocalizedUtils
 * returns at that moment.
 */
#include "progression/ThanksConfigRoot.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"

void ThanksConfig::initializeByParameters(const Dictionary& parameters) {
    name = DictionaryConvert::stringValue(parameters, "name");
    url = DictionaryConvert::stringValue(parameters, "url");
    desc = DictionaryConvert::stringValue(parameters, "desc");
}

Sprite* ThanksConfig::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(url);
}

Sprite* ThanksConfig::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cardLevel1");
}

std::string ThanksConfig::selectName() const {
    return LocalizedUtils::StringForKey(name);
}

std::string ThanksConfig::selectDesc() const {
    return LocalizedUtils::StringForKey(desc);
}
