/*
 * Drives the map window of a run. start() settles on the upright or the wide half of the template,
 * and the groups of stops are then built from the run's layers into that half. show() shrinks the
 * hero's marker and shuts off input on the map, and arrive() later puts the marker on the current
 * trip and gives input back. A change of region only sets a flag; the next show() then goes
 * through enterNextRegion(), which swaps the groups while the map is faded out.
 */
#include "screens/maps/EndlessBattleMapUI.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/figure/Figure.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Layout.h"
#include "engine/widgets/ScrollView.h"
#include "foundation/NodeAction.h"
#include "relics/RelicData.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "runs/ChapterData_Endless.h"
#include "runs/EndlessBattleObject.h"
#include "runs/TripData.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "screens/maps/EndlessMapTripGroupNode.h"
#include "screens/maps/HadesProgressProgressNode.h"
#include "screens/maps/MapRelicColumn.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"
#include "units/EnemyRegionConfig.h"
#include "units/EnemyRegionData.h"

namespace {
// About 0.53 seconds. The marker shrinks in half of that, about 0.27, so it is gone well before
// arrive() moves it at the end of a full step.
constexpr float MapStepSeconds = 8.0f / 15;
constexpr float MapFadeInSeconds = 2.0f / 15;
constexpr float MapScrollSeconds = 4.0f / 15;
/// The share of the map that a held trigger scrolls in a second.
constexpr float TriggerScrollSpeed = 0.3f;
constexpr int LineLayingFrames = 10;

// Both flags change together. A group that was only made not interactable would still catch clicks
// meant for what lies beneath it.
void takeInput(CanvasGroup* group, bool takes) {
    group->interactable = takes;
    group->blocksRaycasts = takes;
}
} // namespace

EndlessBattleMapUIData::EndlessBattleMapUIData(EndlessBattleObject* controller) : battleObject(controller) {}

// The halves share their field names up to the suffix: with "2" the template is read from
// "groupTemplate2", with an empty suffix from "groupTemplate". The root does not follow this
// pattern, so its whole name is passed in.
void EndlessBattleMapUI::MapLayout::describe(Fields& fields, const std::string& rootName, const std::string& suffix) {
    fields(rootName, root);
    fields("groupTemplate" + suffix, groupTemplate);
    fields("groupParentTr" + suffix, groupParent);
    fields("scrollRect" + suffix, scrollRect);
    fields("linePanel" + suffix, linePanel);
    fields("saPanel" + suffix, saPanel);
    fields("bg" + suffix, bg);
    fields("mapCanvasGroup" + suffix, mapCanvasGroup);
}

void EndlessBattleMapUI::describe(Fields& fields) {
    RunMapWindow::describe(fields);
    vertical.describe(fields, "verticalObj", "");
    horizontal.describe(fields, "horizontalObj", "2");
    fields("hadesProgressProgressNode", hadesProgressProgressNode);
    fields("relicColumn", relicColumn);
    fields("relicPanelBg", relicPanelBg);
    fields("btnBgList", btnBgList);
    fields("closeBtn", closeBtn);
    fields("floorCountLabel", floorCountLabel);
    fields("leftGamePadObj", leftGamePadObj);
    fields("rightGamePadObj", rightGamePadObj);
}

void EndlessBattleMapUI::start(IUIData* uiData) {
    RunMapWindow::start(uiData);
    // A square screen counts as wide, as the comparison is strict. This has to be settled before
    // the first use of layout(), which picks the half by it.
    isVertical = Screen::width() < Screen::height();
    vertical.root->setActive(isVertical);
    horizontal.root->setActive(!isVertical);
    battleObject = as<EndlessBattleMapUIData>(uiData)->battleObject;
    chapterData = battleObject->endlessData();

    listen(closeBtn->onClickAction, &EndlessBattleMapUI::exitBattle);
    listen(chapterData->onLevelChangeAction, &EndlessBattleMapUI::ChapterDataOnLevelChangeAction);
    listen(chapterData->onRegionChangeAction, &EndlessBattleMapUI::ChapterDataOnRegionChangeAction);
    addGroups();
    ChapterDataOnLevelChangeAction();
    refreshBg();

    startHero(battleObject, getSaPanel(), 1);
    // With no size the marker stays unseen until moveSa() has put it on a stop and lets it grow.
    getSaPanel()->setLocalScale(0);
    relicColumn->start(chapterData);
    hadesProgressProgressNode->start(chapterData);
    resetPos();
}

void EndlessBattleMapUI::ChapterDataOnRegionChangeAction() {
    // The old layers may still be on view, so they are left alone until the next show() can swap
    // them behind a fade.
    needRefreshTripNode = true;
}

