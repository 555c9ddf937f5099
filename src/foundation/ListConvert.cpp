#include "foundation/ListConvert.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/DictionaryConvert.h"

namespace {
template <class Test>
int firstIndexWhere(const List& list, Test test) {
    const Value* found = std::find_if(list.begin(), list.end(), test);
    return found == list.end() ? IC::NotFound : static_cast<int>(found - list.begin());
}
} // namespace

namespace ListConvert {

int getRandomIndexByWeight(const std::vector<int>& weights) {
    if (weights.empty())
        return IC::NotFound;
    int sum = 0;
    for (const int weight : weights)
        sum = saturatingAdd(sum, weight);

    std::int64_t rest = IntConvert::toCCRandomIndex(sum);
    for (int i = 0; i < countOf(weights); ++i) {
        rest -= weights[i];
        if (rest < 0)
            return i;
    }
    Log::info("权重随机失败，未获取到target");
    return IC::NotFound;
}

Value objectValue(const List& list, int index) {
    return index < 0 ? Value() : list.at(index);
}
int intValue(const List& list, int index) {
    return ObjectConvert::toInt(objectValue(list, index));
}
float floatValue(const List& list, int index) {
    return ObjectConvert::toFloat(objectValue(list, index));
}
bool boolValue(const List& list, int index) {
    return ObjectConvert::toBool(objectValue(list, index));
}
std::string stringValue(const List& list, int index) {
    return ObjectConvert::toString(objectValue(list, index));
}
Vec2 vector2Value(const List& list, int index) {
    return ObjectConvert::toVector2(objectValue(list, index));
}
Vec3 vector3Value(const List& list, int index) {
    return ObjectConvert::toVector3(objectValue(list, index));
}
Vec4 vector4Value(const List& list, int index) {
    return ObjectConvert::toVector4(objectValue(list, index));
}
Rect rectValue(const List& list, int index) {
    return ObjectConvert::toRect(objectValue(list, index));
}
Dictionary dictionaryValue(const List& list, int index) {
    return objectValue(list, index).dictionary();
}
List listValue(const List& list, int index) {
    return objectValue(list, index).list();
}

int indexOfInt(const List& list, int i) {
    return firstIndexWhere(list, [i](const Value& item) { return ObjectConvert::toInt(item) == i; });
}

int indexOfFloat(const List& list, float f) {
    return firstIndexWhere(
        list, [f](const Value& item) { return FloatConvert::isAbsZero(ObjectConvert::toFloat(item) - f); });
}

bool containsInt(const List& list, int i) {
    return indexOfInt(list, i) != IC::NotFound;
}
bool containsFloat(const List& list, float f) {
    return indexOfFloat(list, f) != IC::NotFound;
}

List copy(const List& list) {
    List copied = list ? List() : List(nullptr);
    for (const Value& item : list)
        copied.push_back(item);
    return copied;
}

List addList(const List& list1, const List& list2) {
    if (list1.empty())
        return list2;
    if (list2.empty() || list1.sameAs(list2))
        return list1;

    List merged;
    for (size_t i = 0; i < std::max(list1.size(), list2.size()); ++i) {
        const Dictionary first = list1.at(i).dictionary();
        const Dictionary second = list2.at(i).dictionary();
        DictionaryConvert::addEntriesFromDictionary(first, second);
        if (first || second)
            merged.push_back(first ? first : second);
    }
    return merged;
}

} // namespace ListConvert
