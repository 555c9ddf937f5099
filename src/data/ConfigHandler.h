#pragma once

#include "data/ModuleHandler.h"
#include "foundation/Singleton.h"

/// The handler of a module that is configuration only. The player database loads it at every start.
class IConfigHandler : public ModuleHandler {
public:
    virtual void LoadConfig();

protected:
    void onCreate() override { OnInit(); }
    virtual void OnInit() {}
    virtual void OnLoadConfig(const std::string& text) { parseModuleText(text); }
};

template <class Handler>
class ConfigHandler : public IConfigHandler {
public:
    static Handler* Instance() { return Singletons::Slot<Handler>::get(); }
};

template <class Root, class Handler>
class SimpleConfigHandler : public ConfigHandler<Handler> {
public:
    /// Null until the module has been loaded.
    Ref<Root> configRoot;

protected:
    void OnLoadConfig(const std::string& text) override {
        IConfigHandler::OnLoadConfig(text);
        configRoot = this->template buildRoot<Root>();
    }
};
