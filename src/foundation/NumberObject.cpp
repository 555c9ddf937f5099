/*
 * Stores numbers either multiplied by a factor or as enciphered text, and undoes this on reading.
 * The mode chosen in initialize decides which form the setters write and the getters read, so both
 * must run under the same mode. Choosing a mode again discards the stored number.
 */
#include "foundation/NumberObject.h"

#include "engine/io/Settings.h"
#include "foundation/FloatConvert.h"
#include "foundation/IntConvert.h"
#include "foundation/ObjectConvert.h"
#include "foundation/XXTEA.h"

namespace {
std::string enciphered(const Value& number) {
    return GameLib::XXTEA::Encrypt(ObjectConvert::toString(number), NumberObject::XXTEAKey());
}

Value deciphered(const std::string& text) {
    return GameLib::XXTEA::Decrypt(text, NumberObject::XXTEAKey());
}
} // namespace

// The setting is looked up on the first call and the reference kept, so settings have to be
// available by then.
const std::string& NumberObject::XXTEAKey() {
    static const std::string& key = Settings::text("numberKey");
    return key;
}

int NumberObject::a() {
    constexpr int LeastFactor = 50;
    // The random index runs from 0 to 49, which gives 50 to 99 and so never a zero divisor.
    return LeastFactor + IntConvert::toCCRandomIndex(LeastFactor);
}

void NumberObject::initialize(int mode) {
    _da = a();
    _fa = static_cast<float>(a());
    _ia = a();
    _type = mode;
    // Outside TypeCal factors of 1 leave the numbers as they are, and the getters can divide
    // without a special case.
    if (mode != TypeCal) {
        _da = _fa = 1;
        _ia = 1;
    }
    _doubleValue = _floatValue = 0;
    // The mode is already set, so in TypeXXTea this writes an enciphered zero and a read before
    // the first write has something to decipher.
    setInt(0);
}

// In TypeXXTea the three setters share one text, so the last write replaces the earlier ones
// whatever their type.
void NumberObject::setDouble(double value) {
    if (_type == TypeXXTea)
        _stringValue = enciphered(value);
    else
        _doubleValue = value * _da;
}

void NumberObject::setFloat(float value) {
    if (_type == TypeXXTea)
        _stringValue = enciphered(value);
    else
        _floatValue = value * _fa;
}

// With a factor of 60, 7 is held as 420, and getInt divides it back to 7.
void NumberObject::setInt(int value) {
    if (_type == TypeXXTea)
        _stringValue = enciphered(value);
    else
        _intValue = static_cast<int>(static_cast<std::int64_t>(value) * _ia);
}

double NumberObject::getDouble() const {
    return _type == TypeXXTea ? ObjectConvert::toDouble(deciphered(_stringValue)) : _doubleValue / _da;
}

float NumberObject::getFloat() const {
    return _type == TypeXXTea ? ObjectConvert::toFloat(deciphered(_stringValue)) : _floatValue / _fa;
}

int NumberObject::getInt() const {
    return _type == TypeXXTea ? ObjectConvert::toInt(deciphered(_stringValue)) : _intValue / _ia;
}

// Compares exactly, without a tolerance, so even the smallest change raises the event.
void NumberObjectByFloat::set(float value) {
    if (value == _result)
        return;
    _result = value;
    onValueChangeAction();
}
