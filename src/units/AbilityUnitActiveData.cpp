/*
 * Keeps a unit's numbers as stacks of keyed entries and derives from them the values a fight works
 * with. The named setters write through setValue, which also holds health to its maximum, and
 * changes in the stacks are relayed to the events that others listen to. initialize has to run
 * first, as it creates the stacks. clearByRound wipes what belongs to a round, while resetByStart
 * also drops temporary health and hands out the promised pieces.
 */
#include "units/AbilityUnitActiveData.h"

#include "engine/core/Numbers.h"
#include "runs/ChapterData.h"

#include <algorithm>

namespace {

using Parameter = UnitParameterType;

// What lasts for one round at most. Temporary health is not among them: it stays from round to
// round until resetByStart.
constexpr std::array RoundParameters = {
    Parameter::Defence,           Parameter::ReduceAtkTemp,      Parameter::AddAtkRateTemp,
    Parameter::ReduceAtkRateTemp, Parameter::ReduceHurtRateTemp, Parameter::AddHurtRateTemp,
    Parameter::DefenceRateTemp,   Parameter::AddDodgeRateTemp,   Parameter::ConvertTempToForeverAffixesRateTemp,
    Parameter::ExtraAtkCountTemp,
};

// Limits of the derived rates: hurtRate stays at 0.05 or above, dodgeRate at 0.75 or below.
constexpr float MinHurtRate = 0.05f;
constexpr float MaxDodgeRate = 0.75f;
constexpr float MaxArmorHurtRate = 0.95f;
/// The armour that halves a hit.
constexpr float HalvingArmor = 50;

bool isHealth(Parameter type) {
    return type == Parameter::CurrentHealth || type == Parameter::MaxHealth;
}

} // namespace

AbilityUnitActiveData::AbilityUnitActiveData(ChapterData* chapterData) : chapterData(chapterData) {}

// Each stack begins with the value that changes nothing in its way of combining: true for And, 0
// for Add, 1 for Mul. All must exist before relayStackEvents, which hooks into their events.
void AbilityUnitActiveData::initialize() {
    UnitSimpleData::initialize();
    canActObject = create<MultiplyObjectByBool>(true, UnitCalculate::And);
    for (auto& stack : paraObjects)
        stack = create<MultiplyObjectByFloat>(0.0f, UnitCalculate::Add);
    reduceAtkRateTempByMul = create<MultiplyObjectByFloat>(1.0f, UnitCalculate::Mul);
    relayStackEvents();
}

// Forwards stack events to the events of this object. Parameters without a relay, such as
// ExtraAtkCountTemp and DefenceRateTemp, change without notice here, so their readers have to ask
// for the value.
void AbilityUnitActiveData::relayStackEvents() {
    const auto relay = [this]<class... Args>(Event<Args...>& from, Event<Args...>& to) {
        from.add(this, [&to](Args... args) { to(args...); });
    };
    const auto relayChanges = [&](std::initializer_list<Parameter> types, Event<>& to) {
        for (Parameter type : types)
            relay(getParameterObj(type)->onValueChangeAction, to);
    };
    using enum UnitParameterType;
    relayChanges({CurrentHealth, MaxHealth, MaxHealthTemp}, onHealthChangeAction);
    relayChanges({CurrentHpTemp}, onTempHealthChangeAction);
    relayChanges({MaxHealthTemp}, onMaxHealthTempChangeAction);
    relayChanges({Defence}, onDefenceChangeAction);
    relayChanges({Life}, onLifeChangeAction);
    relayChanges({Armor}, onArmorChangeAction);
    relayChanges({AddAtkRate, ReduceAtkRateTemp, AddAtkRateTemp}, onAtkRateChangeAction);
    relayChanges({Atk, ReduceAtkTemp}, onAtkValueChangeAction);
    relayChanges({AddHurtRate, AddHurtRateTemp, ReduceHurtRateTemp, ReduceHurtRate}, onHurtRateChangeAction);
    relayChanges({AddDodgeRateTemp}, onDodgeChangeAction);
    relayChanges({Coin}, onCoinChangeAction);
    relayChanges({Chip}, onChipChangeAction);
    relayChanges({Food}, onFoodChangeAction);
    relay(reduceAtkRateTempByMul->onValueChangeAction, onAtkRateChangeAction);
    // A new rate also means a new attack value, so the rate parameters need no place in the list
    // for onAtkValueChangeAction.
    relay(onAtkRateChangeAction, onAtkValueChangeAction);
    relay(getParameterObj(CurrentHealth)->onAddValueAction, onAddHealthAction);
    relay(getParameterObj(Defence)->onAddValueAction, onAddDefenceChangeAction);
    relay(getParameterObj(Coin)->onAddValueAction, onCoinAddAction);
    relay(getParameterObj(Coin)->onReduceValueAction, onCoinReduceAction);
}

