#pragma once

#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

class Animator;
class AbilityUnitActiveData;
class BattleChipNode;
class CardData;
class CardNode;
class ChapterData;
class CommonBtn;
class CustomUIDragObject;
class ISelectCardData;
class LineBtn;
class Text;
class TripObject_Battle;
class VerticalSelectCardNode;

struct SelectCardUIData : IUIData {
    explicit SelectCardUIData(TripObject_Battle* tripObject);

    Handle<TripObject_Battle> tripObject;
};

/// The choice at the end of a round: each chip buys an offer of pieces, and the one picked flies
/// into the bag. The fight waits until this window has gone.
class SelectCardUI : public BaseUI, public IAutoAct {
public:
    /// Whether the window is up, or slid away to show the board.
    enum class SelectCardUIState { None = 0, Show = 1, Hide = 2 };
    struct UIState {
        static constexpr int None = 0, Wait = 1, Upgrade = 2;
    };
    /// Seconds from an offer to its rare upgrade.
    static constexpr float delay = 0.6f;

    Ref<Text> titleLabel, showBtnLabel, hideBtnLabel, randomLabel, guideLabel;
    Ref<Node> tr, guideTr;
    Ref<BattleChipNode> chipNode;
    Ref<CommonBtn> closeBtn, randomBtn;
    Ref<LineBtn> lineBtn;
    Ref<CustomUIDragObject> showBtn, hideBtn;
    Ref<Animator> animator;
    Ref<CanvasGroup> rootCanvasGroup;

    /// The cells of the current offer, in offer order.
    Refs<VerticalSelectCardNode> selectCardNodes;
    Handle<TripObject_Battle> tripObjectBattle;
    /// False while a picked piece is flying.
    bool canAutoAct = false;

    void describe(Fields& fields) override;
    bool needStatusObject() const override { return true; }
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    SelectCardUIState state() const { return displayState; }
    void setState(SelectCardUIState value);
    bool hasRefreshCount() const;

    /// Replaces the offer. With `checkRefreshCount` it first charges a chip, or closes for want of one.
    void refreshNodes(bool checkRefreshCount);
    void clearNodes();
    void OnClickConfirmAction(ISelectCardData* data);
    void clickRandomBtnAction();
    void clickShowBtnAction();
    void clickHideBtnAction();
    void clickLineBtnAction();

private:
    ChapterData* chapter() const;
    AbilityUnitActiveData* heroData() const;
    bool takesInput() const;
    void ChapterDataOnRandomCardCardCountChangeAction();
    void runUpgrade();
    void updateUpgrade(float dt);
    void flyToBag(CardData* piece, const VerticalSelectCardNode& cell);
    void landInBag();
    void showCaptions();
    void returnFlyingTile();
    void takePiece(CardData* piece);

    SelectCardUIState displayState = SelectCardUIState::None;
    float currentDelay = 0;
    Ref<CardNode> flyingTile;
};
