/*
 * Loads the extra keys of the effect kinds and writes their values into description texts. Each
 * initializeByParameters here runs its base class's version before it reads its own keys, so the
 * shared settings are already in place. A replaceKey works on its own copy of the text, passes it
 * through EffectText::fill for one placeholder after another and returns the result, leaving the
 * config unchanged. Numbers that depend on level are resolved for the level passed in, so one
 * config can serve pieces of different levels.
 */
#include "pieces/CardActConfigs.h"

#include "pieces/CardConfigRoot.h"

void StepConfig::initializeByParameters(const Dictionary& parameters) {
    WithCount::initializeByParameters(parameters);
    // A missing, zero or negative count becomes 1, so a step spans at least one match; a count of
    // 3 stays 3.
    count = std::max(count, 1);
}

std::string TagStepConfig::replaceKey(std::string text, int level) const {
    // The inner call fills "{count}" through WithCount. Without it the line would name the tag but
    // leave the step size unfilled.
    return EffectText::fill(StepConfig::replaceKey(text, level), "{targetCard}", CardConfig::getTagName(targetCard));
}

void CardActConfig_AddAtkValueByCostTargetValue::initializeByParameters(const Dictionary& parameters) {
    WithTargetTag::initializeByParameters(parameters);
    // Each field serves as its own default, so a missing key keeps the largest int, which in
    // effect means no limit.
    costCount = DictionaryConvert::intValue(parameters, "costCount", costCount);
    targetCount = DictionaryConvert::intValue(parameters, "targetCount", targetCount);
}

std::string CardActConfig_AddAtkValueByCostTargetValue::replaceKey(std::string text, int) const {
    text = EffectText::fill(text, "{targetName}", CardConfig::getTagName(targetCard));
    return EffectText::fill(text, "{costCount}", costCount);
}

void CardActConfig_AbsorbBaseAtk::initializeByParameters(const Dictionary& parameters) {
    SeparateActionConfig::initializeByParameters(parameters);
    rate = DictionaryConvert::intListValue(parameters, "rate");
}

std::string CardActConfig_AbsorbBaseAtk::replaceKey(std::string text, int level) const {
    return EffectText::fill(text, "{rate}", getCurrentRate(level));
}

void CardActConfig_AddTempAffixes::initializeByParameters(const Dictionary& parameters) {
    SeparateBuffConfig::initializeByParameters(parameters);
    // givesForGood returns this flag, so the data decides for each config whether the bonus
    // outlasts the fight.
    isForever = DictionaryConvert::boolValue(parameters, "isForever");
}

std::string CardActConfig_AddTargetValue::replaceKey(std::string text, int) const {
    const CardConfig* target = CardConfigRoot::loaded()->getConfig(targetCard);
    // An unknown id leaves "{targetName}" standing in the text, whereas
    // CardActConfig_ReduceEnemyByTargetCount returns an empty text in that case.
    return target ? EffectText::fill(text, "{targetName}", target->name()) : text;
}

void SummonConfig::initializeByParameters(const Dictionary& parameters) {
    WithCountByLevel::initializeByParameters(parameters);
    // A missing key gives IC::NotFound, while levelOfNewPieces tests for -1, so the two values
    // have to stay equal.
    unitLevel = DictionaryConvert::intValue(parameters, "unitLevel", IC::NotFound);
}

std::string SummonConfig::replaceKey(std::string text, int level) const {
    // Shows the resolved level, not the raw key: for an owner at level 3, a unitLevel of -1 reads
    // as 3 and a unitLevel of 2 reads as 2.
    return EffectText::fill(WithCountByLevel::replaceKey(text, level), "{unitLevel}", levelOfNewPieces(level));
}

std::string CardActConfig_AddUnit::replaceKey(std::string text, int level) const {
    return EffectText::fill(SummonConfig::replaceKey(text, level), "{unitName}",
                            EffectText::distinctCardNames(valueAsCardIds()));
}

// CardActConfig_AddUnitByNoAtkObj inherits this method, so a change here alters its text too.
std::string CardActConfig_AddUnitByAtkObj::replaceKey(std::string text, int level) const {
    return EffectText::fill(SummonConfig::replaceKey(text, level), "{unitName}",
                            EffectText::cardNames(valueAsCardIds()));
}

