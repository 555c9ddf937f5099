/*
 * Loads a piece type from its record and creates owned pieces from it. initializeByParameters
 * reads the type's own fields and effects; the root later calls refreshActionConfig, once all
 * types exist, to merge in what the source pieces hold. After that the config is shared, and
 * getCardData makes CardData objects that point back to it. Tag names for effect and trigger texts
 * also come from here, through getTagName.
 */
#include "pieces/CardConfig.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "pieces/RelateWeightConfig.h"
#include "units/AbilityUnitActiveData.h"

#include <map>

namespace {

// The values are localization keys, not final text. A tag missing here has an empty name, which
// CardBaseActConfig::getDesc checks for before filling "{unitName}".
const std::map<TagType, std::string> TagDisplayKeys = {
    {TagType::soldier, "小兵"},        {TagType::chest, "宝箱"},    {TagType::pig, "小猪"},
    {TagType::captain, "将军"},        {TagType::shield, "盾牌"},   {TagType::wolf, "战狼"},
    {TagType::bear, "战熊"},           {TagType::drug, "药剂"},     {TagType::fatMan, "胖子"},
    {TagType::ninja, "忍者"},          {TagType::cavalry, "骑兵"},  {TagType::zomby, "僵尸"},
    {TagType::hamburger, "汉堡"},      {TagType::charge, "冲锋号"}, {TagType::stormtroopers, "敢死队"},
    {TagType::sniper, "狙击手"},       {TagType::worker, "游击队"}, {TagType::christmasTree, "圣诞树"},
    {TagType::santaClaus, "圣诞老人"},
};

// Keeps the order and skips whatever the list already holds, including items added by this same
// call: 1, 2 with candidates 2, 3, 3 becomes 1, 2, 3.
template <class T>
void appendMissing(std::vector<T>& list, const std::vector<T>& candidates) {
    for (const T& candidate : candidates)
        if (!ListConvert::contains(list, candidate))
            list.push_back(candidate);
}

} // namespace

void CardConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    _name = stringValue(parameters, "name");
    tagList = enumListValue<TagType>(parameters, "tag");
    // The id must already be set at this point, since it serves as the fallback tag and is also
    // passed to buildList below for its error log.
    if (tagList.empty())
        tagList.push_back(static_cast<TagType>(id));
    isHero = boolValue(parameters, "isHero");
    _selectOnlyOne = boolValue(parameters, "selectOnlyOne");
    url = stringValue(parameters, "url");
    unlockGroup = intValue(parameters, "unlockGroup");
    unlockCards = intListValue(parameters, "unlockCards");
    evolveCards = intListValue(parameters, "evolveCards");
    canMergeWithOther = boolValue(parameters, "canMergeWithOther");
    // The fallbacks here replace the member defaults of the header: a record without "baseHealth"
    // ends up with 30, not 0.
    baseHealth = intValue(parameters, "baseHealth", 30);
    desc = stringValue(parameters, "desc");
    _weight = intValue(parameters, "weight", 100);
    star = intValue(parameters, "star", 1);
    maxRewardCount = intValue(parameters, "maxRewardCount", 2);
    unlock = boolValue(parameters, "unlock", true);
    playerEdite = boolValue(parameters, "playerEdite");
    dialogList = stringListValue(parameters, "dialog");
    _isAdvancedCard = boolValue(parameters, "isAdvancedCard");
    forceShowAtkNode = boolValue(parameters, "forceShowAtkNode");
    value = intValue(parameters, "value");
    sourceCards = intListValue(parameters, "sourceCards");
    actionConfigList = CardBaseActConfig::buildList(parameters, "card", id);
    // Zero, negative and missing levels all become 1, because CardData::level uses this as its
    // lower bound.
    unlockLevel = std::max(intValue(parameters, "unlockLevel"), 1);
    relateWeightConfig = objectConfig<RelicAndCardRelateWeightConfig>(parameters, "relateWeight");
}

std::string CardConfig::name() const {
    return LocalizedUtils::StringForKey(_name);
}

Sprite* CardConfig::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle(url);
}

bool CardConfig::hasTag(TagType tag) const {
    return ListConvert::contains(tagList, tag);
}

std::string CardConfig::getTagName(TagType tag) {
    const auto found = TagDisplayKeys.find(tag);
    return found == TagDisplayKeys.end() ? std::string() : LocalizedUtils::StringForKey(found->second);
}

// Effects are added as references to the source's own objects, so an effect that arrives through
// two sources is recognized as the same one and added once. Source ids that the root does not know
// are skipped.
void CardConfig::refreshActionConfig(const CardConfigRoot* root) {
    for (const auto& source : root->getConfigs(sourceCards)) {
        appendMissing(actionConfigList, source->actionConfigList);
        appendMissing(tagList, source->tagList);
    }
}

Ref<CardData> CardConfig::getCardData(int level, Dictionary parameters, AbilityUnitActiveData* activeData) {
    if (parameters)
        parameters["id"] = id;
    auto card = SavedRecord::makeRecord<CardData>(parameters, this);
    // Setting a level that differs from the loaded one also refills the piece's health, so a saved
    // health value survives only if the level stays the same.
    if (level != IC::NotFound)
        card->setBaseLevel(level);
    if (activeData)
        for (const auto& affix : activeData->getAffixesByCardConfig(this))
            card->addAffixesData(affix);
    return card;
}

// An empty list means there is no condition. Otherwise one match is enough: with unlockCards 5 and
// 9, having chosen 9 unlocks the type. The owned pieces play no part.
bool CardConfig::checkIsUnlock(const Refs<CardData>&, const Refs<CardConfig>& chosenConfigs) const {
    return unlockCards.empty() || std::ranges::any_of(chosenConfigs, [this](const auto& chosen) {
               return ListConvert::contains(unlockCards, chosen->id);
           });
}
