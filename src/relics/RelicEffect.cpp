/*
 * Gives the kinds of relic their common steps: counting pieces, writing bonuses and sending gifts
 * to the relic's owner. A gift computes its target, then hands fly a landing that applies the
 * effect. The landing goes through landOutsideRoundClear, which runs it or its flight at once, or
 * queues it in _waitingFlights until the round has been cleared. Since a landing may run well
 * after the call, it captures its amounts and positions by value and checks again what may have
 * changed meanwhile.
 */
#include "relics/RelicEffect.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "progression/AchievementType.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitNode.h"
#include "units/UnitManager.h"

namespace {

constexpr Vec3 CoinPopOffset{0, -100, 0};

} // namespace

// What the relic goes by

float RelicEffect::value() const {
    return relicData->getCurrentValue();
}

bool RelicEffect::adds() const {
    return relicConfig()->add;
}

AbilityUnitActiveData* RelicEffect::heroData() const {
    return abilityUnit->activeData;
}

// A piece that is being dealt stands on its cell a moment before it leaves the hand.
Refs<CardData> RelicEffect::undealtCards() const {
    // Works on a copy, so the hero's own list stays whole. One entry is taken out for each piece
    // on the board.
    Refs<CardData> cards = heroData()->cardDataList;
    for (const CardUnit* piece : boardPieces())
        removeFirst(cards, piece->cardData);
    return cards;
}

float RelicEffect::undealtCount() const {
    return static_cast<float>(heroData()->cardDataList.size());
}

// The board

Refs<LatticeObject> RelicEffect::cells() const {
    // Locked cells are included, so bonuses written across the cells reach them too.
    return fight()->getAllLattices(/*containLock=*/true);
}

Refs<CardUnit> RelicEffect::boardPieces() const {
    Refs<CardUnit> pieces;
    for (const LatticeObject* cell : cells())
        appendAll(pieces, cell->cardUnitList);
    return pieces;
}

float RelicEffect::countTag(const Refs<CardUnit>& pieces, TagType tag) {
    // The leading :: picks the free function; without it this method would call itself without
    // end.
    return static_cast<float>(::countTag(pieces, tag));
}

float RelicEffect::countLiving(TagType tag) const {
    // Reads the fight's own list of pieces, not boardPieces, which still holds the dying ones.
    return countTag(fight()->getAllCardUnits(), tag);
}

// Bonuses

void RelicEffect::writeCells(CellStack stack, float amount, bool byAdd) {
    // The member pointer says which of the cell's stacks to write, so one loop serves them all.
    // Passing byAdd directly lets a relic depart from its config's add setting.
    for (LatticeObject* cell : cells())
        (cell->*stack)->set(key, amount, byAdd);
}

void RelicEffect::writeCriticalRate(float chance) {
    for (LatticeObject* cell : cells())
        cell->setCriticalRateObj(key, chance, adds());
}

void RelicEffect::writeUnit(AbilityUnit* unit, UnitParameterType type, float amount) {
    if (adds())
        unit->activeData->addValue(type, amount, key);
    else
        unit->activeData->setValue(type, amount, key);
}

// Shows

CardNode* RelicEffect::tile() {
    return abilityUnit->getRelicNode(this);
}

float RelicEffect::shake() {
    return abilityUnit->playRelicShakeIconAni(this);
}

void RelicEffect::popNumber(Vec3 position, const std::string& icon, float number, bool percentage) {
    unitManager()->createFlyIconUnit(position, icon, number, percentage);
}

Vec3 RelicEffect::positionOf(const AbilityUnit* unit) {
    return unit->unitNode->node->position();
}

Vec3 RelicEffect::healthBarOf(const AbilityUnit* unit) {
    return unit->healthBar()->node->position();
}

Vec3 RelicEffect::shieldOf(const AbilityUnit* unit) {
    return unit->healthBar()->getDefenceWorldPos();
}

Vec3 RelicEffect::coinCounter() const {
    return fight()->battleUI->coinNodeTr()->position();
}

Vec3 RelicEffect::belowCoinCounter() const {
    return coinCounter() + CoinPopOffset;
}

