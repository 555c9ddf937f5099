#pragma once

#include "screens/widgets/TripUI.h"
#include "ui/IAutoAct.h"

class BattleObject;
class CommonBtn;
class ISelectCardData;
class VerticalSelectCardNode;

struct SelectRelicUIData : IUIData {
    SelectRelicUIData(BattleObject* battleObject, int relateCardCount, NpcDialogData* dialogData);

    Handle<BattleObject> battleObject;
    /// How many of the relics may be tied to the groups of the hero's pieces.
    int relateCardCount;
    /// What the host says; may be null.
    Ref<NpcDialogData> dialogData;
};

/// A character offers up to three relics, and the one picked joins the hero at once.
class SelectRelicUI : public TripUI, public IAutoAct {
public:
    enum class RelicUIState { None = 0, Stay = 1, Ani = 2, Close = 3 };

    Ref<Node> tr;
    Ref<CommonBtn> closeBtn;

    Refs<VerticalSelectCardNode> selectCardNodes;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    RelicUIState relicUIState() const { return state; }
    void setRelicUIState(RelicUIState value);

    void OnClickConfirmAction(ISelectCardData* data);
    void clickCloseBtnAction();

private:
    void runAniState();

    Handle<BattleObject> battleObject;
    RelicUIState state = RelicUIState::None;
    /// How long the picked relic takes to reach its place on the map.
    float aniDelay = 0;
};
