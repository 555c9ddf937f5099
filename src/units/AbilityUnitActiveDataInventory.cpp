/*
 * Keeps what a unit owns during a run: its hand, the deal pool of cards on offer, relics, affixes,
 * boss rewards and acts. A typical add refuses a repeat, changes the list and then fires an
 * action, which is how the fighting body follows along. Gaining a card can widen the deal pool
 * through checkDealPool, and gaining a relic can hand out cards, which take that same path. During
 * a fight the hero's cards are read from the battle instead of from cardDataList.
 */
#include "units/AbilityUnitActiveData.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "pieces/CardAffixesConfig.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/CardGroupData.h"
#include "relics/RelicConfig.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "root/ModuleHandlers.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "units/AbilityUnitActConfig.h"

namespace {

CardConfig* findCardConfig(int cardId) {
    return CardDataHandler::Instance()->configRoot->getConfig(cardId);
}

int fightsEntered() {
    return ChapterDataHandler::Instance()->dataRoot->enterBattleCount;
}

/// False when the list already holds the item.
template <class T, class Item>
bool addOnce(std::vector<T>& list, const Item& item) {
    if (contains(list, item))
        return false;
    list.push_back(item);
    return true;
}

/// Older saves hold junk that is fused with lasting pieces, either way round. Those pieces are kept.
Refs<CardData> withoutJunk(const Refs<CardData>& cards) {
    Refs<CardData> kept;
    for (CardData* card : cards) {
        // Attachments are cleaned first, at every depth, so the list lifted out of a junk card
        // below holds no junk itself. A junk card carrying two lasting ones leaves those two in
        // its place; a lasting card stays and only loses junk from its own attachments.
        card->attachCardDataList = withoutJunk(card->attachCardDataList);
        appendAll(kept, card->isTemp ? card->attachCardDataList : Refs<CardData>{card});
    }
    return kept;
}

} // namespace

void AbilityUnitActiveData::addNewCard(CardData* card) {
    CardConfig* type = card->config;
    addOnce(hasSelectCardDataList, type);
    // Offers of this type go before addCard runs, so the pool is already rid of them when unlocks
    // are worked out and listeners are told.
    if (type->selectOnlyOne())
        std::erase_if(cardDealPool, [type](CardData* offered) { return offered->config == type; });
    addCard(card, /*checkUnlock=*/true);
    // Fires once the card is in the hand, and also when addCard found it there already.
    onGetNewCardAction(card);
}

// Unlocks are settled before the two actions, so their listeners see the pool as the new card
// leaves it. A card already in the hand changes nothing and fires nothing.
void AbilityUnitActiveData::addCard(CardData* card, bool checkUnlock) {
    if (!addOnce(cardDataList, card))
        return;
    if (checkUnlock)
        checkDealPool(card->config);
    onCardAddAction(card);
    onCardCountChangeAction();
}

// A promised card is not in the hand yet, but cacheCards saves it along with the owned ones, so it
// survives a reload that comes before deliverCard.
void AbilityUnitActiveData::promiseCard(CardData* card) {
    promisedCards.push_back(card);
}

bool AbilityUnitActiveData::deliverCard(CardData* card) {
    // Taking the promise off the list first means that delivering it a second time returns false
    // and adds nothing.
    if (!removeFirst(promisedCards, card))
        return false;
    addNewCard(card);
    return true;
}

bool AbilityUnitActiveData::removeCard(CardData* card, bool invokeCountChangeAction) {
    if (!removeFirst(cardDataList, card))
        return false;
    onCardRemoveAction(card);
    if (invokeCountChangeAction)
        onCardCountChangeAction();
    return true;
}

void AbilityUnitActiveData::removeCard(const Refs<CardData>& cards) {
    // The caller may have passed the hand itself.
    for (CardData* card : snapshot(cards))
        removeCard(card, /*invokeCountChangeAction=*/false);
    // Fires once for the whole batch, even when none of the cards was found.
    onCardCountChangeAction();
}

// Swaps the whole list at once, so no remove or count action fires.
void AbilityUnitActiveData::removeAllTempCard() {
    cardDataList = withoutJunk(cardDataList);
}

void AbilityUnitActiveData::setLastDisappearCard(CardData* card) {
    lastDisappearCard = card->config->getCardData();
}

Refs<CardData> AbilityUnitActiveData::getAllOwnCardData(bool containAttach) const {
    const TripObject_Battle* fight = TripObject_Battle::Instance();
    // Only the hero's data asks the running fight. For another unit, or outside a fight, the hand
    // is the full answer.
    Refs<CardData> cards = fight && fight->heroActiveData() == this ? fight->getAllCards() : cardDataList;
    if (!containAttach)
        return cards;
    Refs<CardData> withAttached;
    for (CardData* card : cards)
        appendAll(withAttached, card->getAllCardData());
    return withAttached;
}