void RelicEffect::fly(const std::string& icon, Vec3 to, std::function<void()> landing, EffectBulletLocusType path) {
    // The landing carries the effect itself, not just its show, so it must run even when there is
    // no tile to fly from. With neither tile nor landing nothing happens.
    if (const CardNode* source = tile())
        flyFrom(source->node->position(), icon, to, std::move(landing), path);
    else if (landing)
        landOutsideRoundClear(whileAlive(this, std::move(landing)));
}

void RelicEffect::flyFrom(Vec3 from, const std::string& icon, Vec3 to, std::function<void()> landing,
                          EffectBulletLocusType path) {
    // The launch may be queued, so it copies the positions, icon and landing; references to the
    // caller's arguments could dangle by then.
    landOutsideRoundClear(whileAlive(this, [=, this] {
        const auto arrive = keepingAlive(this, [this, landing] {
            // Checked on arrival, not at launch, because the fight can be torn down during the
            // flight and landings may read its battleUI, as sendCoins does through
            // belowCoinCounter.
            if (landing && fight() && fight()->battleUI)
                landing();
        });
        unitManager()->createEffectBullet(fight(), from, to, icon, arrive, path);
    }));
}

// With animations skipped a flight lands at once. One that starts as a round is being cleared must wait for the
// clearing to end, or its shield or curse would be swept away with the old round's.
void RelicEffect::landOutsideRoundClear(const Callback<>& launch) {
    // Only a cue whose subject is WaitToRollParameters means that a round is being cleared; with
    // no cue, or another one, the launch goes ahead.
    if (!currentCue() || !as<TripObject_Battle::WaitToRollParameters>(currentCue()->subject)) {
        launch();
        return;
    }
    // Only the first waiting flight subscribes. Three flights queued in one clearing share a
    // single subscription and leave in the order they came.
    if (_waitingFlights.empty())
        fight()->onRoundClearDataActionAfter.add(this, &RelicEffect::launchWaitingFlights);
    _waitingFlights.push_back(launch);
}

void RelicEffect::launchWaitingFlights() {
    // Unsubscribing and emptying the queue both come before the launches. A launch that has to
    // wait again then finds an empty queue, subscribes anew and does not disturb the list being
    // walked.
    fight()->onRoundClearDataActionAfter.remove(this, &RelicEffect::launchWaitingFlights);
    for (const Callback<>& launch : std::exchange(_waitingFlights, {}))
        launch();
}

// Gifts

void RelicEffect::sendShield(float amount) {
    const Vec3 target = shieldOf(abilityUnit);
    // Whether a tile was there is noted at the start, so that a relic without one gives its shield
    // with no number or sound.
    fly("shieldIcon", target, [=, this, shown = tile() != nullptr] {
        if (abilityUnit->isOver)
            return;
        abilityUnit->addDefence(amount, /*statAddByBattle=*/true);
        if (shown) {
            // Only the displayed number is rounded: an amount of 2.5 shows as 2, while the full
            // 2.5 is added as shield.
            popNumber(target, "shieldIcon", roundHalfEven(amount));
            AudioManager::Instance()->PlaySound(abilityUnit->healthBar()->node, AudioClips::Getshield);
        }
    });
}

void RelicEffect::sendHealth(float amount) {
    // Counted when the health is sent, not when it lands, and only for a hero who is short of
    // health at that moment.
    if (abilityUnit->abilityUnitType() == AbilityUnitType::Hero && !heroData()->isFullHp())
        mainData()->tryAddAchievementCountByCheckData(AchievementType::CureByRelic, roundToInt(amount));
    const Vec3 target = shieldOf(abilityUnit);
    fly(relicConfig()->url, target, [=, this, shown = tile() != nullptr] {
        // The owner may have died while the icon was flying; the cure is then dropped.
        if (heroData()->isDeath())
            return;
        abilityUnit->cure(amount);
        if (shown)
            popNumber(target, "cureIcon", roundHalfEven(amount));
    });
}

void RelicEffect::sendCoins(int coins) {
    fly("coinIcon", coinCounter(), [=, this, shown = tile() != nullptr] {
        heroData()->addCoin(coins);
        // The counter's position is read afresh on landing, whereas the flight's target was fixed
        // at the start.
        if (shown)
            popNumber(belowCoinCounter(), "coinIcon", static_cast<float>(coins));
    });
}
