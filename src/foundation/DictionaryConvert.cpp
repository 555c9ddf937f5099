#include "foundation/DictionaryConvert.h"

#include "foundation/ListConvert.h"

namespace {
template <class T>
T convertedTo(const Value& value) {
    if constexpr (std::is_same_v<T, int>)
        return ObjectConvert::toInt(value);
    else if constexpr (std::is_same_v<T, float>)
        return ObjectConvert::toFloat(value);
    else if constexpr (std::is_same_v<T, double>)
        return ObjectConvert::toDouble(value);
    else if constexpr (std::is_same_v<T, bool>)
        return ObjectConvert::toBool(value);
    else
        return ObjectConvert::toString(value);
}

template <class T>
std::vector<T> listOf(const Value& value) {
    std::vector<T> items;
    for (const Value& item : value.list())
        items.push_back(convertedTo<T>(item));
    return items;
}

template <class T>
std::vector<std::vector<T>> listsOf(const Dictionary& dictionary, const std::string& key) {
    std::vector<std::vector<T>> lists;
    for (const Value& inner : dictionary.at(key).list()) {
        if (!inner.list())
            throw ConversionError("\"" + key + "\" must hold only lists");
        lists.push_back(listOf<T>(inner));
    }
    return lists;
}

template <class K, class V>
OrderedMap<K, V> mapOf(const Value& value) {
    OrderedMap<K, V> map;
    for (const auto& [name, member] : value.dictionary())
        map[convertedTo<K>(name)] = convertedTo<V>(member);
    return map;
}

template <class T>
RangeObject<T> rangeOf(const Value& value) {
    const std::vector<T> ends = listOf<T>(value);
    if (ends.size() >= 2)
        return {ends[0], ends[1]};
    return RangeObject<T>(ends.empty() ? convertedTo<T>(value) : ends[0]);
}

template <class T>
RangeObject<T> namedRangeOf(const Value& value) {
    return {convertedTo<T>(value.dictionary().at("min")), convertedTo<T>(value.dictionary().at("max"))};
}

std::string serializedValue(const Value& value) {
    if (value.dictionary())
        return DictionaryConvert::serialize(value.dictionary());
    if (value.list())
        return DictionaryConvert::serialize(value.list());
    if (const auto* text = value.getIf<std::string>())
        return '"' + *text + '"';
    if (const auto* flag = value.getIf<bool>())
        return *flag ? "true" : "false";
    return ObjectConvert::toString(value);
}
} // namespace

