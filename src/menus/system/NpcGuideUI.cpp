/*
 * Walks the player through a queue of guide entries with a small state machine. Each entry is
 * typed out in Typing, then waits in StayDesc for a click or in StayBtn for an answer; confirming
 * opens the picture guide in ShowGuide. `tryShowNextData` takes the next entry each time, and an
 * empty queue leads to Over.
 */
#include "menus/system/NpcGuideUI.h"

#include "data/CacheManager.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ListConvert.h"
#include "menus/system/GuideUI.h"
#include "progression/GuideDataRoot.h"
#include "root/EducationData.h"
#include "ui/CommonBtn.h"
#include "ui/CommonDialogNode.h"
#include "ui/UIManager.h"

void NpcGuideUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("dialogNode", dialogNode);
    fields("storyIcon", storyIcon);
    fields("continueLabel", continueLabel);
    fields("fullBtn", fullBtn);
    fields("btnTr", btnTr);
    fields("confirmBtn", confirmBtn);
    fields("cancelBtn", cancelBtn);
}

void NpcGuideUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    guideDataList = mainData()->guideDataRoot()->dataList;
    continueLabel->node->setActive(false);
    btnTr->setActive(false);
    // The dialog's own click skipping is off because `fullBtn` handles clicks according to the
    // state.
    dialogNode->start(/*canSkipByClick=*/false);
    listen(fullBtn->onClickAction, &NpcGuideUI::clickFullBtnAction);
    listen(confirmBtn->onClickAction, &NpcGuideUI::clickConfirmBtnAction);
    listen(cancelBtn->onClickAction, &NpcGuideUI::clickCancelBtnAction);

    onEnter(GuideState::Typing, &NpcGuideUI::runTyping);
    onTick(GuideState::Typing, &NpcGuideUI::updateTyping);
    onLeave(GuideState::Typing, &NpcGuideUI::leaveTyping);
    onEnter(GuideState::StayDesc, &NpcGuideUI::runStayDesc);
    onLeave(GuideState::StayDesc, &NpcGuideUI::leaveStayDesc);
    onEnter(GuideState::StayBtn, &NpcGuideUI::runStayBtn);
    onLeave(GuideState::StayBtn, &NpcGuideUI::leaveStayBtn);
    onEnter(GuideState::ShowGuide, &NpcGuideUI::runShowGuide);
    onEnter(GuideState::Over, &NpcGuideUI::runOver);
    // Enters the first state at once, so the state handlers must be registered before it.
    tryShowNextData();
}

void NpcGuideUI::update(float dt) {
    BaseUI::update(dt);
    dialogNode->update(dt);
}

void NpcGuideUI::stop() {
    dialogNode->stop();
    BaseUI::stop();
}

void NpcGuideUI::tryShowNextData() {
    if (guideDataList.empty()) {
        setBaseState(GuideState::Over);
        return;
    }
    // Takes entries from the front, so they appear in list order. The entry must be set before
    // Typing begins, since `runTyping` reads its text.
    currentGuideData = ListConvert::pop(guideDataList, 0);
    storyIcon->sprite = CacheManager::loadSpriteByAssetBundle(currentGuideData->config->url);
    // Without a sprite the icon is switched off.
    storyIcon->setEnabled(storyIcon->sprite != nullptr);
    setBaseState(GuideState::Typing);
}

// The same click first cuts the typing short and then, in StayDesc, moves on. In StayBtn it does
// nothing, so the question needs a real answer.
void NpcGuideUI::clickFullBtnAction() {
    if (baseState() == GuideState::Typing)
        DialogNodeOnLeaveTypingAction();
    else if (baseState() == GuideState::StayDesc)
        tryShowNextData();
}

// The state check drops clicks that arrive after the question was answered.
void NpcGuideUI::clickConfirmBtnAction() {
    if (baseState() == GuideState::StayBtn)
        setBaseState(GuideState::ShowGuide);
}

void NpcGuideUI::clickCancelBtnAction() {
    if (baseState() == GuideState::StayBtn)
        tryShowNextData();
}

// Reached both by a click and by the text running out; the entry's guide type decides whether
// buttons or the continue hint follow.
void NpcGuideUI::DialogNodeOnLeaveTypingAction() {
    const bool offersGuide = currentGuideData->config->guideType == GuideConfig::GuideType::ShowGuide;
    setBaseState(offersGuide ? GuideState::StayBtn : GuideState::StayDesc);
}

void NpcGuideUI::runTyping() {
    dialogNode->refresh(currentGuideData->config->getDesc());
}

// Polls on each tick to notice when the dialog has finished by itself.
void NpcGuideUI::updateTyping() {
    if (!dialogNode->isTyping())
        DialogNodeOnLeaveTypingAction();
}

// Runs on both ways out of Typing, so an interrupted text does not go on typing in the next state.
void NpcGuideUI::leaveTyping() {
    dialogNode->skipDialog();
}

void NpcGuideUI::runStayDesc() {
    continueLabel->node->setActive(true);
}

void NpcGuideUI::leaveStayDesc() {
    continueLabel->node->setActive(false);
}

void NpcGuideUI::runStayBtn() {
    btnTr->setActive(true);
}

void NpcGuideUI::leaveStayBtn() {
    btnTr->setActive(false);
}

// The queue resumes only when the opened guide is destroyed. Until then the state stays ShowGuide,
// in which the click handlers here do nothing.
void NpcGuideUI::runShowGuide() {
    listen(UIManager::Instance()->OpenUI<GuideUI>()->onDestroyAction, &NpcGuideUI::tryShowNextData);
}
