/*
 * Decides when a relic acts. `make` picks a trigger class from the condition's type name, `start`
 * calls that class's `watch`, and `watch` subscribes lambdas to events of the fight, the hero, the
 * cells or the pieces. An event that passes the class's filter reaches `fire`, which hands a cue
 * to the relic. Subscriptions are filed under their source object, so a cell or piece that leaves
 * can be dropped alone, while `stop` drops everything. Counters live in the trigger object and are
 * shared by all the pieces it listens to.
 */
#include "relics/RelicConditionObject.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Numbers.h"
#include "foundation/IC.h"
#include "foundation/MultiplyObject.h"
#include "relics/RelicConditionConfig.h"
#include "units/AbilityUnit.h"
#include "units/UnitHurtParameters.h"

namespace {

using Fight = TripObject_Battle;

// `TagType::none` accepts everything, even a null piece; with another tag a null piece fails. It
// is a template because both `CardUnit` and `CardData` are tested with it.
template <class Piece>
bool hasTagOrAny(const Piece* piece, TagType tag) {
    return tag == TagType::none || (piece && piece->hasTag(tag));
}

// `Base` lets a trigger with a typed config also build on `BoardTrigger` instead of the plain base
// class.
template <class Config, class Base = RelicConditionObject>
class TriggerWith : public Base {
public:
    using Base::Base;

protected:
    // The cast is not checked at run time, so the condition type that selects the trigger class
    // must also have produced a config of class `Config`.
    const Config& rule() const { return static_cast<const Config&>(*this->config); }
};

// The moments of a round

template <auto Moment>
class MomentTrigger : public RelicConditionObject {
    using RelicConditionObject::RelicConditionObject;

    void watch() override {
        // `Moment` is a pointer to an event member of the fight, so the aliases below differ only
        // in the event they name. The cue stays empty.
        subscribe(tripObjectBattle(), tripObjectBattle()->*Moment, [this] { fire(); });
    }
};

/// Hands on what the fight's event carries.
template <auto Moment>
class SubjectTrigger : public RelicConditionObject {
    using RelicConditionObject::RelicConditionObject;

    void watch() override {
        // Taking the subject as `Object*` lets one template serve events whose arguments have
        // different classes.
        subscribe(tripObjectBattle(), tripObjectBattle()->*Moment, [this](Object* subject) { fire({subject}); });
    }
};

using RelicConditionObject_EveryBattle = MomentTrigger<&Fight::onBattleStartAction>;
using RelicConditionObject_EveryRound = SubjectTrigger<&Fight::onRoundClearDataActionBefore>;
using RelicConditionObject_EveryRoundAfter = MomentTrigger<&Fight::onRoundClearDataActionAfter>;
using RelicConditionObject_PrepareDeal = MomentTrigger<&Fight::onPrepareDealAction>;
using RelicConditionObject_PrepareCardAct = MomentTrigger<&Fight::onEnterCardActStateAction>;
using RelicConditionObject_CardPrepareAtk = MomentTrigger<&Fight::onCardPrepareAtkAction>;
using RelicConditionObject_RoundOver = MomentTrigger<&Fight::onLeaveSoldierActStateAction>;
using RelicConditionObject_Merge = MomentTrigger<&Fight::onMergeAction>;
using RelicConditionObject_Move = SubjectTrigger<&Fight::onCardMoveAction>;

// What happens to pieces

class RelicConditionObject_Kill : public TriggerWith<RelicConditionConfig_Kill> {
    using TriggerWith::TriggerWith;

    void watch() override {
        subscribe(tripObjectBattle(), tripObjectBattle()->onKillAction, [this](const CardUnit* victim) {
            // The cue is empty: the victim decides whether the relic fires, but is not passed on.
            if (hasTagOrAny(victim, rule().targetTag))
                fire();
        });
    }
};

class RelicConditionObject_UnitCountChange : public RelicConditionObject {
    using RelicConditionObject::RelicConditionObject;

    void watch() override {
        // Cells that exist already are not announced by the add event below, so they are watched
        // here first.
        for (LatticeObject* cell : tripObjectBattle()->getAllLattices(/*containLock=*/true))
            watchCell(cell);
        subscribe(tripObjectBattle(), tripObjectBattle()->onAddLatticeObjectAction,
                  [this](LatticeObject* cell) { watchCell(cell); });
        // Both subscriptions of a cell share it as their source, so one call ends them together.
        subscribe(tripObjectBattle(), tripObjectBattle()->onRemoveLatticeObjectAction,
                  [this](const LatticeObject* cell) { unsubscribe(cell); });
    }

