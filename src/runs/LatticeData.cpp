/*
 * Saves, loads and changes one board square, telling listeners when its type is changed.
 */
#include "runs/LatticeData.h"

void LatticeData::reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) {
    using DictionaryConvert::intValue;
    UnitSimpleData::reloadDataByData(parameters, emptyConfig);
    setPos(intValue(parameters, "x"), intValue(parameters, "y"));
    // Written straight to the field, so loading a square does not fire the event that the setter
    // would.
    latticeType = static_cast<LatticeType>(intValue(parameters, "latticeType"));
}

Dictionary LatticeData::toCache() {
    cacheData["x"] = pos.x;
    cacheData["y"] = pos.y;
    cacheData["latticeType"] = latticeType;
    return UnitSimpleData::toCache();
}

void LatticeData::setLatticeType(LatticeType type) {
    if (std::exchange(latticeType, type) != type)
        onLatticeTypeChangeAction();
}
