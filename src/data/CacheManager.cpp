/*
 * Reads the mod's map from asset file to bundle, opens bundles, decodes their assets on first use,
 * and pools view nodes. The map has to be read before assets are asked for through loadAsset,
 * since a file it does not name gives null. An asset of an open bundle is kept with that bundle;
 * one of a bundle that was not opened in advance goes into assetBundleResources, which
 * clearAssetBundle empties. The node pools work apart from all this and share only the instance.
 */
#include "data/CacheManager.h"

#include "data/CustomGlobalConfig.h"
#include "data/FileUtils.h"
#include "engine/audio/AudioClip.h"
#include "engine/draw/SpriteLibrary.h"
#include "engine/io/Bundle.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"
#include "foundation/DDOLSingleton.h"
#include "foundation/ObjectConvert.h"
#include "foundation/RoutineHost.h"
#include "foundation/StringConvert.h"

namespace {
std::filesystem::path modFolder() {
    return CustomGlobalConfig::streamingAssetBasePath() / "mods" / CustomGlobalConfig::ModName;
}

std::string assetMapPath() {
    return modFolder() / "packpath.json";
}

std::shared_ptr<Bundle> openModBundle(const std::string& bundleName) {
    return Paths::staysInside(bundleName) ? Bundle::open(modFolder() / "assetsBundles" / bundleName) : nullptr;
}

// The try covers decoding only: a runtime_error from it is logged and gives null. A file for which
// the bundle returns no bytes gives null too, without a message from here.
template <class Decoder>
Ref<Object> decodeAsset(const Bundle& bundle, const std::string& fileName, Decoder decode) {
    auto bytes = bundle.read(fileName);
    try {
        return bytes ? decode(fileName, std::move(*bytes)) : nullptr;
    } catch (const std::runtime_error& error) {
        Log::error("{}: {}", fileName, error.what());
        return nullptr;
    }
}
} // namespace

void CacheManager::loadAssetBundleModAsync(Callback<> onDone) {
    FileUtils::readFileStringAsync(assetMapPath(),
                                   whileAlive(this, [this, onDone](const std::optional<std::string>& text) {
                                       // A file that could not be read counts as empty text, and
                                       // onDone runs either way.
                                       readAssetMap(text.value_or(""));
                                       onDone();
                                   }));
}

void CacheManager::loadAssetBundleMod() {
    readAssetMap(FileUtils::readFileStrByWebRequest(assetMapPath()));
}

void CacheManager::readAssetMap(const std::string& text) {
    std::string error = "the top level is no object";
    const Dictionary assetMap = Json::parse(text, &error).dictionary();
    if (!assetMap)
        Log::error("{}: {}", assetMapPath(), error);
    // Adds to what is there: a second read replaces the entries it names again and leaves the
    // others.
    for (const auto& [fileName, bundleName] : assetMap)
        assetBundlePaths[fileName] = ObjectConvert::toString(bundleName);
}

std::vector<std::string> CacheManager::bundleNames() const {
    std::vector<std::string> names;
    // The order follows the file names: a.png in ui, b.png in fx and c.png in ui give ui, fx.
    for (const auto& [fileName, bundleName] : assetBundlePaths)
        if (!StringConvert::IsNullOrEmpty(bundleName) && !contains(names, bundleName))
            names.push_back(bundleName);
    return names;
}

std::string CacheManager::getAssetBundleMod(const std::string& fileName) const {
    const auto found = assetBundlePaths.find(fileName);
    return found == assetBundlePaths.end() || StringConvert::IsNullOrEmpty(found->second) ? "" : found->second;
}

void CacheManager::loadModuleByAssetBundleAysnc(const std::string& bundleName, Callback<Bundle*> onLoaded) {
    if (assetBundles.contains(bundleName)) {
        onLoaded(keepBundleOpen(bundleName));
        return;
    }
    // Opening reads only the archive's index, so it fits into one frame of the routine.
    RoutineHost::Instance()->startRoutine([self = Handle<CacheManager>(this), bundleName, onLoaded] {
        // The cache may be gone by the time the routine runs; onLoaded is then not called.
        if (self)
            onLoaded(self->keepBundleOpen(bundleName));
        return false;
    });
}

