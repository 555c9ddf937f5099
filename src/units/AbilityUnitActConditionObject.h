#pragma once

#include "engine/core/Subscriptions.h"
#include "foundation/BaseObject.h"
#include "units/AbilityUnitType.h"

class AbilityUnit;
class AbilityUnitActConditionConfig;
class AbilityUnitActObject;
class TripObject_Battle;

/// Decides when a unit's act runs: counted triggers hand it to the fight's queue, the others run it
/// at once from inside an event of the unit.
class AbilityUnitActConditionObject : public BaseObject {
public:
    explicit AbilityUnitActConditionObject(AbilityUnitActObject* actObject) : actObject(actObject) {}

    /// The owner.
    AbilityUnitActObject* actObject;

    /// The trigger that the act's config asks for, not yet started.
    static Ref<AbilityUnitActConditionObject> makeOfKind(AbilityUnitActObject* actObject);

    AbilityUnit* abilityUnit() const;
    AbilityUnitActConditionConfig* conditionConfig() const;

    void stop() override;

protected:
    /// Subscribes to an event of `source` until the trigger stops.
    template <class Function, class... Args>
    void subscribe(Object* source, Event<Args...>& event, Function function) {
        _subscriptions.add(source, event, this, std::move(function));
    }

private:
    Subscriptions _subscriptions;
};

/// Counts the rounds its unit has stood in front, and queues the act every `triggerRound` of them.
class AbilityUnitActRoundCounter : public AbilityUnitActConditionObject {
public:
    using AbilityUnitActConditionObject::AbilityUnitActConditionObject;

    void start() override;
    void stop() override;

    int currentRound() const { return _currentRound; }
    int triggerRound() const;

protected:
    /// The fight's event at which the act may be queued.
    virtual Event<AbilityUnitType, AbilityUnit*>& turnEvent() const = 0;
    void setCurrentRound(int round);

private:
    bool isCounting() const;
    void countRound();
    void showCharge(int round);
    /// A piece is picked for the next round, so while it is on offer a full icon means "about to", not "just did".
    void showComingRoundInOffer();
    void queueWhenDue(AbilityUnitType type, AbilityUnit* unit);

    int _currentRound = 0;
};

class AbilityUnitActConditionObject_Round : public AbilityUnitActRoundCounter {
public:
    using AbilityUnitActRoundCounter::AbilityUnitActRoundCounter;
    void start() override;

protected:
    Event<AbilityUnitType, AbilityUnit*>& turnEvent() const override;
};

class AbilityUnitActConditionObject_AfterDeal : public AbilityUnitActRoundCounter {
public:
    using AbilityUnitActRoundCounter::AbilityUnitActRoundCounter;

protected:
    Event<AbilityUnitType, AbilityUnit*>& turnEvent() const override;
};

class AbilityUnitActConditionObject_HurtTarget : public AbilityUnitActConditionObject {
public:
    using AbilityUnitActConditionObject::AbilityUnitActConditionObject;
    void start() override;
};

class AbilityUnitActConditionObject_Atk : public AbilityUnitActConditionObject {
public:
    using AbilityUnitActConditionObject::AbilityUnitActConditionObject;
    void start() override;
};

class AbilityUnitActConditionObject_PrepareDeath : public AbilityUnitActConditionObject {
public:
    using AbilityUnitActConditionObject::AbilityUnitActConditionObject;
    void start() override;
};
