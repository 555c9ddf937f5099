#pragma once

#include "foundation/BaseObject.h"

class CardBaseActObject;

/// The piece effects that share one place in the round's order, waiting for their turn. The kinds
/// differ only in how they fire; an effect leaves the group by itself once it has.
class BattleCardActObject : public BaseObject {
public:
    BattleCardActObject(int order, bool death) : order(order), death(death) {}

    int order;
    /// A group of one-shot effects, which go before all others.
    bool death;
    Refs<CardBaseActObject> actObjects;

    static Ref<BattleCardActObject> makeOfKind(const std::string& className, int order, bool death);

    void add(CardBaseActObject* actObject);
    void remove(CardBaseActObject* actObject);
    void sort() { needSort = true; } // Dormant.
    /// One effect a call, in board order; all of them, staggered, when animations are skipped.
    virtual void tryTriggerAct();
    virtual bool isAttack() const { return false; }

protected:
    /// Triggers every effect, each a little after the last.
    void triggerStaggered();
    /// Triggers every effect now, and has them start their work within `span` seconds.
    void triggerWithActDelays(float span, float longestStep);

private:
    static float staggerOf(int index, int count, float span, float longestStep);

    bool needSort = false;
};

class BattleCardActObject_Atk : public BattleCardActObject {
public:
    using BattleCardActObject::BattleCardActObject;
    void tryTriggerAct() override;
    bool isAttack() const override { return true; }
};

class BattleCardActObject_Fire : public BattleCardActObject_Atk {
public:
    using BattleCardActObject_Atk::BattleCardActObject_Atk;
};

class BattleCardActObject_AddHeroDefence : public BattleCardActObject {
public:
    using BattleCardActObject::BattleCardActObject;
    void tryTriggerAct() override;
};

class BattleCardActObject_TriggerDelay : public BattleCardActObject {
public:
    using BattleCardActObject::BattleCardActObject;
    void tryTriggerAct() override { triggerStaggered(); }
};

class BattleCardActObject_DeleteTarget : public BattleCardActObject {
public:
    using BattleCardActObject::BattleCardActObject;
};
