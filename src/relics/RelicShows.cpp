/*
 * Plays the timed shows in which pieces leave a relic's tile, using card views borrowed from a
 * pool. Both shows turn points beside the tile into world positions at once, then schedule their
 * views through showPiece. The final callback runs on a separate timer, so the time constants must
 * match the lengths of the sequences.
 */
#include "relics/RelicShows.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/Lists.h"
#include "engine/tween/Tweens.h"
#include "foundation/NodeAction.h"
#include "pieces/CardData.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/AudioManager.h"

namespace {

// In the tile's own space.
constexpr Vec3 BesideTile{-384, 0, 0};
// Pieces 0, 1 and 2 stand at x -896, -640 and -384, each one step nearer to the tile.
constexpr Vec3 FanStart{-896, 0, 0};
constexpr Vec3 FanStep{256, 0, 0};
constexpr Vec3 MergeCoinPoint{-512, 0, 0};

constexpr float FanTime = 0.2f;
constexpr float FanPause = 0.1f;
// Out, pause and back: 0.2 + 0.1 + 0.2 = 0.5 seconds, after which the merged piece appears.
constexpr float GatherTime = 2 * FanTime + FanPause;
// Must equal the sum of the merged piece's steps in merge: 0.1 + 0.2 + 0.2 + 0.1.
constexpr float RevealTime = 0.6f;
constexpr float StepOutTime = 0.26666668f;
constexpr float BagFlightTime = 0.6666667f;

/// After `delay`, borrows a view of the piece, lets `play` move it and gives it back. Skipped when the battle screen
/// is gone by then.
template <class Play>
void showPiece(TripObject_Battle* fight, CardData* piece, Vec3 position, float delay, Play play) {
    // The battle screen must exist when a show is ordered; only its later disappearance is
    // provided for.
    Node* layer = fight->battleUI->eftTr;
    // The Ref in the capture keeps the piece alive through the delay, even if its owner drops it
    // meanwhile.
    NodeAction::runDelay(layer, delay, whileAlive(layer, [=, piece = Ref<CardData>(piece)] {
                             const Ref<CardNode> view = EducationNode::Instance()->popCardNode(layer);
                             view->startByData(piece);
                             view->node->setPosition(position);
                             Sequence* moves = NodeAction::createSequence(view->node);
                             play(moves, view->node);
                             moves->onComplete(unowned([view] {
                                 view->stopByData();
                                 // The shows end with the view at scale 0 or 0.3, so the scale is
                                 // restored before the pool lends the view out again.
                                 view->node->setLocalScale(1);
                                 EducationNode::Instance()->pushCardNode(view);
                             }));
                         }));
}

} // namespace

void RelicShows::merge(TripObject_Battle* fight, const Node* tile, const Refs<CardData>& pieces, CardData* merged,
                       float delay, Callback<> done) {
    // Taken now and captured by value, so the delayed steps never touch the tile.
    const Vec3 meeting = tile->toWorld(BesideTile);
    for (int index = 0; index < countOf(pieces); ++index) {
        const Vec3 inFan = tile->toWorld(FanStart + FanStep * static_cast<float>(index));
        showPiece(fight, pieces[index], tile->position(), delay, [=](Sequence* moves, Node* view) {
            moves->append(NodeAction::moveTo(view, inFan, FanTime))
                ->appendInterval(FanPause)
                ->append(NodeAction::moveTo(view, meeting, FanTime)->setEase(Ease::InBack));
        });
    }
    showPiece(
        fight, merged, meeting, delay + GatherTime,
        [fight = Handle<TripObject_Battle>(fight), coins = tile->toWorld(MergeCoinPoint)](Sequence* moves, Node* view) {
            // The fight is held by a handle and tested again, since this runs only after the
            // gathering. The coins are added here, so they are skipped along with the view.
            if (fight && fight->battleUI)
                fight->addCoinByMerge(coins);
            AudioManager::Instance()->PlaySound(view, "battle_merge");
            moves->append(NodeAction::scaleTo(view, Vec3(1.5f), 0.1f))
                ->append(NodeAction::scaleTo(view, Vec3(1), 0.2f))
                ->appendInterval(0.2f)
                ->append(NodeAction::scaleTo(view, Vec3(0), 0.1f));
        });
    // With no delay, done runs after 0.5 + 0.6 = 1.1 seconds. The timer is not tied to the effect
    // layer, so it does not depend on the views.
    Tweens::delayedCall(delay + GatherTime + RevealTime, std::move(done));
}

void RelicShows::deliver(TripObject_Battle* fight, const Node* tile, CardData* piece, float delay, Callback<> done) {
    const Vec3 outside = tile->toWorld(BesideTile);
    const Vec3 bag = fight->battleUI->dealCardTr()->position();
    showPiece(fight, piece, tile->position(), delay, [=](Sequence* moves, Node* view) {
        view->setLocalScale(0.7f);
        // The join runs the flight alongside the shrinking, so BagFlightTime counts once in the
        // total below, about 0.93 seconds.
        moves->append(NodeAction::moveTo(view, outside, StepOutTime))
            ->append(NodeAction::scaleTo(view, Vec3(0.3f), BagFlightTime)->setEase(Ease::InBack))
            ->join(NodeAction::moveTo(view, bag, BagFlightTime)->setEase(Ease::InBack));
    });
    Tweens::delayedCall(delay + StepOutTime + BagFlightTime, std::move(done));
}
