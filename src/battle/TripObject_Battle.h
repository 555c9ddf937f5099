#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Math.h"
#include "foundation/MultiplyObject.h"
#include "runs/TripBaseObject.h"
#include "ui/IAutoAct.h"
#include "units/AbilityUnitType.h"

#include <map>

class AbilityUnit;
class AbilityUnitActConfig;
class AbilityUnitActiveData;
class AbilityUnitActObject;
class AbilityUnitConfig;
class BattleCardActObject;
class BattleRewardData;
class BattleUI;
class CardBaseActObject;
class CardConfig;
class CardData;
class CardNode;
class CardUnit;
class ISelectCardData;
class LatticeObject;
class TripBattleSettlementObject;
class TripConfig_Battle;
class TripData_Battle;
class UnitHurtParameters;
enum class AppearType;

/// One fight: the board, the hero, the enemies and the rounds they play. Each round takes the pieces
/// back, deals them again, lets them merge and act, lets the enemies act and offers a new piece.
/// No step moves on while the busy flag is up, so whoever raises a key must lower it on every path.
class TripObject_Battle : public TripBaseObject, public IAutoAct {
public:
    struct TripBattleStatus {
        static constexpr int None = 0;
        static constexpr int CostCardLife = 101;
        static constexpr int PrepareDealCard = 102;
        static constexpr int DealCard = 103;
        static constexpr int AfterDealCard = 104;
        static constexpr int CardDialog = 105;
        static constexpr int CardAct = 106;
        static constexpr int HeroPartnerAct = 107;
        static constexpr int SoldierBulletAtk = 108;
        static constexpr int AbilityUnitAct = 201;
        static constexpr int HeroCheck = 202;
        static constexpr int SelectCard = 203;
        static constexpr int RoundClearData = 204;
        static constexpr int EnemyCreate = 205;
        static constexpr int WaitToRoll = 206;
        static constexpr int PrepareOver = 901;
        static constexpr int Over = 902;
        static constexpr int ForceExit = 1001;
        static constexpr int Exit = 1002;
        static constexpr int Max = 9999;
    };

    /// The damage that one piece has dealt to enemies.
    struct CardDamageData : Object {
        explicit CardDamageData(CardData* cardData);
        void addValue(float amount) { value += amount; }

        Ref<CardData> cardData;
        float value = 0;
        int hitCount = 0;
    };

    /// Listeners add the shield that the hero starts the round with.
    struct WaitToRollParameters : Object {
        float defence = 0;
    };

    /// A recipe taught by a relic: a source and a target piece of one level become a third type.
    struct MergeCardUnitData : Object {
        MergeCardUnitData(CardConfig* sourceConfig, CardConfig* targetConfig, CardConfig* finalConfig, int maxLevel,
                          bool needRange);

        Ref<CardConfig> sourceConfig, targetConfig, finalConfig;
        int maxLevel;
        /// The two must stand next to each other.
        bool needRange;
    };

    /// The running fight, or null.
    static TripObject_Battle* Instance();
    /// Merges look at four neighbours in place of eight.
    static inline bool DPADMergeMode = false;

    using TripBaseObject::TripBaseObject;

    Ref<AbilityUnit> hero;
    /// The front enemy first. The dead stay listed until the next round.
    Refs<AbilityUnit> enemyList;
    Refs<AbilityUnitConfig> enemyConfigList;
    /// Null once the fight has stopped.
    Handle<BattleUI> battleUI;
    /// Not a yes or no about effects: the busy flag, which anything that the fight must wait for raises under a key.
    Ref<MultiplyObjectByBool> hasCardActObj;
    Ref<MultiplyObjectByInt> currentRoundObj;
    /// Merges by the merge rule in this round.
    int mergeCount = 0;
    int criticalHurtEnemyContByRound = 0;
    bool enemyHasAtk = false;
    float totalDefence = 0;
    float totalReduceAtk = 0;
    float totalDamage = 0;
    /// In the order of each piece's first hit.
    Refs<CardDamageData> damageDataList;
    /// Tiles lent for the look of a deal, and taken back when it ends.
    Refs<CardNode> cardNodeList;
    /// How often each piece type, by id, was chosen and offered in this fight.
    std::map<int, int> cardConfigSelectCounts, cardConfigShowCounts;

    // The moments of a round, in the order they come
    Event<WaitToRollParameters*> onRoundClearDataActionBefore;
    Event<> onRoundClearDataActionAfter;
    Event<> onEnemyChangeAction;
    Event<> onBattleStartAction;
    Event<> onPrepareDealAction;
    Event<AbilityUnitType, AbilityUnit*> onAfterCardDealAction;
    Event<> onEnterCardActStateAction;
    Event<> onCardPrepareAtkAction;
    Event<> onLeaveSoldierActStateAction;
    Event<AbilityUnitType, AbilityUnit*> onAbilityUnitRoundStartAction;

