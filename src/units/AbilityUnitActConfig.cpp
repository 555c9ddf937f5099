/*
 * Reads the settings of a unit's acts from their records, puts the acts in order and writes their
 * descriptions. makeOfKind picks the class by "type" but leaves it unread; initializeByParameters
 * then fills the shared fields and builds the trigger, and kinds with settings of their own call
 * the base version first. A description is made in layers: the localized text passes through
 * getActDesc for the act's placeholders, then through getConditionDesc for those of the trigger.
 */
#include "units/AbilityUnitActConfig.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/core/ClassTable.h"
#include "foundation/StringConvert.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/EffectText.h"
#include "root/ModuleHandlers.h"

namespace {

Ref<AbilityUnitActConditionConfig> readActTrigger(const Dictionary& record) {
    using Table = ClassTable<AbilityUnitActConditionConfig>;
    // A new trigger kind needs a row here and one of the same name in
    // AbilityUnitActConditionObject::makeOfKind. With this row alone the config could be read, but
    // no trigger could be made from it.
    static const Table kinds{
        Table::row<AbilityUnitActConditionConfig_Round>("Round"),
        Table::row<AbilityUnitActConditionConfig_AfterDeal>("AfterDeal"),
        Table::row<AbilityUnitActConditionConfig_HurtTarget>("HurtTarget"),
        Table::row<AbilityUnitActConditionConfig_Atk>("Atk"),
        Table::row<AbilityUnitActConditionConfig_PrepareDeath>("PrepareDeath"),
    };
    // A missing condition is refused while reading, because sortByActOrder, getDesc and the
    // triggers use conditionConfig without a null check.
    if (!record)
        throw ConversionError("an act needs a \"condition\"");
    auto trigger = kinds.make(DictionaryConvert::stringValue(record, "type"));
    trigger->initialize(record);
    return trigger;
}

} // namespace

void AbilityUnitActConditionConfig::initializeByParameters(const Dictionary& parameters) {
    type = DictionaryConvert::stringValue(parameters, "type");
}

void AbilityUnitActConditionConfig_Round::initializeByParameters(const Dictionary& parameters) {
    AbilityUnitActConditionConfig::initializeByParameters(parameters);
    triggerRound = DictionaryConvert::intValue(parameters, "triggerRound");
}

std::string AbilityUnitActConditionConfig_Round::getConditionDesc(const std::string& text) const {
    return EffectText::fill(text, "{triggerRound}", triggerRound);
}

Ref<AbilityUnitActConfig> AbilityUnitActConfig::makeOfKind(const Dictionary& parameters) {
    using Table = ClassTable<AbilityUnitActConfig>;
    static const Table kinds{
        Table::row<AbilityUnitActConfig_Atk>("Atk"),
        Table::row<AbilityUnitActConfig_AddCardToOpposite>("AddCardToOpposite"),
        Table::row<AbilityUnitActConfig_AddAtkValue>("AddAtkValue"),
        Table::row<AbilityUnitActConfig_AddAtkRate>("AddAtkRate"),
        Table::row<AbilityUnitActConfig_AddDefence>("AddDefence"),
        Table::row<AbilityUnitActConfig_AddDefenceByHealthRate>("AddDefenceByHealthRate"),
        Table::row<AbilityUnitActConfig_RemoveOppositeCard>("RemoveOppositeCard"),
        Table::row<AbilityUnitActConfig_Charm>("Charm"),
        Table::row<AbilityUnitActConfig_ReduceShieldRate>("ReduceShieldRate"),
        Table::row<AbilityUnitActConfig_Degenerate>("Degenerate"),
        Table::row<AbilityUnitActConfig_ReduceAllCardAtkRate>("ReduceAllCardAtkRate"),
        Table::row<AbilityUnitActConfig_AddAtkCount>("AddAtkCount"),
        Table::row<AbilityUnitActConfig_Revive>("Revive"),
    };
    return kinds.make(DictionaryConvert::stringValue(parameters, "type"));
}

int AbilityUnitActConfig::RoundActRound(const std::string& type) {
    // Lower ranks go first: AddAtkValue at 120 is started before Atk at 140, so the raise comes
    // ahead of the attack. An unknown kind gets 0 and would lead its group.
    static const std::map<std::string, int> ranks{
        {"ReduceShieldRate", 100},
        {"AddAtkCount", 110},
        {"AddAtkValue", 120},
        {"AddAtkRate", 130},
        {"Atk", 140},
        {"AddCardToOpposite", 200},
        {"AddDefenceByHealthRate", 210},
        {"AddDefence", 220},
        {"Revive", 230},
        {"RemoveOppositeCard", 240},
        {"Charm", 250},
        {"Degenerate", 260},
        {"ReduceAllCardAtkRate", 270},
    };
    const auto found = ranks.find(type);
    return found == ranks.end() ? 0 : found->second;
}

