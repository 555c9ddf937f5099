/*
 * Picks two runs from the stored records and shows them in two nodes of the same kind. The panel
 * finds the records and passes them on, and each node then switches one grid between the pieces
 * and the relics of its run. A missing run is passed as null and shows as dashes above an empty
 * grid.
 */
#include "menus/records/RankPanel.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ObjectConvert.h"
#include "pieces/CardData.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterRecordData.h"
#include "screens/popups/CollectTabCellNode.h"
#include "screens/popups/ISelectDataPageNode.h"

namespace {

/// Runs that ended before they scored do not count.
ChapterRecordData* runWithHighest(int ChapterRecordData::*measure) {
    // The measure is a member pointer, so one scan serves both rankings. The comparison is strict,
    // so on a tie the earlier record stays: levels 0, 7, 7 give the second record. With no run
    // above level 0 the result is null.
    ChapterRecordData* highest = nullptr;
    for (ChapterRecordData* record : EducationData::Instance()->chapterDataRoot()->chapterRecordDatas)
        if (record->level > 0 && (!highest || record->*measure > highest->*measure))
            highest = record;
    return highest;
}

} // namespace

void RankRecordNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("titleLabel", titleLabel);
    fields("countLabel", countLabel);
    fields("pageNode", pageNode);
    fields("cardTabBtn", cardTabBtn);
    fields("relicTabBtn", relicTabBtn);
}

void RankRecordNode::start(const char* titleKey, ChapterRecordData* record) {
    recordData = record;
    titleLabel->text = LocalizedUtils::StringForKey(titleKey);
    countLabel->text = record ? ObjectConvert::toMPString(record->level) : "---";
    cardTabBtn->refreshDesc(LocalizedUtils::StringForKey("棋子"));
    relicTabBtn->refreshDesc(LocalizedUtils::StringForKey("圣物"));
    pageNode->start(/*showPageWhenOne=*/true);
    listen(cardTabBtn->onClickAction, [this] { setSelectDataType(ShowSelectDataType::Card); });
    listen(relicTabBtn->onClickAction, [this] { setSelectDataType(ShowSelectDataType::Relic); });
    // Fills the grid because the type is None before the first start and again after stop. Were it
    // still Card, the call would return early and the new record would not be shown.
    setSelectDataType(ShowSelectDataType::Card);
}

void RankRecordNode::stop() {
    // Empties the grid while it is still running, and resets the type for the next start.
    setSelectDataType(ShowSelectDataType::None);
    unlistenAll();
    pageNode->stop();
}

void RankRecordNode::setSelectDataType(ShowSelectDataType type) {
    if (std::exchange(_selectDataType, type) == type)
        return;
    cardTabBtn->setSelected(type == ShowSelectDataType::Card);
    relicTabBtn->setSelected(type == ShowSelectDataType::Relic);
    if (!recordData || type == ShowSelectDataType::None)
        pageNode->setDatas({});
    else if (type == ShowSelectDataType::Card)
        pageNode->setDatas(recordData->cardDatas());
    else
        pageNode->setDatas(recordData->relicDatas);
}

void RankPanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("maxRecordNode", maxRecordNode);
    fields("lastRecordNode", lastRecordNode);
}

void RankPanel::start() {
    show();
    maxData = runWithHighest(&ChapterRecordData::level);
    // The run with the greatest enterCount is taken as the last one. It may be the same record as
    // the best run.
    lastData = runWithHighest(&ChapterRecordData::enterCount);
    maxRecordNode->start("最佳战绩", maxData);
    lastRecordNode->start("上轮战绩", lastData);
}

void RankPanel::stop() {
    maxRecordNode->stop();
    lastRecordNode->stop();
}
