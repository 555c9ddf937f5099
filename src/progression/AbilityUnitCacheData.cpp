/*
 * Keeps the hero's lasting levels, points and owned pieces, and loads and saves them. The four
 * levelled parameters live in stacks that initialize creates, so it must run before anything
 * reads, loads or saves a level. Changes to a stack reach listeners through the events wired
 * there, while extra health and added pieces raise their own. Spending is split into a check and a
 * cost, and the upgrade methods show the order: check, then pay.
 */
#include "progression/AbilityUnitCacheData.h"

#include "data/CacheManager.h"
#include "data/ItemIcon.h"
#include "engine/core/Numbers.h"
#include "pieces/CardConfigRoot.h"
#include "progression/CardCacheData.h"
#include "root/ModuleHandlers.h"

// Decides which parameters have a stack, and which are saved under their enum names. Renaming one
// of these enum values would lose its saved level.
const std::vector<UnitParameterType> AbilityUnitCacheData::UnitParameterTypeList{
    UnitParameterType::MaxHealth, UnitParameterType::Armor, UnitParameterType::Talent, UnitParameterType::Gift};

// Within initialize this matters only for Gift and Talent; Coin has no stack here.
const std::vector<UnitParameterType> AbilityUnitCacheData::SecretParameterTypeList{
    UnitParameterType::Gift, UnitParameterType::Talent, UnitParameterType::Coin};

const std::map<UnitParameterType, std::string> AbilityUnitCacheData::ParameterIconUrl{
    {UnitParameterType::Atk, ItemIcon::Atk},
    {UnitParameterType::MaxHealth, ItemIcon::MaxHealth},
    {UnitParameterType::CurrentHealth, ItemIcon::MaxHealth},
    {UnitParameterType::Armor, ItemIcon::Armor},
    {UnitParameterType::Talent, ItemIcon::Talent},
    {UnitParameterType::Gift, ItemIcon::Gift},
    {UnitParameterType::Defence, ItemIcon::Defence},
    {UnitParameterType::Food, ItemIcon::Food},
    {UnitParameterType::Coin, ItemIcon::Coin},
    {UnitParameterType::Energy, ItemIcon::Energy},
    {UnitParameterType::AddAtkRateTemp, ItemIcon::AddAtkRateTemp},
    {UnitParameterType::ReduceAtkRateTemp, ItemIcon::ReduceAtkRateTemp},
    {UnitParameterType::AddHurtRateTemp, ItemIcon::AddHurtRateTemp},
    {UnitParameterType::ReduceHurtRateTemp, ItemIcon::ReduceHurtRateTemp},
    {UnitParameterType::AddDodgeRateTemp, ItemIcon::Dodge},
};

void AbilityUnitCacheData::initialize() {
    // Each stack reports to the general level event. Talent and Gift get a second handler below,
    // so a change to either raises two events.
    for (const UnitParameterType type : UnitParameterTypeList) {
        const bool secret = contains(SecretParameterTypeList, type);
        const auto stack = create<MultiplyObjectByInt>(0, UnitCalculate::Add, secret, secret);
        stack->onValueChangeAction.add(this, [this] { onLevelChangeAction(); });
        unitParameterLevel[type] = stack;
    }
    unitParameterLevel[UnitParameterType::Talent]->onValueChangeAction.add(this, [this] { onTalentChangeAction(); });
    unitParameterLevel[UnitParameterType::Gift]->onValueChangeAction.add(this, [this] { onGiftChangeAction(); });
}

void AbilityUnitCacheData::reloadDataByConfig(AbilityUnitConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    resetCardDataList();
}

void AbilityUnitCacheData::reloadDataByData(const Dictionary& parameters, AbilityUnitConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    hasRewardByClick = DictionaryConvert::boolValue(parameters, "hasRewardByClick");
    extraHealth = DictionaryConvert::intValue(parameters, "extraHealth");
    for (const UnitParameterType type : UnitParameterTypeList)
        setLevel(type, DictionaryConvert::intValue(parameters, enumName(type)));
    loadDataListByConfigs(cardDataList, "cardDataList", parameters, CardDataHandler::Instance()->configRoot->configs);
    // An empty list gets the whole starting list, repeats included; otherwise only absent ids are
    // added. With starters 1, 1, 2, an empty save gives 1, 1, 2, while a save holding just 2
    // becomes 2, 1, because the second 1 finds the first.
    if (cardDataList.empty())
        resetCardDataList();
    else
        addMissingStartingCards();
}

Dictionary AbilityUnitCacheData::toCache() {
    for (const UnitParameterType type : UnitParameterTypeList)
        cacheData[enumName(type)] = level(type);
    cacheUserDataListByList("cardDataList", cardDataList);
    cacheData["extraHealth"] = extraHealth;
    cacheData["hasRewardByClick"] = hasRewardByClick;
    return UnitSimpleData::toCache();
}

