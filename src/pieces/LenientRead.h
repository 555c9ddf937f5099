#pragma once

#include "data/UnitSimpleData.h"

/// Reads that never fail. A saved piece may come from a damaged file or from another player's record:
/// a value of the wrong form counts as missing, and a number out of range is brought into it.
namespace LenientRead {

int integer(const Dictionary& saved, const std::string& key, int fallback = 0);
float number(const Dictionary& saved, const std::string& key, float fallback = 0);
bool flag(const Dictionary& saved, const std::string& key, bool fallback = false);

/// Calls `load(element, config)` for each element of a saved list whose "id" still names a config.
template <class Root, class Load>
void forEachRecord(const Dictionary& saved, const std::string& key, const Root* configRoot, Load load) {
    for (const Value& element : saved.at(key).list())
        if (auto* config = SavedRecord::findConfig(configRoot->configs, element.dictionary().at("id")))
            if (const Dictionary record = element.dictionary())
                load(record, config);
}

template <class Data, class Root>
Refs<Data> records(const Dictionary& saved, const std::string& key, const Root* configRoot) {
    Refs<Data> list;
    forEachRecord(saved, key, configRoot, [&](const Dictionary& record, auto* config) {
        list.push_back(SavedRecord::makeRecord<Data>(record, config));
    });
    return list;
}

} // namespace LenientRead
