/*
 * Opens the windows in which the hero's pieces are upgraded, given affixes, evolved, healed,
 * deleted, merged or sold. Each start() calls TripBaseObject::start() first, which fills
 * npcDialogData, and then opens a window or popup; some stops complete at once when they have
 * nothing to offer. The list stops share PieceListTripObject: it opens the selection window, a
 * click there leads to offer(), offer() opens a second window, and only that window's confirm
 * handler changes the hero's pieces and calls refreshView() again.
 */
#include "runs/PieceTrips.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "foundation/IC.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/AchievementType.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/HeroNeeds.h"
#include "screens/dormant/CardDataSellConfirmUI.h"
#include "screens/dormant/CardDeleteConfirmUI.h"
#include "screens/dormant/CardEvoleSelectUI.h"
#include "screens/pieces/CardAffixesUI.h"
#include "screens/pieces/CardDataSelectUI.h"
#include "screens/pieces/CardDataUpgradeSelectUI.h"
#include "screens/pieces/CardIronSmithUI.h"
#include "screens/pieces/ShowCardCostInfoUI.h"
#include "screens/popups/PopupUI.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int PieceTripOfferCount = 3;
constexpr int DeletePriceStep = 50;
constexpr int MergePricePerLevel = 20;
constexpr int SalePricePerLevel = 5;

/// In the order in which they first occur.
Refs<CardConfig> ownedKinds(const AbilityUnitActiveData& hero) {
    Refs<CardConfig> kinds;
    for (const CardData* card : hero.cardDataList)
        if (!contains(kinds, card->config))
            kinds.push_back(card->config);
    return kinds;
}

// Pairs a fresh piece of an owned kind with each piece it can evolve into. A result is listed
// once, under the first owned kind that leads to it: if two kinds share one evolved config, the
// later kind gets no pair for it.
CardEvoleSelectUIData::Pairs evolutions(AbilityUnitActiveData* hero) {
    CardEvoleSelectUIData::Pairs pairs;
    for (CardConfig* kind : ownedKinds(*hero))
        for (CardConfig* evolved : CardConfigRoot::loaded()->getConfigs(kind->evolveCards)) {
            if (std::ranges::any_of(pairs, [evolved](const auto& pair) { return pair.second->config == evolved; }))
                continue;
            const auto source = kind->getCardData(IC::NotFound, nullptr, hero);
            // The evolved piece is built from the source's saved form, so it starts from the state
            // of the piece shown beside it.
            pairs.emplace_back(source, evolved->getCardData(IC::NotFound, source->toCache(), hero));
        }
    return pairs;
}

} // namespace

void TripObject_Upgrade::start() {
    TripBaseObject::start();
    visit<CardDataUpgradeSelectUI>(create<CardDataUpgradeSelectUIData>(this, npcDialogData));
}

void TripObject_IronSmith::start() {
    TripBaseObject::start();
    visit<CardIronSmithUI>(create<CardIronSmithUIData>(this, npcDialogData));
}

void TripObject_IronSmith::stop() {
    // Attached pieces are left out of the count. It is reported on leaving, so it covers whatever
    // marks the hero's pieces carry by then.
    const int marked = ListConvert::countItem(heroActiveData()->getAllOwnCardData(/*containAttach=*/false),
                                              [](const CardData* card) { return card->markCount() > 0; });
    mainData()->tryAddAchievementCountByCheckData(AchievementType::CardCountByAffixes, marked);
    WindowTripObject::stop();
}

void TripObject_Affixes::start() {
    TripBaseObject::start();
    cardAffixesConfigList = HeroNeeds::missingAffixes(*heroActiveData());
    // With no affix left to gain there is nothing to choose, so the stop completes without opening
    // a window.
    if (cardAffixesConfigList.empty()) {
        successAction();
        return;
    }
    ListConvert::keepRandom(cardAffixesConfigList, PieceTripOfferCount);
    for (CardConfig* kind : ownedKinds(*heroActiveData()))
        cardDataList.push_back(kind->getCardData(IC::NotFound, nullptr, heroActiveData()));
    visit<CardAffixesUI>(create<CardAffixesUIData>(cardAffixesConfigList, this))->refreshList(cardDataList);
}

void TripObject_Evolve::start() {
    TripBaseObject::start();
    auto pairs = evolutions(heroActiveData());
    if (pairs.empty()) {
        successAction();
        return;
    }
    ListConvert::keepRandom(pairs, PieceTripOfferCount);
    visit<CardEvoleSelectUI>(create<CardEvoleSelectUIData>(pairs));
    joinAutoPlay();
}

