#pragma once

#include "menus/start/IStartUI.h"
#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

class AbilityUnitTalentNode;
class CapabilityPanel;
class ChapterData;
class CustomUIDragObject;
class Image;
class StartUIBtn;
class StartUIEnemyRegionNode;
class Text;
class TitlePanel;
class UrlBtn;

/// The main menu. Its landscape fills up with the people, pieces and enemies that the player has met.
class StartUI2 : public BaseUI, public IStartUI, public IAutoAct {
public:
    enum class UIState { None, Stay, Talent };

    /// A figure in the landscape, shown once the character or piece of that id is known.
    struct FigureParameter {
        int id = 0;
        Ref<Node> obj;

        void describe(Fields& fields);
    };
    using NPCParameter = FigureParameter;
    using CardParameter = FigureParameter;

    Refs<StartUIEnemyRegionNode> regionNodes;
    std::vector<NPCParameter> npcParameters;
    std::vector<CardParameter> cardParameters;
    Ref<StartUIBtn> normalBtn, continueNormalBtn, startBtn, continueBtn;
    Ref<StartUIBtn> talentBtn, collectionBtn, exitBtn, rankBtn, channelRankBtn;
    Ref<CapabilityPanel> talentPanel;
    Ref<AbilityUnitTalentNode> talentNode;
    Ref<Node> talentRedObj, talentGiftObj;
    Ref<TitlePanel> titlePanel;
    Refs<UrlBtn> urlBtns;
    Ref<Text> versionLabel;
    Ref<CustomUIDragObject> heroNode;
    Refs<Image> heroImg;

    /// The normal mode plays the Hades chapter. Either may be missing from the content.
    Ref<ChapterData> endlessChapterData, hadesChapterData;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void closeUI() override { BaseUI::closeUI(); }
    bool autoSelectTab() override;
    void tryTriggerAuto() override;

    UIState uiState() const { return _uiState; }
    void setUiState(UIState state);

private:
    void voteForOverlayButtons(bool show);
    void startButtons();
    void refreshBtnView();
    void startLandscape();
    bool isCardKnown(int cardId) const;
    void startRedPoints();
    void refreshRedPointView();
    void refreshGiftRedPointView();
    void MainNodeOnRankListChangeAction();
    void HeroNodeOnClickAction();
    void TalentPanelOnClickReturnBtnAction();
    void clickNormalBtnAction();
    void clickContinueNormalBtnAction();
    /// Starts a run of the endless mode; `clickNormalBtnAction` starts the normal one.
    void clickStratBtnAction();
    /// Continues the endless run.
    void clickContinueBtnAction();
    void clickTalentBtnAction();
    void clickCollectionBtnAction();
    void clickRankBtnAction();
    /// Dormant: its button shows only with a leaderboard.
    void ChannelRankBtnOnClickAction();
    void clickExitBtnAction();
    void refreshNpcView();
    void refreshCardView();

    UIState _uiState = UIState::None;
    int heroClickCount = 0;
};
