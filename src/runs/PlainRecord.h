#pragma once

#include "data/UnitSimpleData.h"

/// Makes a saved record that has no config of its own, from its saved form or fresh.
template <class Data, class... Args>
Ref<Data> makePlainRecord(const Dictionary& saved, Args... args) {
    auto record = create<Data>(args...);
    record->reloadData(saved, create<NSConfigObject>());
    return record;
}