std::string CardActConfig_AddPackageCardByEmptyLattice::replaceKey(std::string text, int) const {
    return EffectText::fill(text, "{unitName}", EffectText::distinctCardNames(valueAsCardIds()));
}

void CardActConfig_Copy::initializeByParameters(const Dictionary& parameters) {
    SeparateActionConfig::initializeByParameters(parameters);
    mergeLevel = DictionaryConvert::intValue(parameters, "mergeLevel", IC::NotFound);
    inheritLevel = DictionaryConvert::boolValue(parameters, "inheritLevel");
}

std::string CardActConfig_Copy::replaceKey(std::string text, int level) const {
    // For an owner at level 4, a mergeLevel of 2 shows 2 and a mergeLevel of -1 shows 4.
    return EffectText::fill(text, "{mergeLevel}", levelOfCopies(level));
}

void CardActConfig_ConvertTarget::initializeByParameters(const Dictionary& parameters) {
    WithTagList::initializeByParameters(parameters);
    targetCards = DictionaryConvert::intListValue(parameters, "targetCards");
}

void CardActConfig_ConvertTargetById::initializeByParameters(const Dictionary& parameters) {
    SeparateActionConfig::initializeByParameters(parameters);
    sourceList = DictionaryConvert::intListValue(parameters, "sourceList");
    targetList = DictionaryConvert::intListValue(parameters, "targetList");
    belowLevel = DictionaryConvert::boolValue(parameters, "belowLevel");
}

std::string CardActConfig_ConvertTargetById::replaceKey(std::string text, int level) const {
    text = EffectText::fill(text, "{sourceName}", EffectText::cardNames(sourceList));
    text = EffectText::fill(text, "{targetName}", EffectText::cardNames(targetList));
    // This kind has no level key of its own, so the level shown is the one the text is asked for.
    return EffectText::fill(text, "{unitLevel}", level);
}

void CardActConfig_KillSelf::initializeByParameters(const Dictionary& parameters) {
    SeparateActionConfig::initializeByParameters(parameters);
    check = DictionaryConvert::boolValue(parameters, "check");
}

std::string CardActConfig_AbsorbAct::replaceKey(std::string text, int) const {
    return EffectText::fill(text, "{targetName}", EffectText::distinctCardNames(valueAsCardIds()));
}

void CardActConfig_MergeUnitToOthers::initializeByParameters(const Dictionary& parameters) {
    SeparateBuffConfig::initializeByParameters(parameters);
    card1 = LenientRead::integer(parameters, "card1");
    card2 = LenientRead::integer(parameters, "card2");
    card3 = LenientRead::integer(parameters, "card3");
}

std::string CardActConfig_MergeUnitToOthers::replaceKey(std::string text, int) const {
    // The lookup of card1 decides for the whole recipe: when its id is not found, all three
    // placeholders are filled with empty strings.
    const bool isKnown = CardConfigRoot::loaded()->getConfig(card1) != nullptr;
    const auto name = [isKnown](int cardId) { return isKnown ? EffectText::cardNames({cardId}) : std::string(); };
    text = EffectText::fill(text, "{card1}", name(card1));
    text = EffectText::fill(text, "{card2}", name(card2));
    return EffectText::fill(text, "{card3}", name(card3));
}

std::string CardActConfig_ReduceEnemyByTargetCount::replaceKey(std::string text, int level) const {
    const CardConfig* counted = CardConfigRoot::loaded()->getConfig(targetCard);
    // Without a known piece there is nothing to count, so the whole text is dropped, not just the
    // name.
    if (!counted)
        return {};
    return EffectText::fill(StepConfig::replaceKey(text, level), "{targetCard}", counted->name());
}

void CardActConfig_ReduceEnemyHp::initializeByParameters(const Dictionary& parameters) {
    SeparateBuffConfig::initializeByParameters(parameters);
    // Waiting for the projectile is the default, so the data has to say false to turn it off.
    needAni = DictionaryConvert::boolValue(parameters, "needAni", true);
}
