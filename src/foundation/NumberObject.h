#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"

#include <string>

/// A number that does not sit in memory as it is: multiplied by a random factor, or enciphered.
class NumberObject {
public:
    static constexpr int TypeNone = 0;
    static constexpr int TypeCal = 1;
    static constexpr int TypeXXTea = 2;

    static const std::string& XXTEAKey();
    /// A new random factor from 50 to 99.
    static int a();

    /// Draws the factors, takes the mode and stores zero.
    void initialize(int mode);

    void setDouble(double value); // Dormant.
    void setFloat(float value);   // Dormant.
    void setInt(int value);
    double getDouble() const; // Dormant.
    float getFloat() const;   // Dormant.
    int getInt() const;

    int type() const { return _type; }
    /// What is really in memory.
    int intValue() const { return _intValue; }
    const std::string& stringValue() const { return _stringValue; }

private:
    double _doubleValue = 0;
    float _floatValue = 0;
    int _intValue = 0;
    double _da = 1;
    float _fa = 1;
    int _ia = 1;
    std::string _stringValue;
    int _type = TypeNone;
};

/// A float that tells when it changes.
/// Dormant: the shipped game never makes one.
class NumberObjectByFloat : public Object {
public:
    Event<> onValueChangeAction;

    explicit NumberObjectByFloat(float base) : _result(base) {}

    void set(float value);
    void add(float value) { set(_result + value); }
    void reduce(float value) { set(_result - value); }

private:
    float _result;
};
