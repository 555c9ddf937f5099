/*
 * Files an effect in the fight's queue when its turn can come, and takes it out again once it has
 * fired, the act state ends or the trigger stops. The position in the queue is the number of the
 * effect's type in OrderByAct. Battle and piece events lead to fileWhenDue, which decides whether
 * to file, and setState is the one place that adds to or removes from the queue. Between them,
 * _state tells whether the effect is queued now, and hasAct whether it has had its filing since
 * the last deal.
 */
#include "board/CardActConditionObject_Order.h"

#include "battle/TripObject_Battle.h"
#include "board/CardBaseActObject.h"
#include "board/CardUnit.h"
#include "foundation/EnumNames.h"

#include <map>

// The enum gives no numbers of its own, so None is 0, Copy 1 and Mix 2, and an entry put in the
// middle shifts the position of those after it.
ENUM_NAMES(CardActConditionObject_Order::OrderByAct, None, Copy, Mix, MergeUnitToOthers, AbsorbAct, AddExtraAct,
           AddAtkValueForeverByKillTarget, Move, CopyAct, AddHealth, AddTempMaxHealth, AddTempHealth, AddTempLevel,
           AddRound, AddTempAffixes, Cure, CureByRate, HurtCard, HurtSelf, ConvertTarget, ConvertTargetById,
           DeleteTarget, DeleteCard, AddUnit, AddUnitByOwn, AddPackageCardByEmptyLattice, AddCoin, AddFood, AddFoodRate,
           Decompose, AddAtkValueByRandom, AddAtkValueByEnemyHealth, AddAtkValue, AddAllAtkValue,
           AddAtkValueByUnAtkUnit, AddAtkValueForever, AddAtkValueByKillTarget, AddAtkValueByHealthLack, AddAtkByTarget,
           AddAtkValueByRoundSameCard, AddAtkValueByAll, AddAtkValueByCostTargetValue, AddAllAtkValueByAtkObj,
           AddAtkValueByPackageCount, AddAtkRate, AddAtkRateForever, AddAtkRateByHealthLack,
           AddAtkRateByTargetCardToRange, AddAllAtkRateByNoAtkObj, AddDefenceValue, AddDefenceRate,
           ReduceSelfHurtRateTemp, ReduceEnemyByTargetCount, ReduceEnemyAtk, AddEnemyHurtRate,
           AddEnemyHurtRateByTargetCount, RemoveEnemyLife, ReduceEnemyAtkRateMultiplyTemp, DeleteRoundCard,
           DeleteRoundTarget, AtkConvertHeroDefence, AddHeroDefence, AddHeroDefenceByTargetCount, AddAtkValueByDefence,
           AddAtkCount, AddAtkCountByCardCount, AddAtkCountByTarget, AddAtkCountByLattice, AbsorbBaseAtk,
           AddAtkRateByTargetCantAtk, AddAtkValueByMergeCount, AddCriticalRate, AddCriticalDamageForever,
           KillCardByBelowLevel, LockLattice, KillSelf, CantRecycle, ConvertHurtToNextEnemy, ReduceEnemyDefenceRate,
           AddAtkValueByAffixesCount, Fire, Atk)

std::string CardActConditionObject_Order::groupClassName(const std::string& effectType) {
    constexpr const char* Staggered = "BattleCardActObject_TriggerDelay";
    static const std::map<std::string, std::string> BattleCardActObjectClassNames = {
        {"Atk", "BattleCardActObject_Atk"},
        {"Fire", "BattleCardActObject_Fire"},
        {"AddHeroDefence", "BattleCardActObject_AddHeroDefence"},
        {"DeleteTarget", "BattleCardActObject_DeleteTarget"},
        {"AddEnemyHurtRate", Staggered},
        {"ReduceEnemyAtk", Staggered},
        {"AddEnemyHurtRateByTargetCount", Staggered},
        {"ReduceEnemyDefenceRate", Staggered},
        {"AddAtkByTarget", Staggered},
        {"HurtSelf", Staggered},
        {"AddUnit", Staggered},
        {"Cure", Staggered},
        {"AddTempMaxHealth", Staggered},
        {"AddTempHealth", Staggered},
        {"RemoveEnemyLife", Staggered},
    };
    const auto found = BattleCardActObjectClassNames.find(effectType);
    // "Cure" gives the staggered class, while "Move", which is not in the table, gives
    // DefaultCardActObject.
    return found == BattleCardActObjectClassNames.end() ? DefaultCardActObject : found->second;
}

int CardActConditionObject_Order::orderOf(const std::string& effectType) {
    return static_cast<int>(tryParseEnum<OrderByAct>(effectType).value_or(OrderByAct::None));
}

int CardActConditionObject_Order::order() const {
    return orderOf(actObject->actConfig()->type);
}

void CardActConditionObject_Order::start() {
    CardBaseActConditionObject::start();
    // fileWhenDue refuses in state None, so the trigger has to be in Wait before an event can file
    // it.
    setState(State::Wait);
    const auto unfile = [this] {
        if (_state == State::Stay)
            setState(State::Wait);
    };
    subscribe(battle(), battle()->onPrepareDealAction, [this] { hasAct = false; });
    subscribe(battle(), battle()->onEnterCardActStateAction, [this] { fileWhenDue(); });
    subscribe(battle(), battle()->onLeaveSoldierActStateAction, unfile);
    // Firing takes the effect out of the queue but leaves hasAct set, so it is not filed again
    // until the next deal clears it.
    subscribe(actObject, actObject->onTriggerActAction, unfile);
    subscribe(cardUnit, cardUnit->onCurrentRoundChangeAction, [this] {
        if (_state == State::Wait)
            fileWhenDue();
    });
    // A piece that starts during the act state has missed the event that opened it.
    if (battle()->isInSoldierActState())
        fileWhenDue();
}

void CardActConditionObject_Order::stop() {
    // Takes a queued effect out and, with the state at None, keeps a late event from filing it
    // again.
    setState(State::None);
    CardBaseActConditionObject::stop();
}

void CardActConditionObject_Order::fileWhenDue() {
    if (_state == State::None || hasAct || !checkCondition())
        return;
    hasAct = true;
    setState(State::Stay);
}

void CardActConditionObject_Order::setState(State state) {
    const State previous = std::exchange(_state, state);
    if (previous == state)
        return;
    // The position is worked out again here, so the effect's type must still be the one it was
    // filed under.
    if (previous == State::Stay)
        battle()->removeActObject(order(), actObject);
    if (state == State::Stay)
        battle()->addActObj(order(), actObject);
}
