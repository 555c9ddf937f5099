#include "data/UnitSimpleData.h"

#include "engine/core/Log.h"

Dictionary SavedRecord::toCache() {
    cacheData["id"] = id;
    return cacheData;
}

bool SavedRecord::tryLoadChild(int childId, const std::function<void()>& load) {
    try {
        load();
        return true;
    } catch (const ConversionError& error) {
        Log::warning("The saved entry {} is dropped: {}", childId, error.what());
        return false;
    }
}

std::optional<int> SavedRecord::readId(const Value& id) {
    try {
        return ObjectConvert::toInt(id);
    } catch (const ConversionError&) {
        return std::nullopt;
    }
}

void SavedRecord::logUnknownId(const Value& id, bool hasNoConfigs) {
    // One entry may have been taken out of the game on purpose, but hardly every one of its kind.
    if (hasNoConfigs)
        Log::error("The save holds the entry {}, but the game has none of its kind", ObjectConvert::toString(id));
    else
        Log::warning("The saved entry {} is dropped: the game has no such id", ObjectConvert::toString(id));
}
