/*
 * Keeps the bag button's count and reminder in step with the hand. start stores the controller,
 * the hero data and whether a fight is on, then hooks refreshView to card count, controller state
 * and, in a fight, to pieces entering or leaving the board cells. refreshView recomputes
 * everything from the current data, so it may run any number of times. A click opens the bag
 * window for the chapter.
 */
#include "screens/battle/BattlePackageNode.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "data/LocalizedUtils.h"
#include "engine/animation/Animation.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

namespace {

/// The bag nags once it holds so many more pieces than the board has cells.
constexpr int SurplusToNagAt = 3;

// refreshView runs after each change, so a clip that is already current is left to run instead of
// being started afresh.
void keepPlaying(Animation& player, std::string_view clip) {
    if (player.currentClip() != clip)
        player.play(clip);
}

} // namespace

void BattlePackageNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("nameLabel", nameLabel);
    fields("countLabel", countLabel);
    fields("deleteRemindLabel", deleteRemindLabel);
    fields("deleteRemindAni", deleteRemindAni);
    fields("ani", ani);
    fields("scaleAni", scaleAni);
}

void BattlePackageNode::start(BattleObject* controller, AbilityUnitActiveData* data, TripObject_Battle* fight) {
    nameLabel->text = LocalizedUtils::StringForKey("背包");
    deleteRemindLabel->text = LocalizedUtils::StringForKey("打开背包，删除多余棋子");
    battleObject = controller;
    activeData = data;
    isInFight = fight != nullptr;

    listen(data->onCardCountChangeAction, &BattlePackageNode::refreshView);
    listen(controller->onStateChangeAction, &BattlePackageNode::refreshView);
    listen(onClickAction, &BattlePackageNode::ClickAction);
    refreshView();
    if (!fight)
        return;
    // Cells already on the board are hooked here by calling the handler directly; cells added
    // later reach the same handler through the listener below.
    for (LatticeObject* cell : fight->getAllLattices(/*containLock=*/true))
        TripObjectBattleOnAddLatticeObjectAction(cell);
    listen(fight->onAddLatticeObjectAction, &BattlePackageNode::TripObjectBattleOnAddLatticeObjectAction);
}

// Listeners go first, because refreshView reads activeData without a null check.
void BattlePackageNode::stop() {
    unlistenAll();
    activeData = nullptr;
}

void BattlePackageNode::TripObjectBattleOnAddLatticeObjectAction(LatticeObject* lattice) {
    listen(lattice->onAddCardUnitAction, &BattlePackageNode::refreshView);
    listen(lattice->onRemoveCardUnitAction, &BattlePackageNode::refreshView);
}

void BattlePackageNode::refreshView() {
    const int count = countOf(activeData->cardDataList);
    countLabel->text = ObjectConvert::toMPString(count);
    // With 20 active cells the reminder starts at 23 pieces; 22 are still accepted. In a fight it
    // stays off whatever the count.
    const bool overfull = !isInFight && count >= battleObject->chapterData->activeLatticeCount() + SurplusToNagAt;
    keepPlaying(*ani, overfull ? "BattlePackageNodeRemindAni" : "BreathAni");
    keepPlaying(*deleteRemindAni, overfull ? "DeleteRemindShowAni" : "DeleteRemindHideAni");
}

void BattlePackageNode::playScaleAni() {
    scaleAni->play("BattlePackageNodeAni");
}

void BattlePackageNode::ClickAction() {
    UIManager::Instance()->OpenUI<ShowBattlePackageUI>(create<ShowBattlePackageUIData>(battleObject->chapterData));
}
