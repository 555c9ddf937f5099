#pragma once

#include "engine/core/Callback.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Template.h"
#include "foundation/Singleton.h"

#include <map>
#include <memory>
#include <unordered_map>

class AudioClip;
class Bundle;
class Sprite;

/// An asset that is just its text.
class TextAsset : public Object {
public:
    TextAsset(std::string assetName, std::string content) : name(std::move(assetName)), text(std::move(content)) {}

    const std::string name;
    const std::string text;
};

/// Hands out the assets of the bundles by file name, each loaded once, and keeps the pools in which
/// view nodes wait to be used again.
class CacheManager : public SingletonData<CacheManager> {
public:
    /// Asset file name to bundle name, from "packpath.json".
    std::map<std::string, std::string> assetBundlePaths;

    void loadAssetBundleModAsync(Callback<> onDone);
    /// The same read, finished before it returns.
    void loadAssetBundleMod(); // Dormant.
    /// The bundles that the map names, each once.
    std::vector<std::string> bundleNames() const;
    /// The bundle that holds an asset; empty when none does.
    std::string getAssetBundleMod(const std::string& fileName) const;
    /// Calls back with the bundle, or with null when it does not open; at once when it is already open.
    void loadModuleByAssetBundleAysnc(const std::string& bundleName, Callback<Bundle*> onLoaded);
    void unLoadModuleByAssetBundle(const std::string& bundleName); // Dormant.

    /// Null when there is no such asset. T is read by its `parse(bytes)`, or else made from its name
    /// and bytes.
    template <class T>
    static T* loadResourceByAssetBundle(const std::string& fileName) {
        return as<T>(Instance()->loadAsset(fileName, [](const std::string& name, std::string bytes) -> Ref<Object> {
            if constexpr (requires { T::parse(bytes); })
                return T::parse(bytes);
            else
                return create<T>(name, std::move(bytes));
        }));
    }
    /// These take a name without its extension.
    static Sprite* loadSpriteByAssetBundle(const std::string& name);
    static AudioClip* loadAudioClipByAssetBundle(const std::string& name);
    static Template* loadTemplateByAssetBundle(const std::string& name); // Dormant.

    /// Forgets the assets of bundles that were not loaded in advance.
    void clearAssetBundle();
    void clear() { clearAssetBundle(); }

    /// The node parked last under the key, or else a new one from the template.
    static Node* popNode(const std::string& key, Template* source, Node* parent);
    static void pushNode(const std::string& key, Node* node);
    /// The same for widgets, whose UI components are started as they leave the pool and stopped as
    /// they return. This layer knows no UI component, so that half is defined in ui/CellPool.cpp.
    template <class T>
    static T* popCompent(const std::string& key, Template* source, Node* parent) {
        return popStartedNode(key, source, parent)->getComponent<T>();
    }
    static void pushCompent(const std::string& key, Component* component);

private:
    using Decoder = Ref<Object> (*)(const std::string& name, std::string bytes);
    using Assets = std::unordered_map<std::string, Ref<Object>>;

    struct LoadedBundle {
        std::shared_ptr<Bundle> bundle;
        Assets assets;
    };

    static Node* popStartedNode(const std::string& key, Template* source, Node* parent);
    void readAssetMap(const std::string& text);
    Bundle* keepBundleOpen(const std::string& bundleName);
    Object* loadAsset(const std::string& fileName, Decoder decode);
    Object* loadFromClosedBundle(const std::string& bundleName, const std::string& fileName, Decoder decode);
    Node* holder();

    std::map<std::string, LoadedBundle> assetBundles;
    std::map<std::string, Assets> assetBundleResources;
    Handle<Node> cacheObject;
    std::unordered_map<std::string, std::vector<Handle<Node>>> nodeStack;
};
