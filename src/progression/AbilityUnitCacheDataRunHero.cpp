// How the profile becomes the hero of a new run.

#include "data/CustomGlobalConfig.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CardDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/SimpleCacheData.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/ModuleHandlers.h"
#include "runs/ChapterDataRoot.h"
#include "units/AbilityUnitActiveData.h"

namespace {
const CardDataRoot& cardUnlocks() {
    return *CardDataHandler::Instance()->dataRoot;
}
const CardConfigRoot& cardTypes() {
    return *cardUnlocks().config;
}

/// A group needs a few of its main pieces before it can carry a run.
bool isPlayable(const CardGroupData& group) {
    // Both tests must pass: an unlocked group with two unlocked main cards is passed over, one
    // with three qualifies.
    constexpr int LeastMainCards = 3;
    const auto isUnlocked = [](const auto& card) { return cardUnlocks().isCardUnlocked(card->id); };
    return group.isUnlock && std::ranges::count_if(group.config->mainCardList, isUnlocked) >= LeastMainCards;
}

// The fixed cards come without an unlock check. The random picks draw on the groups the hero
// reports through getCardDealGroupDatas, so call this after setActiveDataRandomCardPool has dealt
// them.
void giveStartingCards(AbilityUnitActiveData& hero) {
    for (const auto& card : cardTypes().initCardConfigList)
        hero.addNewCard(card->getCardData());

    constexpr int BaseCardPicks = 2;
    Refs<CardConfig> baseCards;
    for (const auto& group : hero.getCardDealGroupDatas())
        appendAll(baseCards, group->config->baseCardConfigList);
    // The loop takes nothing out of baseCards, so both picks may be the same card. The emptiness
    // test prevents a draw from an empty list.
    for (int pick = 0; pick < BaseCardPicks && !baseCards.empty(); ++pick)
        hero.addNewCard(ListConvert::getRandomOne(baseCards)->getCardData());
}

void addBaseDealPool(AbilityUnitActiveData& hero) {
    for (const auto& card : cardTypes().getConfigs(cardTypes().baseDealPool))
        if (cardUnlocks().isCardUnlocked(card->id))
            hero.addCardDataToCardDealPool(card->getCardData());
}

void addPlayerMadeGroups(AbilityUnitActiveData& hero) {
    constexpr int OneGroupIn = 4;
    constexpr float WeightRate = 0.5f;
    // Integer division: 9 configured groups give 2, while 3 give 0, which max lifts to 1.
    const int count = std::max(countOf(cardTypes().playerEditeCardGroupConfigList) / OneGroupIn, 1);
    for (const auto& group : EducationData::Instance()->getPlayerEditCardByMinCount(count)) {
        for (const auto& type : cardTypes().getConfigs(group->config->cards)) {
            const Ref<CardData> card = type->getCardData();
            card->resetWeightRate(WeightRate);
            hero.addCardDataToCardDealPool(card);
        }
    }
}
} // namespace

Ref<AbilityUnitActiveData> AbilityUnitCacheData::getAbilityUnitActiveData(ChapterDataRoot* chapterDataRoot,
                                                                          ChapterData* chapterData) {
    const Dictionary parameters{
        {"MaxHealth", health()}, {"CurrentHealth", health()}, {"Atk", config->atk}, {"Armor", armor()}, {"Life", 1},
        {"LifeInit", 1}};
    auto hero = create<AbilityUnitActiveData>(chapterData);
    hero->reloadData(parameters, config);
    hero->addCoin(chapterDataRoot->getInitCoin());

    setActiveDataRandomCardPool(chapterDataRoot, hero);
    giveStartingCards(*hero);
    addBaseDealPool(*hero);
    constexpr int RunsBeforePlayerMadeCards = 3;
    // A count of 0, 1 or 2 leaves these cards out; 3 is the first that brings them in.
    if (chapterDataRoot->enterBattleCount >= RunsBeforePlayerMadeCards)
        addPlayerMadeGroups(*hero);

    // Copies, so that an upgrade during this run stays in this run.
    for (const auto& relic : chapterDataRoot->relicDataList)
        hero->addRelicData(relic->copy());
    return hero;
}

// Each weight is a slot for one group: deal takes the front weight, so the order of dealing
// decides which group gets which. The player's selected groups come first, then at most one group
// marked mustDeal, then random ones. With four weights, one selected group and one due, two random
// groups follow if enough candidates remain.
void AbilityUnitCacheData::setActiveDataRandomCardPool(ChapterDataRoot* chapterDataRoot, AbilityUnitActiveData* data) {
    // A copy, because deal removes weights from it; draining the config's own list would leave
    // fewer for the next run.
    std::vector<float> weights = CustomGlobalConfig::CardGroupWeightList;
    const auto deal = [&](CardGroupData* group) {
        addCardDataToCardDealPoolByCardGroup(data, group, ListConvert::pop(weights, 0));
    };
    for (const auto& group : chapterDataRoot->cardGroupDataList)
        if (group->isSelectByPlayer && !weights.empty())
            deal(group);

    // This must follow the loop above, so that dealGroupList can already name the selected groups
    // and they are not dealt twice.
    Refs<CardGroupData> candidates = filtered(chapterDataRoot->cardGroupDataList, [data](const auto& group) {
        return !contains(data->dealGroupList, group->id) && isPlayable(*group);
    });
    // Shuffling lets chance decide when several groups have mustDeal set.
    ListConvert::shuffle(candidates);
    const auto due = firstWhere(candidates, [](const auto& group) { return group->mustDeal; });
    if (due && !weights.empty()) {
        // Taken out first, or the random draws below could deal it again.
        removeFirst(candidates, due);
        due->hasDeal();
        deal(due);
    }
    while (!weights.empty() && !candidates.empty())
        deal(ListConvert::getRandomOneByRemove(candidates));
}

void AbilityUnitCacheData::addCardDataToCardDealPoolByCardGroup(AbilityUnitActiveData* data, CardGroupData* group,
                                                                float weightRate) {
    data->addCardDataToCardDealPoolByCardGroup(group, weightRate);
}