void AbilityUnitActConfig::sortByActOrder(Refs<AbilityUnitActConfig>& configs) {
    // Only acts of one trigger need an order among themselves, and ranking all the others together gives it.
    std::ranges::stable_sort(configs, {}, [](const Ref<AbilityUnitActConfig>& act) {
        // False sorts before true, so Round acts come first and all others follow, each group by
        // rank. A Round act Atk (false, 140) therefore precedes an AfterDeal act AddAtkValue
        // (true, 120). Equal pairs keep their configured order, because the sort is stable.
        return std::pair(act->conditionConfig->type != "Round", RoundActRound(act->type));
    });
}

void AbilityUnitActConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    type = stringValue(parameters, "type");
    url = stringValue(parameters, "url");
    desc = stringValue(parameters, "desc");
    conditionConfig = readActTrigger(dictionaryValue(parameters, "condition"));
}

Sprite* AbilityUnitActConfig::icon() const {
    // Null stands for an act without a picture, and AbilityUnitActInfoNode hides the row for it.
    return StringConvert::IsNullOrEmpty(url) ? nullptr : CacheManager::loadSpriteByAssetBundle(url);
}

std::string AbilityUnitActConfig::getDesc(const AbilityUnit* /*abilityUnit*/) const {
    // Without a text key nothing is looked up, and the empty result also hides the act's row in
    // the info panel.
    if (StringConvert::IsNullOrEmpty(desc))
        return {};
    return conditionConfig->getConditionDesc(getActDesc(LocalizedUtils::StringForKey(desc)));
}

void AbilityUnitValueActConfig::initializeByParameters(const Dictionary& parameters) {
    AbilityUnitActConfig::initializeByParameters(parameters);
    value = DictionaryConvert::intValue(parameters, "value");
}

std::string AbilityUnitValueActConfig::getActDesc(const std::string& text) const {
    return EffectText::fill(text, "{value}", value);
}

void AbilityUnitActConfig_Atk::initializeByParameters(const Dictionary& parameters) {
    AbilityUnitActConfig::initializeByParameters(parameters);
    // A record without "atkCount" means one attack. A given number is kept as it is, without a
    // lower limit.
    atkCount = DictionaryConvert::intValue(parameters, "atkCount", 1);
}

std::string AbilityUnitActConfig_Atk::getActDesc(const std::string& text) const {
    return EffectText::fill(text, "{value}", atkCount);
}

void AbilityUnitActConfig_AddCardToOpposite::initializeByParameters(const Dictionary& parameters) {
    AbilityUnitActConfig::initializeByParameters(parameters);
    cardId = DictionaryConvert::intValue(parameters, "cardId");
    // A negative count becomes 0, so that the act throws no pieces and the text does not show a
    // negative number.
    count = std::max(0, DictionaryConvert::intValue(parameters, "count"));
}

CardConfig* AbilityUnitActConfig_AddCardToOpposite::cardConfig() const {
    return CardDataHandler::Instance()->configRoot->getConfig(cardId);
}

std::string AbilityUnitActConfig_AddCardToOpposite::getActDesc(const std::string& text) const {
    const CardConfig* type = cardConfig();
    // An unknown piece id leaves the name blank, while the count is still filled in.
    return EffectText::fill(EffectText::fill(text, "{value}", count), "{cardName}", type ? type->name() : "");
}

void AbilityUnitActConfig_AddAtkRate::initializeByParameters(const Dictionary& parameters) {
    AbilityUnitActConfig::initializeByParameters(parameters);
    // The draw happens here and not in the act, so the description and every run use the same
    // number.
    value = DictionaryConvert::floatRangeValue(parameters, "value").draw();
}

std::string AbilityUnitActConfig_AddAtkRate::getActDesc(const std::string& text) const {
    // The fraction is shown as a percentage: 0.25 fills in 25.
    return EffectText::fill(text, "{value100}", value * 100);
}

void AbilityUnitActConfig_Charm::initializeByParameters(const Dictionary& parameters) {
    AbilityUnitActConfig::initializeByParameters(parameters);
    // The floor of 0 matters to AbilityUnitActObject_Charm, which removes pieces while it has more
    // than count. With a negative count that loop would go on with an empty list.
    count = std::max(0, DictionaryConvert::intValue(parameters, "count", 1));
}

std::string AbilityUnitActConfig_Charm::getActDesc(const std::string& text) const {
    return EffectText::fill(text, "{value}", count);
}

void AbilityUnitActConfig_ReduceShieldRate::initializeByParameters(const Dictionary& parameters) {
    AbilityUnitActConfig::initializeByParameters(parameters);
    value = DictionaryConvert::floatValue(parameters, "value");
}

std::string AbilityUnitActConfig_ReduceShieldRate::getActDesc(const std::string& text) const {
    // With a value of 0.25 the act takes a quarter of the shield, and the text says 75.
    return EffectText::fill(text, "{value}", 100 - value * 100);
}
