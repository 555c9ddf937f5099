#pragma once

#include "battle/TripObject_Battle.h"
#include "ui/BaseUI.h"

class ISelectCardData;

/// One step after a won fight. It opens its window when its turn comes, and is over when that window is gone.
class TripBattleSettlementObject : public BaseObject {
public:
    enum class SettlementState { None, Prepare, Stay, Over };

    void start() override;
    void update(float dt) override;
    void stop() override;

    SettlementState settlementState() const { return _settlementState; }
    void setSettlementState(SettlementState state);
    bool isPrepareState() const { return _settlementState == SettlementState::Prepare; }
    bool isStayState() const { return _settlementState == SettlementState::Stay; }
    bool isOverState() const { return _settlementState == SettlementState::Over; }
    void enter() { setSettlementState(SettlementState::Stay); }
    void leave() { setSettlementState(SettlementState::Over); }
    BattleObject* battleObject() const;

protected:
    virtual void runStay() {}
    virtual void updateStay(float /*dt*/) {}
    /// Closes the step's window.
    virtual void leaveStay();
    /// Ends the step with this window.
    void waitFor(BaseUI* window);

    Handle<BaseUI> ui;

private:
    SettlementState _settlementState = SettlementState::None;
};

/// Shows the rewards and the damage ranking.
class BattleSettlementObject_ResultTrip : public TripBattleSettlementObject {
public:
    BattleSettlementObject_ResultTrip(bool isWin, TripConfig_Battle* tripConfig,
                                      Refs<TripObject_Battle::CardDamageData> damageDataList,
                                      Refs<BattleRewardData> rewardDatas);

protected:
    void runStay() override;

private:
    bool isWin;
    Ref<TripConfig_Battle> tripConfig;
    Refs<TripObject_Battle::CardDamageData> damageDataList;
    Refs<BattleRewardData> rewardDatas;
};

/// A step in which the player chooses something for the fight's hero.
class TripBattleChoiceStep : public TripBattleSettlementObject {
public:
    explicit TripBattleChoiceStep(TripObject_Battle* tripObject) : tripObject(tripObject) {}

protected:
    AbilityUnitActiveData* heroActiveData() const;

    Handle<TripObject_Battle> tripObject;
};

/// An elite fight's choice of a relic.
class BattleSettlementObject_TempRelicTrip : public TripBattleChoiceStep {
public:
    using TripBattleChoiceStep::TripBattleChoiceStep;

protected:
    void runStay() override;
};

/// A boss fight's choice of a reward; passed over when none is left to take.
class TripBattleSettlementObject_BossRewardData : public TripBattleChoiceStep {
public:
    using TripBattleChoiceStep::TripBattleChoiceStep;

protected:
    void runStay() override;

private:
    void raiseReward(ISelectCardData* choice);
};

class BattleSettlementObject_DeleteCardFromPoolTrip : public TripBattleChoiceStep {
public:
    using TripBattleChoiceStep::TripBattleChoiceStep;

protected:
    void runStay() override;
};

class TripBattleSettlementObject_AddCardGroup : public TripBattleChoiceStep {
public:
    using TripBattleChoiceStep::TripBattleChoiceStep;

protected:
    void runStay() override;
};
