/*
 * Folds a base value and its keyed contributions into a cached result. A write changes the map
 * first, then brings the result up to date, and raises events last, so handlers read the new
 * value. The float stack in Add mode shifts its result by the difference instead of folding again;
 * the other recalculations start over from the base. The double stack raises no events.
 */
#include "foundation/MultiplyObject.h"

#include "engine/core/Numbers.h"
#include "foundation/IC.h"

#include <cfloat>

namespace {
// The float and int stacks fold in a wider Number than they store, so a step past their own range
// still reaches the narrowing helpers intact.
template <class Number>
Number combined(UnitCalculate mode, Number total, Number contribution) {
    return mode == UnitCalculate::Add   ? total + contribution
           : mode == UnitCalculate::Mul ? total * contribution
                                        : total;
}

float cappedFloat(double value) {
    return static_cast<float>(std::min<double>(value, FLT_MAX));
}

/// Whole-number stacks wrap around rather than overflow.
int wrapped(std::int64_t value) {
    // 2147483647 + 1 arrives here as 2147483648 and becomes -2147483648.
    return static_cast<int>(value);
}
} // namespace

MultiplyObjectByFloat::MultiplyObjectByFloat(float baseValue, UnitCalculate calculate)
    : _result(baseValue), _baseValue(baseValue), _calculate(calculate) {}

float MultiplyObjectByFloat::get(const std::string& key) const {
    return _ps.get(key);
}

// In Add mode a contribution that goes from 3 to 5 moves a result of 13 to 15 and announces 2. A
// change no larger than FC::Epsilon is stored without touching the result or raising events.
void MultiplyObjectByFloat::set(const std::string& key, float value, bool byAdd) {
    float& contribution = _ps[key];
    const float previous = contribution;
    // The double 0.0 makes the sum a double, so two huge floats meet the cap instead of becoming
    // infinite.
    contribution = cappedFloat((byAdd ? previous : 0.0) + value);
    if (_calculate != UnitCalculate::Add) {
        recompute();
    } else if (const float difference = contribution - previous; std::abs(difference) > FC::Epsilon) {
        // At the cap the excess has been lost, so subtracting from it would give a wrong result.
        // This has to be read before the addition.
        const bool wasCapped = _result == FLT_MAX;
        _result += difference;
        // What is left after a far larger contribution has gone is mostly rounding error.
        constexpr float LeastTrustedShare = 1e-3f;
        // With a base of 1 and a contribution falling from 1e9 to 0, float rounding has swallowed
        // the 1 and the subtraction leaves 0. As 0 is below 1e6, a full fold brings back the 1.
        if (wasCapped || !std::isfinite(_result) || std::abs(_result) < std::abs(difference) * LeastTrustedShare)
            _result = total();
        announce(difference);
    }
}

void MultiplyObjectByFloat::removeKey(const std::string& key) {
    if (_ps.erase(key))
        recompute();
}

void MultiplyObjectByFloat::clear() {
    _ps.clear();
    recompute();
}

// Stays in double until the end, so rounding to float happens once and not at each contribution.
float MultiplyObjectByFloat::total() const {
    double value = _baseValue;
    for (const auto& [source, contribution] : _ps)
        value = combined<double>(_calculate, value, contribution);
    return cappedFloat(value);
}

void MultiplyObjectByFloat::recompute() {
    const float previous = std::exchange(_result, total());
    if (std::abs(_result - previous) > FC::Epsilon)
        announce(_result - previous);
}

// Both callers have ruled out a zero difference, which would otherwise count as a reduction.
void MultiplyObjectByFloat::announce(float difference) {
    if (difference > 0)
        onAddValueAction(difference);
    else
        onReduceValueAction(difference);
    onValueChangeAction();
}

MultiplyObjectByInt::MultiplyObjectByInt(int baseValue, UnitCalculate calculate, bool secrete, bool needRefreshSecrete)
    : _baseValue(baseValue), _calculate(calculate), _secrete(secrete), _needRefreshSecrete(needRefreshSecrete) {
    store(_result, baseValue);
}

// Looks up without inserting, because an entry made by reading would count as a factor of 0 in Mul
// mode.
int MultiplyObjectByInt::get(const std::string& key) const {
    const auto found = _numbers.find(key);
    return found == _numbers.end() ? 0 : found->second.getInt();
}

void MultiplyObjectByInt::set(const std::string& key, int value) {
    store(_numbers[key], value);
    recompute();
}

void MultiplyObjectByInt::add(const std::string& key, int value) {
    set(key, wrapped(std::int64_t{get(key)} + value));
}

void MultiplyObjectByInt::clear() {
    _numbers.clear();
    recompute();
}

// A new holder starts in plain mode and setInt picks its storage by mode, so initialize has to
// come first; it also resets the holder to zero.
void MultiplyObjectByInt::store(NumberObject& holder, int value) const {
    if (_secrete && (_needRefreshSecrete || holder.type() != NumberObject::TypeXXTea))
        holder.initialize(NumberObject::TypeXXTea);
    holder.setInt(value);
}

// Each step is wrapped back to int, which keeps the next 64-bit product in range: in Mul mode
// 65536 times 65536 is 4294967296 and wraps to 0.
void MultiplyObjectByInt::recompute() {
    const int previous = result();
    int total = _baseValue;
    for (const auto& [source, holder] : _numbers)
        total = wrapped(combined<std::int64_t>(_calculate, total, holder.getInt()));
    store(_result, total);
    if (total == previous)
        return;

    // The amounts below come from local copies, so a handler that writes to the stack here does
    // not alter what this call sends next.
    onValueChangeAction();
    if (total < previous)
        onReduceValueAction(saturatingSub(previous, total));
    else
        onAddValueAction(saturatingSub(total, previous));
}

MultiplyObjectByDouble::MultiplyObjectByDouble(double baseValue, UnitCalculate calculate)
    : _result(baseValue), _baseValue(baseValue), _calculate(calculate) {}

double MultiplyObjectByDouble::get(const std::string& key) const {
    return _ps.get(key);
}

void MultiplyObjectByDouble::set(const std::string& key, double value, bool byAdd) {
    // The right side is evaluated first, so the old value is looked up before the entry is made.
    _ps[key] = (byAdd ? get(key) : 0) + value;
    _result = _baseValue;
    for (const auto& [source, contribution] : _ps)
        _result = combined(_calculate, _result, contribution);
}

void MultiplyObjectByDouble::clear() {
    _ps.clear();
    _result = _baseValue;
}

MultiplyObjectByBool::MultiplyObjectByBool(bool baseValue, UnitCalculate calculate)
    : _result(baseValue), _baseValue(baseValue), _calculate(calculate) {}

void MultiplyObjectByBool::set(const std::string& key, bool value) {
    _ps[key] = value;
    recompute();
}

void MultiplyObjectByBool::removeKey(const std::string& key) {
    if (_ps.erase(key))
        recompute();
}

void MultiplyObjectByBool::clear() {
    _ps.clear();
    recompute();
}

// With Or one true flag is enough to give true, with And one false flag to give false. An Or stack
// whose base is true therefore stays true whatever its sources say.
void MultiplyObjectByBool::recompute() {
    bool total = _baseValue;
    for (const auto& [source, flag] : _ps) {
        if (_calculate == UnitCalculate::Or)
            total = total || flag;
        else if (_calculate == UnitCalculate::And)
            total = total && flag;
    }
    if (std::exchange(_result, total) != total)
        onValueChangeAction();
}
