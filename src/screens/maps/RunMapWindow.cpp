/*
 * Ties the hero's state to the parts that display it on a run map. A derived window calls
 * startHero() once it has a controller and a parent for the figure; from then on health events
 * redraw the bar. stop() takes it all down again and relies on startHero() having run, since it
 * uses the figure without a check.
 */
#include "screens/maps/RunMapWindow.h"

#include "engine/figure/Figure.h"
#include "engine/scene/Fields.h"
#include "runs/BattleObject.h"
#include "screens/battle/BattleCounters.h"
#include "screens/battle/BattlePackageNode.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnitActiveData.h"
#include "units/AbilityUnitConfig.h"
#include "units/SkeletalAnimationLoader.h"
#include "units/SkeletalAnimationPlayer.h"

void RunMapWindow::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("healthBar", healthBar);
    fields("coinNode", coinNode);
    fields("foodNode", foodNode);
    fields("packageNode", packageNode);
}

void RunMapWindow::startHero(BattleObject* controller, Node* figureParent, float figureScale) {
    hero = controller->heroActiveData();
    listen(hero->onHealthChangeAction, &RunMapWindow::HealthObjOnValueChangeAction);
    listen(hero->onTempHealthChangeAction, &RunMapWindow::HealthObjOnValueChangeAction);
    // Fills the bar at once, as the events only tell of later changes.
    HealthObjOnValueChangeAction();

    coinNode->start(hero);
    foodNode->start(hero);
    // The food counter is started like the coins but kept hidden here.
    foodNode->node->setActive(false);
    packageNode->start(controller, hero);

    sa = SkeletalAnimationLoader::loadUiSkeleton(hero->config->url, figureParent, figureScale,
                                                 hero->config->outlineMaterial());
    SkeletalAnimationPlayer::playAnimation(sa, "hold", /*loop=*/true);
}

// Serves both health events and redraws the whole bar, so it does not matter which of the two
// values changed.
void RunMapWindow::HealthObjOnValueChangeAction() {
    healthBar->refreshDefence(0);
    healthBar->refreshValue(hero->maxHp(), hero->currentHp(), 0, hero->life(), "", /*needAni=*/false);
    healthBar->refreshTempHpValue(hero->maxHp(), hero->currentHpTemp());
}

void RunMapWindow::stop() {
    // The figure may stand on a stop that has gone back to its pool, so it leaves that first.
    sa->node->setParent(node);
    // Clears sa as the figure is removed, so the window keeps no reference to it.
    SkeletalAnimationLoader::remove(std::exchange(sa, nullptr));
    packageNode->stop();
    foodNode->stop();
    coinNode->stop();
    BaseUI::stop();
}