    void watchCell(LatticeObject* cell) {
        // Arrival and departure fire alike. A piece that is removed from one cell and added to
        // another therefore fires twice if both events are raised.
        for (auto change : {&LatticeObject::onAddCardUnitAction, &LatticeObject::onRemoveCardUnitAction})
            subscribe(cell, cell->*change, [this](CardUnit* piece) { fire({piece}); });
    }
};

/// Follows every piece for as long as it stands on the board.
class BoardTrigger : public RelicConditionObject {
public:
    using RelicConditionObject::RelicConditionObject;

protected:
    // Called for the pieces that stand on the board at the start, and then for each one added to a
    // watched cell.
    virtual void follow(CardUnit* piece) = 0;
    // Must undo what `follow` subscribed, using the same source object, or a piece that has left
    // would still set off the relic.
    virtual void drop(CardUnit* piece) = 0;

    void watch() override {
        for (LatticeObject* cell : tripObjectBattle()->getAllLattices(/*containLock=*/true)) {
            // Pieces already in place raise no add event, so they are followed directly.
            for (CardUnit* piece : cell->getCardUnits())
                follow(piece);
            subscribe(cell, cell->onAddCardUnitAction, [this](CardUnit* piece) { follow(piece); });
            subscribe(cell, cell->onRemoveCardUnitAction, [this](CardUnit* piece) { drop(piece); });
        }
    }
};

class RelicConditionObject_MergeOrBeKill : public TriggerWith<RelicConditionConfig_MergeOrBeKill, BoardTrigger> {
    using TriggerWith::TriggerWith;

    void watch() override {
        // This override hides the base version, so without this call `follow` would never run and
        // only merges would be heard.
        BoardTrigger::watch();
        subscribe(tripObjectBattle(), tripObjectBattle()->onMergeAction,
                  [this](const CardData* merged) { fireFor(merged); });
    }

    void follow(CardUnit* piece) override {
        // Passing on the victim's card data lets deaths and merges share one tag test in
        // `fireFor`.
        subscribe(piece, piece->onBeKillAction, [this](const CardUnit* victim) { fireFor(victim->cardData); });
    }

    void drop(CardUnit* piece) override { unsubscribe(piece); }

    void fireFor(const CardData* card) {
        if (hasTagOrAny(card, rule().targetTag))
            fire();
    }
};

/// Turns what pieces spend of their counters into whole steps, and keeps the rest for next time.
class RelicConditionObject_CostTargetValue : public TriggerWith<RelicConditionConfig_CostTargetValue, BoardTrigger> {
    using TriggerWith::TriggerWith;

    void follow(CardUnit* piece) override {
        // The check on `count` keeps `spend` from dividing by zero, since `spend` is reached only
        // through this subscription. The tag is tested once, when the piece is followed.
        if (rule().count > 0 && piece->hasTag(rule().targetType))
            subscribe(piece->cardData->currentValueObj, piece->cardData->currentValueObj->onReduceValueAction,
                      [this](int amount) { spend(amount); });
    }

    // The source here is the value object, not the piece, because that is what `follow` subscribed
    // to.
    void drop(CardUnit* piece) override { unsubscribe(piece->cardData->currentValueObj); }

    void spend(int amount) {
        // A plain sum could overflow on a huge amount; the saturating one stays at the limit.
        currentCount = saturatingAdd(currentCount, amount);
        // With a count of 5, a rest of 3 and a spend of 9, the total is 12: the relic fires once
        // with 2 steps, and 2 is carried over.
        const int steps = currentCount / rule().count;
        currentCount %= rule().count;
        if (steps > 0)
            fire({.steps = static_cast<float>(steps)});
    }

    // What is left below one whole step, between 0 and `count` - 1 as long as the amounts are not
    // negative. All followed pieces pay into it.
    int currentCount = 0;
};

class RelicConditionObject_GetCard : public RelicConditionObject {
    using RelicConditionObject::RelicConditionObject;

    void watch() override {
        subscribe(owner(), owner()->onGetNewCardAction, [this](CardData* card) {
            // Cards gained while the fight is in any other state are ignored.
            if (tripObjectBattle()->isInAutoActState())
                fire({card});
        });
    }
};

class RelicConditionObject_GetCardByTag : public TriggerWith<RelicConditionConfig_GetCardByTag> {
    using TriggerWith::TriggerWith;

    void watch() override {
        subscribe(owner(), owner()->onGetNewCardAction, [this](const CardData* card) {
            // `TagType::none` is no wildcard here, unlike in the triggers that use `hasTagOrAny`.
            // The state of the fight does not matter either.
            if (card->hasTag(rule().targetType))
                fire();
        });
    }
};

// Hits on the hero

class RelicConditionObject_HurtSelf : public RelicConditionObject {
    using RelicConditionObject::RelicConditionObject;

