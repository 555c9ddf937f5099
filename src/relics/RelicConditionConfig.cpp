/*
 * Builds the condition that tells when a relic acts from its parameter dictionary.
 * RelicConditionConfig::make picks the class by the "type" entry, initializes it from the same
 * dictionary and returns it. Each override of initializeByParameters calls its parent's version
 * first, so the common fields are read for these triggers too. getConditionDesc then puts the
 * stored fields into the relic's text.
 */
#include "relics/RelicConditionConfig.h"

#include "engine/core/ClassTable.h"
#include "engine/core/Log.h"
#include "pieces/CardConfig.h"
#include "pieces/EffectText.h"

Ref<RelicConditionConfig> RelicConditionConfig::make(const Dictionary& parameters) {
    using Table = ClassTable<RelicConditionConfig>;
    // Made once, at the first call, with a row for each trigger listed in RelicTriggers.def. A new
    // trigger needs both a class and an entry there, or make throws for its type. For an alias
    // such as RelicConditionConfig_PrepareHurt2, a row creates the class that the alias stands
    // for.
    static const Table table{
#define RELIC_TRIGGER(Name) Table::row<RelicConditionConfig_##Name>("RelicConditionConfig_" #Name),
#include "relics/RelicTriggers.def"
    };
    const std::string type = DictionaryConvert::stringValue(parameters, "type");
    // Covers both the lookup and the reading, so a runtime_error from either is passed on with the
    // type in its message. type is declared outside the block so that the handler can still use
    // it.
    try {
        auto condition = table.make("RelicConditionConfig_" + type);
        condition->initialize(parameters);
        return condition;
    } catch (const std::runtime_error& error) {
        throw std::runtime_error(fmt::format("RelicConfig 错误 ： {}, {}", type, error.what()));
    }
}

void RelicConditionConfig::initializeByParameters(const Dictionary& parameters) {
    conditionType = DictionaryConvert::stringValue(parameters, "type");
    triggerRound = DictionaryConvert::intValue(parameters, "triggerRound");
    // The description is shown unless the data turns it off.
    showDesc = DictionaryConvert::boolValue(parameters, "showDesc", true);
}

void RelicConditionConfig_Kill::initializeByParameters(const Dictionary& parameters) {
    RelicConditionConfig::initializeByParameters(parameters);
    targetTag = DictionaryConvert::enumValue(parameters, "targetTag", TagType::none);
}

std::string RelicConditionConfig_Kill::getConditionDesc(const std::string& desc) const {
    return EffectText::fill(desc, "{targetName}", CardConfig::getTagName(targetTag));
}

void RelicConditionConfig_PrepareHurt::initializeByParameters(const Dictionary& parameters) {
    RelicConditionConfig::initializeByParameters(parameters);
    checkSource = DictionaryConvert::boolValue(parameters, "checkSource");
}

void RelicConditionConfig_HurtTargetByTotal::initializeByParameters(const Dictionary& parameters) {
    RelicConditionConfig::initializeByParameters(parameters);
    targetTag = DictionaryConvert::enumValue(parameters, "targetTag", TagType::none);
}

std::string RelicConditionConfig_HurtTargetByTotal::getConditionDesc(const std::string& desc) const {
    return EffectText::fill(desc, "{cardName}", CardConfig::getTagName(targetTag));
}

void RelicConditionConfig_HurtTarget::initializeByParameters(const Dictionary& parameters) {
    // Goes through the by-total parent and not straight to the root, since that is where targetTag
    // is read. A missing count becomes -1, which leaves the every so-many-th rule off.
    RelicConditionConfig_HurtTargetByTotal::initializeByParameters(parameters);
    count = DictionaryConvert::intValue(parameters, "count", -1);
}

std::string RelicConditionConfig_HurtTarget::getConditionDesc(const std::string& desc) const {
    // The parent fills {cardName} first and its result goes on to {hurtCount}, so one text can use
    // both placeholders.
    return EffectText::fill(RelicConditionConfig_HurtTargetByTotal::getConditionDesc(desc), "{hurtCount}", count);
}

void RelicConditionConfig_Critical::initializeByParameters(const Dictionary& parameters) {
    RelicConditionConfig::initializeByParameters(parameters);
    cardId = DictionaryConvert::intValue(parameters, "cardId", -1);
}

std::string RelicConditionConfig_Critical::getConditionDesc(const std::string& desc) const {
    // The id goes in as a list of one, and the -1 for any piece is passed on in the same way.
    return EffectText::fill(desc, "{cardName}", EffectText::cardNames({cardId}));
}

void RelicConditionConfig_GetCardByTag::initializeByParameters(const Dictionary& parameters) {
    RelicConditionConfig::initializeByParameters(parameters);
    targetType = DictionaryConvert::enumValue(parameters, "targetType", TagType::none);
}

void RelicConditionConfig_CostTargetValue::initializeByParameters(const Dictionary& parameters) {
    RelicConditionConfig_GetCardByTag::initializeByParameters(parameters);
    count = DictionaryConvert::intValue(parameters, "count", 1);
    // A count below 1 is logged but neither corrected nor thrown, so one bad relic entry does not
    // stop the loading.
    if (count < 1)
        Log::error("A relic's CostTargetValue trigger will never fire: its count is {}", count);
}

std::string RelicConditionConfig_CostTargetValue::getConditionDesc(const std::string& desc) const {
    // {cardName} receives the name of a tag here, as this trigger goes by targetType and holds no
    // card id. The inner call fills it, and the outer one then fills {count}.
    return EffectText::fill(EffectText::fill(desc, "{cardName}", CardConfig::getTagName(targetType)), "{count}", count);
}
