#pragma once

#include "engine/io/Value.h"
#include "foundation/ConversionError.h"

/// Loose conversions of one value, and the display text of large numbers. A null value gives the
/// default; a value that cannot be converted throws a `ConversionError`.
namespace ObjectConvert {

int toInt(const Value& value, int defaultValue = 0);
std::int64_t toLong(const Value& value, std::int64_t defaultValue = 0);
double toDouble(const Value& value, double defaultValue = 0);
float toFloat(const Value& value, float defaultValue = 0);
bool toBool(const Value& value, bool defaultValue = false);
std::string toString(const Value& value, const std::string& defaultValue = {});

/// These two give null, not the default, for a value of another kind.
List toList(const Value& value, const List& defaultValue = nullptr);
Dictionary toDictionary(const Value& value, const Dictionary& defaultValue = nullptr);
/// A value that is no list becomes the only element of a new one.
List toObjectList(const Value& value, const List& defaultValue = nullptr); // Dormant.
template <class T>
List convertToObjectList(const std::vector<T>& items) {
    return Value(items).list();
}

Vec2 toVector2(const Value& value, Vec2 defaultValue = {}); // Dormant.
Vec3 toVector3(const Value& value, Vec3 defaultValue = {});
Vec4 toVector4(const Value& value, Vec4 defaultValue = {}); // Dormant.
Rect toRect(const Value& value, Rect defaultValue = {});    // Dormant.

/// Also true for a scene object that has been destroyed.
bool isNull(const Value& value);                                                                           // Dormant.
std::string cutMidStr(const std::string& source, const std::string& startStr, const std::string& stopStr); // Dormant.

/// A number as the player sees it: whole below `cut`, then three digits and a suffix (1.23K, 45.6M).
std::string toMPString(const Value& value, double cut = 999);
/// The long form, which keeps up to five digits.
std::string toMPLString(const Value& value); // Dormant.
/// The long form with a sign, rounded away from zero.
std::string toMPNString(float number);         // Dormant.
std::string toPowerString(const Value& value); // Dormant.

/// A copy that shares nothing with the original. Throws when the value holds an object.
Value deepCopy(const Value& value); // Dormant.
/// Merges b into a: dictionaries and lists member by member, anything else by replacing it.
void replaceValue(Value& a, const Value& b); // Dormant.
template <class T>
void Swap(T& a, T& b) {
    std::swap(a, b);
}

} // namespace ObjectConvert