// Looks for the bundle again, because two requests may both have started a routine before either
// opened it. A bundle that fails to open is not stored, so the next request tries again. The map
// keeps the bundle alive, so the pointer must not be used after unLoadModuleByAssetBundle.
Bundle* CacheManager::keepBundleOpen(const std::string& bundleName) {
    if (const auto loaded = assetBundles.find(bundleName); loaded != assetBundles.end())
        return loaded->second.bundle.get();
    const auto bundle = openModBundle(bundleName);
    if (bundle)
        assetBundles[bundleName].bundle = bundle;
    else
        Log::error("Failed to load AssetBundle! {}", bundleName);
    return bundle.get();
}

void CacheManager::unLoadModuleByAssetBundle(const std::string& bundleName) {
    assetBundles.erase(bundleName);
}
void CacheManager::clearAssetBundle() {
    assetBundleResources.clear();
}

Object* CacheManager::loadAsset(const std::string& fileName, Decoder decode) {
    const std::string bundleName = getAssetBundleMod(fileName);
    if (bundleName.empty())
        return nullptr;
    const auto loaded = assetBundles.find(bundleName);
    if (loaded == assetBundles.end())
        return loadFromClosedBundle(bundleName, fileName, decode);

    // The entry exists before decoding and stays null on failure, so a failed asset is tried again
    // on the next call. The cache goes by file name alone: the decoder of the first successful
    // load decides the type for later callers.
    Ref<Object>& asset = loaded->second.assets[fileName];
    if (!asset)
        asset = decodeAsset(*loaded->second.bundle, fileName, decode);
    return asset;
}

Object* CacheManager::loadFromClosedBundle(const std::string& bundleName, const std::string& fileName, Decoder decode) {
    Log::warning("资源对应的ab包mod没有提前加载,这里做同步加载的处理 mod:{}, fileName:{}", bundleName, fileName);
    Ref<Object>& asset = assetBundleResources[bundleName][fileName];
    if (asset)
        return asset;
    // The bundle is not entered in assetBundles, so each further file of it that is not cached yet
    // opens it again.
    if (const auto bundle = openModBundle(bundleName))
        asset = decodeAsset(*bundle, fileName, decode);
    else
        Log::error("资源加载失败 module : {}  fileName : {}", bundleName, fileName);
    return asset;
}

// Templates name sprites too, so the engine keeps the one cache of them.
Sprite* CacheManager::loadSpriteByAssetBundle(const std::string& name) {
    return SpriteLibrary::find(name);
}

AudioClip* CacheManager::loadAudioClipByAssetBundle(const std::string& name) {
    return loadResourceByAssetBundle<AudioClip>(name + ".ogg");
}

Template* CacheManager::loadTemplateByAssetBundle(const std::string& name) {
    return as<Template>(
        Instance()->loadAsset(name + ".xml", [](const std::string& fileName, std::string xml) -> Ref<Object> {
            return Template::fromText(xml, fileName);
        }));
}

Node* CacheManager::holder() {
    if (!isAlive(cacheObject)) {
        cacheObject = persistentNode("cacheObject");
        cacheObject->setActive(false);
    }
    return cacheObject;
}

Node* CacheManager::popNode(const std::string& key, Template* source, Node* parent) {
    auto& parked = Instance()->nodeStack[key];
    // A node that was about to be destroyed when it was parked is gone by now.
    while (!parked.empty() && !isAlive(parked.back()))
        parked.pop_back();
    if (parked.empty())
        return source->instantiate(parent);

    Node* node = parked.back();
    parked.pop_back();
    // A parked node may still have the transform its last user gave it, so it is set back to scale
    // 1 at the parent's origin, unrotated. Nothing else is reset here, such as a text or an alpha.
    node->setParent(parent, false);
    node->setLocalScale(1);
    node->setLocalPosition(Vec3(0));
    node->setLocalEulerAngles(Vec3(0));
    return node;
}

// Being a child of the holder is the mark of a parked node, which is why popNode moves a node out
// from under it. The node is found again only under the same key.
void CacheManager::pushNode(const std::string& key, Node* node) {
    Node* holder = Instance()->holder();
    // Parking a node twice would hand it to two users.
    if (!isAlive(node) || node->parent() == holder)
        return;
    node->setParent(holder, false);
    Instance()->nodeStack[key].emplace_back(node);
}
