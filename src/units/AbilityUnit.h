#pragma once

#include "units/AbilityUnitActiveData.h"
#include "units/AbilityUnitType.h"
#include "units/Unit.h"
#include "units/UnitHurtParameters.h"

class AbilityUnitActInfoNode;
class AbilityUnitActNode;
class AbilityUnitActObject;
class AbilityUnitNode;
class CardNode;
class CardUnit;
class HealthBar;
class LatticeObject;
class RelicObject;
class TripObject_Battle;
enum class AppearType;

/// A fighting body: the hero or an enemy. It works on numbers that outlive it (`activeData`), sends
/// every hit through one damage pipeline, and runs its acts, relics and boss rewards while it lives.
/// A stopped body stays readable, since the pieces on the board outlive their owner.
class AbilityUnit : public Unit {
public:
    struct AbilityUnitState {
        static constexpr int None = 0;
        static constexpr int Appear = 1;
        static constexpr int Stay = 2;
        static constexpr int PrepareDeath = 3;
        static constexpr int Death = 4;
        static constexpr int Over = 5;
    };

    enum class ShowActInfoState { None, Hide, Show };

    /// Handed round when the body is about to die; a handler may save it.
    struct PrepareDeathParameter : Object {
        bool canRevive = false;
        void setCanReview(bool value) { canRevive = value; } // Dormant.
    };

    Ref<AbilityUnitActiveData> activeData;
    Ref<AbilityUnitNode> unitNode;
    Handle<AbilityUnit> sourceUnit;
    Refs<AbilityUnitActObject> actObjectList;
    Refs<RelicObject> relicObjects;
    Refs<AbilityUnit> partnerUnitList;
    /// Hits dealt in this fight.
    int hurtTargetCount = 0;

    /// After the shield, before the damage; handlers may lower `count`.
    Event<UnitHurtParameters*> onPrepareHurtAction;
    Event<UnitHurtParameters*> onPrepareHurt2Action;
    Event<UnitHurtParameters*> onHurtAction;
    /// This body damaged another.
    Event<UnitHurtParameters*> onHurtTargetAction;
    Event<UnitHurtParameters*> onHurtSelfAction;
    Event<> onAtkAction;
    Event<> onAtkOverAction;
    Event<PrepareDeathParameter*> onPrepareDeathAction;
    Event<> onAddActObjectAction;
    Event<> onRemoveActObjectAction;
    Event<RelicObject*> onAddRelicObjectAction;
    Event<RelicObject*> onRemoveRelicObjectAction;
    /// A new piece, whether it went onto the board or into the hand.
    Event<CardData*> onGetNewCardAction;

    void update(float dt) override;

    AbilityUnitConfig* abilityUnitConfig() const { return activeData->config; }
    TripObject_Battle* tripObject() const { return _tripObject; }
    ChapterData* chapterData() const;
    HealthBar* healthBar() const;
    float maxHp() const { return activeData->maxHp(); }
    float atkValue() const { return activeData->atkValue(); }
    bool hasAtkObject() const;
    bool isInPrepareDeathState() const { return baseState() == AbilityUnitState::PrepareDeath; }
    bool isInDeathState() const { return baseState() == AbilityUnitState::Death; }

    // Sides
    virtual AbilityUnitType abilityUnitType() const = 0;
    /// The units this one fights; the first is its target.
    virtual Refs<AbilityUnit> getOppositeUnit() const = 0;
    virtual Refs<AbilityUnit> getAllOppositeUnit() const = 0;
    virtual bool isOppositeUnit(const AbilityUnit* unit) const = 0;
    /// The first of `getOppositeUnit`, or null.
    AbilityUnit* firstOppositeUnit() const;

    // Damage, healing and shield
    void hurt(UnitHurtParameters* parameters, Unit* sourceUnit = nullptr) override;
    /// Passes dodge, shield and temporary health.
    void hurtBySelf(float count);
    void atkAction(AbilityUnit* target, float value);
    void atkOverAction() { onAtkOverAction(); }
    /// A forecast that ignores dodge, relics and spare lives.
    bool checkIsDeathByHurt(float count) const;
    void cure(float count) override;
    float defence() const { return activeData->defence(); }
    void setDefence(float value);
    virtual void addDefence(float value, bool statAddByBattle = true);
    void reduceDefence(float value);
    /// Damage taken in the current phase, and the part of it from critical hits.
    float totalHurtValue() const { return _totalHurtValue; }
    float totalCriticalValue() const { return _totalCriticalValue; }
    void setTotalHurtValue(float value);
    void setTotalCriticalValue(float value);
    void addTotalHurtValue(float value) { setTotalHurtValue(_totalHurtValue + value); }

    // Life and death
    void reviev();
    void forceDeath() { setBaseState(AbilityUnitState::Death); }
    void tryEnterDeathState() { setBaseState(AbilityUnitState::PrepareDeath); }

