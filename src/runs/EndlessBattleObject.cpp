/*
 * Runs the map screen of an endless run and animates what a chosen relic brings. The map is opened
 * when the run is prepared, shown and updated while a trip is being chosen, hidden afterwards and
 * closed at the end. The flights borrow pooled nodes, move them on the tip canvas and give them
 * back when they land.
 */
#include "runs/EndlessBattleObject.h"

#include "data/CustomGlobalConfig.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/tween/Tweens.h"
#include "foundation/NodeAction.h"
#include "pieces/CardData.h"
#include "relics/RelicData.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "runs/ChapterData_Hades.h"
#include "screens/battle/BattlePackageNode.h"
#include "screens/maps/EndlessBattleMapUI.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/UIManager.h"

namespace {

constexpr float HomeFlightTime = 0.6666667f;
constexpr float GiftPieceGap = 0.2f;
constexpr float ScaleInBag = 0.5f;

Node* flightLayer() {
    return GameCtrl::instance->getCanvas(UICanvasType::Tip)->node;
}

void flyPieceToBag(CardData* card, Vec3 from, BattlePackageNode* bag, float delay) {
    const Ref<CardNode> view = EducationNode::Instance()->popCardNode(flightLayer());
    view->startByData(card);
    view->node->setPosition(from);
    // Scale zero hides the piece while it waits for its turn; the callback after the delay shows
    // it at full size.
    view->node->setLocalScale(0);
    NodeAction::createSequence(view->node)
        ->appendInterval(delay)
        ->appendCallback(unowned([view] { view->node->setLocalScale(1); }))
        ->append(NodeAction::scaleTo(view->node, Vec3(ScaleInBag), HomeFlightTime))
        ->join(NodeAction::moveTo(view->node, bag->node->position(), HomeFlightTime)->setEase(Ease::InBack))
        ->onComplete(unowned([view, bag = Handle<BattlePackageNode>(bag)] {
            // The bag may be gone before the flight ends, so it is held by a handle and checked.
            // The piece goes back to its pool either way.
            if (isAlive(bag))
                bag->playScaleAni();
            view->stopByData();
            EducationNode::Instance()->pushCardNode(view);
        }));
}

void flyRelicToTile(RelicData* relic, AbilityUnitActiveData* hero, Vec3 from, CardNode* tile, float delay) {
    const Ref<SelectCardNode> cell = EducationNode::Instance()->popSelectCardNode(flightLayer());
    cell->startByCardData(hero, relic);
    cell->node->setPosition(from);
    // The tile stays transparent until the flight ends, so the relic is not seen in two places.
    tile->canvasGroup->alpha = 0;
    // The tile has only just been added and is not in its place yet, so the flight homes in on it.
    Tween* flight = Tweens::drive(cell->node, HomeFlightTime, [cell, from, goal = Ref(tile)](float share) {
        cell->node->setPosition(from + (goal->node->position() - from) * share);
    });
    NodeAction::createSequence(cell->node)
        ->appendInterval(delay)
        ->append(flight->setEase(Ease::InBack))
        ->join(NodeAction::scaleTo(cell->node, Vec3(0), HomeFlightTime)->setEase(Ease::InBack))
        ->onComplete(unowned([cell, veil = tile->canvasGroup] {
            veil->alpha = 1;
            cell->stopByCardData();
            // The flight shrank the cell to nothing, so its scale is restored before it goes back
            // to the pool.
            cell->node->setLocalScale(1);
            EducationNode::Instance()->pushSelectCardNode(cell);
        }));
}

} // namespace

ChapterData_Endless* EndlessBattleObject::endlessData() const {
    return as<ChapterData_Endless>(chapterData);
}

void EndlessBattleObject::start() {
    BattleObject::start();
    CustomGlobalConfig::CanSelectCardByEnemyDeath = false;
    CustomGlobalConfig::GetCoinByMerge = true;
}

void EndlessBattleObject::prepare() {
    mapUI = UIManager::Instance()->OpenUI<EndlessBattleMapUI>(create<EndlessBattleMapUIData>(this));
}

void EndlessBattleObject::over() {
    // The member is emptied before the close, so code reached from closeUI finds no map here.
    // Without an open map this step is skipped.
    if (mapUI)
        std::exchange(mapUI, nullptr)->closeUI();
    BattleObject::over();
}

void EndlessBattleObject::runSelectTrip() {
    mapUI->show();
    mapUI->resetPos();
    endRunIf(chapterData->tripDataList.empty());
}

void EndlessBattleObject::updateSelectTrip(float dt) {
    mapUI->updateByShowState(dt);
}

void EndlessBattleObject::leaveSelectTrip() {
    mapUI->hide();
}

BattleObject::RelicGain EndlessBattleObject::addRelicDataByRelicUI(SelectCardNode* clickedCell, RelicData* relic) {
    // The base class adds the relic first, because the lookup below can find a tile only for a
    // relic that is already on the map.
    RelicGain gain = BattleObject::addRelicDataByRelicUI(clickedCell, relic);
    CardNode* tile = clickedCell ? mapUI->getRelicNodeByRelicData(relic) : nullptr;
    if (!tile)
        return gain;

    float delay = 0;
    for (CardData* card : gain.cardDataList) {
        flyPieceToBag(card, clickedCell->getCardNode()->node->position(), mapUI->packageNode, delay);
        delay += GiftPieceGap;
    }
    // The relic follows the pieces. With three of them leaving at 0, 0.2 and 0.4 seconds, it
    // leaves at 0.6, and the reported time is about 1.27.
    flyRelicToTile(relic, heroActiveData(), clickedCell->node->position(), tile, delay);
    gain.seconds = delay + HomeFlightTime;
    return gain;
}

ChapterData_Hades* HadesBattleObject::hadesData() const {
    return as<ChapterData_Hades>(chapterData);
}