    // What pieces do
    Event<CardData*> onMergeAction;
    Event<CardUnit*> onKillAction, onCardStartAction, onCardStopAction, onCardMoveAction;
    /// One hit of a piece, one whole attack of a piece, and a piece's hit that damaged an enemy.
    Event<UnitHurtParameters*> onCardAtkAbilityUnitAction, onCardAtkAbilityUnitActionByTotal;
    Event<UnitHurtParameters*> onEnemyHurtActionByCardAction;
    Event<LatticeObject*> onAddLatticeObjectAction, onRemoveLatticeObjectAction;

    void init() override;
    void start() override;
    void update(float dt) override;
    void stop() override;
    void successAction() override;
    void tryTriggerAuto() override;

    TripData_Battle* tripData() const;
    TripConfig_Battle* tripConfig() const;
    /// The hero's hand.
    Refs<CardData>& cardDataList() const;
    /// The first of `enemyList`, or null.
    AbilityUnit* frontEnemy() const;
    AppearType dealCardType() const;
    int currentRound() const { return currentRoundObj->result(); }
    void setCurrentRound(int round) { currentRoundObj->set(MultiplyObjectType::BaseKey, round); }

    // Reports from pieces, units and windows
    void killAction(CardUnit* cardUnit) { onKillAction(cardUnit); }
    void cardStartAction(CardUnit* cardUnit) { onCardStartAction(cardUnit); }
    void cardStopAction(CardUnit* cardUnit) { onCardStopAction(cardUnit); }
    void mergeAction(CardData* cardData) { onMergeAction(cardData); }
    void cardAtkAbilityUnitAction(UnitHurtParameters* hit);
    void cardAtkAbilityUnitActionByTotal(UnitHurtParameters* attack) { onCardAtkAbilityUnitActionByTotal(attack); }
    void abilityUnitHurtAction(UnitHurtParameters* hit);
    void setEnemyHasAtk() { enemyHasAtk = true; }
    void addHeroTotalDefence(float value) { totalDefence += value; }
    void addEnemyReduceAtk(float value) { totalReduceAtk += value; }
    void addCriticalHurtEnemyContByRound(const AbilityUnit* unit);
    void addCardSelectValue(const CardConfig* config);
    void addCardShowValue(const CardConfig* config);
    /// Gives one chip, the price of a piece choice. The end of a round calls it too, with no death.
    void addChipByEnemyDeath();

    // Rounds
    using BaseObject::baseState;
    bool isInWaitToRollState() const { return baseState() == TripBattleStatus::WaitToRoll; }
    /// The card-act phase, in which pieces act. It has nothing to do with `Soldier`.
    bool isInSoldierActState() const { return baseState() == TripBattleStatus::CardAct; }
    bool isInEnemyActState() const { return baseState() == TripBattleStatus::AbilityUnitAct; }
    bool isInHeroCheckState() const { return baseState() == TripBattleStatus::HeroCheck; } // Dormant.
    bool isInForceExit() const;                                                            // Dormant.
    bool isInAutoActState() const;
    void tryLeaveWaitToRollState();
    /// Ends the fight now; it counts as won when the hero lives.
    void tryBattleOver();
    void tryForceExit(); // Dormant.
    void addAbilityUnitActObject(AbilityUnitActObject* actObject);
    void removeAbilityUnitActObject(AbilityUnitActObject* actObject);

    // The card-act phase
    bool isBusy() const { return hasCardActObj->result(); }
    /// Raises or lowers one key of the busy flag.
    void setHasCardActObjValue(const std::string& busyKey, bool value);
    void addActObj(int order, CardBaseActObject* actObject);
    void removeActObject(int order, CardBaseActObject* actObject);
    float currentTempTimeScale() const { return _currentTempTimeScale; }

    // Merging
    int getMergeCount(int cardId) const;
    int getExtraMergeCount(int cardId) const;
    void setExtraMergeCount(const std::string& source, int cardId, int value);
    void addMergeCardUnitsByRelic(MergeCardUnitData* recipe);
    void addCoinByMerge(Vec3 worldPosition);

