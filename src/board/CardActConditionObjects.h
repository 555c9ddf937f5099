#pragma once

#include "board/CardActConditionObject_Order.h"
#include "board/CardBaseActConditionObject.h"
#include "pieces/CardConditionActConfigs.h"

class AbilityUnit;
class UnitHurtParameters;

/// The triggers that fire their effect the moment something happens. The one that waits for the effect's
/// turn in the round has a file of its own.

/// Never: the effect fires only as the sub-effect of another.
class CardActConditionObject_None final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;
};

/// Once, as the piece is put on the board.
class CardActConditionObject_Start final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
};

/// Once as the effect starts, and taken back as it stops.
class CardActConditionObject_Buff final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
    void stop() override;
};

/// This piece is killed.
class CardActConditionObject_BeKill final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
};

/// Any piece is killed, or any that carries the tag.
class CardActConditionObject_Kill final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
};

/// This piece kills one that carries the tag.
class CardActConditionObject_KillTarget final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
};

/// Any merge while this piece lives.
class CardActConditionObject_Merge final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
};

/// A merge has made this piece.
class CardActConditionObject_SelfMerge final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
};

/// Any piece has finished a move.
class CardActConditionObject_CardMove final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
};

/// This piece changes cells.
class CardActConditionObject_Move final : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
};

/// Keeps an eye on every piece on the board, also those that come later.
class BoardWatchTrigger : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;

protected:
    virtual void watch(CardUnit* piece) = 0;
    virtual void unwatch(CardUnit* piece) = 0;
};

/// A piece that carries the tag is killed, whether or not the effect has waited its rounds.
class CardActConditionObject_TargetDeath final : public BoardWatchTrigger {
public:
    using BoardWatchTrigger::BoardWatchTrigger;

private:
    void watch(CardUnit* piece) override;
    void unwatch(CardUnit* piece) override;
};

/// Pieces that carry the tag have spent a whole step of their counters; passes the number of steps.
class CardActConditionObject_CostTargetValue final : public BoardWatchTrigger {
public:
    using BoardWatchTrigger::BoardWatchTrigger;

    void start() override;

private:
    /// Spent, but not yet a whole step.
    int currentValue = 0;

    void watch(CardUnit* piece) override;
    void unwatch(CardUnit* piece) override;
    void countSpent(int spent);
};

/// Counts the hits of pieces on the enemies that were there at its start, and passes on the last of each run.
class HitCountTrigger : public CardBaseActConditionObject {
public:
    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;

protected:
    virtual Event<UnitHurtParameters*>& hitEventOf(AbilityUnit* enemy) const = 0;
    /// Hits of the piece's own kind are left out, or two such pieces would fire each other without end.
    virtual bool isOwnKind(const UnitHurtParameters* hit) const = 0;

private:
    int currentCount = 0;

    void countHit(UnitHurtParameters* hit);
};

/// An enemy has been hit.
class CardActConditionObject_TargetHurt final : public HitCountTrigger {
public:
    using HitCountTrigger::HitCountTrigger;

private:
    Event<UnitHurtParameters*>& hitEventOf(AbilityUnit* enemy) const override;
    bool isOwnKind(const UnitHurtParameters* hit) const override;
};

/// An enemy is about to be hit.
class CardActConditionObject_TargetPrepareHurt final : public HitCountTrigger {
public:
    using HitCountTrigger::HitCountTrigger;

private:
    Event<UnitHurtParameters*>& hitEventOf(AbilityUnit* enemy) const override;
    bool isOwnKind(const UnitHurtParameters* hit) const override;
};