// The accessors below use the result without a null check, so they need a type below Max.
MultiplyObjectByFloat* AbilityUnitActiveData::getParameterObj(Parameter type) const {
    const int index = static_cast<int>(type);
    return index >= 0 && index < ParameterCount ? paraObjects[index].get() : nullptr;
}

float AbilityUnitActiveData::getValue(Parameter type) const {
    return getParameterObj(type)->result();
}

// Replaces the entry under one key and leaves the others in the sum. A write to either health
// value can push health over its maximum, so both are followed by the check.
void AbilityUnitActiveData::setValue(Parameter type, float value, const std::string& key) {
    getParameterObj(type)->set(key, value);
    if (isHealth(type))
        checkHealth();
}

// Starts from the entry under this key and not from the sum of the stack, which would count the
// other keys twice.
void AbilityUnitActiveData::addValue(Parameter type, float value, const std::string& key) {
    setValue(type, toFinite(getParameterObj(type)->get(key) + value), key);
}

void AbilityUnitActiveData::reduceValue(Parameter type, float value, const std::string& key) {
    addValue(type, -value, key);
}

void AbilityUnitActiveData::clearValue(Parameter type) {
    getParameterObj(type)->clear();
}

// Paying 10 health takes at least 11, while 10 coins are enough for a price of 10.
bool AbilityUnitActiveData::checkValueEnough(Parameter type, float value) const {
    return getValue(type) >= (isHealth(type) ? value + 1 : value);
}

void AbilityUnitActiveData::setReduceAtkRateTempByMul(const std::string& key, float value) {
    reduceAtkRateTempByMul->set(key, value);
}

void AbilityUnitActiveData::clearRoundParameters() {
    for (Parameter type : RoundParameters)
        clearValue(type);
    reduceAtkRateTempByMul->clear();
    canActObject->clear();
}

// The shield is set after the wipe, because Defence is itself one of the round values.
void AbilityUnitActiveData::clearByRound() {
    clearRoundParameters();
    setValue(Parameter::Defence, static_cast<float>(extraShieldByRoundStart));
}

void AbilityUnitActiveData::resetByStart() {
    clearRoundParameters();
    clearValue(Parameter::CurrentHpTemp);
    // The temporary maximum goes first, so that setCurrentHpTemp can trim health to what is left.
    // That trim is why it is called although its stack has just been cleared.
    setMaxHpTemp(0);
    setCurrentHpTemp(0);
    // The list is emptied before the first piece is added, so whatever addCard sets off finds no
    // promise still open.
    for (CardData* card : std::exchange(promisedCards, {}))
        addCard(card);
}

// Takes the excess off the base entry: 120 health of 100 adds -20 to it. It writes to the stack
// directly, as setValue would call this again.
void AbilityUnitActiveData::checkHealth() {
    const float excess = currentHp() - maxHp();
    if (excess > 0)
        getParameterObj(Parameter::CurrentHealth)->set(MultiplyObjectType::BaseKey, -excess, /*byAdd=*/true);
}

void AbilityUnitActiveData::trimHealth() {
    if (maxHp() < currentHp())
        setCurrentHp(maxHp());
}

