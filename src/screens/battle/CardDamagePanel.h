#pragma once

#include "screens/battle/DamageTally.h"
#include "ui/CustomUIComponent.h"

class Animator;
class BattleUI;
class CommonBtn;
class Image;
class SimpleCardNode;
class Sprite;
class Template;
class Text;
class TripObject_Battle;
class UnitHurtParameters;

/// One row of the damage panel: a piece, its damage and its share as a bar.
class CardDamageCellNode : public CustomUIComponent {
public:
    Ref<SimpleCardNode> icon;
    Ref<Image> barImage, barBg;
    Ref<Text> countLabel, rateLabel;

    void describe(Fields& fields) override;
    /// Null hides the row.
    void refresh(const DamageTally::DamageData* data);
    CardData* cardData() const { return _cardData; }

private:
    void setCardData(CardData* card);

    Ref<CardData> _cardData;
};

/// The battle screen's ranking of the pieces that deal the most damage. Hits only mark it: it ranks
/// at most once a frame and redraws ten times a second.
class CardDamagePanel : public CustomUIComponent {
public:
    enum class ShowState { None, Show, Hide };
    enum class InfoState { None, Round, Total };

    /// The panel's look in one enemy region.
    struct DamagePanelResourceData {
        int id = 0;
        Ref<Sprite> bg;

        void describe(Fields& fields);
    };

    static constexpr int nodeCount = 8;

    Ref<Text> title;
    Ref<Image> bg;
    Ref<CommonBtn> roundBtn, battleBtn;
    Ref<Node> tr;
    /// Shown while there is no row.
    Ref<Node> emptyMark;
    Ref<Template> cellTemplate;
    Ref<Animator> animator;
    std::vector<DamagePanelResourceData> resourDatas;
    Refs<CardDamageCellNode> cellNodeList;

    void describe(Fields& fields) override;
    void start(TripObject_Battle* tripObject, BattleUI* screen);
    void update();
    void stop();

    void setShowState(ShowState state);
    void setInfoState(InfoState state);
    void tryRefreshView() { needRefreshView = true; }

private:
    void startButtons();
    void dressForRegion();
    void TripObjectOnCardAtkAbilityUnitAction(UnitHurtParameters* hit);
    void refreshList();
    void refreshView();
    void TripObjectOnRoundClearDataActionBefore();

    Handle<BattleUI> battleUI;
    DamageTally damageDatasByRound, damageDatasByTotal;
    ShowState showState = ShowState::None;
    InfoState infoState = InfoState::None;
    bool needRefreshList = false;
    bool needRefreshView = false;
    float currentDelay = 0;
};
