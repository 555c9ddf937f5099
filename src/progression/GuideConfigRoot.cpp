/*
 * Fills one narration line from parsed config data; the text stays a key until getDesc looks it
 * up.
 */
#include "progression/GuideConfigRoot.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Log.h"

void GuideConfig::initializeByParameters(const Dictionary& parameters) {
    using DictionaryConvert::stringValue;
    desc = stringValue(parameters, "desc");
    url = stringValue(parameters, "url");
    const std::string type = stringValue(parameters, "type");
    const auto known = tryParseEnum<GuideType>(type);
    // An unknown type is logged and then stored as None, so loading goes on.
    if (!known)
        Log::error("Line {} of the guide has the unknown type \"{}\"", id, type);
    guideType = known.value_or(GuideType::None);
}

std::string GuideConfig::getDesc() const {
    return LocalizedUtils::StringForKey(desc);
}
