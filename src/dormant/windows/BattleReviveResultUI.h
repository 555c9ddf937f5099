#pragma once

#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

class AbilityUnitActiveData;
class AbilityUnitTalentNode;
class AdsCommonBtn;
class ChapterData;
class CommonBtn;
class ResourceCostBtn;
class Text;

struct BattleReviveResultUIData : IUIData {
    explicit BattleReviveResultUIData(ChapterData* chapterData);

    Ref<ChapterData> chapterData;
};

/// Offers a fallen hero another life, for an advert or for talent points, until a countdown runs out. It takes the
/// payment and raises exactly one of its events; bringing the hero back is up to whoever opened it.
class BattleReviveResultUI : public BaseUI, public IAutoAct {
public:
    static constexpr float delay = 10;

    Ref<Text> titleLabel, remainTimeLabel;
    Ref<AbilityUnitTalentNode> talentNode;
    Ref<CommonBtn> cancelBtn;
    Ref<AdsCommonBtn> adsBtn;
    Ref<ResourceCostBtn> costBtn;

    /// Null when opened with no run; there is then nothing to buy.
    Ref<BattleReviveResultUIData> data;
    float currentDelay = 0;
    /// The countdown stands still during an advert.
    bool isViewAds = false;

    Event<> onReviveActionByTalent, onReviveActionByAds, onCancelAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void update(float dt) override;
    void stop() override;
    void tryTriggerAuto() override { clickCancelAction(); }

    /// Whole seconds left.
    float remainDelay() const;

    void clickCancelAction();
    void clickCostBtnAction();
    void adsSuccessAction();

private:
    AbilityUnitActiveData* heroData() const;
    void offerPayment();
    void showRemainingTime();
    void HeroCacheDataOnTalentChangeAction();
    void endWith(Event<>& outcome);
};