    void watch() override {
        // Both events carry the same kind of argument, so one handler serves them and passes the
        // hit itself to the relic.
        for (auto hurt : {&AbilityUnit::onHurtAction, &AbilityUnit::onHurtSelfAction})
            subscribe(owner(), owner()->*hurt, [this](UnitHurtParameters* hit) { fire({hit}); });
    }
};

template <auto Stage>
class IncomingHitTrigger : public TriggerWith<RelicConditionConfig_PrepareHurt> {
    using TriggerWith::TriggerWith;

    void watch() override {
        subscribe(owner(), owner()->*Stage, [this](UnitHurtParameters* hit) {
            // With `checkSource` set, hits that the hero deals to itself are skipped; otherwise
            // every hit at this stage fires.
            if (!rule().checkSource || hit->source != owner())
                fire({hit});
        });
    }
};

using RelicConditionObject_PrepareHurt = IncomingHitTrigger<&AbilityUnit::onPrepareHurtAction>;
using RelicConditionObject_PrepareHurt2 = IncomingHitTrigger<&AbilityUnit::onPrepareHurt2Action>;

// Hits by pieces

/// Counts the hits of all pieces; whether the one that completes the count fires depends on who dealt it.
class RelicConditionObject_HurtTarget : public TriggerWith<RelicConditionConfig_HurtTarget> {
    using TriggerWith::TriggerWith;

    void watch() override {
        subscribe(tripObjectBattle(), tripObjectBattle()->onCardAtkAbilityUnitAction, [this](UnitHurtParameters* hit) {
            // With a count of 3, the first two hits stop here and the third goes on. A count of 1
            // or less lets every hit through.
            if (++count < rule().count)
                return;
            // The reset comes before the tag test, so a completing hit from a piece with the wrong
            // tag still uses up the count, and the next chance is a full count away.
            count = 0;
            if (hasTagOrAny(hit->sourceCard.get(), rule().targetTag))
                fire({hit});
        });
    }

    int count = 0;
};

class RelicConditionObject_HurtTargetByTotal : public TriggerWith<RelicConditionConfig_HurtTargetByTotal> {
    using TriggerWith::TriggerWith;

    void watch() override {
        // This event is separate from the one that `HurtTarget` counts, and each of its attacks is
        // judged alone, without a counter.
        subscribe(tripObjectBattle(), tripObjectBattle()->onCardAtkAbilityUnitActionByTotal,
                  [this](UnitHurtParameters* attack) {
                      if (hasTagOrAny(attack->sourceCard.get(), rule().targetTag))
                          fire({attack});
                  });
    }
};

class RelicConditionObject_Critical : public TriggerWith<RelicConditionConfig_Critical> {
    using TriggerWith::TriggerWith;

    void watch() override {
        subscribe(tripObjectBattle(), tripObjectBattle()->onCardAtkAbilityUnitAction, [this](UnitHurtParameters* hit) {
            const int wanted = rule().cardId;
            // `IC::NotFound` as the wanted id means any piece, and then even a critical hit
            // without a source card fires. With a real id, the source card must exist and match.
            if (hit->isCritical &&
                (wanted == IC::NotFound || (hit->sourceCard && hit->sourceCard->cardConfig()->id == wanted)))
                fire({hit});
        });
    }
};

} // namespace

Ref<RelicConditionObject> RelicConditionObject::make(RelicObject* relic, RelicConditionConfig* condition) {
    using Table = ClassTable<RelicConditionObject, RelicObject*, RelicConditionConfig*>;
    // Built once, on the first call. The list file supplies the names, and a trigger missing from
    // it cannot be made; aliases such as `RelicConditionObject_Move` can be listed just like
    // classes.
    static const Table table{
#define RELIC_TRIGGER(Name) Table::row<RelicConditionObject_##Name>("RelicConditionObject_" #Name),
#include "relics/RelicTriggers.def"
    };
    // The prefix is added here, so configs hold only the short name: "Kill" looks up
    // `RelicConditionObject_Kill`.
    return table.make("RelicConditionObject_" + condition->conditionType, relic, condition);
}

// Nothing is subscribed yet: `watch` is virtual, and a call from this constructor could not reach
// the derived class.
RelicConditionObject::RelicConditionObject(RelicObject* relic, RelicConditionConfig* condition)
    : relicObject(relic), config(condition) {}

void RelicConditionObject::start() {
    BaseObject::start();
    watch();
}

void RelicConditionObject::stop() {
    // Leaving comes before the base class stops, so no event can fire the relic from a
    // half-stopped trigger.
    _subscriptions.leaveAll(this);
    BaseObject::stop();
}
