#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/core/OrderedMap.h"
#include "foundation/NumberObject.h"

#include <string>

/// Modifier stacks: one value made of a base and any number of contributions, each stored under the
/// key of its source, so that a source can change or withdraw its own without disturbing the others.
/// Events are raised only when the result changes.

/// Numbers combine by Add or Mul and flags by Or or And; with any other mode a stack keeps its base.
enum class UnitCalculate {
    CostContainsBuy,
    CostIgnoreBuy,
    EffectAddMultiply,
    EffectMultiplyPow,
    EffectMultiplyPowExtra,
    EffectAddNExtra,
    Add,
    Mul,
    Or,
    And,
    Max,
    Time,
};

struct MultiplyObjectType {
    /// The key of fixed contributions.
    static inline const std::string BaseKey = "base";
};

class MultiplyObjectByFloat : public Object {
public:
    /// Raised after the add or reduce event.
    Event<> onValueChangeAction;
    Event<float> onAddValueAction;
    /// Carries a negative number.
    Event<float> onReduceValueAction;

    MultiplyObjectByFloat(float baseValue, UnitCalculate calculate);

    float result() const { return _result; }
    float get(const std::string& key) const;
    void set(const std::string& key, float value, bool byAdd = false);
    void removeKey(const std::string& key);
    void clear();

private:
    float total() const;
    void recompute();
    void announce(float difference);

    OrderedMap<std::string, float> _ps;
    float _result;
    float _baseValue;
    UnitCalculate _calculate;
};

class MultiplyObjectByInt : public Object {
public:
    /// Raised before the add or reduce event.
    Event<> onValueChangeAction;
    /// Carries a positive number.
    Event<int> onReduceValueAction;
    Event<int> onAddValueAction;

    /// `secrete` keeps the numbers enciphered; with `needRefreshSecrete` every write takes a new holder.
    MultiplyObjectByInt(int baseValue, UnitCalculate calculate, bool secrete = false, bool needRefreshSecrete = false);

    int result() const { return _result.getInt(); }
    int get(const std::string& key) const;
    void set(const std::string& key, int value);
    void add(const std::string& key, int value); // Dormant.
    void clear();

private:
    void store(NumberObject& holder, int value) const;
    void recompute();

    OrderedMap<std::string, NumberObject> _numbers;
    NumberObject _result;
    int _baseValue;
    UnitCalculate _calculate;
    bool _secrete;
    bool _needRefreshSecrete;
};

/// Dormant: the shipped game never makes one.
class MultiplyObjectByDouble : public Object {
public:
    MultiplyObjectByDouble(double baseValue, UnitCalculate calculate);

    double result() const { return _result; }
    double get(const std::string& key) const;
    void set(const std::string& key, double value, bool byAdd = false);
    void clear();

private:
    OrderedMap<std::string, double> _ps;
    double _result;
    double _baseValue;
    UnitCalculate _calculate;
};

class MultiplyObjectByBool : public Object {
public:
    Event<> onValueChangeAction;

    MultiplyObjectByBool(bool baseValue, UnitCalculate calculate);

    bool result() const { return _result; }
    void set(const std::string& key, bool value);
    void removeKey(const std::string& key);
    void clear();

private:
    void recompute();

    OrderedMap<std::string, bool> _ps;
    bool _result;
    bool _baseValue;
    UnitCalculate _calculate;
};
