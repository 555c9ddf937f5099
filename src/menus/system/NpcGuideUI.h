#pragma once

#include "ui/BaseUI.h"

class CommonBtn;
class CommonDialogNode;
class CustomUIDragObject;
class GuideData;
class Image;
class Text;

/// The opening narration of a new save: the lines of the module "guide", each typed out under its
/// picture. A click shows the whole line and the next one goes on; some lines offer the picture guide.
class NpcGuideUI : public BaseUI {
public:
    struct GuideState {
        static constexpr int None = 0, Typing = 1, StayDesc = 2, StayBtn = 3, ShowGuide = 4, Over = 5;
    };

    Ref<CommonDialogNode> dialogNode;
    Ref<Image> storyIcon;
    Ref<Text> continueLabel;
    Ref<CustomUIDragObject> fullBtn;
    /// Holds the two answers.
    Ref<Node> btnTr;
    Ref<CommonBtn> confirmBtn, cancelBtn;

    /// The lines still to come, and the one shown now.
    Refs<GuideData> guideDataList;
    Ref<GuideData> currentGuideData;

    void describe(Fields& fields) override;
    bool needStatusObject() const override { return true; }
    void start(IUIData* uiData) override;
    void update(float dt) override;
    void stop() override;

    void tryShowNextData();

private:
    void clickFullBtnAction();
    void clickConfirmBtnAction();
    void clickCancelBtnAction();
    void DialogNodeOnLeaveTypingAction();

    void runTyping();
    void updateTyping();
    void leaveTyping();
    void runStayDesc();
    void leaveStayDesc();
    void runStayBtn();
    void leaveStayBtn();
    void runShowGuide();
    void runOver() { closeUI(); }
};
