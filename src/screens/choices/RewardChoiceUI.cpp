/*
 * Shows a set of rewards and reports the picked one through an event. start() takes the fight from
 * the window's data, then lets the subclass fill the offer in makeOffer(), which calls addNode()
 * for each reward. Clicks and automatic play both end in NodeOnClickConfirmAction().
 */
#include "screens/choices/RewardChoiceUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ListConvert.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "screens/battle/BattleCounters.h"
#include "screens/choices/ChoiceCells.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

RewardChoiceUIData::RewardChoiceUIData(BattleObject* controller) : battleObject(controller) {}

void RewardChoiceUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("tr", tr);
    fields("closeBtn", closeBtn);
    fields("coinNode", coinNode);
    fields("titleLabel", titleLabel);
}

void RewardChoiceUI::start(IUIData* data) {
    BaseUI::start(data);
    battleObject = as<RewardChoiceUIData>(data)->battleObject;
    coinNode->start(battleObject->heroActiveData());
    titleLabel->text = LocalizedUtils::StringForKey("选择奖励");
    closeBtn->countLabel->text = LocalizedUtils::StringForKey("取消");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    // battleObject has to be set by now, since makeOffer() and addNode() both read it.
    makeOffer();
    mainNode()->addAuto(this);
}

void RewardChoiceUI::stop() {
    mainNode()->removeAuto(this);
    ChoiceCells::clear(selectCardNodes, this);
    coinNode->stop();
    BaseUI::stop();
}

void RewardChoiceUI::addNode(ISelectCardData* data) {
    listen(ChoiceCells::add(selectCardNodes, tr, battleObject->heroActiveData(), data)->onClickConfirmAction,
           &RewardChoiceUI::NodeOnClickConfirmAction);
}

void RewardChoiceUI::NodeOnClickConfirmAction(ISelectCardData* data) {
    // Once the first pick has started the closing, a second click or an automatic pick stops here,
    // which keeps the event to one per window.
    if (isClosing())
        return;
    closeUI();
    onSelectTempRelicAction(data);
}

void RewardChoiceUI::tryTriggerAuto() {
    // With no cell to draw from, the window closes without raising the event.
    if (const auto cell = ListConvert::getRandomOne(selectCardNodes))
        NodeOnClickConfirmAction(cell->data);
    else
        closeUI();
}
