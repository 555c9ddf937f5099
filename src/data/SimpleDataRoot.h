#pragma once

#include "data/SimpleConfigRoot.h"
#include "data/UnitSimpleData.h"

/// How a data root saves its items: as an object keyed by id, or as a list.
enum class SimpleDataRootType { Dict, List };

/// The root of a saved module that holds one item for every entry of its config root.
template <class Config, class Data, class ConfigRoot>
class SimpleDataRoot : public UnitSimpleData<ConfigRoot> {
public:
    OrderedMap<int, Ref<Data>> datas;
    /// By ascending id.
    Refs<Data> dataList;

    void reloadDataByConfig(ConfigRoot* configRoot) override {
        UnitSimpleData<ConfigRoot>::reloadDataByConfig(configRoot);
        loadItems(nullptr, configRoot->configs);
    }

    void reloadDataByData(const Dictionary& parameters, ConfigRoot* configRoot) override {
        UnitSimpleData<ConfigRoot>::reloadDataByData(parameters, configRoot);
        loadItems(parameters, configRoot->configs);
    }

    Dictionary toCache() override {
        if (dataRootType() == SimpleDataRootType::Dict)
            this->cacheUserDataByDict(key(), datas);
        else
            this->cacheUserDataByList(key(), datas);
        return SavedRecord::toCache();
    }

    virtual std::string key() const { return "data"; }
    virtual SimpleDataRootType dataRootType() const { return SimpleDataRootType::Dict; }
    Data* getData(int dataId) const { return DictionaryConvert::objectValue(datas, dataId); }

private:
    void loadItems(const Dictionary& parameters, const OrderedMap<int, Ref<Config>>& configs) {
        if (dataRootType() == SimpleDataRootType::Dict)
            this->loadUserDataByDict(parameters, key(), datas, configs);
        else
            this->loadUserDataByList(parameters, key(), datas, configs);
        dataList = sortedById(datas);
    }
};