float AbilityUnitActiveData::currentHp() const {
    return getValue(Parameter::CurrentHealth);
}

// Health above zero is stored, capped at the maximum, and a unit without lives stays at zero or
// above. Anything else costs lives, and the damage left over comes off the next one.
void AbilityUnitActiveData::setCurrentHp(float value) {
    const float fullHealth = maxHp();
    const float health = roundHalfEven(std::min(toFinite(value), fullHealth));
    if (health > 0 || isDeath()) {
        setValue(Parameter::CurrentHealth, std::max(health, 0.0f));
        return;
    }
    // With no maximum there is no next life to carry damage into, and the division below would be
    // by zero.
    if (fullHealth <= 0) {
        setLife(0);
        setValue(Parameter::CurrentHealth, 0);
        return;
    }

    // With a maximum of 100, a value of -130 costs two lives: -130 / 100 rounds up to 2, 30 is
    // carried over and 70 is left. Lives are written first, since isDeath then decides whether any
    // health remains.
    setLife(toFinite(life() - std::ceil(-health / fullHealth)));
    const float carried = std::fmod(-health, fullHealth);
    const float left = carried > 0 ? fullHealth - carried : 0;
    setValue(Parameter::CurrentHealth, isDeath() ? 0 : left);
    if (left > 0 || isDeath())
        return;
    // The damage ended on exactly nothing, which costs that life too.
    setLife(life() - 1);
    setValue(Parameter::CurrentHealth, isDeath() ? 0 : fullHealth);
}

float AbilityUnitActiveData::maxHp() const {
    return getValue(Parameter::MaxHealth) + maxHpTemp();
}

void AbilityUnitActiveData::setMaxHp(float value) {
    setValue(Parameter::MaxHealth, roundHalfEven(value));
    trimHealth();
}

float AbilityUnitActiveData::maxHpTemp() const {
    return getValue(Parameter::MaxHealthTemp);
}

void AbilityUnitActiveData::setMaxHpTemp(float value) {
    setValue(Parameter::MaxHealthTemp, value);
}

float AbilityUnitActiveData::currentHpTemp() const {
    return getValue(Parameter::CurrentHpTemp);
}

// Taking the lower bound last gives 0 even when the maximum is negative, a case in which
// std::clamp would have crossed bounds.
void AbilityUnitActiveData::setCurrentHpTemp(float value) {
    setValue(Parameter::CurrentHpTemp, std::max(0.0f, std::min(value, maxHp())));
    trimHealth();
}

// The maximum has to grow first, or setCurrentHp would cut the gain at the old one. 80 of 100 plus
// 20 becomes 100 of 120.
void AbilityUnitActiveData::addMaxHealth(int amount) {
    changePermanentHealth(static_cast<float>(amount));
    setCurrentHp(currentHp() + static_cast<float>(amount));
}

void AbilityUnitActiveData::reduceMaxHealth(int amount) {
    changePermanentHealth(-static_cast<float>(amount));
}

// Builds on the base entry alone, so temporary health does not become permanent: a base of 100
// with 30 temporary, raised by 10, gives a base of 110.
void AbilityUnitActiveData::changePermanentHealth(float amount) {
    setMaxHp(getParameterObj(Parameter::MaxHealth)->get(MultiplyObjectType::BaseKey) + amount);
}

// Steps are rounded down: at 75 of 100, steps of ten percent give 2.
int AbilityUnitActiveData::missingHealthSteps(float percentPerStep) const {
    const double max = maxHp();
    if (max <= 0 || percentPerStep <= 0)
        return 0;
    // One division at the end, so that 80 of 100 is exactly two steps of ten.
    return floorToInt((max - currentHp()) * 100 / (max * percentPerStep));
}

float AbilityUnitActiveData::life() const {
    return getValue(Parameter::Life);
}

// Not held at zero, which is why isDeath tests for zero or less.
void AbilityUnitActiveData::setLife(float value) {
    setValue(Parameter::Life, value);
}

// Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
float AbilityUnitActiveData::defence() const {
    return roundHalfEven(getValue(Parameter::Defence));
}

