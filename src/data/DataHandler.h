#pragma once

#include "data/ModuleHandler.h"
#include "foundation/Singleton.h"

/// The handler of a saved module. It reads its configuration once, when first used, and rebuilds its
/// records each time the player database opens a save.
class IDataHandler : public ModuleHandler {
public:
    bool configLoadOver = false;
    /// The records changed and must be written at the next update.
    bool saveByUpdate = false;

    /// Null parameters mean that nothing was saved.
    void reloadData(const Dictionary& parameters);
    virtual void reloadDataByConfig() {}
    virtual void reloadDataByData(const Dictionary& parameters) = 0;
    virtual Dictionary toCache() { return cacheData; }
    Dictionary getCache() const { return cacheData; }
    void saveAction() { saveByUpdate = true; }
    void dropAction(); // Dormant.

protected:
    void onCreate() override { OnInit(); }
    virtual void OnInit() { loadConfig(); }
    virtual void loadConfig() = 0;

    Dictionary cacheData;
};

template <class Handler>
class DataHandler : public IDataHandler {
public:
    static Handler* Instance() { return Singletons::Slot<Handler>::get(); }
};

template <class ConfigRoot, class DataRoot, class Handler>
class SimpleDataHandler : public DataHandler<Handler> {
public:
    Ref<ConfigRoot> configRoot;
    Ref<DataRoot> dataRoot;

    void reloadDataByData(const Dictionary& parameters) override {
        this->cacheData = parameters;
        dataRoot = create<DataRoot>();
        dataRoot->reloadData(parameters, configRoot);
    }

    Dictionary toCache() override { return this->cacheData = dataRoot->toCache(); }

protected:
    void loadConfig() override {
        this->parseModuleText(this->readModuleText("LoadData"));
        configRoot = this->template buildRoot<ConfigRoot>();
        this->configLoadOver = true;
    }
};
