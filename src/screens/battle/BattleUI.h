#pragma once

#include "ui/BaseUI.h"

class BattleBottomBtn;
class BattleChipNode;
class BattleCoinNode;
class BattleFoodNode;
class BattlePackageNode;
class BattleRelicPanel;
class BattleSpeedBtn;
class Button;
class CardDamagePanel;
class CardNode;
class CommonBtn;
class CustomUIDragObject;
class EnemyRegionConfig;
class Image;
class ISelectCardData;
class Template;
class Text;
class TripObject_Battle;

struct BattleUIData : IUIData {
    explicit BattleUIData(TripObject_Battle* tripObject);

    Ref<TripObject_Battle> tripObject;
};

/// The window a fight is played on: the stage with the hero and the enemies, the board below it, and
/// the panels and counters around them. It keeps its fight alive until it has been released itself.
class BattleUI : public BaseUI {
public:
    // Where the fight puts its views
    Ref<Node> heroTr, enemyTr, eftTr, latticeCenterTr;
    Ref<Template> latticeNode, unitBuffStackNode;
    Ref<Text> battleLevelLabel, roundLabel;

    Ref<Image> midBg, upBg, upFg, cardGroupOutLineBg;
    Ref<Button> closeBtn;
    Ref<CommonBtn> rollBtn;
    Ref<BattlePackageNode> packageNode;
    Ref<CustomUIDragObject> packageFoodNode, packageCoinNode;
    Ref<BattleCoinNode> coinNode;
    Ref<BattleChipNode> chipNode;
    Ref<BattleFoodNode> foodNode;
    Ref<BattleSpeedBtn> battleSpeedBtn;
    Ref<CardDamagePanel> cardDamagePanel;
    Ref<BattleRelicPanel> battleRelicPanel;
    Ref<Text> floorLabel;
    Ref<BattleBottomBtn> relicShowBtn, relicHideBtn, damageShowBtn, damageHideBtn, packageBtn;
    Refs<Text> relicCountLabel;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void update(float dt) override;
    void stop() override;

    /// Null in a run that has no regions.
    const EnemyRegionConfig* region() const;
    /// The bag, which pieces fly from and to.
    Node* dealCardTr() const;
    Node* coinNodeTr() const;
    Template* latticeTemplate() const { return latticeNode; }
    void setCoinPackageNodeState(bool value);
    CardNode* addCardNodeByRelic(ISelectCardData* data);
    void removeCardNodeByRelic(CardNode* cardNode);

private:
    void startButtons();
    void startPanels();
    void dressForRegion();
    void dressBottomButtons(const EnemyRegionConfig& config);
    void fitBackgrounds();
    void refreshRelicCountView();
    void TripObjectBattleOnStateChangeAction();
    /// Dormant: its buttons are never shown.
    void openFoodWindow();
    void clickRollBtnAction();

    Ref<TripObject_Battle> tripObject;
    /// The window size that the backgrounds were last fitted to.
    Vec2 fittedSize{};
};
