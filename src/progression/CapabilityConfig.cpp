#include "progression/CapabilityConfig.h"

#include "progression/CapabilityKinds.h"

void CapabilityConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    _type = enumValue<CapabilityType>(parameters, "type");
    cost = intValue(parameters, "cost");
    value = intValue(parameters, "value");
    repeatCount = intValue(parameters, "repeatCount", 1);
    url = stringValue(parameters, "url", "capabilty_default");
    unlockType = enumValue(parameters, "unlockType", CapabilityUnlockType::List);
    complete = boolValue(parameters, "complete");
}

void CapabilityConfigRoot::initializeByParameters(const Dictionary& parameters) {
    for (const auto& entry : DictionaryConvert::dictionaryValue(parameters, "config")) {
        tryReadConfigEntry(entry.first, [&] {
            const Dictionary fields = entry.second.dictionary();
            const auto talent = createCapabilityConfig(DictionaryConvert::enumValue<CapabilityType>(fields, "type"));
            talent->initialize(entry.first, fields);
            configs[talent->id] = talent;
        });
    }
    configList = sortedById(configs);
}
