/*
 * Builds a relic's config from its dictionary entry and turns it into text, an icon and save
 * records. `make` chooses the subclass by "eftType", then `initialize` fills it, with the fields
 * common to all kinds read in `initializeByParameters`. Descriptions are put together on request
 * from a localized template, the value at the given level and the condition's own text.
 */
#include "relics/RelicConfig.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/core/ClassTable.h"
#include "pieces/CardBaseActConfig.h"
#include "pieces/CardConfig.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/EffectText.h"
#include "pieces/RelateWeightConfig.h"
#include "relics/RelicConditionConfig.h"
#include "relics/RelicConfigs.h"
#include "relics/RelicUnlockConfig.h"
#include "relics/TempRelicData.h"

namespace {

constexpr int RelicIdsPerGroup = 100;

} // namespace

// Kinds come from the list file, so a new subclass must be entered there before an entry can name
// it.
Ref<RelicConfig> RelicConfig::make(const Value& key, const Dictionary& parameters) {
    using Table = ClassTable<RelicConfig>;
    static const Table table{
#define RELIC_KIND(Name) Table::row<RelicConfig_##Name>("RelicConfig_" #Name),
#include "relics/RelicKinds.def"
    };
    // Read outside the `try` so that the error message can name the kind.
    const std::string kind = DictionaryConvert::stringValue(parameters, "eftType");
    try {
        auto relic = table.make("RelicConfig_" + kind);
        relic->initialize(key, parameters);
        return relic;
    } catch (const std::runtime_error& error) {
        // Covers both an unknown kind and a failure while reading the entry. Only
        // `std::runtime_error` and its subclasses are rewrapped; other exceptions pass unchanged.
        throw std::runtime_error(fmt::format("RelicConfig 错误 ：{}, {}", kind, error.what()));
    }
}

// Subclasses call this before reading their own keys, and may then rely on `id`, `desc` and the
// configs created here.
void RelicConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    _name = stringValue(parameters, "name");
    eftType = stringValue(parameters, "eftType");
    url = stringValue(parameters, "url");
    value = floatListValue(parameters, "value");
    lv = intValue(parameters, "lv", 1);
    add = boolValue(parameters, "add");
    // Without an explicit group, a hundred consecutive ids form one family: 1200 to 1299 all give
    // 12. This needs `id` to be set already.
    group = intValue(parameters, "group", id / RelicIdsPerGroup);
    relateWeightConfig = objectConfig<RelicAndCardRelateWeightConfig>(parameters, "relateWeight");
    cards = intListValue(parameters, "cards");
    // The fallbacks given here are what counts for a loaded relic, not the zeros in the class
    // declaration.
    battleCount = intValue(parameters, "battleCount", 2);
    useCount = intValue(parameters, "useCount", 1);
    tempRelicType = enumValue(parameters, "tempRelicType", TempRelicType::Battle);
    playerEdite = boolValue(parameters, "playerEdite");
    maxLevel = intValue(parameters, "maxLevel", 3);
    unlockConfig = objectConfig<RelicUnlockConfig>(parameters, "unlockCondition");
    desc = stringValue(parameters, "desc");
    condition = RelicConditionConfig::make(dictionaryValue(parameters, "condition"));
}

std::string RelicConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}

std::string RelicConfig::getDesc(int level) const {
    // Returns before the condition is touched, so a relic without a description yields empty text.
    if (desc.empty())
        return {};
    const std::string text = LocalizedUtils::StringForKey(desc);
    // The relic's value goes in first; the condition then gets the filled text and adds its part.
    // Subclasses fill their own placeholders in the result.
    return condition->getConditionDesc(EffectText::fill(text, "{value}", getCurrentValue(level)));
}

Sprite* RelicConfig::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(url);
}

float RelicConfig::getCurrentValue(int level) const {
    return entryAtLevel(value, level);
}

std::string RelicConfig::giftDesc() const {
    OrderedMap<const CardConfig*, int> gifts;
    // Counts repeats, so a type that is returned twice is listed once, as "x2".
    for (const CardConfig* kind : CardConfigRoot::loaded()->getConfigs(cards))
        ++gifts[kind];
    std::string list;
    for (const auto& [kind, count] : gifts)
        EffectText::append(list, LocalizedUtils::Format("<color=#DE830C>{0}</color>x{1}", kind->name(), count), ",");
    // An empty list is returned bare, so no label appears with nothing behind it.
    return list.empty() ? list : LocalizedUtils::Format("<color=#9195B7>立即获得{0}</color>", list);
}

// The record is created with this config attached, as is the temporary one below; only the record
// class differs.
Ref<RelicData> RelicConfig::getRelicData(const Dictionary& saved) {
    return SavedRecord::makeRecord<RelicData>(saved, this);
}

Ref<TempRelicData> RelicConfig::getTempRelicData(const Dictionary& saved) {
    return SavedRecord::makeRecord<TempRelicData>(saved, this);
}
