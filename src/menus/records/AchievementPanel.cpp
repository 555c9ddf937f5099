/*
 * Fills a fixed row of cells with achievements. show assigns entries by index and hide clears
 * them, both through setCardData, which keeps the start and stop of each tile in pairs.
 */
#include "menus/records/AchievementPanel.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "progression/AchievementDataRoot.h"
#include "root/EducationData.h"
#include "screens/widgets/CardNode.h"

void AchievementCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cardNode", cardNode);
    fields("nameLabel", nameLabel);
}

void AchievementCellNode::setCardData(ISelectCardData* entry) {
    cardNode->node->setActive(entry != nullptr);
    nameLabel->text = entry ? entry->selectName() : "";
    // The same entry again needs no restart of the tile; its name was still refreshed above.
    if (entry == cardData)
        return;
    // An empty cell has no running tile to stop.
    if (cardData)
        cardNode->stopByData();
    cardData = entry;
    if (entry)
        cardNode->startByData(entry, {.showPreviewDataByClick = true});
}

void AchievementPanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("achievementCellNodeList", achievementCellNodeList);
}

void AchievementPanel::start() {
    for (AchievementCellNode* cell : achievementCellNodeList)
        cell->start();
}

void AchievementPanel::stop() {
    for (AchievementCellNode* cell : achievementCellNodeList)
        cell->stop();
}

void AchievementPanel::show() {
    node->setActive(true);
    const Refs<AchievementData>& achievements = mainData()->achievementDataRoot()->dataList;
    // Surplus cells get null and hide their tile: with 3 achievements and 5 cells, indexes 3 and 4
    // stay blank.
    for (int i = 0; i < countOf(achievementCellNodeList); ++i)
        achievementCellNodeList[i]->setCardData(i < countOf(achievements) ? achievements[i].get() : nullptr);
}

void AchievementPanel::hide() {
    for (AchievementCellNode* cell : achievementCellNodeList)
        cell->setCardData(nullptr);
    node->setActive(false);
}