Refs<CardData> AbilityUnitActiveData::lastingCards() const {
    Refs<CardData> cards;
    // A card without health left is kept only while it is still in the hand. addOnce stops a card
    // that is listed twice from being saved twice.
    for (CardData* card : getAllOwnCardData())
        if (!card->isTemp && (card->currentHealth > 0 || contains(cardDataList, card)))
            addOnce(cards, card);
    return cards;
}

bool AbilityUnitActiveData::dealPoolHolds(const CardConfig* cardConfig) const {
    return std::ranges::any_of(cardDealPool, [&](CardData* card) { return card->config == cardConfig; });
}

// Refuses a type the pool already holds. A select-only-one type is refused as well while the unit
// owns a card of it; other types can be offered again however many are owned.
bool AbilityUnitActiveData::dealPoolAccepts(const CardConfig* cardConfig) const {
    if (dealPoolHolds(cardConfig))
        return false;
    return !cardConfig->selectOnlyOne() ||
           std::ranges::none_of(getAllOwnCardData(), [&](CardData* card) { return card->config == cardConfig; });
}

void AbilityUnitActiveData::addCardConfigToCardDealPool(CardConfig* cardConfig) {
    if (dealPoolAccepts(cardConfig))
        cardDealPool.push_back(cardConfig->getCardData());
}

void AbilityUnitActiveData::addCardDataToCardDealPool(CardData* card) {
    if (dealPoolAccepts(card->config))
        cardDealPool.push_back(card);
}

void AbilityUnitActiveData::removeCardConfigFromCardDealPool(CardConfig* cardConfig) {
    removeFirst(cardDealPool, firstWhere(cardDealPool, [&](CardData* card) { return card->config == cardConfig; }));
}

void AbilityUnitActiveData::addDealGroup(int groupId) {
    addOnce(dealGroupList, groupId);
}

void AbilityUnitActiveData::addCardDataToCardDealPoolByCardGroup(CardGroupData* group, float weightRate) {
    const CardGroupConfig& groupConfig = *group->config;
    Log::info("将{}添加进卡组", groupConfig.name());
    addDealGroup(group->id);

    // Main and other cards all take part, along with one random entry of randomCardList. Each must
    // still pass dealPoolAccepts, so a type already on offer keeps its old card and weight rate.
    Refs<CardConfig> types = groupConfig.mainCardList;
    appendAll(types, groupConfig.otherCardList);
    appendAll(types, ListConvert::getRandomOne(groupConfig.randomCardList));
    // A newcomer's first fight is kept simple.
    if (groupConfig.heroCardConfig && fightsEntered() > 1)
        types.push_back(groupConfig.heroCardConfig);

    for (CardConfig* type : types) {
        const Ref<CardData> card = type->getCardData();
        card->resetWeightRate(weightRate);
        addCardDataToCardDealPool(card);
    }
}

Refs<CardGroupData> AbilityUnitActiveData::getCardDealGroupDatas() const {
    const auto& allGroups = ChapterDataHandler::Instance()->dataRoot->cardGroupDatas;
    Refs<CardGroupData> groups;
    // An id without a group in the chapter data is passed over, so the result can be shorter than
    // dealGroupList.
    for (int groupId : dealGroupList)
        if (CardGroupData* group = DictionaryConvert::objectValue(allGroups, groupId))
            groups.push_back(group);
    return groups;
}

void AbilityUnitActiveData::checkDealPool(CardConfig* cardConfig) {
    // These named unlocks need no chapter, unlike the group lists further down.
    for (int cardId : cardConfig->unlockCards)
        if (CardConfig* unlocked = findCardConfig(cardId))
            addCardConfigToCardDealPool(unlocked);
    if (!chapterData)
        return;

    auto lists = chapterData->config->getCardConfigsByUnlockGroup(cardConfig->unlockGroup);
    // The more lists a group opens, the more of each stays out.
    const float keptOut = 0.5f * static_cast<float>(lists.size());
    for (auto& types : lists) {
        // Types already on offer are struck out first, so that keptOut is measured against new
        // ones. As this happens list by list, a type added from an earlier list no longer counts
        // in a later one.
        std::erase_if(types, [this](CardConfig* type) { return dealPoolHolds(type); });
        // Each draw takes the type off the list, so the loop ends even when dealPoolAccepts turns
        // that type down.
        while (static_cast<float>(types.size()) > keptOut)
            addCardConfigToCardDealPool(ListConvert::getRandomOneByRemove(types));
    }
}

