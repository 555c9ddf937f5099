/*
 * Runs a visit to the shop, from stocking the shelves to handing over what is bought. stock()
 * draws the goods and addNode() puts each on the first free shelf. buy() takes the coins, hands
 * the good over, clears the shelf and books the price towards the gift reward; paid rolls are
 * booked the same way. totalCost is kept apart from this: it follows the hero's coin losses and is
 * reported once, in stop().
 */
#include "screens/choices/CardShopUI.h"

#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/IC.h"
#include "pieces/CardData.h"
#include "progression/AchievementType.h"
#include "progression/NpcCapabilityData.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "screens/choices/ShopEntries.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "screens/widgets/ShopGoods.h"
#include "units/AbilityUnitActiveData.h"
#include "units/UnitManager.h"

namespace {

// A full roll is one temporary relic, two relics and three pieces.
constexpr int GoodsPerRoll = 6;
constexpr int TempRelicsPerRoll = 1;
constexpr int RelicsPerRoll = 2;
constexpr int RollCostStep = 5;

} // namespace

void CardShopUI::describe(Fields& fields) {
    ShopUI::describe(fields);
    fields("shelves", shelves);
    fields("giftRewardNode", giftRewardNode);
    fields("giftRewardLabel", giftRewardLabel);
    // With fewer shelves, addNode() would leave out the goods that find no room.
    if (countOf(shelves) != GoodsPerRoll)
        fields.fail("shelves", "there must be one for each good of a roll");
}

void CardShopUI::start(IUIData* data) {
    BaseUI::start(data);
    openShop("老兄，这里的货都是极品，买到就是赚到！");
    mainNode()->addAuto(this);

    // A configured value of 20 becomes a share of 0.2, and the clamp keeps the price between
    // nothing and the full amount. This must come before rollNodes(), because the first good
    // shelved uses the discount up.
    if (const NpcCapabilityData* perk = chapterData->tryTriggerNpcCapability(NPCCapabilityType::ShopDiscount))
        discount = std::clamp(static_cast<float>(perk->config->value) / 100, 0.0f, 1.0f);
    rollNodes();

    rewardGiftData = create<ShopRewardGiftData>(chapterData);
    giftRewardNode->startByData(rewardGiftData, {.showPreviewDataByClick = true});
    giftRewardLabel->text = rewardGiftData->selectDesc();
    listen(heroActiveData()->onCoinReduceAction, &CardShopUI::HeroActiveDataOnCoinReduceAction);
}

void CardShopUI::stop() {
    if (totalCost > 0)
        mainData()->tryAddAchievementCountByCheckData(AchievementType::CostCoinByOnceShop, totalCost);
    giftRewardNode->stopByData();
    ShopUI::stop();
}

int CardShopUI::rollCost() const {
    // Each counted roll adds 5 coins: a count of 0 costs nothing, a count of 3 costs 15.
    return rollCount() * RollCostStep;
}

Refs<ISelectCardData> CardShopUI::drawGoods() const {
    Refs<ISelectCardData> goods;
    for (RelicData* relic : chapterData->getTempRelicDataList(TempRelicsPerRoll))
        goods.emplace_back(create<ShopRelicData>(relic));
    for (RelicData* relic : chapterData->getSelectRelic(0, 1, RelicsPerRoll))
        goods.emplace_back(create<ShopRelicData>(relic));

    // Pieces make up for relics that could not be drawn: three relics leave room for 3 pieces, a
    // single one for 5.
    for (CardData* drawn :
         chapterData->getSelectCardDataList(IC::NotFound, /*statCardShowCount=*/true, GoodsPerRoll - countOf(goods))) {
        // The level is raised first, because the piece for sale is built from what the drawn one
        // then holds. Inserting at the front puts the pieces before the relics, the last drawn
        // foremost.
        drawn->shiftLevel(1);
        goods.emplace(goods.begin(), drawn->config->getCardData(drawn->baseLevel, drawn->toCache(), heroActiveData()));
        mainData()->tryUnlockCardBySimpleCache(drawn->config);
    }
    return goods;
}

void CardShopUI::stock() {
    for (ISelectCardData* good : drawGoods())
        addNode(good);
    // The heal and the gift come after the goods, so they get a shelf only if the draw has left
    // one free.
    if (addCureData)
        addNode(create<CureSelectCardData>());
    if (addGift)
        addNode(create<GiftSelectCardData>());
}

void CardShopUI::addNode(ISelectCardData* data) {
    const auto isFree = [](const Node* shelf) { return shelf->children().empty(); };
    // The exchange hands the discount to this one good and leaves zero for the next. Without a
    // free shelf nothing is added and the discount is kept.
    if (Node* shelf = firstWhere(shelves, isFree))
        addCell(shelf, data, std::exchange(discount, 0.0f));
}

void CardShopUI::buy(VerticalSelectCardNode* cell) {
    // A cost of 30 with a discount of 0.2 comes to 24. If the payment is refused, the good stays
    // on its shelf and nothing is booked.
    const int price = roundToInt(static_cast<float>(cell->data->cost()) * (1 - cell->discount));
    if (!tryPay(price))
        return;
    handOver(cell->data);
    removeNode(cell);
    addGiftCostCoin(price);
}

void CardShopUI::handOver(ISelectCardData* good) {
    AbilityUnitActiveData* hero = heroActiveData();
    // A shop relic is unwrapped and sent through this method again. Temporary relics are tested
    // before relics, since they pass as both.
    if (const auto* priced = as<ShopRelicData>(good)) {
        handOver(priced->relicData);
    } else if (auto* piece = as<CardData>(good)) {
        hero->addNewCard(piece);
    } else if (auto* tempRelic = as<TempRelicData>(good)) {
        hero->addTempRelic(tempRelic);
    } else if (auto* relic = as<RelicData>(good)) {
        hero->addRelicData(relic);
    } else if (const auto* cure = as<CureSelectCardData>(good)) {
        hero->addValue(UnitParameterType::CurrentHealth, static_cast<float>(cure->value()));
        // Keeps later rolls of this visit from stocking the heal again; the gift's flag works the
        // same way.
        addCureData = false;
    } else if (const auto* gift = as<GiftSelectCardData>(good)) {
        giveGifts(gift->value());
        addGift = false;
    }
}

void CardShopUI::giveGifts(int count) {
    mainData()->addGift(count);
    chapterData->addTotalGift(count);
}

void CardShopUI::addGiftCostCoin(int value) {
    if (const int pots = chapterData->addShopCostCoin(value); pots > 0) {
        giveGifts(pots);
        mainNode()->unitManager->createFlyIconUnit(giftRewardNode->node->position(), "giftIcon",
                                                   static_cast<float>(pots));
    }
    // Refreshed even when no pot was filled, since the spending still counts towards the next one.
    giftRewardNode->refreshViewByData(rewardGiftData);
    giftRewardLabel->text = rewardGiftData->selectDesc();
}

void CardShopUI::HeroActiveDataOnCoinReduceAction(float amount) {
    // The sign of the amount does not matter, and a huge sum stops at the limit instead of
    // overflowing.
    totalCost = saturatingAdd(totalCost, roundToInt(std::abs(amount)));
}

void CardShopUI::tryTriggerAuto() {
    // One call deals with one good; the window closes on a call that finds nothing affordable.
    if (ISelectCardData* good = pickAffordable())
        OnClickConfirmAction(good);
    else
        closeUI();
}
