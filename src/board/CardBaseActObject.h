#pragma once

#include "board/TriggerArgument.h"
#include "engine/core/Event.h"
#include "foundation/BaseObject.h"
#include "pieces/CardActionData.h"

#include <deque>
#include <functional>
#include <vector>

class CardBaseActConditionObject;
class CardData;
class CardUnit;
class LatticeObject;
class TripObject_Battle;

/// One effect of a piece on the board. It rests in Wait until its trigger fires it, does its kind's work in
/// Stay while the fight waits, and returns through `stateOver`, which every kind must reach on every path.
/// The base rolls the chance, queues firings that come too early, finds targets and times the animation.
class CardBaseActObject : public BaseObject {
public:
    struct CardBaseActObjectStatus {
        static constexpr int None = 0;
        static constexpr int Wait = 1;
        static constexpr int DelayTrigger = 2;
        static constexpr int Stay = 3;
    };
    /// Work put off until later. It belongs to the effect and is dropped when the effect stops.
    using Step = std::function<void()>;

    Handle<CardUnit> cardUnit;
    Ref<CardActionData> actionData;
    /// The piece whose level sets the values: the board piece's own data or one attached to it.
    Ref<CardData> sourceCardData;
    /// Further copies of the effect that act as part of this one.
    Refs<CardActionData> extraActionDataList;
    Ref<CardBaseActConditionObject> conditionObject;
    Ref<CardBaseActObject> subActObj;
    /// How often it has fired.
    int actCount = 0;
    /// Whether it has found something to act on this round.
    bool isRealAct = false;
    /// The stagger that a group which fires all its effects at once (attacks, shields) gives each of them.
    float actDelay = 0;
    /// Raised whenever a firing was handled, also when it failed its chance.
    Event<> onTriggerActAction;

    CardBaseActObject(CardUnit* piece, CardActionData* data, CardData* source);
    ~CardBaseActObject() override;

    /// Makes the kind that the config names, with its trigger and sub-effects, but starts nothing.
    /// Throws when a class is missing anywhere in the chain.
    static Ref<CardBaseActObject> build(CardUnit* piece, CardActionData* data, CardData* source);

    void init() override;
    void start() override;
    void update(float dt) override;
    void stop() override;

    CardBaseActConfig* actConfig() const { return actionData->config; }
    CardBaseConditionActConfig* conditionConfig() const { return actConfig()->conditionActConfig; }
    bool isAtkObj() const { return actConfig()->isAtkConfig(); }
    virtual bool isDefenceObj() const { return false; }
    LatticeObject* latticeObject() const;
    TripObject_Battle* battle() const;

    /// The rounds between firings, less what the cell takes off.
    int getTriggerRound() const;
    bool canTrigger() const;
    /// How far the wait for the next firing has come, from 0 to 1.
    float roundFill() const;
    bool isDeathByActOver() const;
    /// The amount at the source piece's level, the merged copies included.
    float getCurrentValue() const;
    Refs<LatticeObject> getTargetLattices() const;
    /// The living pieces on the target cells.
    Refs<CardUnit> getTargetCardUnits() const;

    /// Fires the effect and its chain of sub-effects, each with its own chance.
    void tryTriggerAct(const TriggerArgument& argument = {});
    void tryTriggerActDelay(float delay, const TriggerArgument& argument = {});
    void tryCancelAct() { triggerCancelAct(); } // Dormant.
    virtual void triggerCancelAct() { --actCount; }
    void realTrigger() { isRealAct = true; }
    /// Ends the work; a one-shot effect that really acted takes its piece with it.
    void stateOver();

    void addExtraActionData(CardActionData* data);
    bool removeExtraActionData(CardActionData* data);
    /// Lets the oldest merged copy take the place of the main action. False when there is none.
    bool promoteExtraActionData();

protected:
    bool needStatusObject() const override { return true; }

    virtual void triggerAct(const TriggerArgument& argument);
    /// A firing that arrives during the work. Answer true to take it; otherwise it is queued.
    virtual bool repeatTrigger(const TriggerArgument&) { return false; }
    virtual void runStay();
    virtual void updateStay(float) {}
    virtual void leaveStay();

    /// Runs the step on a later frame, counting the time that this effect is updated with; stopping drops it. Steps
    /// that fall due in one frame run in the order they were given.
    void afterGameTime(float seconds, Step step);
    /// Shakes the piece, applies the effect a quarter into the shake and ends it afterwards. Both steps run
    /// at once when there is nothing worth watching.
    void triggerEftAni(const Refs<CardUnit>& targets, Step eftAction, Step endAction);
    /// Flies this piece's icon to each target.
    void playBuffAni(const Refs<CardUnit>& targets);
    /// Flies each target's icon to this piece.
    void playReverseBuffAni(const Refs<CardUnit>& targets);

private:
    struct Timer {
        float remaining;
        Step step;
    };

    std::vector<Timer> timers;
    int runningAnimations = 0;
    float triggerDelay = 0;
    TriggerArgument triggerObj;
    std::deque<TriggerArgument> repeatTryggerParaList;
    bool isReplaying = false;
    bool isRunning = false;

    /// Defined beside the table of kinds, in effects/.
    static Ref<CardBaseActObject> makeKind(CardUnit* piece, CardActionData* data, CardData* source);
    void handleTrigger(const TriggerArgument& argument);
    void runWait();
    void runDelayTrigger();
    void updateDelayTrigger(float dt);
    void leaveDelayTrigger();
    void updateTimers(float dt);
    void setBusy(const char* reason, bool busy);
    void clearRealAct() { isRealAct = false; }
};
