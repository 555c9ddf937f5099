#pragma once

#include "foundation/EnumNames.h"
#include "foundation/ObjectConvert.h"
#include "foundation/RangeObject.h"

/// Typed reads from configuration and save dictionaries. A null dictionary or a missing key gives the
/// default or an empty container; a value of the wrong form throws a `ConversionError`.
/// The reads of whole records are in data/NSObject.h and data/UnitSimpleData.h.
namespace DictionaryConvert {

using Key = const std::string&;

int intValue(const Dictionary& dictionary, Key key, int defaultValue = 0);
std::int64_t longValue(const Dictionary& dictionary, Key key, std::int64_t defaultValue = 0);
float floatValue(const Dictionary& dictionary, Key key, float defaultValue = 0);
double doubleValue(const Dictionary& dictionary, Key key, double defaultValue = 0);
bool boolValue(const Dictionary& dictionary, Key key, bool defaultValue = false);
bool tryGetBoolValue(const Dictionary& dictionary, Key key); // Dormant.
std::string stringValue(const Dictionary& dictionary, Key key, const std::string& defaultValue = {});
Dictionary dictionaryValue(const Dictionary& dictionary, Key key, const Dictionary& defaultValue = nullptr);
List listValue(const Dictionary& dictionary, Key key, const List& defaultValue = nullptr);
Value objectValue(const Dictionary& dictionary, Key key, const Value& defaultValue = {}); // Dormant.

Vec2 vector2Value(const Dictionary& dictionary, Key key, Vec2 defaultValue = {}); // Dormant.
Vec3 vector3Value(const Dictionary& dictionary, Key key, Vec3 defaultValue = {});
Vec4 vector4Value(const Dictionary& dictionary, Key key, Vec4 defaultValue = {}); // Dormant.
Rect rectValue(const Dictionary& dictionary, Key key, Rect defaultValue = {});    // Dormant.

std::vector<int> intListValue(const Dictionary& dictionary, Key key);
std::vector<float> floatListValue(const Dictionary& dictionary, Key key);
std::vector<double> doubleListValue(const Dictionary& dictionary, Key key);
std::vector<std::string> stringListValue(const Dictionary& dictionary, Key key);
std::vector<std::vector<int>> intListListValue(const Dictionary& dictionary, Key key);
std::vector<std::vector<bool>> boolListListValue(const Dictionary& dictionary, Key key);          // Dormant.
std::vector<std::vector<float>> floatListListValue(const Dictionary& dictionary, Key key);        // Dormant.
std::vector<std::vector<double>> doubleListListValue(const Dictionary& dictionary, Key key);      // Dormant.
std::vector<std::vector<std::string>> stringListListValue(const Dictionary& dictionary, Key key); // Dormant.

OrderedMap<int, int> intDictValue(const Dictionary& dictionary, Key key);
OrderedMap<int, float> intFloatDictValue(const Dictionary& dictionary, Key key); // Dormant.
OrderedMap<std::string, int> stringIntDictValue(const Dictionary& dictionary, Key key);
OrderedMap<std::string, std::string> stringStringDictValue(const Dictionary& dictionary, Key key);

/// From `[min, max]`, `[value]` or a plain number.
RangeObject<int> intRangeValue(const Dictionary& dictionary, Key key);
RangeObject<float> floatRangeValue(const Dictionary& dictionary, Key key);
/// From `{"min": .., "max": ..}`.
RangeObject<int> intRangeValueByDict(const Dictionary& dictionary, Key key);     // Dormant.
RangeObject<float> floatRangeValueByDict(const Dictionary& dictionary, Key key); // Dormant.

/// Vectors written as lists. A list that is too short gives the default.
Vec2 vec2Value(const Dictionary& dictionary, Key key, Vec2 defaultValue = {}); // Dormant.
Vec4 vec4Value(const Dictionary& dictionary, Key key);                         // Dormant.
/// Here a missing component counts as 0.
Vec2 vector2ListValue(const Dictionary& dictionary, Key key, Vec2 defaultValue = {}); // Dormant.
std::vector<Vec2> vec2ListValue(const Dictionary& dictionary, Key key);               // Dormant.

/// An enumeration value by name (see `ENUM_NAMES`). Without a default the key is required.
template <class E>
E enumValue(const Dictionary& dictionary, Key key) {
    return parseEnum<E>(stringValue(dictionary, key));
}
template <class E>
E enumValue(const Dictionary& dictionary, Key key, E defaultValue) {
    return dictionary.at(key).isNull() ? defaultValue : enumValue<E>(dictionary, key);
}
template <class E>
std::vector<E> enumListValue(const Dictionary& dictionary, Key key) {
    std::vector<E> values;
    for (const std::string& name : stringListValue(dictionary, key))
        values.push_back(parseEnum<E>(name));
    return values;
}

// Dormant.
inline bool containsKey(const Dictionary& dictionary, Key key) {
    return dictionary.contains(key);
}
// Dormant.
inline bool isEmpty(const Dictionary& dictionary) {
    return dictionary.empty();
}
/// A new dictionary that shares its values with the original.
Dictionary copy(const Dictionary& dictionary);                                   // Dormant.
void addEntriesFromDictionary(Dictionary dictionary, const Dictionary& entries); // Dormant.
/// Removes every key that the filter holds.
Dictionary filterBy(Dictionary dictionary, const Dictionary& filter); // Dormant.
/// A quick text for logs, with trailing commas and no escaping. It is not JSON.
std::string serialize(const List& list);             // Dormant.
std::string serialize(const Dictionary& dictionary); // Dormant.

template <class K, class V>
V objectValue(const OrderedMap<K, V>& map, const std::type_identity_t<K>& key,
              const std::type_identity_t<V>& defaultValue = V()) {
    const auto found = map.find(key);
    return found == map.end() ? defaultValue : found->second;
}

/// The values under these keys, in the keys' order. Unknown keys are left out.
template <class K, class V>
std::vector<V> objectValues(const OrderedMap<K, V>& map, const std::vector<K>& keys) {
    std::vector<V> values;
    for (const K& key : keys)
        if (const auto found = map.find(key); found != map.end())
            values.push_back(found->second);
    return values;
}

template <class Map>
auto getKeysList(const Map& map) {
    std::vector<std::remove_cvref_t<decltype(map.begin()->first)>> keys;
    for (const auto& entry : map)
        keys.push_back(entry.first);
    return keys;
}

template <class Map>
auto getValuesList(const Map& map) {
    std::vector<std::remove_cvref_t<decltype(map.begin()->second)>> values;
    for (const auto& entry : map)
        values.push_back(entry.second);
    return values;
}

template <class Map>
auto getKeys(const Map& map) {
    return getKeysList(map);
}
template <class Map>
auto getValues(const Map& map) {
    return getValuesList(map);
}

} // namespace DictionaryConvert
