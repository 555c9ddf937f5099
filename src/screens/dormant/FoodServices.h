#pragma once

#include "ui/CustomUIComponent.h"

#include <string>

class AbilityUnitActiveData;
class CardData;
class CardNode;
class ChapterBaseFoodUseData;
class ChapterData;
class ChapterFoodUseData;
class CommonBtn;
class ResourceCostBtn;
class Template;

/// A panel or a cell of the food-use window: it shows prices in that window's currency and takes them.
class FoodServiceNode : public CustomUIComponent {
public:
    Ref<ChapterData> chapterData;

    virtual void stop() { unlistenAll(); }

protected:
    AbilityUnitActiveData* heroData() const;
    ChapterFoodUseData* services() const;
    /// Raised when the hero has more or less of the currency.
    Event<>& onFundsChange() const;
    /// `labelKey` may be empty.
    void showPrice(ResourceCostBtn* button, int price, const std::string& labelKey = {}) const;
    /// Takes the price, or asks for the shortage tip and takes nothing.
    bool tryPay(int price) const;
};

/// One piece of an offer, over its price.
class FoodOfferCell : public FoodServiceNode {
public:
    Ref<CardNode> cardNode;
    Ref<ResourceCostBtn> costBtn;
    Ref<CardData> cardData;

    void describe(Fields& fields) override;
    void start(ChapterData* run, CardData* piece);
    void stop() override;

    virtual int cost() const = 0;
    void clickAction();

private:
    /// What the price buys. It ends with a new offer, which stops this cell.
    virtual void deliver() = 0;
    void HeroActiveDataOnFoodChangeAction();
};

/// Sells its piece.
class BattleBuyCardCellNode : public FoodOfferCell {
public:
    int cost() const override;

private:
    void deliver() override;
};

/// Strikes its piece's kind out of the deal pool.
class BattleDeleteCardCellNode : public FoodOfferCell {
public:
    int cost() const override;

private:
    void deliver() override;
};

/// A row of offered pieces that can be drawn again for a price.
class FoodOfferPanel : public FoodServiceNode {
public:
    Ref<Node> tr;
    Ref<ResourceCostBtn> refreshBtn;
    Refs<FoodOfferCell> cellNodeList;

    void describe(Fields& fields) override;
    void stop() override;

    void clickRefreshBtnAction();

protected:
    /// Shows the offer, and again whenever `onOfferChange` is raised.
    void follow(Event<>& onOfferChange);

private:
    virtual ChapterBaseFoodUseData* service() const = 0;
    virtual Refs<CardData> offeredPieces() const = 0;
    virtual void drawNewOffer() = 0;

    void showOffer();
    void refreshBtnView();
    void clearCells();

    Ref<Template> cellTemplate;
};

/// Buy one of three drafted pieces.
class BattleFoodSelectCardPanel : public FoodOfferPanel {
public:
    void start(ChapterData* run);

private:
    ChapterBaseFoodUseData* service() const override;
    Refs<CardData> offeredPieces() const override;
    void drawNewOffer() override;
};

/// Strike one of three piece kinds out of the deal pool.
class BattleFoodDeleteCardPanel : public FoodOfferPanel {
public:
    void start(ChapterData* run);

private:
    ChapterBaseFoodUseData* service() const override;
    Refs<CardData> offeredPieces() const override;
    void drawNewOffer() override;
};

/// Open a locked square of the board. The panel hides once there is none.
class BattleFoodAddLatticePanel : public FoodServiceNode {
public:
    Ref<ResourceCostBtn> costBtn;

    void describe(Fields& fields) override;
    void start(ChapterData* run);

    void onClickConfirmBtnAction();

private:
    void AddLatticeOnUseCountChangeAction();
};

/// The way to the attach window.
class BattleAttachCardPanel : public FoodServiceNode {
public:
    Ref<CommonBtn> confirmBtn;

    void describe(Fields& fields) override;
    void start(ChapterData* run);

    void clickConfirmAction();
};