void EndlessBattleMapUI::update(float dt) {
    RunMapWindow::update(dt);
    for (EndlessMapTripGroupNode* group : groupNodes)
        group->update(dt);
    // Counted in updates, not in seconds: addGroups() sets 10, so the lines are laid on the next
    // ten updates and then left as they are.
    if (refreshLine > 0) {
        --refreshLine;
        for (EndlessMapTripGroupNode* group : groupNodes)
            for (EndlessBattleTripNode* tripNode : group->tripNodeList)
                tripNode->refreshLine();
    }
    relicColumn->update();
}

void EndlessBattleMapUI::stop() {
    hadesProgressProgressNode->stop();
    relicColumn->stop();
    if (scrollTweener)
        scrollTweener->kill();
    // A fade-out still running here ends in enterNextRegion(), which would build new groups in a
    // window that has already stopped.
    NodeAction::stopAllActions(getMapCanvasGroup());
    removeGroups();
    RunMapWindow::stop();
}

// Lending and returning agree on this key only as long as isVertical keeps the value it got in
// start().
std::string EndlessBattleMapUI::groupPoolKey() const {
    return currentGroupTemplate()->path();
}

void EndlessBattleMapUI::addGroups() {
    for (const auto& layer : chapterData->tripDataList)
        ChapterDataOnAddTripDataListAction(layer);
    // Linking waits until the list holds all the layers, since a line needs both of its stops.
    linkStops(groupNodes);
    Layout::rebuild(layout().groupParent);
    refreshLine = LineLayingFrames;
}

void EndlessBattleMapUI::ChapterDataOnAddTripDataListAction(const TripLayer& layer) {
    auto* group = CellPool::lend<EndlessMapTripGroupNode>(groupPoolKey(), currentGroupTemplate(), layout().groupParent);
    group->start(this, layer);
    // Each group goes in directly behind the line panel and pushes the earlier ones back: layers
    // A, B and C end up as line panel, C, B, A.
    group->node->setSiblingIndex(getLinePanel()->siblingIndex() + 1);
    groupNodes.emplace_back(group);
}

void EndlessBattleMapUI::removeGroups() {
    CellPool::stopAll(groupPoolKey(), groupNodes);
}

void EndlessBattleMapUI::show() {
    showMapView();
    NodeAction::scaleTo(getSaPanel(), Vec3(0), MapStepSeconds / 2)->setEase(Ease::InBack);
    // No trip can be clicked while the marker is away or the layers are being swapped; arrive()
    // opens the map again.
    takeInput(getMapCanvasGroup(), false);
    // Both branches end in arrive(). The plain one takes one step of about 0.53 seconds, the
    // rebuilding one two fades of that length, about 1.07 in all.
    if (needRefreshTripNode)
        NodeAction::fadeTo(getMapCanvasGroup(), 0, MapStepSeconds)
            ->onComplete(whileAlive(this, &EndlessBattleMapUI::enterNextRegion));
    else
        NodeAction::runDelay(node, MapStepSeconds, whileAlive(this, &EndlessBattleMapUI::arrive));
}

void EndlessBattleMapUI::enterNextRegion() {
    // Cleared only now: auto-play may pick a trip during the fade, and the next showing must still rebuild.
    needRefreshTripNode = false;
    removeGroups();
    addGroups();
    // Comes after addGroups(), because it reads the content size and group positions that the
    // rebuilt layout has just set.
    resetPos();
    battleObject->playBgm();
    refreshBg();
    NodeAction::fadeTo(getMapCanvasGroup(), 1, MapStepSeconds)
        ->onComplete(whileAlive(this, &EndlessBattleMapUI::arrive));
}

void EndlessBattleMapUI::arrive() {
    moveSa(MapStepSeconds / 2);
    // Set outright because hide() may have cut off the fade-in, which would leave the map half
    // transparent at the next plain show().
    getMapCanvasGroup()->alpha = 1;
    takeInput(getMapCanvasGroup(), true);
}

void EndlessBattleMapUI::showMapView() {
    // An older fade would go on pulling at the same alpha as the new one.
    NodeAction::stopAllActions(canvasGroup);
    NodeAction::fadeTo(canvasGroup, 1, MapFadeInSeconds);
    takeInput(canvasGroup, true);
}

void EndlessBattleMapUI::hide() {
    // A restart releases the window before it stops the run.
    if (isOver)
        return;
    // Pending work sits on three targets: the fade of the window, the fade of the map, and the
    // delay on the node. Left running, the last two would still lead to arrive() in a hidden
    // window.
    NodeAction::stopAllActions(canvasGroup);
    NodeAction::stopAllActions(getMapCanvasGroup());
    NodeAction::stopAllActions(node);
    canvasGroup->alpha = 0;
    takeInput(canvasGroup, false);
}

