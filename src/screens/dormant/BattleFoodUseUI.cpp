/*
 * Opens the window of four services by handing the same run to each panel, while the two counters
 * get the run's hero data. The window itself only starts and stops these parts and wires the close
 * button; the panels do the rest.
 */
#include "screens/dormant/BattleFoodUseUI.h"

#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "runs/ChapterData.h"
#include "screens/battle/BattleCounters.h"
#include "screens/dormant/FoodServices.h"

BattleFoodUseUIData::BattleFoodUseUIData(ChapterData* run) : chapterData(run) {}

void BattleFoodUseUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("selectCardPanel", selectCardPanel);
    fields("deleteCardPanel", deleteCardPanel);
    fields("addLatticePanel", addLatticePanel);
    fields("attachCardPanel", attachCardPanel);
    fields("foodNode", foodNode);
    fields("coinNode", coinNode);
    fields("closeBtn", closeBtn);
}

void BattleFoodUseUI::start(IUIData* data) {
    BaseUI::start(data);
    chapterData = as<BattleFoodUseUIData>(data)->chapterData;
    selectCardPanel->start(chapterData);
    deleteCardPanel->start(chapterData);
    addLatticePanel->start(chapterData);
    attachCardPanel->start(chapterData);

    // Neither counter shows what the services are paid in.
    foodNode->start(chapterData->heroActiveData);
    // Hidden only after being started, so each counter is still a started one when stop reaches
    // it.
    foodNode->node->setActive(false);
    coinNode->start(chapterData->heroActiveData);
    coinNode->node->setActive(false);
    listen(closeBtn->onClick, &BaseUI::closeUI);
}

// The counters go first, then the panels in the reverse of their starting order, and the base
// window last.
void BattleFoodUseUI::stop() {
    foodNode->stop();
    coinNode->stop();
    attachCardPanel->stop();
    addLatticePanel->stop();
    deleteCardPanel->stop();
    selectCardPanel->stop();
    BaseUI::stop();
}
