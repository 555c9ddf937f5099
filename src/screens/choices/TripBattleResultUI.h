#pragma once

#include "battle/TripObject_Battle.h"
#include "ui/BaseUI.h"
#include "ui/CustomUIComponent.h"
#include "ui/IAutoAct.h"

class BattleRewardData;
class CardData;
class CardNode;
class CommonBtn;
class HorizontalLayoutGroup;
class Image;
class Template;
class Text;
class TripConfig_Battle;

struct TripBattleResultUIData : IUIData {
    TripBattleResultUIData(bool isWin, TripConfig_Battle* tripConfig,
                           Refs<TripObject_Battle::CardDamageData> damageDataList, Refs<BattleRewardData> rewardDatas);

    bool isWin;
    Ref<TripConfig_Battle> tripConfig;
    Refs<TripObject_Battle::CardDamageData> damageDataList;
    Refs<BattleRewardData> rewardDatas;
};

/// One reward in the result window, with its amount.
class TripBattleRewardCellNode : public CustomUIComponent {
public:
    Ref<CardNode> cardNode;
    Ref<Image> fgIcon;
    Ref<Text> countLabel;
    Ref<BattleRewardData> rewardData;

    void describe(Fields& fields) override;
    void start(BattleRewardData* rewardData);
    void stop();
};

/// One piece in the result window's ranking, with the damage that it dealt.
class TripBattleDamageCellNode : public CustomUIComponent {
public:
    Ref<CardNode> cardNode;
    Ref<Text> countLabel;

    void describe(Fields& fields) override;
    void start(CardData* cardData, float value);
    void stop();
};

/// Shows what a fight has won and which pieces did the work. It applies nothing: the fight does.
class TripBattleResultUI : public BaseUI, public IAutoAct {
public:
    Ref<Text> titleLabel, getRewardLabel, damageTitel;
    Ref<CommonBtn> closeBtn;
    Ref<HorizontalLayoutGroup> tr;
    Ref<Node> damageTr;
    Ref<Template> cellTemplate, damageCellTemplate;

    Refs<TripBattleRewardCellNode> cellNodeList;
    Refs<TripBattleDamageCellNode> damageCellNodeList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

private:
    void showRewards(const Refs<BattleRewardData>& rewards);
    void showDamageRanking(Refs<TripObject_Battle::CardDamageData>& damages);
};
