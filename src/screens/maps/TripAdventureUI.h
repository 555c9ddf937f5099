#pragma once

#include "screens/widgets/TripUI.h"
#include "ui/CustomUIComponent.h"
#include "ui/IAutoAct.h"

class AdventureConfig;
class AdventureEftConfig;
class AdventureSelectConfig;
class AdventureSelectResultConfig;
class Button;
class CommonBtn;
class Template;
class Text;

/// One option of an adventure: what the hero does, and what that promises.
class TripAdventureSelectBtn : public CustomUIComponent {
public:
    Ref<Text> descLabel1, descLabel2;
    Ref<AdventureSelectConfig> obj;
    Event<AdventureSelectConfig*> onClickAction;

    void describe(Fields& fields) override;
    void start(AdventureSelectConfig* option);
    void stop() { unlistenAll(); }

    Button* btn() const;
    void clickAction() { onClickAction(obj); }
    /// A click that no pointer made.
    void dummyClick() { clickAction(); }
};

struct TripAdventureUIData : IUIData {
    explicit TripAdventureUIData(AdventureConfig* adventureConfig);

    Ref<AdventureConfig> adventureConfig;
};

/// Tells a story and lets the player choose how it goes on. The choice acts at once and draws one of its results,
/// which acts once the player has read it.
class TripAdventureUI : public TripUI, public IAutoAct {
public:
    enum class AdventureUIState { None = 0, Select = 1, ShowResult = 2, CalculateResult = 3, Over = 4 };

    Ref<Text> descLabel;
    /// Shows the sprite "adventure<id>" where there is one.
    Ref<Image> picture;
    Ref<Node> selectBtnParentTr;
    Ref<CommonBtn> confirmBtn;
    Ref<Template> selectBtnTemplate;

    Ref<AdventureConfig> adventureConfig;
    /// Null until an option is chosen, and for an option that has no result.
    Ref<AdventureSelectResultConfig> currentSelectResultConfig;
    Refs<TripAdventureSelectBtn> selectBtnList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    AdventureUIState adventureUIState() const { return state; }
    void setAdventureUIState(AdventureUIState value);

    void BtnOnClickAction(AdventureSelectConfig* option);
    void clickConfirmBtn();

private:
    void showOptions();
    void releaseOptions();
    void showResult();
    void confirmResultAction();
    void apply(const Refs<AdventureEftConfig>& effects) const;

    AdventureUIState state = AdventureUIState::None;
};
