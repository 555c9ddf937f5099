/*
 * Supplies what the trigger kinds add to their base: extra filters read from the "condition"
 * object, a short phrase for the event, and values for placeholders in the effect's text. Each
 * initializeByParameters runs the base version first and then reads its own keys. The replaceKey
 * overrides are reached from the base's string getDesc, after the round and the chance have been
 * filled.
 */
#include "pieces/CardConditionActConfigs.h"

#include "data/LocalizedUtils.h"
#include "pieces/CardConfig.h"
#include "pieces/EffectText.h"

std::string CardConditionActConfig_Buff::shortDesc() const {
    return LocalizedUtils::StringForKey("获得时");
}

std::string CardConditionActConfig_BeKill::shortDesc() const {
    return LocalizedUtils::StringForKey("被消灭时");
}

std::string CardConditionActConfig_SelfMerge::shortDesc() const {
    return LocalizedUtils::StringForKey("自己合成时");
}

void CardConditionActConfig_Kill::initializeByParameters(const Dictionary& parameters) {
    // The base call reads type, value, round and rate; without it they would keep their member
    // defaults whatever the data says.
    CardBaseConditionActConfig::initializeByParameters(parameters);
    tag = DictionaryConvert::enumValue(parameters, "tag", TagType::none);
}

std::string CardConditionActConfig_Kill::shortDesc() const {
    return LocalizedUtils::StringForKey("有棋子被消灭时");
}

void CardConditionActConfig_Merge::initializeByParameters(const Dictionary& parameters) {
    CardBaseConditionActConfig::initializeByParameters(parameters);
    triggerByStart = DictionaryConvert::boolValue(parameters, "triggerByStart");
}

std::string CardConditionActConfig_Merge::shortDesc() const {
    return LocalizedUtils::StringForKey("合成时");
}

void HitCountConditionConfig::initializeByParameters(const Dictionary& parameters) {
    CardBaseConditionActConfig::initializeByParameters(parameters);
    triggerBySelf = DictionaryConvert::boolValue(parameters, "triggerBySelf");
    // A missing count means 1, so that each hit counts as a full set.
    count = DictionaryConvert::intValue(parameters, "count", 1);
}

std::string HitCountConditionConfig::shortDesc() const {
    // Counts of 1 or less use the plain "when an enemy is hurt" phrase; a count of 3 gives "every
    // 3 times an enemy is hurt".
    return count < 2 ? LocalizedUtils::StringForKey("敌人受伤时") : LocalizedUtils::Format("敌人每{0}次受伤时", count);
}

std::string HitCountConditionConfig::replaceKey(std::string text) const {
    return EffectText::fill(text, "{count}", count);
}

void VictimConditionConfig::initializeByParameters(const Dictionary& parameters) {
    CardBaseConditionActConfig::initializeByParameters(parameters);
    target = DictionaryConvert::enumValue(parameters, "target", TagType::none);
}

std::string VictimConditionConfig::replaceKey(std::string text) const {
    // getTagName gives an empty string for a tag without a display name, so the placeholder then
    // gets empty text rather than the tag's number.
    return EffectText::fill(text, "{killTarget}", CardConfig::getTagName(target));
}

std::string CardConditionActConfig_KillTarget::shortDesc() const {
    // The tag's name is already localized when it goes into the localized pattern, so word order
    // is left to the translation.
    return LocalizedUtils::Format("消灭{0}时", CardConfig::getTagName(target));
}

void CardConditionActConfig_CostTargetValue::initializeByParameters(const Dictionary& parameters) {
    CardBaseConditionActConfig::initializeByParameters(parameters);
    count = DictionaryConvert::intValue(parameters, "count");
    targetCard = DictionaryConvert::enumValue(parameters, "targetCard", TagType::none);
}

std::string CardConditionActConfig_CostTargetValue::replaceKey(std::string text) const {
    // Both placeholders are filled one after the other on the same string, so a text may use
    // either, both or neither.
    text = EffectText::fill(text, "{count}", count);
    return EffectText::fill(text, "{targetCard}", CardConfig::getTagName(targetCard));
}

void CardConditionActConfig_Move::initializeByParameters(const Dictionary& parameters) {
    CardBaseConditionActConfig::initializeByParameters(parameters);
    moveType = DictionaryConvert::enumValue(parameters, "moveType", MoveType::None);
}