void AbilityUnitCacheData::resetCardDataList() {
    cardDataList.clear();
    for (CardConfig* starter : CardDataHandler::Instance()->configRoot->initCardConfigList)
        addStartingCard(starter);
}

void AbilityUnitCacheData::addMissingStartingCards() {
    for (CardConfig* starter : CardDataHandler::Instance()->configRoot->initCardConfigList)
        if (!firstWhere(cardDataList, [starter](const auto& card) { return card->id == starter->id; }))
            addStartingCard(starter);
}

// Starting pieces have no saved record, and are put to use at once. They enter the list directly,
// so onAddCardAction is not raised for them.
void AbilityUnitCacheData::addStartingCard(CardConfig* starter) {
    cardDataList.push_back(makeRecord<CardCacheData>(nullptr, starter));
    cardDataList.back()->use();
}

int AbilityUnitCacheData::level(UnitParameterType type) const {
    return unitParameterLevel.at(type)->result();
}

// Writes only the base entry, while level() returns the sum of the stack. addUnitParameterValue
// writes that sum back as the base, so it relies on the base being the sole entry.
void AbilityUnitCacheData::setLevel(UnitParameterType type, int value) {
    unitParameterLevel.at(type)->set(MultiplyObjectType::BaseKey, value);
}

// Parameters without a stack, such as Coin, are ignored. Costs arrive as negative amounts and
// nothing stops them at zero, so callers check the balance first.
void AbilityUnitCacheData::addUnitParameterValue(UnitParameterType type, int value) {
    if (unitParameterLevel.contains(type))
        setLevel(type, saturatingAdd(level(type), value));
}

// Extra health is added before the growth, so it grows too: 50 hp, 10 extra and level 3 give 60 *
// 1.3 = 78.
float AbilityUnitCacheData::health() const {
    constexpr float GrowthPerLevel = 0.1f;
    return (config->hp + static_cast<float>(extraHealth)) * (1 + GrowthPerLevel * static_cast<float>(healthLevel()));
}

// The price rises with the current level: from level 3, health costs 7 and armor 4.
int AbilityUnitCacheData::costByType(UnitParameterType type) const {
    switch (type) {
    case UnitParameterType::MaxHealth:
        return upgradeHealthLevelCost();
    case UnitParameterType::Armor:
        return upgradeArmorLevelCost();
    default:
        return 1;
    }
}

// Health is shown as the resulting hit points, not as its level. Gift falls under the default and
// gives 1.
int AbilityUnitCacheData::parameterValueByType(UnitParameterType type) const {
    switch (type) {
    case UnitParameterType::MaxHealth:
        return roundToInt(health());
    case UnitParameterType::Talent:
    case UnitParameterType::Armor:
        return level(type);
    default:
        return 1;
    }
}

Sprite* AbilityUnitCacheData::iconByType(UnitParameterType type) {
    const auto icon = ParameterIconUrl.find(type);
    return icon == ParameterIconUrl.end() ? nullptr : CacheManager::loadSpriteByAssetBundle(icon->second);
}

bool AbilityUnitCacheData::tryUpgradeLevel(UnitParameterType type) {
    const bool hasLevels = type == UnitParameterType::MaxHealth || type == UnitParameterType::Armor;
    if (!hasLevels || !checkTalentEnough(costByType(type)))
        return false;
    // Paid before the level rises, because the price depends on the level: going from health level
    // 2 costs 5, but asking afterwards would give 7.
    costTalent(costByType(type));
    addUnitParameterValue(type, 1);
    return true;
}

// Raises the event even when the value is unchanged. Loading writes the field directly and raises
// none.
void AbilityUnitCacheData::setExtraMaxHealth(int value) {
    extraHealth = value;
    onHealthChangeAction();
}

bool AbilityUnitCacheData::equipmentFull() const {
    // Equipping has no limit of its own, so the count can pass the maximum; hence "at least"
    // rather than "equal".
    return std::ranges::count_if(cardDataList, [](const auto& card) { return card->isUsed; }) >= maxEquipmentCount;
}

bool AbilityUnitCacheData::tryUpgradeCardData(CardCacheData* card) {
    // Kept so that the amount checked is the amount paid, even if the upgrade changes the card's
    // price.
    const int price = card->upgradeLevelCost();
    if (!card->canUpgrade() || !checkTalentEnough(price))
        return false;
    card->upgradeLevel();
    costTalent(price);
    return true;
}

bool AbilityUnitCacheData::tryEquipCardData(CardCacheData* card) {
    return card->use();
}
bool AbilityUnitCacheData::tryUnEquipCardData(CardCacheData* card) {
    return card->unUse();
}

void AbilityUnitCacheData::addCardCacheData(CardCacheData* card) {
    // A card already in the list is neither added twice nor announced again.
    if (contains(cardDataList, card))
        return;
    cardDataList.emplace_back(card);
    // Raised after the card is in the list, so listeners can already find it there.
    onAddCardAction(card);
}
