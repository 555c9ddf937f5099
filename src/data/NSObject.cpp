/*
 * Gives records their common way of loading: set the id, then let the kind read its own fields. It
 * also confines a broken entry to itself.
 */
#include "data/NSObject.h"

#include "data/ModuleHandler.h"
#include "engine/core/Log.h"

void NSObject::initialize(const Dictionary& parameters) {
    initializeByParameters(parameters);
}
// A plain record has no id, so the key is dropped.
void NSObject::initialize(const Value&, const Dictionary& parameters) {
    initializeByParameters(parameters);
}

void NSConfigObject::initialize(const Dictionary& parameters) {
    id = DictionaryConvert::intValue(parameters, "id");
    initializeByParameters(parameters);
}

// The key decides the id here, even if the parameters hold an "id". It is set first, so a kind can
// use it while reading its fields.
void NSConfigObject::initialize(const Value& key, const Dictionary& parameters) {
    id = ObjectConvert::toInt(key);
    initializeByParameters(parameters);
}

void NSWeightObject::initializeByParameters(const Dictionary& parameters) {
    _weight = DictionaryConvert::intValue(parameters, "weight");
}

// Only std::runtime_error and its subclasses are caught; other exceptions pass through to the
// caller.
bool tryReadConfigEntry(const std::string& id, const std::function<void()>& read) {
    try {
        read();
        return true;
    } catch (const std::runtime_error& error) {
        Log::error("{}.json: entry {} is skipped: {}", ModuleHandler::loadingModule(), id, error.what());
        return false;
    }
}
