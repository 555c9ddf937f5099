/*
 * Fills the summary window from the data of the run that has ended. start() sets the texts, starts
 * the three grids, hands them their entries and last of all signs the window up for automatic
 * play. stop() goes the other way: it leaves automatic play first, then stops the grids, then the
 * base window. Both buttons simply close the window.
 */
#include "screens/choices/BattleResultUI.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/IntConvert.h"
#include "foundation/ObjectConvert.h"
#include "pieces/CardData.h"
#include "relics/TempRelicData.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterLeaveRewardData.h"
#include "screens/choices/BattleRewardData.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "screens/widgets/LineBtn.h"
#include "ui/CommonBtn.h"
#include "units/AbilityUnitActiveData.h"

BattleResultUIData::BattleResultUIData(BattleObject* controller, ChapterLeaveRewardData* rewards)
    : battleObject(controller), rewardData(rewards) {}

// Looked up through the battle object at each call, so the battle object must still exist.
ChapterData* BattleResultUIData::chapterData() const {
    return battleObject->chapterData;
}

void BattleResultUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("getRewardLabel", getRewardLabel);
    fields("timeTitle", timeTitle);
    fields("timeLabel", timeLabel);
    fields("cardLabel", cardLabel);
    fields("relicLabel", relicLabel);
    fields("cardPanel", cardPanel);
    fields("relicPanel", relicPanel);
    fields("rewardPanel", rewardPanel);
    fields("harvestLabels", harvestLabels);
    fields("closeBtn", closeBtn);
    fields("lineBtn", lineBtn);
}

void BattleResultUI::start(IUIData* data) {
    BaseUI::start(data);
    const auto& result = *as<BattleResultUIData>(data);
    showTexts(*result.battleObject);
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(lineBtn->btn()->onClick, &BaseUI::closeUI);

    for (ISelectDataPageNode* grid : {cardPanel, relicPanel, rewardPanel})
        grid->start(/*showPageWhenOne=*/true);
    showHoldings(*result.chapterData());
    showHarvest(result.battleObject);
    // Joined last, so that an automatic close meets a window that is already filled.
    mainNode()->addAuto(this);
}

void BattleResultUI::stop() {
    mainNode()->removeAuto(this);
    for (ISelectDataPageNode* grid : {cardPanel, relicPanel, rewardPanel})
        grid->stop();
    BaseUI::stop();
}

void BattleResultUI::showTexts(const BattleObject& run) {
    using LocalizedUtils::StringForKey;
    // Any result other than Success gets the title for a lost run.
    const bool won = run.battleResult() == BattleObject::BattleResult::Success;
    titleLabel->text = StringForKey(won ? "打猎结束，回村!" : "打不过，回村!");
    timeTitle->text = StringForKey("打猎时长");
    timeLabel->text = IntConvert::formatTimeHour(roundToInt(run.chapterData->time));
    cardLabel->text = StringForKey("棋子总览");
    relicLabel->text = StringForKey("圣物总览");
    getRewardLabel->text = StringForKey("收获统计");
    lineBtn->countLabel->text = StringForKey("点击继续");
}

void BattleResultUI::showHoldings(const ChapterData& run) {
    cardPanel->setDatas(run.getAllOwnCardData(/*containAttach=*/false));
    // This list is a copy, so appending the temporary relics leaves the hero's own list as it was.
    Refs<RelicData> relics = run.heroActiveData->relicDataList;
    appendAll(relics, run.heroActiveData->tempRelicDataList);
    relicPanel->setDatas(relics);
}

void BattleResultUI::showHarvest(BattleObject* controller) {
    const ChapterData& run = *controller->chapterData;
    Refs<BattleRewardData> harvest;
    // A total of zero gets no tile. The rewards are built here only to be shown: triggerReward()
    // is not called, as that would pay them out.
    if (run.totalTalent > 0)
        harvest.push_back(create<BattleTalentRewardData>(controller, run.totalTalent));
    if (run.totalGift > 0)
        harvest.push_back(create<BattleGiftRewardData>(controller, run.totalGift));
    rewardPanel->setDatas(harvest);
    // Labels and tiles are paired by position, not by kind. With gifts but no talent points, the
    // gifts are entry 0, so the first label shows their amount and the others are blanked.
    for (int index = 0; index < countOf(harvestLabels); ++index)
        harvestLabels[index]->text = index < countOf(harvest) ? ObjectConvert::toMPString(harvest[index]->value) : "";
}