void EndlessBattleMapUI::moveSa(float seconds) {
    // When no stop is found for the current trip, the marker keeps the zero size that show() gave
    // it.
    if (const EndlessBattleTripNode* current = findTripNodeByData(battleObject->currentTripData())) {
        getSaPanel()->setPosition(current->node->position());
        NodeAction::scaleTo(getSaPanel(), Vec3(1), seconds)->setEase(Ease::OutBack);
    }
}

void EndlessBattleMapUI::resetPos() {
    // Finds the first group without a completed trip; the one before it is the goal. If the very
    // first group has none there is nothing to scroll to, and a content without length is turned
    // away because it is the divisor below.
    const auto ahead = std::ranges::find_if_not(groupNodes, &EndlessMapTripGroupNode::holdsCompletedTrip);
    ScrollView* scroll = groupScrollRect();
    const int axis = isVertical ? 1 : 0;
    const float length = scroll->content->size()[axis];
    if (ahead == groupNodes.begin() || length <= 0)
        return;

    if (scrollTweener)
        scrollTweener->kill();
    Vec2 position = scroll->normalizedPosition();
    // The group's place along the content becomes a share of its length: a group at 600 in a
    // content 2000 long gives 0.3. The other axis keeps its value.
    position[axis] = (*std::prev(ahead))->node->localPosition()[axis] / length;
    scrollTweener = scroll->scrollTo(position, MapScrollSeconds);
}

void EndlessBattleMapUI::updateByShowState(float dt) {
    const auto held = [this](PlayerInputKeyCode trigger, const CustomUIComponent* hint) {
        // A trigger counts only while its hint is the top UI, so a window opened over the map
        // keeps the map still.
        return mainNode()->getKeyCodeStay(trigger) && hint->checkIsTopUI();
    };
    // LT is asked first and wins when both triggers are held.
    const float direction = held(PlayerInputKeyCode::LT, leftGamePadObj)    ? -1.0f
                            : held(PlayerInputKeyCode::RT, rightGamePadObj) ? 1.0f
                                                                            : 0.0f;
    if (direction == 0)
        return;
    const int axis = isVertical ? 1 : 0;
    Vec2 position = groupScrollRect()->normalizedPosition();
    // Scaled by the frame time, so the speed does not hang on the frame rate: at 0.02 seconds a
    // frame, 0.5 becomes 0.506. The clamp stops the scroll at either end.
    position[axis] = std::clamp(position[axis] + direction * dt * TriggerScrollSpeed, 0.0f, 1.0f);
    groupScrollRect()->setNormalizedPosition(position);
}

CardNode* EndlessBattleMapUI::getRelicNodeByRelicData(RelicData* relic) const {
    const BattleRelicCellNode* cell = relicColumn->findRelicNode(relic);
    // Callers have to expect null, which stands for a relic without a cell in the column.
    return cell ? cell->cardNode.get() : nullptr;
}

EndlessBattleTripNode* EndlessBattleMapUI::findTripNodeByData(const TripData* trip) const {
    return findStop(groupNodes, trip);
}

void EndlessBattleMapUI::ChapterDataOnLevelChangeAction() {
    floorCountLabel->text = LocalizedUtils::Format("第<color=#FF6600>{0}</color>层", chapterData->level());
}

void EndlessBattleMapUI::refreshBg() {
    // Until the run has a region, the pictures already in place stay.
    if (!chapterData->currentRegionData)
        return;
    const EnemyRegionConfig* region = chapterData->currentRegionData->config;
    // Each region has a picture for either shape of screen: a map named "a" is loaded as "va" or
    // "ha".
    getBg()->sprite = CacheManager::loadSpriteByAssetBundle((isVertical ? "v" : "h") + region->map);
    // When no sprite is found for the region, the panel and the buttons keep the one they have
    // instead of going blank.
    if (Sprite* panel = GameCtrl::getSprite(fmt::format("RelicBg{}", region->id)))
        relicPanelBg->sprite = panel;
    if (Sprite* button = CacheManager::loadSpriteByAssetBundle(fmt::format("battleBottomBtn{}", region->id)))
        for (Image* image : btnBgList)
            image->sprite = button;
}

void EndlessBattleMapUI::exitBattle() {
    // The answer comes later, so the callback is bound to the life of the run and carries its own
    // handle to it, without touching the window.
    UIManager::askToConfirm("返回主界面", "返回主界面后，进度不会消失，是否确认返回主界面？",
                            whileAlive(battleObject.get(), [run = battleObject] { run->exitBattle(/*exit=*/false); }));
}