void TripObject_CureCard::start() {
    using LocalizedUtils::StringForKey;
    TripBaseObject::start();
    for (CardData* card : heroActiveData()->cardDataList)
        card->addHealth(card->maxHealth());
    endWith(UIManager::showPopupUI(StringForKey("原地休整。"), StringForKey("所有棋子生命回满。"), StringForKey("确定"),
                                   whileAlive(this, &TripBaseObject::successAction)));
    joinAutoPlay();
}

// selectUI has to be set before refreshView(), because the subclasses fill the list through it.
// The click handler is bound to the virtual offer(), so each subclass decides what a click
// proposes.
void PieceListTripObject::start() {
    TripBaseObject::start();
    selectUI = visit<CardDataSelectUI>();
    selectUI->onClickAction.add(this, &PieceListTripObject::offer);
    selectUI->refreshTitleLabel(LocalizedUtils::StringForKey(title()));
    refreshView();
    joinAutoPlay();
}

// With deleteCount at 0, 1 and 2 the price is 0, 50 and 100. The product stops at the integer
// limit instead of wrapping.
int TripObject_Delete::cost() const {
    return saturatingMul(deleteCount, DeletePriceStep);
}

void TripObject_Delete::refreshView() {
    selectUI->refreshList(heroActiveData()->cardDataList);
}

void TripObject_Delete::offer(CardData* card) {
    open<CardDeleteConfirmUI>(create<CardDeleteConfirmUIData>(card, cost(), heroActiveData()))
        ->onClickConfirmAction.add(this, &TripObject_Delete::deleteCard);
}

void TripObject_Delete::deleteCard(CardData* card) {
    // The coins are checked before the piece is removed, and a failed removal returns before
    // anything is charged or counted.
    if (!heroActiveData()->checkCoinEnough(static_cast<float>(cost())) || !heroActiveData()->removeCard(card))
        return;
    refreshView();
    // The charge must come before the increment, since cost() reads deleteCount. The other way
    // round, the first deletion would cost 50 instead of nothing.
    heroActiveData()->costCoin(cost());
    ++deleteCount;
}

void TripObject_Merge::refreshView() {
    // This runs on opening and after each merge, so the stop ends itself as soon as no piece can
    // be merged.
    if (const auto cards = HeroNeeds::mergeableCards(*heroActiveData()); !cards.empty()) {
        selectUI->refreshList(cards);
        return;
    }
    UIManager::showTipUI(LocalizedUtils::StringForKey("没有可以合成的棋子"));
    finish();
}

void TripObject_Merge::offer(CardData* card) {
    auto partners = HeroNeeds::mergePartners(*heroActiveData(), card);
    // The clicked piece is taken out before the random draw and put back after it, so it is
    // certain to be among the pieces used up. The draw fills at most the other MergeUnitCount - 1
    // places.
    removeFirst(partners, card);
    ListConvert::keepRandom(partners, CustomGlobalConfig::MergeUnitCount - 1);
    partners.emplace_back(card);
    // The merge gets its own copy of the list, so nothing it does to donors can alter which
    // partners are removed later.
    auto donors = partners;
    const auto merged = battleObject->getMergeDataByList(card, donors);
    // A level 3 piece gives a price of 60.
    const auto price = static_cast<float>(card->level() * MergePricePerLevel);
    // The merged piece is made before the window opens, and the handler holds that same piece and
    // the drawn partners. What the player confirms is therefore what was shown, with no second
    // draw.
    open<ShowCardCostInfoUI>(create<ShowCardCostInfoUIData>(heroActiveData(), price, merged))
        ->onClickConfirmBtnAction.add(this, [this, partners, merged] {
            for (CardData* partner : partners)
                heroActiveData()->removeCard(partner);
            heroActiveData()->addNewCard(merged);
            refreshView();
        });
}

void TripObject_Sell::refreshView() {
    if (heroActiveData()->cardDataList.empty())
        finish();
    else
        selectUI->refreshList(heroActiveData()->cardDataList);
}

// A level 4 piece sells for 20 coins. Price and piece are fixed at the click, and the handler's
// own reference keeps the piece alive after the hero's list has dropped it.
void TripObject_Sell::offer(CardData* card) {
    const int price = card->level() * SalePricePerLevel;
    open<CardDataSellConfirmUI>(create<CardDataSellConfirmUIData>(heroActiveData(), card, static_cast<float>(price)))
        ->onConfirmAction.add(this, [this, sold = Ref<CardData>(card), price] {
            // Coins are paid only if the piece was really removed, so a piece that is already gone
            // earns nothing.
            if (heroActiveData()->removeCard(sold))
                heroActiveData()->addCoin(price);
            refreshView();
        });
}
