#pragma once

#include "data/CacheManager.h"

/// Assets by their full file name, through the asset cache. Null when the asset map does not list it.
namespace ResourceLoad {

template <class T>
T* loadResourceByAssetBundle(const std::string& fileName) {
    return CacheManager::loadResourceByAssetBundle<T>(fileName);
}

Sprite* loadTextureByAssetBundle(const std::string& fileName);
AudioClip* loadAudioClipByAssetBundle(const std::string& fileName);
/// Animation players and controllers are described by templates.
Template* loadAnimationByAssetBundle(const std::string& fileName);
Template* loadAnimatorByAssetBundle(const std::string& fileName);

} // namespace ResourceLoad
