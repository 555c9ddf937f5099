/*
 * Joins a config handler to a root object read from a JSON resource named after the module. OnInit
 * builds the root from the resource, and OnLoadConfig then has it index its records by name.
 * Without a root, loading only logs an error after the base step.
 */
#pragma once

#include "data/ConfigHandler.h"
#include "engine/io/Json.h"
#include "engine/io/Resources.h"

/// A module kept as a built-in resource: a "configList" of records that each have a `name`.
template <class T>
class ScriptableConfigRoot : public NSObject {
public:
    Refs<T> configList;
    OrderedMap<std::string, Ref<T>> configs;

    void initializeByParameters(const Dictionary& parameters) override {
        configList = DictionaryConvert::objectListValue<T>(parameters, "configList");
    }

    // Starts from an empty index, so it can run again after another load. Of two records with one
    // name, the later wins.
    void OnInit() {
        configs.clear();
        for (const auto& record : configList)
            configs[record->name] = record;
    }
};

template <class Root, class Handler>
class SimpleScriptHandler : public ConfigHandler<Handler> {
public:
    Ref<Root> configRoot;

protected:
    void OnInit() override {
        // A missing resource is parsed as empty text; configRoot is set only if the parse yields a
        // dictionary.
        const auto text = Resources::read("AnimeScriptObject/" + this->module() + ".json");
        if (const Dictionary parameters = Json::parse(text.value_or("")).dictionary())
            configRoot = DictionaryConvert::makeConfig<Root>(parameters);
    }

    void OnLoadConfig(const std::string& text) override {
        IConfigHandler::OnLoadConfig(text);
        if (configRoot)
            configRoot->OnInit();
        else
            Log::error("{} : AnimeScriptObject null", this->module());
    }
};
