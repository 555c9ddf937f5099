/*
 * Reads talent definitions; the root goes through CapabilityTempConfig, as an entry's kind must be
 * known before its config can be built.
 */
#include "progression/CapabilityConfig.h"

void CapabilityConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    _type = enumValue<CapabilityType>(parameters, "type");
    cost = intValue(parameters, "cost");
    value = intValue(parameters, "value");
    // A talent that names no count can be bought once.
    repeatCount = intValue(parameters, "repeatCount", 1);
    url = stringValue(parameters, "url", "capabilty_default");
    unlockType = enumValue(parameters, "unlockType", CapabilityUnlockType::List);
    complete = boolValue(parameters, "complete");
}

void CapabilityConfigRoot::initializeByParameters(const Dictionary& parameters) {
    // The wrapper is dropped here; configs keeps the inner config under the entry's key.
    for (const auto& entry : DictionaryConvert::objectDictValueByDict<CapabilityTempConfig>(parameters, "config"))
        configs[entry.first] = entry.second->config;
    configList = sortedById(configs);
}
