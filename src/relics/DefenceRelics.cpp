/*
 * Answers hits, round changes and other cues to protect the hero. The relics that soften a hit
 * receive it as cue.subject and lower its count in place, so whatever handles the same hit
 * afterwards works on the lowered number. The others send shield or health, or write rates on
 * abilityUnit or on the cells. The bool returned tells whether a use is reported, which is not the
 * same in each case as whether something happened.
 */
#include "relics/RelicKinds.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "engine/core/Numbers.h"
#include "progression/AchievementType.h"
#include "root/EducationData.h"
#include "runs/ChapterData_Endless.h"
#include "units/AbilityUnit.h"
#include "units/UnitHurtParameters.h"

// The relics that keep the hero alive.

namespace {

/// False when the cue is no hit, or the hit is small enough already.
bool capHit(const RelicCue& cue, float cap) {
    // A subject that is not a hit gives null here, so such a cue is simply ignored.
    auto* hit = as<UnitHurtParameters>(cue.subject);
    if (!hit || hit->count <= cap)
        return false;
    hit->count = cap;
    return true;
}

} // namespace

// Softening a hit

bool RelicObject_MaxHurtValue::triggerAct(const RelicCue& cue) {
    if (!capHit(cue, value()))
        return false;
    shake();
    return true;
}

bool RelicObject_MaxHurtValueRate::triggerAct(const RelicCue& cue) {
    // The cap moves with current health but stays at 1 or more: at rate 0.25, 18 health gives 4,
    // as 4.5 rounds to even, and 2 health gives 1 instead of 0.
    if (!capHit(cue, std::max(roundHalfEven(rate() * heroData()->currentHp()), 1.0f)))
        return false;
    shake();
    return true;
}

bool RelicObject_Invincible::triggerAct(const RelicCue& cue) {
    auto* hit = as<UnitHurtParameters>(cue.subject);
    // Temporary health that covers the whole hit leaves this relic nothing to do.
    if (!hit || heroData()->currentHpTemp() >= hit->count)
        return false;
    // Temporary health is used up first and taken off the hit, so the rest deals with real health
    // only. This stands even when the method returns false below.
    hit->count -= heroData()->currentHpTemp();
    heroData()->setCurrentHpTemp(0);

    const bool isLethal = heroData()->currentHp() <= hit->count;
    // What the hit may take before health falls under value() percent of the maximum. With 30 of
    // 100 health and value 20 it is 10, so a hit of 25 becomes 10 and leaves 20. For a hero
    // already under that floor it is 0, and the hit takes nothing more.
    const float aboveFloor = std::max(heroData()->currentHp() - heroData()->maxHp() * value() / 100, 0.0f);
    if (!isLethal && hit->count <= aboveFloor)
        return false;
    hit->count = aboveFloor;
    shake();
    if (isLethal)
        mainData()->tryAddAchievementCountByCheckData(AchievementType::BlockHurtByRelic, 1);
    return true;
}

bool RelicObject_ReduceDamageByCoin::triggerAct(const RelicCue& cue) {
    auto* hit = as<UnitHurtParameters>(cue.subject);
    const int price = config().costCoin;
    if (!hit || price <= 0)
        return false;
    // Each point bought off costs price coins, limited by value() percent of the hit and by the
    // purse: a hit of 20, value 50, price 3 and 24 coins give min(10, 8) = 8, which leaves a hit
    // of 12 and no coins.
    const int bought = std::min(floorToInt(hit->count * value() / 100), heroData()->coinCount() / price);
    if (bought <= 0)
        return false;
    mainData()->tryAddAchievementCountByCheckData(AchievementType::CostCoinByReduceHurt, bought);
    shake();
    hit->count -= static_cast<float>(bought);
    heroData()->costCoin(bought * price);
    popNumber(positionOf(abilityUnit), "coinIcon", static_cast<float>(-bought * price));
    return true;
}

