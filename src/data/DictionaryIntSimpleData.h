#pragma once

#include "data/UnitSimpleData.h"

/// A saved table of counters by whole-number key. An absent key counts as 0.
class DictionaryIntSimpleData : public UnitSimpleData<NSConfigObject> {
public:
    OrderedMap<int, int> dic;

    void reloadDataByData(const Dictionary& parameters, NSConfigObject* config) override;
    Dictionary toCache() override;

    int getValue(int key) const;
    void setValue(int key, int value);
    void addValue(int key, int value);
    void reduceValue(int key, int value); // Dormant.
};