Refs<CardData> AbilityUnitActiveData::giveRelicCards(RelicData* relic) {
    Refs<CardData> cards;
    // Returns before chapterData is read, so only a relic with cards needs it to be set.
    if (relic->config->cards.empty())
        return cards;
    const auto levels = chapterData->getLevel({}, chapterData->getCurrentBattleTripIndex(), chapterData->extraRound);
    for (int cardId : relic->config->cards) {
        CardConfig* type = findCardConfig(cardId);
        if (!type)
            continue;
        // The level is drawn anew for each card, from weights fetched once per relic. Without
        // weights it is 1.
        const int level = levels.empty() ? 1 : ListConvert::getRandomOneByWeight(levels)->level;
        cards.push_back(type->getCardData(level, nullptr, this));
        addNewCard(cards.back());
    }
    return cards;
}

// A relic already held returns an empty RelicGain and gives no cards again. Otherwise its cards
// are handed out before onAddRelicDataAction tells listeners about the relic.
AbilityUnitActiveData::RelicGain AbilityUnitActiveData::addRelicData(RelicData* relic) {
    if (!addOnce(relicDataList, relic))
        return {};
    RelicGain gain{relic, giveRelicCards(relic)};
    EducationData::Instance()->tryUnlockRelicBySimpleCache(relic->config);
    onAddRelicDataAction(relic);
    return gain;
}

void AbilityUnitActiveData::addTempRelic(TempRelicData* relic) {
    if (!addOnce(tempRelicDataList, relic))
        return;
    giveRelicCards(relic);
    EducationData::Instance()->tryUnlockRelicBySimpleCache(relic->config);
    onAddTempRelicAction(relic);
}

void AbilityUnitActiveData::removeTempRelic(TempRelicData* relic) {
    if (removeFirst(tempRelicDataList, relic))
        onRemoveTempRelicAction(relic);
}

void AbilityUnitActiveData::addTempRelicBattleCount(int count) {
    for (TempRelicData* relic : snapshot(tempRelicDataList))
        relic->addBattleCount(count);
    removeSpentTempRelics();
}

void AbilityUnitActiveData::removeSpentTempRelics() {
    // The spent relics are gathered in a list of their own, so removeTempRelic can shrink
    // tempRelicDataList during the loop.
    for (TempRelicData* relic : filtered(tempRelicDataList, [](TempRelicData* each) { return each->isOver(); }))
        removeTempRelic(relic);
}

void AbilityUnitActiveData::addCardAffixesConfig(CardConfig* cardConfig, CardAffixesConfig* affix, bool addToCard) {
    auto entry = std::ranges::find_if(cardAffixesList, [&](const auto& each) { return each.cardConfig == cardConfig; });
    if (entry == cardAffixesList.end())
        entry = cardAffixesList.insert(entry, {cardConfig, {}});
    if (!addOnce(entry->affixes, affix))
        return;
    onAddAffixesAction(cardConfig, affix);
    if (!addToCard)
        return;
    // Only cards in the hand get the affix here; the entry above remembers it for the card type.
    for (CardData* card : snapshot(cardDataList))
        if (card->config == cardConfig)
            card->addAffixesData(affix);
}

Refs<CardAffixesConfig> AbilityUnitActiveData::getAffixesByCardConfig(const CardConfig* cardConfig) const {
    return firstWhere(cardAffixesList, [&](const CardAffixes& each) { return each.cardConfig == cardConfig; }).affixes;
}

Refs<CardAffixesConfig> AbilityUnitActiveData::getAllAffixes() const {
    Refs<CardAffixesConfig> all;
    for (const CardAffixes& each : cardAffixesList)
        appendAll(all, each.affixes);
    return all;
}

// Reads the index that loadBossRewards fills; a type missing from it gives null.
BossRewardData* AbilityUnitActiveData::getBossRewardData(BossRewardType type) const {
    const auto found = bossRewardDatas.find(type);
    return found == bossRewardDatas.end() ? nullptr : found->second.get();
}

Refs<BossRewardData> AbilityUnitActiveData::getCanSelectBossRewardDatas() {
    // With unlockBattleCount at 3, a reward can be chosen once enterBattleCount reaches 3,
    // provided it is below its top level and passes its own check.
    return filtered(bossRewardDataList, [this](BossRewardData* reward) {
        return reward->config->unlockBattleCount <= fightsEntered() && !reward->isMaxLevel() &&
               reward->config->checkCanSelect(this);
    });
}

void AbilityUnitActiveData::tryAddBossRewardLevel(BossRewardData* reward) {
    reward->addLevel(this);
}

void AbilityUnitActiveData::addActConfig(AbilityUnitActConfig* actConfig) {
    addOnce(actConfigList, actConfig);
}

Refs<AbilityUnitActConfig> AbilityUnitActiveData::getAllActConfig() const {
    // Works on a copy, so the acts gained in the run follow the unit's own without being written
    // into the config.
    Refs<AbilityUnitActConfig> all = config->actConfigList;
    appendAll(all, actConfigList);
    return all;
}
