#pragma once

#include "engine/core/Lists.h"
#include "engine/io/Value.h"
#include "foundation/IC.h"
#include "foundation/IntConvert.h"

#include <algorithm>
#include <climits>

/// Anything that takes part in weighted picks.
class IWeightObject {
public:
    virtual ~IWeightObject() = default;
    virtual int weight() const = 0;
};

/// Random picks and shuffles from the shared generator, and forgiving reads of list elements.
/// A pick from an empty list gives null, or zero.
namespace ListConvert {

/// The index of a pick by these weights; `IC::NotFound`, logged, when none can be picked.
int getRandomIndexByWeight(const std::vector<int>& weights);

/// Removes and returns an element, by default the last.
template <class T>
T pop(std::vector<T>& list, int index = IC::NotFound) {
    const int at = index == IC::NotFound ? countOf(list) - 1 : index;
    T item = std::move(list.at(at));
    list.erase(list.begin() + at);
    return item;
}

template <class T>
T getRandomOne(const std::vector<T>& list) {
    return list.empty() ? T() : list[IntConvert::toCCRandomIndex(countOf(list))];
}

template <class T>
T getRandomOneByRemove(std::vector<T>& list) {
    return list.empty() ? T() : pop(list, IntConvert::toCCRandomIndex(countOf(list)));
}

/// Drops random elements until at most `most` are left, which keep their order.
template <class T>
void keepRandom(std::vector<T>& list, int most) {
    while (countOf(list) > std::max(most, 0))
        getRandomOneByRemove(list);
}

template <class T>
T getRandomOne(std::vector<T>& list, bool remove) {
    return remove ? getRandomOneByRemove(list) : getRandomOne(list);
}

template <class T>
int getRandomIndexByWeight(const std::vector<T>& list) {
    std::vector<int> weights;
    weights.reserve(list.size());
    for (const T& item : list)
        weights.push_back(item->weight());
    return getRandomIndexByWeight(weights);
}

template <class T>
T getRandomOneByWeight(const std::vector<T>& list) {
    const int index = getRandomIndexByWeight(list);
    return index == IC::NotFound ? T() : list[index];
}

template <class T>
T getRandomOneByWeightRemove(std::vector<T>& list) {
    const int index = getRandomIndexByWeight(list);
    return index == IC::NotFound ? T() : pop(list, index);
}

template <class T>
T getRandomOneByWeight(std::vector<T>& list, bool remove) {
    return remove ? getRandomOneByWeightRemove(list) : getRandomOneByWeight(list);
}

/// Every element of every inner list has the same chance.
template <class T>
T getRandomSubEle(std::vector<std::vector<T>>& lists, bool remove = false) {
    std::vector<T>* chosen = nullptr;
    int total = 0;
    for (auto& list : lists) {
        total += countOf(list);
        if (IntConvert::toCCRandomIndex(total) < countOf(list))
            chosen = &list;
    }
    return chosen ? getRandomOne(*chosen, remove) : T();
}

/// Each element as many times as its weight, shuffled.
template <class T>
std::vector<T> getShuffedArrayByWeight(const std::vector<T>& list) {
    std::vector<T> entries;
    for (const T& item : list)
        entries.insert(entries.end(), std::max(item->weight(), 0), item);
    for (int i = 0; i < countOf(entries) - 1; ++i)
        std::swap(entries[i], entries[i + IntConvert::toCCRandomIndex(countOf(entries) - i)]);
    return entries;
}

template <class T>
void shuffle(std::vector<T>& list, int startIndex = 0, int endIndex = INT_MAX) {
    for (int end = std::min(endIndex, countOf(list)); end > startIndex + 1; --end)
        std::swap(list[startIndex + IntConvert::toCCRandomIndex(end - startIndex)], list[end - 1]);
}

template <class T>
void sortByRandom(std::vector<T>& list) {
    std::vector<T> rest = std::exchange(list, {});
    while (!rest.empty())
        list.push_back(getRandomOneByRemove(rest));
}

template <class T>
T objectValue(const std::vector<T>& list, int index) {
    return index >= 0 && index < countOf(list) ? list[index] : T();
}

template <class T>
std::vector<T> listValue(const std::vector<std::vector<T>>& lists, int index, const std::vector<T>& defaultList = {}) {
    return index >= 0 && index < countOf(lists) ? lists[index] : defaultList;
}

inline int intValue(const std::vector<int>& list, int index) {
    return objectValue(list, index);
}
// Dormant.
inline float floatValue(const std::vector<float>& list, int index) {
    return objectValue(list, index);
}

Value objectValue(const List& list, int index);          // Dormant.
int intValue(const List& list, int index);               // Dormant.
float floatValue(const List& list, int index);           // Dormant.
bool boolValue(const List& list, int index);             // Dormant.
std::string stringValue(const List& list, int index);    // Dormant.
Vec2 vector2Value(const List& list, int index);          // Dormant.
Vec3 vector3Value(const List& list, int index);          // Dormant.
Vec4 vector4Value(const List& list, int index);          // Dormant.
Rect rectValue(const List& list, int index);             // Dormant.
Dictionary dictionaryValue(const List& list, int index); // Dormant.
List listValue(const List& list, int index);             // Dormant.

int indexOfInt(const List& list, int i);       // Dormant.
bool containsInt(const List& list, int i);     // Dormant.
int indexOfFloat(const List& list, float f);   // Dormant.
bool containsFloat(const List& list, float f); // Dormant.
List copy(const List& list);                   // Dormant.
/// Merges two lists of dictionaries index by index, into the dictionaries of the first.
List addList(const List& list1, const List& list2); // Dormant.

template <class Items>
bool isEmpty(const Items& list) {
    return list.empty();
}
template <class T>
const T& back(const std::vector<T>& list) {
    return list.at(list.size() - 1);
}

using ::contains;
using ::indexOf;
template <class T, class Item>
bool remove(std::vector<T>& list, const Item& item) {
    return removeFirst(list, item);
}

template <class Items, class Predicate>
int countItem(const Items& list, Predicate predicate) {
    return static_cast<int>(std::count_if(list.begin(), list.end(), predicate));
}

/// The elements of list1 that list2 holds, each once.
template <class T>
std::vector<T> interSect(const std::vector<T>& list1, const std::vector<T>& list2) {
    std::vector<T> shared;
    for (const T& item : list1)
        if (contains(list2, item) && !contains(shared, item))
            shared.push_back(item);
    return shared;
}

} // namespace ListConvert
