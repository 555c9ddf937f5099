#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "progression/CapabilityConfig.h"

class EducationData;

/// The player's progress on one talent.
class CapabilityData : public UnitSimpleData<CapabilityConfig>, public ISelectCardData {
public:
    /// Unlock means that it can be bought.
    enum class State { Lock, Unlock, Complete };

    State state = State::Lock;
    int completeCount = 0;
    /// The neighbours in the chain of List talents.
    Handle<CapabilityData> preCapabilityData;
    Handle<CapabilityData> nextCapabilityData;
    Event<> onStateChangeAction;
    /// Raised by every purchase.
    Event<> onCompleteChangeAction;

    void reloadDataByConfig(CapabilityConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, CapabilityConfig* config) override;
    Dictionary toCache() override;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override { return {}; }
    std::string selectDesc() const override { return config->getDesc(completeCount); }
    UnitParameterType costType() const override { return UnitParameterType::Talent; }
    int cost() const override;

    CapabilityType capabilityType() const { return config->capabilityType(); }
    bool isLock() const { return state == State::Lock; }
    bool isUnlock() const { return state == State::Unlock; }
    bool isComplete() const { return state == State::Complete; }

    /// A talent whose goal is already met counts one purchase for free as it opens.
    bool tryUnlock();
    void tryLock();
    /// Counts one purchase and opens the next talent. It pays nothing and applies no effect.
    bool tryComplete();
    /// Derives the lock again from the previous talent.
    void check();
    void setNextData(CapabilityData* next) { nextCapabilityData = next; }
    void setPreData(CapabilityData* previous) { preCapabilityData = previous; }

    /// Applies one purchase.
    virtual void completeAction(EducationData* /*mainData*/) {}
    /// Applies all purchases again when the game starts.
    virtual void resetParameterByChapterDataRoot(EducationData* /*mainData*/) {}

protected:
    virtual bool isGoalMet() const { return false; }

private:
    State startingState() const;
    void setState(State newState);

    /// Purchases beyond `repeatCount` do not count but stay in the save: a lowered limit may be a typo.
    int _savedCount = 0;
};
