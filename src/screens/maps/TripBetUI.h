#pragma once

#include "screens/widgets/TripUI.h"

class CardData;
class CommonBtn;
class ResourceCostBtn;
class Text;
class TripBetCellNode;

struct TripBetUIData : IUIData {
    explicit TripBetUIData(NpcDialogData* dialogData);

    /// What the gambler says; may be null.
    Ref<NpcDialogData> dialogData;
};

/// The gambling table. A stake deals one of four pieces anew to every cell, one cell after the other; then each cell
/// that matches its neighbours pays twice the stake. The stake grows with every bet.
class TripBetUI : public TripUI {
public:
    enum class BetState { None = 0, Stay = 1, Bet = 2, Result = 3 };

    Ref<Text> remindLabel;
    /// In the order of dealing.
    Refs<TripBetCellNode> cellNodeList;
    Ref<ResourceCostBtn> costBtn;
    Ref<CommonBtn> closeBtn;

    /// The stake.
    int cost = 0;
    /// The pieces that this table deals.
    Refs<CardData> cardDataList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void update(float dt) override;
    void stop() override;

    int winReward() const { return cost * 2; }
    /// A stake has been paid and its round is still being played.
    bool isPayoutPending() const { return state == BetState::Bet || state == BetState::Result; }
    BetState betState() const { return state; }
    void setBetState(BetState value);

    void clickCostBtnAction();

private:
    void choosePieces();
    void offerNextStake();
    void beginDealing();
    void beginPaying();
    void takeStep();
    void payOut(TripBetCellNode* cell);
    void HeroActiveDataOnCoinChangeAction();

    BetState state = BetState::None;
    /// The cells still to deal or to pay, and the timer between two of them.
    Refs<TripBetCellNode> tempNodeList;
    float delay = 0, currentDelay = 0;
};
