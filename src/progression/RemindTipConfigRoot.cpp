/*
 * Reads a reminder's text key from config data and localises it each time the text is asked for.
 */
#include "progression/RemindTipConfigRoot.h"

#include "data/LocalizedUtils.h"

void RemindTipConfig::initializeByParameters(const Dictionary& parameters) {
    descKey = DictionaryConvert::stringValue(parameters, "desc");
}

std::string RemindTipConfig::desc() const {
    return LocalizedUtils::StringForKey(descKey);
}
