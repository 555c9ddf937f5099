#pragma once

#include "runs/BattleObject.h"
#include "screens/widgets/TripUI.h"
#include "ui/IAutoAct.h"

class Animation;
class CardData;
class CardNode;
class CommonBtn;
class ParticleSystem;
class Text;

struct AddCardMaxLevelUIData : IUIData {
    explicit AddCardMaxLevelUIData(BattleObject* battleObject) : battleObject(battleObject) {}

    Handle<BattleObject> battleObject;
};

/// The altar: a few random pieces are given up, and the level cap of the run rises by one.
class AddCardMaxLevelUI : public TripUI, public IAutoAct {
public:
    struct UIState {
        static constexpr int None = 0, Stay = 1, Delete = 2, Confirm = 3, Over = 4;
    };

    /// How many pieces the altar takes.
    static constexpr int cardCount = 3;

    /// The level badge, which the pieces fly into.
    Ref<Image> cardBg;
    Ref<Text> levelLabel, descLabel;
    Ref<CommonBtn> confirmBtn, cancelBtn;
    Ref<Animation> ani;
    Ref<ParticleSystem> sparks;
    Ref<Node> cardTr, rotateTr;
    /// Holds the text and the buttons.
    Ref<CanvasGroup> offerGroup;

    Refs<CardNode> cardNodeList;

    void describe(Fields& fields) override;
    bool needStatusObject() const override { return true; }
    void start(IUIData* uiData) override;
    void update(float dt) override;
    void stop() override;
    void tryTriggerAuto() override { proceed(); }

private:
    /// What the main button does.
    void proceed();
    void showCap();
    void setOfferInteractive(bool interactive);

    void enterStay();
    void leaveStay();
    void enterDelete();
    void leaveDelete();
    void enterConfirm();
    void leaveConfirm();

    Refs<CardData> drawSacrifice() const;
    void launchTile(CardData* piece, Vec2 from);
};
