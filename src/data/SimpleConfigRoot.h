#pragma once

#include "data/NSObject.h"

/// The root of a module whose entries are all of one kind, listed under "config" by id.
template <class T>
class SimpleConfigRoot : public NSConfigObject {
public:
    /// In file order.
    OrderedMap<int, Ref<T>> configs;
    /// By ascending id.
    Refs<T> configList;

    void initializeByParameters(const Dictionary& parameters) override {
        configs = DictionaryConvert::objectDictValueByDict<T>(parameters, key());
        configList = sortedById(configs);
    }

    virtual std::string key() const { return "config"; }
    T* getConfig(int configId) const { return DictionaryConvert::objectValue(configs, configId); }
};
