/*
 * Reads adventures from configuration as a tree: an adventure holds options, an option holds
 * effects of its own and possible results, and a result holds effects again. The texts of options
 * and results stay localization keys after loading; their getters look the text up on every call
 * and fill in the effect values.
 */
#include "runs/AdventureConfig.h"

#include "data/LocalizedUtils.h"
#include "foundation/StringConvert.h"

namespace {

/// "{AddCoin}" and its like stand for the value of that effect.
std::string describeEffects(const std::string& key, const Refs<AdventureEftConfig>& effects) {
    // An empty key skips the lookup and stays empty.
    std::string text = key.empty() ? key : LocalizedUtils::StringForKey(key);
    for (const AdventureEftConfig* effect : effects)
        text = StringConvert::replace(text, "{" + enumName(effect->eftType) + "}",
                                      ObjectConvert::toMPString(effect->value));
    return text;
}

} // namespace

void AdventureSelectResultConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    desc = stringValue(parameters, "desc");
    eftConfigs = AdventureEftConfig::readList(listValue(parameters, "eft"));
    // Raised to at least 1, so a result written with 0 or -5 still has a share in a weighted draw.
    _weight = std::max(intValue(parameters, "weight"), 1);
}

std::string AdventureSelectResultConfig::getDesc() const {
    return describeEffects(desc, eftConfigs);
}

void AdventureSelectConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    desc1 = stringValue(parameters, "desc1");
    desc2 = stringValue(parameters, "desc2");
    eftConfigs = AdventureEftConfig::readList(listValue(parameters, "eft"));
    resultList = objectListValue<AdventureSelectResultConfig>(parameters, "result");
}

std::string AdventureSelectConfig::getDesc1() const {
    return describeEffects(desc1, eftConfigs);
}

std::string AdventureSelectConfig::getDesc2() const {
    return describeEffects(desc2, eftConfigs);
}

void AdventureConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    desc = stringValue(parameters, "desc");
    // Unlike a result's weight this is not raised: a written 0 stays 0, and 100 is only the
    // fallback.
    weight = intValue(parameters, "weight", 100);
    selectList = objectListValue<AdventureSelectConfig>(parameters, "select");
}
