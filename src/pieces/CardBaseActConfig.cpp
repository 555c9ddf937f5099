/*
 * Turns the effect entries of a record into config objects and renders their player text.
 * buildList builds each entry under "action"; initializeByParameters then fills the common fields,
 * builds the trigger from "condition" and, if there is a "sub", a nested effect. Keys the common
 * part does not use for itself are kept raw, and foldsWith compares them to decide whether two
 * effects count as one. getDesc passes the text through the trigger, the common placeholders and
 * the kind's replaceKey, then appends the nested effect's text.
 */
#include "pieces/CardBaseActConfig.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/StringConvert.h"
#include "pieces/CardActionData.h"
#include "pieces/CardBaseConditionActConfig.h"
#include "pieces/CardConfig.h"
#include "pieces/EffectText.h"

namespace {

// A target type without a text gives null, which targetDesc turns into an empty string.
const char* targetTextKey(CardBaseActConfig::ActTargetType targetType) {
    using enum CardBaseActConfig::ActTargetType;
    switch (targetType) {
    case Self:
        return "自己";
    case All:
        return "场上棋子";
    case Range:
        return "周围棋子";
    case Left:
        return "左侧棋子";
    case Right:
        return "右侧棋子";
    case Up:
        return "上侧棋子";
    case Down:
        return "下侧棋子";
    case UpList:
        return "上侧所有棋子";
    case UpTop:
        return "最上方侧所有棋子";
    default:
        return nullptr;
    }
}

// Copies the record into a sorted map, so two records that list the same entries in a different
// order still compare equal in foldsWith.
std::map<std::string, Value> entriesExcept(const Dictionary& record, std::initializer_list<const char*> keys) {
    std::map<std::string, Value> entries(record.begin(), record.end());
    for (const char* key : keys)
        entries.erase(key);
    return entries;
}

} // namespace

Refs<CardBaseActConfig> CardBaseActConfig::buildList(const Dictionary& record, const std::string& module,
                                                     int recordId) {
    Refs<CardBaseActConfig> configs;
    for (const Value& element : DictionaryConvert::listValue(record, "action")) {
        const Dictionary parameters = element.dictionary();
        if (!parameters)
            continue;
        // The catch sits inside the loop, so one malformed entry costs only itself and the later
        // ones are still built.
        try {
            configs.push_back(build(parameters));
        } catch (const std::exception& error) {
            const auto* type = parameters.at("type").getIf<std::string>();
            Log::error("CardBaseActConfig Error, type : {} ({} {}: {})", type ? *type : "", module, recordId,
                       error.what());
        }
    }
    return configs;
}

void CardBaseActConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    type = stringValue(parameters, "type");
    value = floatListValue(parameters, "value");
    desc = stringValue(parameters, "desc");
    targetTag = enumValue(parameters, "targetTag", TagType::none);
    death = boolValue(parameters, "death");
    showActNode = boolValue(parameters, "showActNode", true);
    actTargetType = enumValue(parameters, "targetType", ActTargetType::Self);

    const Dictionary condition = dictionaryValue(parameters, "condition");
    // getDesc and foldsWith dereference the trigger without a check, so an effect must not get
    // past this point without one.
    if (!condition)
        throw ConversionError("the effect has no \"condition\"");
    conditionActConfig = CardBaseConditionActConfig::build(condition);
    if (const Dictionary sub = dictionaryValue(parameters, "sub"))
        subActConfig = build(sub);

    // "value" is left out because folding sums it, and "condition" because its parts are compared
    // separately. "targetTag" and "sub" stay in, so effects that differ in either do not fold.
    kindKeys = entriesExcept(parameters, {"type", "value", "desc", "death", "showActNode", "targetType", "condition"});
    // The trigger's own "value" is not excluded, so triggers that differ in it keep their effects
    // apart.
    triggerKindKeys = entriesExcept(condition, {"type", "triggerRound", "rate"});
}

bool CardBaseActConfig::foldsWith(const CardBaseActConfig& other) const {
    const auto manner = [](const CardBaseActConfig& effect) {
        const CardBaseConditionActConfig& trigger = *effect.conditionActConfig;
        // The ties only refer to members of the two configs; the round is stored as a copy because
        // it is clamped. Rounds of -1, 0 and 1 all become 1 and match each other, while 1 and 2 do
        // not.
        return std::tuple(std::tie(effect.type, effect.actTargetType, effect.kindKeys),
                          std::tie(trigger.type, trigger.rate, effect.triggerKindKeys),
                          std::max(trigger.triggerRound, 1));
    };
    // Only amounts are summed, so a sub-effect would be lost.
    return multiplyActObj() && !subActConfig && !other.subActConfig && manner(*this) == manner(other);
}

// getDesc calls this twice on one text when hasOwnRate is true, so an override must cope with text
// it has already filled.
std::string CardBaseActConfig::replaceKey(std::string text, int) const {
    return text;
}

std::vector<int> CardBaseActConfig::valueAsCardIds() const {
    std::vector<int> cardIds;
    for (float entry : value)
        cardIds.push_back(roundToInt(entry));
    return cardIds;
}

std::string CardBaseActConfig::targetDesc() const {
    const char* key = targetTextKey(actTargetType);
    return key ? LocalizedUtils::StringForKey(key) : std::string();
}

std::string CardBaseActConfig::getDesc(int level, int count) const {
    // Without a text of its own the effect shows just the nested one's, and the one-shot note is
    // skipped too.
    if (StringConvert::IsNullOrEmpty(desc))
        return getSubDesc(level, count);

    using EffectText::fill;
    std::string text = LocalizedUtils::StringForKey(desc);
    // The trigger fills "{rate}" with its chance unless the kind gets there first.
    if (hasOwnRate())
        text = replaceKey(text, level);
    // The trigger fills first, so a placeholder known to both it and the effect's kind, such as
    // "{count}", goes to the trigger unless hasOwnRate let the kind go ahead.
    text = conditionActConfig->getDesc(text);
    // With amounts 2, 3, 5, level 4 is clamped to the third entry, 5, and two copies show 10.
    text = fill(text, "{value}", getCurrentValue(level) * static_cast<float>(count));
    text = fill(text, "{target}", targetDesc());
    text = fill(text, "{level}", level);
    text = replaceKey(text, level);
    if (const std::string tagName = CardConfig::getTagName(targetTag); !tagName.empty())
        text = fill(text, "{unitName}", tagName);

    // The count is passed on, so the nested effect's amount is multiplied as well.
    EffectText::append(text, getSubDesc(level, count));
    if (death)
        EffectText::append(text, LocalizedUtils::StringForKey("(一次性)"));
    return text;
}

std::string CardBaseActConfig::getSubDesc(int level, int count) const {
    return subActConfig ? subActConfig->getDesc(level, count) : std::string();
}

Ref<CardActionData> CardBaseActConfig::getActionData(const Dictionary& saved) {
    return SavedRecord::makeRecord<CardActionData>(saved, this);
}

Ref<SimpleCardActionData> CardBaseActConfig::getSimpleActionData(const Dictionary& saved) {
    return SavedRecord::makeRecord<SimpleCardActionData>(saved, this);
}
