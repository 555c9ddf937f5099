/*
 * Presents the tab that starts or resumes an endless run, and keeps it in step with the offered
 * chapter and the player's energy. show() picks the chapter, fills the texts, wires the buttons
 * and starts the hero and energy widgets, which hide() stops again. offerChapter() is where the
 * offered chapter changes: it raises an event, on which the chapter cells resize their dots, and
 * then refreshes the panel. Between show() and hide() the panel is also registered with mainNode()
 * as an automatic actor, so tryTriggerAuto() can start a run without a click.
 */
#include "dormant/windows/StartChapterNode.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "dormant/windows/EnergyNode.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "menus/start/ProfileCounters.h"
#include "menus/start/RunStart.h"
#include "progression/EnergyDataRoot.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterConfigRoot.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterRecordData.h"
#include "ui/CommonBtn.h"

#include <fmt/core.h>

namespace {
constexpr int DiaryRunCount = 8;
constexpr Color EnoughEnergyColor{1, 1, 1, 1};
constexpr Color ShortEnergyColor{1, 0, 0, 1};
constexpr float ChapterDotSize = 64;
constexpr float CurrentChapterDotSize = 73;

// The list order decides: of several open endless chapters, the one furthest down dataList wins.
ChapterData* lastOpenEndlessChapter(const ChapterDataRoot& chapters) {
    ChapterData* last = nullptr;
    for (ChapterData* chapter : chapters.dataList)
        if (!chapter->isLock() && chapter->config->type == ChapterType::Endless)
            last = chapter;
    return last;
}

std::string diaryOf(const Refs<ChapterRecordData>& runs) {
    std::string diary = LocalizedUtils::StringForKey("众所周知，猎人总是要离开新手村。");
    // Begins eight entries before the end: with 11 runs, i goes from 3 to 10. With 5 runs the
    // difference is -3, which max() lifts to 0, so all five are listed. Without runs only the
    // opening line remains.
    for (int i = std::max(0, countOf(runs) - DiaryRunCount); i < countOf(runs); ++i)
        diary += "\n" + LocalizedUtils::Format("第{0}次冒险历时{1}秒，闯过{2}个关卡", runs[i]->enterCount,
                                               roundToInt(runs[i]->time), runs[i]->maxLv);
    return diary;
}
} // namespace

void StartChapterNode::describe(Fields& fields) {
    StartBasePanel::describe(fields);
    fields("leftBtn", leftBtn);
    fields("rightBtn", rightBtn);
    fields("continueBtn", continueBtn);
    fields("confirmBtn", confirmBtn);
    fields("nameLabel", nameLabel);
    fields("energyNode", energyNode);
    fields("talentNode", talentNode);
    fields("giftNode", giftNode);
    fields("energyCostLabel", energyCostLabel);
    fields("energyObjList", energyObjList);
    fields("descLabel", descLabel);
}

void StartChapterNode::show() {
    StartBasePanel::show();
    offerChapter(lastOpenEndlessChapter(*mainData()->chapterDataRoot()));
    refreshView(); // also when the chapter is the same as last time, or there is none
    descLabel->text = diaryOf(mainData()->chapterDataRoot()->chapterRecordDatas);
    confirmBtn->countLabel->text = LocalizedUtils::StringForKey("开始冒险");
    continueBtn->countLabel->text = LocalizedUtils::StringForKey("继续战斗");
    // Both handlers read _currentChapterData at the time of the click, so a chapter offered later
    // needs no new wiring. refreshView() hides both buttons while it is null.
    listen(confirmBtn->onClickAction, [this] { RunStart::tryStart(_currentChapterData); });
    listen(continueBtn->onClickAction, [this] { mainNode()->tryContinueBattle(_currentChapterData); });

    energyNode->start();
    talentNode->start(mainData()->heroCacheData());
    giftNode->start(mainData()->heroCacheData());
    for (Node* part : energyObjList)
        part->setActive(CustomGlobalConfig::supportAds);
    listen(mainData()->energyData()->onChangeCountEvent, &StartChapterNode::EnergyDataOnChangeCountEvent);
    // Fills in the cost now instead of waiting for the first change of the energy count.
    EnergyDataOnChangeCountEvent();
    mainNode()->addAuto(this);
}

void StartChapterNode::hide() {
    mainNode()->removeAuto(this);
    talentNode->stop();
    giftNode->stop();
    energyNode->stop();
    StartBasePanel::hide();
}

// The field is set before the event is raised, because the cells compare their own chapter with
// currentChapterData() when they hear it. In the opposite order they would size their dots for the
// previous chapter.
void StartChapterNode::offerChapter(ChapterData* chapter) {
    if (chapter == _currentChapterData)
        return;
    _currentChapterData = chapter;
    onCurrentChapterChangeAction(chapter);
    refreshView();
}

// A null chapter blanks the name and hides all four buttons. Starting depends on the lock and
// continuing on isStay, so both buttons can be visible together.
void StartChapterNode::refreshView() {
    const ChapterData* chapter = _currentChapterData;
    nameLabel->text = chapter ? chapter->config->name() : "";
    confirmBtn->node->setActive(chapter && !chapter->isLock());
    continueBtn->node->setActive(chapter && chapter->isStay);
    leftBtn->node->setActive(chapter && chapter->preChapterData);
    rightBtn->node->setActive(chapter && chapter->nextChapterData);
}

// A cost of 5 reads "-5", in white while the energy covers it and in red otherwise.
void StartChapterNode::EnergyDataOnChangeCountEvent() {
    const int cost = mainData()->chapterConfigRoot()->energyCost;
    energyCostLabel->text = fmt::format("-{}", cost);
    energyCostLabel->color = mainData()->checkEnergyEnough(cost) ? EnoughEnergyColor : ShortEnergyColor;
}

// autoSelectTab() has to come first, as it may switch to another tab and hide this panel. When it
// reports a switch, nothing is started in this call.
void StartChapterNode::tryTriggerAuto() {
    if (!startUI->autoSelectTab() && _currentChapterData && RunStart::isAffordable())
        RunStart::tryStart(_currentChapterData);
}

void ChapterCellNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("lockObj", lockObj);
    fields("unlockObj", unlockObj);
}

void ChapterCellNode::start(ChapterData* chapter, StartChapterNode* panel) {
    data = chapter;
    ui = panel;
    // data and ui are set before this point because refreshView() reads both of them.
    listen(chapter->onStateChangeAction, &ChapterCellNode::refreshView);
    listen(panel->onCurrentChapterChangeAction, &ChapterCellNode::refreshView);
    listen(onClickAction, [this] { ui->setCurrentChapterData(data); });
    refreshView();
}

// Serves both events, a changed chapter state and a changed offer. While the panel offers no
// chapter, no cell matches and each dot keeps the smaller size.
void ChapterCellNode::refreshView() {
    lockObj->setActive(data->isLock());
    unlockObj->setActive(!data->isLock());
    node->setSizeDelta(Vec2(data == ui->currentChapterData() ? CurrentChapterDotSize : ChapterDotSize));
}