namespace DictionaryConvert {

int intValue(const Dictionary& dictionary, Key key, int defaultValue) {
    return ObjectConvert::toInt(dictionary.at(key), defaultValue);
}

std::int64_t longValue(const Dictionary& dictionary, Key key, std::int64_t defaultValue) {
    return ObjectConvert::toLong(dictionary.at(key), defaultValue);
}

float floatValue(const Dictionary& dictionary, Key key, float defaultValue) {
    return ObjectConvert::toFloat(dictionary.at(key), defaultValue);
}

double doubleValue(const Dictionary& dictionary, Key key, double defaultValue) {
    return ObjectConvert::toDouble(dictionary.at(key), defaultValue);
}

bool boolValue(const Dictionary& dictionary, Key key, bool defaultValue) {
    return ObjectConvert::toBool(dictionary.at(key), defaultValue);
}

bool tryGetBoolValue(const Dictionary& dictionary, Key key) {
    return boolValue(dictionary, key);
}

std::string stringValue(const Dictionary& dictionary, Key key, const std::string& defaultValue) {
    return ObjectConvert::toString(dictionary.at(key), defaultValue);
}

Dictionary dictionaryValue(const Dictionary& dictionary, Key key, const Dictionary& defaultValue) {
    return ObjectConvert::toDictionary(dictionary.at(key), defaultValue);
}

List listValue(const Dictionary& dictionary, Key key, const List& defaultValue) {
    return ObjectConvert::toList(dictionary.at(key), defaultValue);
}

Value objectValue(const Dictionary& dictionary, Key key, const Value& defaultValue) {
    return dictionary.contains(key) ? dictionary.at(key) : defaultValue;
}

Vec2 vector2Value(const Dictionary& dictionary, Key key, Vec2 defaultValue) {
    return ObjectConvert::toVector2(dictionary.at(key), defaultValue);
}

Vec3 vector3Value(const Dictionary& dictionary, Key key, Vec3 defaultValue) {
    return ObjectConvert::toVector3(dictionary.at(key), defaultValue);
}

Vec4 vector4Value(const Dictionary& dictionary, Key key, Vec4 defaultValue) {
    return ObjectConvert::toVector4(dictionary.at(key), defaultValue);
}

Rect rectValue(const Dictionary& dictionary, Key key, Rect defaultValue) {
    return ObjectConvert::toRect(dictionary.at(key), defaultValue);
}

std::vector<int> intListValue(const Dictionary& dictionary, Key key) {
    return listOf<int>(dictionary.at(key));
}

std::vector<float> floatListValue(const Dictionary& dictionary, Key key) {
    return listOf<float>(dictionary.at(key));
}

std::vector<double> doubleListValue(const Dictionary& dictionary, Key key) {
    return listOf<double>(dictionary.at(key));
}

std::vector<std::string> stringListValue(const Dictionary& dictionary, Key key) {
    return listOf<std::string>(dictionary.at(key));
}

std::vector<std::vector<int>> intListListValue(const Dictionary& dictionary, Key key) {
    return listsOf<int>(dictionary, key);
}

std::vector<std::vector<bool>> boolListListValue(const Dictionary& dictionary, Key key) {
    return listsOf<bool>(dictionary, key);
}

std::vector<std::vector<float>> floatListListValue(const Dictionary& dictionary, Key key) {
    return listsOf<float>(dictionary, key);
}

std::vector<std::vector<double>> doubleListListValue(const Dictionary& dictionary, Key key) {
    return listsOf<double>(dictionary, key);
}

std::vector<std::vector<std::string>> stringListListValue(const Dictionary& dictionary, Key key) {
    return listsOf<std::string>(dictionary, key);
}

OrderedMap<int, int> intDictValue(const Dictionary& dictionary, Key key) {
    return mapOf<int, int>(dictionary.at(key));
}

OrderedMap<int, float> intFloatDictValue(const Dictionary& dictionary, Key key) {
    return mapOf<int, float>(dictionary.at(key));
}

OrderedMap<std::string, int> stringIntDictValue(const Dictionary& dictionary, Key key) {
    return mapOf<std::string, int>(dictionary.at(key));
}

OrderedMap<std::string, std::string> stringStringDictValue(const Dictionary& dictionary, Key key) {
    return mapOf<std::string, std::string>(dictionary.at(key));
}

RangeObject<int> intRangeValue(const Dictionary& dictionary, Key key) {
    return rangeOf<int>(dictionary.at(key));
}

RangeObject<float> floatRangeValue(const Dictionary& dictionary, Key key) {
    return rangeOf<float>(dictionary.at(key));
}

RangeObject<int> intRangeValueByDict(const Dictionary& dictionary, Key key) {
    return namedRangeOf<int>(dictionary.at(key));
}

RangeObject<float> floatRangeValueByDict(const Dictionary& dictionary, Key key) {
    return namedRangeOf<float>(dictionary.at(key));
}

Vec2 vec2Value(const Dictionary& dictionary, Key key, Vec2 defaultValue) {
    const auto parts = floatListValue(dictionary, key);
    return parts.size() < 2 ? defaultValue : Vec2(parts[0], parts[1]);
}

Vec4 vec4Value(const Dictionary& dictionary, Key key) {
    const auto parts = floatListValue(dictionary, key);
    return parts.size() < 4 ? Vec4(0) : Vec4(parts[0], parts[1], parts[2], parts[3]);
}

Vec2 vector2ListValue(const Dictionary& dictionary, Key key, Vec2 defaultValue) {
    const List parts = listValue(dictionary, key);
    return parts ? Vec2(ListConvert::floatValue(parts, 0), ListConvert::floatValue(parts, 1)) : defaultValue;
}

std::vector<Vec2> vec2ListValue(const Dictionary& dictionary, Key key) {
    std::vector<Vec2> points;
    for (const auto& parts : floatListListValue(dictionary, key))
        points.emplace_back(ListConvert::floatValue(parts, 0), ListConvert::floatValue(parts, 1));
    return points;
}

Dictionary copy(const Dictionary& dictionary) {
    Dictionary copied;
    addEntriesFromDictionary(copied, dictionary);
    return copied;
}

void addEntriesFromDictionary(Dictionary dictionary, const Dictionary& entries) {
    if (!dictionary || dictionary.sameAs(entries))
        return;
    for (const auto& [key, value] : entries)
        dictionary[key] = value;
}

Dictionary filterBy(Dictionary dictionary, const Dictionary& filter) {
    for (const std::string& key : getKeysList(filter))
        dictionary.erase(key);
    return dictionary;
}

std::string serialize(const List& list) {
    std::string text = "[";
    for (const Value& item : list)
        text += serializedValue(item) + ",";
    return text + "]";
}

std::string serialize(const Dictionary& dictionary) {
    std::string text = "{";
    for (const auto& [key, value] : dictionary)
        text += '"' + key + "\":" + serializedValue(value) + ",";
    return text + "}";
}

} // namespace DictionaryConvert
