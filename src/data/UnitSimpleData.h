#pragma once

#include "data/NSObject.h"

/// What all saved records share, whatever their config: the id, the saved form and the steps that
/// save and rebuild child records.
///
/// Whoever leaves part of a save out as it loads must log it, which is how the player database learns
/// of it: a warning when the save may be at fault, an error when the content is.
class SavedRecord : public Object {
public:
    int id = 0;
    /// The saved form. It is the same dictionary for the record's whole life, so `toCache` must erase
    /// a key that it does not write this time.
    Dictionary cacheData;

    virtual void initialize() {}
    /// A kind writes its own keys into `cacheData`, then returns the base's result.
    virtual Dictionary toCache();

    template <class Data, class Config>
    static Ref<Data> makeRecord(const Dictionary& saved, Config* config) {
        auto record = create<Data>();
        record->reloadData(saved, config);
        return record;
    }

    /// The config that a saved id names. Null, and logged, when the id is mistyped or names none.
    template <class Config>
    static Config* findConfig(const OrderedMap<int, Ref<Config>>& configs, const Value& id) {
        const std::optional<int> number = readId(id);
        Config* config = number ? DictionaryConvert::objectValue(configs, *number) : nullptr;
        if (!config)
            logUnknownId(id, configs.empty());
        return config;
    }

    /// Runs the loading of one child. When that meets a value of the wrong form, the child alone is lost.
    static bool tryLoadChild(int childId, const std::function<void()>& load);

    template <class V>
    void cacheListValueByList(const std::string& key, const std::vector<V>& list) {
        cacheData[key] = list;
    }

    template <class Data>
    void cacheUserDataByDict(const std::string& key, const OrderedMap<int, Ref<Data>>& children) {
        Dictionary saved;
        for (const auto& [childId, child] : children)
            saved[std::to_string(childId)] = child->toCache();
        cacheData[key] = saved;
    }

    template <class Data>
    void cacheUserDataByList(const std::string& key, const OrderedMap<int, Ref<Data>>& children) {
        cacheData[key] = savedForms(DictionaryConvert::getValuesList(children));
    }

    /// An empty list leaves no key behind.
    template <class Data>
    void cacheUserDataListByList(const std::string& key, const Refs<Data>& list) {
        if (list.empty())
            cacheData.erase(key);
        else
            cacheData[key] = savedForms(list);
    }

    /// One child for every config: from the save when it is there, else fresh.
    template <class Data, class Config>
    void loadUserDataByDict(const Dictionary& parameters, const std::string& key, OrderedMap<int, Ref<Data>>& children,
                            const OrderedMap<int, Ref<Config>>& configs) {
        for (const auto& [name, saved] : DictionaryConvert::dictionaryValue(parameters, key))
            loadChild(children, saved.dictionary(), findConfig(configs, name));
        addFreshChildren(children, configs);
        cacheUserDataByDict(key, children);
    }

    template <class Data, class Config>
    void loadUserDataByList(const Dictionary& parameters, const std::string& key, OrderedMap<int, Ref<Data>>& children,
                            const OrderedMap<int, Ref<Config>>& configs) {
        for (const Value& saved : DictionaryConvert::listValue(parameters, key))
            loadChild(children, saved.dictionary(), findConfig(configs, saved.dictionary().at("id")));
        addFreshChildren(children, configs);
        cacheUserDataByList(key, children);
    }

    /// Appends the saved children that still have a config.
    template <class Data, class Config>
    static void loadDataListByConfigs(Refs<Data>& list, const std::string& key, const Dictionary& saved,
                                      const OrderedMap<int, Ref<Config>>& configs) {
        for (const Value& element : DictionaryConvert::listValue(saved, key))
            if (Config* config = findConfig(configs, element.dictionary().at("id")))
                tryLoadChild(config->id, [&] { list.push_back(makeRecord<Data>(element.dictionary(), config)); });
    }

    template <class Data, class Root>
    static void loadDataListByConfigRoot(Refs<Data>& list, const std::string& key, const Dictionary& saved,
                                         Root* configRoot) {
        loadDataListByConfigs(list, key, saved, configRoot->configs);
    }

protected:
    void onCreate() override { initialize(); }

    template <class Data>
    static List savedForms(const Refs<Data>& children) {
        List saved;
        for (const auto& child : children)
            saved.push_back(child->toCache());
        return saved;
    }

private:
    static std::optional<int> readId(const Value& id);
    static void logUnknownId(const Value& id, bool hasNoConfigs);

    template <class Data, class Config>
    static void loadChild(OrderedMap<int, Ref<Data>>& children, const Dictionary& saved, Config* config) {
        if (!config)
            return;
        tryLoadChild(config->id, [&] {
            auto child = makeRecord<Data>(saved, config);
            children[child->id] = child;
        });
    }

    template <class Data, class Config>
    static void addFreshChildren(OrderedMap<int, Ref<Data>>& children, const OrderedMap<int, Ref<Config>>& configs) {
        for (const auto& [configId, config] : configs)
            if (!children.contains(configId))
                loadChild(children, nullptr, config.get());
    }
};

/// A saved record: a config of kind T and the player's own state for it. It is made without
/// arguments and then loaded once, fresh from the config or from its saved form.
template <class T>
class UnitSimpleData : public SavedRecord {
public:
    Ref<T> config;

    /// Null parameters mean a fresh record; an empty dictionary is a saved one.
    void reloadData(const Dictionary& parameters, T* newConfig) {
        if (parameters)
            reloadDataByData(parameters, newConfig);
        else
            reloadDataByConfig(newConfig);
    }

    virtual void reloadDataByConfig(T* newConfig) {
        config = newConfig;
        if constexpr (requires { newConfig->id; })
            if (newConfig)
                id = newConfig->id;
    }

    virtual void reloadDataByData(const Dictionary& parameters, T* newConfig) {
        config = newConfig;
        id = DictionaryConvert::intValue(parameters, "id");
    }
};

namespace DictionaryConvert {

/// The record saved under the key; a fresh one of the default config when it or its config is gone.
template <class Data, class Config>
Ref<Data> objectData(const Dictionary& dictionary, Key key, const OrderedMap<int, Ref<Config>>& configs,
                     std::type_identity_t<Config>* defaultConfig) {
    if (const Dictionary saved = dictionaryValue(dictionary, key))
        if (Config* config = SavedRecord::findConfig(configs, saved.at("id")))
            return SavedRecord::makeRecord<Data>(saved, config);
    return SavedRecord::makeRecord<Data>(nullptr, defaultConfig);
}

} // namespace DictionaryConvert
