/*
 * Forwards asset requests to the cache: sprites and templates by the file name's stem, so that
 * "ui/hero.png" asks for "hero", and audio clips by the name as given.
 */
#include "dormant/toolkit/ResourceLoad.h"

#include "engine/audio/AudioClip.h"

#include <filesystem>

namespace ResourceLoad {

Sprite* loadTextureByAssetBundle(const std::string& fileName) {
    return CacheManager::loadSpriteByAssetBundle(std::filesystem::path(fileName).stem());
}

AudioClip* loadAudioClipByAssetBundle(const std::string& fileName) {
    return loadResourceByAssetBundle<AudioClip>(fileName);
}

Template* loadAnimationByAssetBundle(const std::string& fileName) {
    return CacheManager::loadTemplateByAssetBundle(std::filesystem::path(fileName).stem());
}

Template* loadAnimatorByAssetBundle(const std::string& fileName) {
    return loadAnimationByAssetBundle(fileName);
}

} // namespace ResourceLoad