    // Acts, relics and partners
    void addActObject(AbilityUnitActConfig* actConfig);
    void removeActObject(AbilityUnitActObject* actObject);
    /// Null when the relic already runs.
    RelicObject* addRelic(RelicData* relicData);
    void removeRelic(RelicData* relicData);
    /// Returns the length of the shake.
    virtual float playRelicShakeIconAni(RelicObject* /*relicObject*/) { return 0; }
    virtual CardNode* getRelicNode(RelicObject* relicObject) const = 0;
    void addPartner(AbilityUnitActiveData* partnerData); // Dormant.
    void removePartner(Unit* unit);

    // Pieces
    /// Moves a piece of the hand (null: a random one) onto the cell.
    CardUnit* tryDealCard(LatticeObject* targetLattice, AppearType appearType, CardData* cardData, float waitDelay);
    /// Gains a piece: onto the cell (null: a random free one) when `tryDeal`, else, or when the board is
    /// full, into the hand, which answers null.
    virtual CardUnit* addNewCard(CardData* cardData, Vec3 startPos, LatticeObject* targetLattice, AppearType appearType,
                                 bool tryDeal);

    // The info panel
    ShowActInfoState showActInfoState() const { return _showActInfoState; }
    void showActInfoPanel();
    void hideActInfoPanel();

protected:
    bool needStatusObject() const override { return true; }
    void popPrepare() override;
    void popObject() override;
    void popExtra() override;
    void pushExtra() override;
    void pushObject() override;

    virtual std::string partnerClassName() const = 0;
    virtual bool canShowActInfoPanel() const { return true; }
    virtual std::string atkInfoDesc() const;
    virtual void startRelic();
    virtual void updateRelic(float dt);
    virtual void stopRelic();
    virtual void runPrepareDeath();
    virtual void leavePrepareDeath() {}
    void refreshAtkView();
    float scaledDefence(float value) const;
    Refs<AbilityUnit> enemiesBehindTheirPartners() const;

private:
    // States
    void startState();
    void runAppear();
    void updateAppear(float dt);
    void leaveAppear();
    void runDeath();
    void updateDeath(float dt);
    void leaveDeath();
    /// Starts the death of a unit with no health left, once the fight is idle.
    void checkDeath();

    // Damage
    bool dodges() const;
    void absorbWithShield(UnitHurtParameters& hit);
    bool survivesPrepareHurt(UnitHurtParameters& hit);
    float damageOf(float count) const;
    float cappedDamage(float damage) const;
    void hurtCalculateAction(UnitHurtParameters& hit);
    void bookDamage(UnitHurtParameters& hit, float amount);
    void playHurtAni();

    // Acts, partners and boss rewards
    void startAct();
    void updateAct(float dt);
    void stopAct();
    RelicObject* findRelicObject(const RelicData* relicData) const;
    void startPartner();
    void stopPartner();
    void startAction();
    void stopAction();
    BossRewardData* activeBossReward(BossRewardType type) const;
    void healByReward(float amount);
    void OnHurtTargetActionByAbilityUnit(UnitHurtParameters* hit);
    void TripObjectOnAfterCardDealActionByAbilityUnit(AbilityUnitType type, AbilityUnit* unit);
    void TripObjectOnMergeAction(CardData* merged);

    // View
    /// A part of the view, and the event that makes it stale.
    struct ViewBinding {
        Event<>& event;
        void (AbilityUnit::*refresh)();
    };
    std::vector<ViewBinding> viewBindings();
    void startView();
    void updateView();
    void stopView();
    void startActView();
    void stopActView();
    Ref<AbilityUnitActInfoNode> popInfoRow(UnitParameterType iconType);
    void setShowActInfoState(ShowActInfoState state);
    void markHealthBar() { needRefreshHealthBar = true; }
    void refreshHealthView();
    void refreshTempHealthView();
    void refreshTotalHurtValueView();
    void refreshTotalCriticalValueView();
    void DefenceObjOnValueChangeAction();
    void ActiveDataOnArmorChangeAction();
    void ActiveDataOnAtkRateChangeAction();
    void ActiveDataOnHurtRateChangeAction();
    void ActiveDataOnDodgeChangeAction();
    void TripObjectOnStateChangeAction();

    Handle<TripObject_Battle> _tripObject;
    /// The timer of growing in and of shrinking away.
    float currentDelay = 0;
    /// Health when the fight last changed state: the health bar's trailing fill.
    float preHealth = 0;
    float _totalHurtValue = 0;
    float _totalCriticalValue = 0;
    bool needRefreshHealthBar = false;
    bool needRefreshTotalHurtValueView = false;
    bool needRefreshTotalCriticalValueView = false;
    ShowActInfoState _showActInfoState = ShowActInfoState::None;
    Ref<AbilityUnitActInfoNode> armorInfoNode, atkInfoNode, addAtkInfoNode, reduceAtkInfoNode;
    Ref<AbilityUnitActInfoNode> addHurtDamageInfoNode, reduceHurtDamageInfoNode, dodgeInfoNode;
    Refs<AbilityUnitActInfoNode> bossRewardNodeList;
    Refs<AbilityUnitActNode> actNodeList;
};
