/*
 * Reads a mission's settings from its config entry and fills in its localized texts. The type is
 * checked while loading, because RelicMissionObject::make later builds a class name from it.
 */
#include "relics/RelicMissionConfig.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Lists.h"
#include "foundation/ConversionError.h"
#include "pieces/EffectText.h"

void RelicMissionConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    type = enumValue<RelicMissionType>(parameters, "type");
    // Rejects None as well as a number outside the enum, since neither has a class to count it.
    if (type == RelicMissionType::None || !contains(enumValues<RelicMissionType>(), type))
        throw ConversionError("no mission counts " + enumName(type));
    value = intValue(parameters, "value");
    desc = stringValue(parameters, "desc");
    _name = stringValue(parameters, "name");
    cardId = intValue(parameters, "cardId", -1);
    lv = intValue(parameters, "lv");
}

std::string RelicMissionConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}

std::string RelicMissionConfig::getDesc(int currentValue) const {
    // A text of "{currentValue}/{value}" with 3 of 10 done becomes "3/10". The {cardName} mark is
    // filled only when cardNames finds a name.
    std::string text = EffectText::fill(LocalizedUtils::StringForKey(desc), "{value}", value);
    text = EffectText::fill(text, "{currentValue}", currentValue);
    const std::string cardName = EffectText::cardNames({cardId});
    return cardName.empty() ? text : EffectText::fill(text, "{cardName}", cardName);
}