// A factor around 1: a sum of -0.25 gives 0.75, and -1 or less gives 0.
float AbilityUnitActiveData::addDefenceRate() const {
    return std::max(0.0f, getValue(Parameter::DefenceRateTemp) + 1);
}

float AbilityUnitActiveData::baseAtk() const {
    return roundHalfEven(std::max(0.0f, getValue(Parameter::Atk) - getValue(Parameter::ReduceAtkTemp)));
}

// Bonuses are added up before they multiply, while the keyed reductions multiply one another.
// Bonuses of 0.3 and 0.2, a cut of 0.2 and a product of 0.5 give 1.5 * 0.8 * 0.5 = 0.6, which
// turns a base attack of 10 into 6.
float AbilityUnitActiveData::atkRate() const {
    const float bonus = std::max(0.0f, getValue(Parameter::AddAtkRate) + getValue(Parameter::AddAtkRateTemp));
    const float cut = std::max(0.0f, getValue(Parameter::ReduceAtkRateTemp));
    return (bonus + 1) * (1 - cut) * std::clamp(reduceAtkRateTempByMul->result(), 0.0f, 1.0f);
}

float AbilityUnitActiveData::atkValue() const {
    return roundHalfEven(toFinite(baseAtk() * atkRate()));
}

float AbilityUnitActiveData::hurtRate() const {
    const float more = std::max(0.0f, getValue(Parameter::AddHurtRate) + getValue(Parameter::AddHurtRateTemp));
    const float less = std::max(0.0f, getValue(Parameter::ReduceHurtRate) + getValue(Parameter::ReduceHurtRateTemp));
    return std::max(MinHurtRate, (more + 1) * (1 - less));
}

float AbilityUnitActiveData::armorValue() const {
    return getValue(Parameter::Armor);
}

// Each further point of armour helps less: 50 lets half of a hit through, 150 a quarter. With none
// the formula gives 1, which the cap lowers to 0.95.
float AbilityUnitActiveData::armorHurtRate() const {
    return std::min(1 - armorValue() / (armorValue() + HalvingArmor), MaxArmorHurtRate);
}

int AbilityUnitActiveData::extraHurtValue() const {
    return roundToInt(getValue(Parameter::ExtraHurtValue));
}

float AbilityUnitActiveData::dodgeRate() const {
    return std::min(getValue(Parameter::AddDodgeRateTemp), MaxDodgeRate);
}

float AbilityUnitActiveData::convertTempToForeverAffixesRate() const {
    return getValue(Parameter::ConvertTempToForeverAffixesRateTemp);
}

int AbilityUnitActiveData::coinCount() const {
    return roundToInt(getValue(Parameter::Coin));
}

void AbilityUnitActiveData::addCoin(int amount) {
    addValue(Parameter::Coin, static_cast<float>(amount));
}

// Stops at zero: a cost of 50 with 30 coins leaves 0.
void AbilityUnitActiveData::costCoin(int amount) {
    setValue(Parameter::Coin, static_cast<float>(std::max(0, saturatingSub(coinCount(), amount))));
}

bool AbilityUnitActiveData::checkCoinEnough(float amount) const {
    return checkValueEnough(Parameter::Coin, amount);
}

int AbilityUnitActiveData::chip() const {
    return roundToInt(getValue(Parameter::Chip));
}

void AbilityUnitActiveData::addChip(int amount) {
    addValue(Parameter::Chip, static_cast<float>(amount));
}

// Has no floor, unlike costCoin, so the count can fall below zero unless checkChipEnougt is asked
// first.
void AbilityUnitActiveData::costChip(int amount) {
    reduceValue(Parameter::Chip, static_cast<float>(amount));
}

bool AbilityUnitActiveData::checkChipEnougt(int amount) const {
    return checkValueEnough(Parameter::Chip, static_cast<float>(amount));
}

int AbilityUnitActiveData::foodCount() const {
    return roundToInt(getValue(Parameter::Food));
}