// It never reports a use, so a temporary one is not worn down by small hits.
bool RelicObject_ConvertAtkToDefence::triggerAct(const RelicCue& cue) {
    const auto* hit = as<UnitHurtParameters>(cue.subject);
    if (!hit || rate() <= 0)
        return false;
    count += hit->count;
    // Shield is paid out in whole points, and the damage they stand for leaves count; the
    // remainder waits for the next hit. At rate 0.25 a hit of 7 makes 1.75, rounded to 2, which
    // takes 8 and leaves -1. A next hit of 3 brings count to 2, which makes 0.5 and rounds to 0.
    if (const float shield = roundHalfEven(rate() * count); shield > 0) {
        count -= shield / rate();
        shake();
        abilityUnit->addDefence(shield, /*statAddByBattle=*/true);
    }
    return false;
}

// Shields

bool RelicObject_SaveDefence::triggerAct(const RelicCue& cue) {
    auto* nextRound = as<TripObject_Battle::WaitToRollParameters>(cue.subject);
    if (!nextRound)
        return false;
    // value() is a plain factor here, not a percentage: 9 shield at 0.5 is 4.5, which rounds to
    // even and carries over 4.
    nextRound->defence += roundHalfEven(heroData()->defence() * value());
    shake();
    return true;
}

bool RelicObject_AddDefence::triggerAct(const RelicCue&) {
    shake();
    sendShield(value());
    return true;
}

bool RelicObject_AddShieldByStage::triggerAct(const RelicCue&) {
    ChapterData* run = abilityUnit->chapterData();
    const auto* endless = as<ChapterData_Endless>(run);
    shake();
    // An endless run scales by its level plus one, so value 3 at level 0 still sends 3. Other runs
    // use the index of the current battle trip as it is.
    sendShield(value() * static_cast<float>(endless ? endless->level() + 1 : run->getCurrentBattleTripIndex()));
    return true;
}

bool RelicObject_AddDefenceRate::triggerAct(const RelicCue&) {
    shake();
    writeCells(&LatticeObject::defenceRateObj, rate());
    return true;
}

// Healing

bool RelicObject_Cure::triggerAct(const RelicCue&) {
    // Health would not bring back the life that a hit has just taken.
    if (heroData()->isDeath())
        return false;
    sendHealth(value());
    shake();
    // Without a tile the health is sent all the same, but no use is reported.
    return tile() != nullptr;
}

bool RelicObject_FillHealthByRate::triggerAct(const RelicCue&) {
    // Tops health up to value() percent of the maximum in whole points: with a maximum of 80,
    // value 50 and 33 health it sends 7. A gap below 1 floors to 0 and is ignored.
    const float missing = std::floor(heroData()->maxHp() * value() / 100 - heroData()->currentHp());
    if (missing <= 0)
        return false;
    sendHealth(missing);
    shake();
    return true;
}

// Taking less, and less often

bool RelicObject_ReduceHurtRateByCardCount::triggerAct(const RelicCue&) {
    const float tagged = countLiving(config().targetTag);
    // Written even for a count of 0, with only the shake left out. Value 5 with 3 pieces makes
    // 0.15.
    writeUnit(abilityUnit, UnitParameterType::ReduceHurtRateTemp, value() * tagged / 100);
    if (tagged > 0)
        shake();
    return true;
}

bool RelicObject_ReduceHurtRateTempByHealthLake::triggerAct(const RelicCue&) {
    const auto steps = static_cast<float>(heroData()->missingHealthSteps(config().count));
    if (steps <= 0)
        return false;
    writeUnit(abilityUnit, UnitParameterType::ReduceHurtRateTemp, steps * value() / 100);
    shake();
    return true;
}

bool RelicObject_AddTempDodgeRate::triggerAct(const RelicCue&) {
    // With no tagged piece nothing is written, though the cue still counts as a use.
    if (const float tagged = countLiving(config().targetTag); tagged > 0)
        writeUnit(abilityUnit, UnitParameterType::AddDodgeRateTemp, value() * tagged / 100);
    return true;
}
