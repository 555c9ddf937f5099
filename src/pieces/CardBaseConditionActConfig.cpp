/*
 * Reads the fields that all triggers share and words them for the player. An effect's getDesc
 * sends its text through the string overload, which fills the round and the chance and then lets
 * replaceKey fill the kind's own placeholders. The overload that takes an effect instead joins
 * separate phrases for round, event and chance.
 */
#include "pieces/CardBaseConditionActConfig.h"

#include "data/LocalizedUtils.h"
#include "foundation/StringConvert.h"
#include "pieces/CardBaseActConfig.h"
#include "pieces/EffectText.h"

void CardBaseConditionActConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    type = stringValue(parameters, "type");
    value = intValue(parameters, "value");
    // A missing round becomes IC::NotFound, for which getGapRoundDesc gives no phrase, as for any
    // value up to 0.
    triggerRound = intValue(parameters, "triggerRound", IC::NotFound);
    rate = floatValue(parameters, "rate", 1);
}

std::string CardBaseConditionActConfig::getDesc(const std::string& text) const {
    if (StringConvert::IsNullOrEmpty(text))
        return {};
    using EffectText::fill;
    // The chance is shown as a percentage: a rate of 0.25 fills in 25.
    return replaceKey(fill(fill(text, "{triggerRound}", triggerRound), "{rate}", rate * 100));
}

std::string CardBaseConditionActConfig::getDesc(const CardBaseActConfig* effect) const {
    std::string text = getGapRoundDesc(effect);
    EffectText::append(text, shortDesc(), ",");
    EffectText::append(text, getRateDesc(), ",");
    return text;
}

std::string CardBaseConditionActConfig::getGapRoundDesc(const CardBaseActConfig* effect) const {
    if (triggerRound <= 0)
        return {};
    // A one-shot effect is worded as "after N rounds", a lasting one as "every N rounds".
    const char* key = effect->death ? "<Color=#FF6600>{0}</color>回合后" : "每<Color=#FF6600>{0}</color>回合";
    return LocalizedUtils::Format(key, triggerRound);
}

std::string CardBaseConditionActConfig::getRateDesc() const {
    if (rate >= 1)
        return {};
    return LocalizedUtils::Format("<Color=#FF6600>{0}%</color>概率", EffectText::number(rate * 100));
}