    // The board. Lists are in map order: column by column.
    static constexpr Vec2 latticeSize{259, 259};
    static constexpr Vec2 latticeGap{10, 10};
    float rangeWidth() const;
    float rangeHeight() const;
    LatticeObject* getLattice(int x, int y) const;
    Refs<LatticeObject> getAllLattices(bool containLock = false) const;
    Refs<LatticeObject> getEmptyLattice() const;
    /// The living pieces.
    Refs<CardUnit> getAllCardUnits() const;
    /// The hand, then the card of every piece on the board, dying ones included.
    Refs<CardData> getAllCards() const;
    int canUseLatticeCount() const;
    /// Moves a piece to a cell; the pieces in its way each step back one cell.
    void exchangeUnit(LatticeObject* targetLattice, CardUnit* cardUnit, Callback<> callBack = {});

    // After the fight
    /// Queues a step that has already been started.
    void addSettlementObject(TripBattleSettlementObject* step);
    void addBattleResultDataBySelectData(ISelectCardData* choice);

protected:
    bool needStatusObject() const override { return true; }

private:
    // TripObject_Battle.cpp
    /// A timer on the tweens' clock. No piece or unit can cancel it by leaving, so its busy key is always lowered.
    void afterTweenTime(float seconds, Callback<> callback);
    void collectEnemyConfigs();
    void startStatistics();
    void stopStatistics();
    void OnMergeActionByTrip(CardData* merged);
    void OnCardAtkAbilityUnitActionByTrip(UnitHurtParameters* attack);
    void OnKillActionByTrip(CardUnit* killed);
    void createEnemies();
    Refs<AbilityUnitActConfig> drawExtraActs() const;
    Ref<AbilityUnitActiveData> makeEnemyData(AbilityUnitConfig* config, size_t slot) const;
    void createHero();
    void resetEnemyPos();

    // TripObject_BattleRounds.cpp
    void startState();
    void stopState();
    void advanceWhenIdle(int state, int nextState);
    void advanceIfIdle(int nextState);
    /// Changes state: to the end of the fight if the hero is gone (true), or else to `nextState`, if given.
    bool checkIsOver(int nextState = IC::NotFound);
    void raiseForBothSides(Event<AbilityUnitType, AbilityUnit*>& event);
    bool updateAbilityUnitAct();
    void runRoundClearData();
    void runEnemyCreate();
    void runWaitToRoll();
    void runCostCardLife();
    void updateAfterDealCard();
    void runCardDialog();
    void updateSoldierBulletAtk(float dt);
    void runAbilityUnitAct();
    void updateAbilityUnitActState(float dt);
    void updateHeroCheck();
    void runSelectCard();
    void grantRoundChips();
    void leaveSelectCard();

    // TripObject_BattleDeal.cpp
    void runDealCard();
    bool dealCardByForceMerge(float waitGap);
    void leaveDealCard();

    // TripObject_BattleCardAct.cpp
    void runCardAct();
    void updateCardAct();
    void leaveCardAct();
    bool triggerOneShotGroups();
    void triggerGroup(BattleCardActObject* group);
    void setCurrentTempTimeScale(float value);
    void setTimeSkipBySkip(float value);
    void applySkipAnimation();

    // TripObject_BattleMerge.cpp
    void stopMergeUnit();
    bool tryMerge();
    Refs<CardUnit> findMergeGroup(CardUnit* first, int need) const;
    void startMerge(CardUnit* first, const Refs<CardUnit>& group);
    bool tryMergeUnitByRelic();
    MergeCardUnitData* findRecipe(CardUnit* source, CardUnit* target) const;
    void startRelicMerge(CardUnit* source, CardUnit* target, const MergeCardUnitData& recipe);
    void finishMerge(const Refs<CardUnit>& group, CardUnit* centre, CardData* merged, const std::string& busyKey);

    // TripObject_BattleBoard.cpp
    void startLattice();
    void updateLattice(float dt);
    void stopLattice();

    // TripObject_BattleSettlement.cpp
    void runPrepareOver();
    void updatePrepareOver(float dt);
    void leavePrepareOver();
    void runOver();
    void settleBattleResult();
    Ref<CardData> pickCardToUpgrade() const;

    /// In map order.
    Refs<LatticeObject> lattices;
    /// Idle seconds left in a timed round step.
    float delay = 0;
    int enterWaitToRoolStateCount = 0;
    Refs<AbilityUnitActObject> currentAbilityUnitActObjectList;
    Refs<BattleCardActObject> _battleCardActObjects, _battleCardActObjectsOnce;
    /// Real seconds spent in this card-act phase.
    float cardActDelay = 0;
    float _currentTempTimeScale = 0;
    Refs<MergeCardUnitData> mergeCardUnitsByRelic;
    std::map<int, Ref<MultiplyObjectByInt>> mergeExtraCountObjs;
    Refs<TripBattleSettlementObject> _settlementObjects;
    Refs<BattleRewardData> _battleRewardDatas;
};
