#pragma once

#include "screens/choices/ShopUI.h"

class CardNode;
class ShopRewardGiftData;
class Text;

struct CardShopUIData : ShopUIData {
    using ShopUIData::ShopUIData;
};

/// The shop: six goods for coins, the pieces among them a level above the draft. Whatever is spent here fills a
/// honey pot, from shop to shop through the whole run.
class CardShopUI : public ShopUI {
public:
    /// Each good keeps its place when another is bought, so that a double click cannot buy its neighbour.
    Refs<Node> shelves;
    Ref<CardNode> giftRewardNode;
    Ref<Text> giftRewardLabel;

    /// Whether a roll fills a free shelf with the heal, and with the gift.
    bool addCureData = false;
    bool addGift = true;
    /// The share taken off the price of the next good that is shelved.
    float discount = 0;
    Ref<ShopRewardGiftData> rewardGiftData;
    /// The coins that the hero has lost during this visit.
    int totalCost = 0;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    int rollCost() const override;
    void addNode(ISelectCardData* data);
    /// Books spending towards the honey pot, and pays out the pots that it fills.
    void addGiftCostCoin(int value);

private:
    void stock() override;
    void buy(VerticalSelectCardNode* cell) override;
    void onRollPaid(int price) override { addGiftCostCoin(price); }

    Refs<ISelectCardData> drawGoods() const;
    void handOver(ISelectCardData* good);
    void giveGifts(int count);
    void HeroActiveDataOnCoinReduceAction(float amount);
};
