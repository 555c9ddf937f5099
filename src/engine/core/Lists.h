#pragma once

#include <algorithm>
#include <vector>

/// Small operations on lists that the rules use everywhere.

/// A copy to walk while handlers may change the list itself.
template <class List>
List snapshot(const List& list) {
    return list;
}

/// The size as the signed number that the rules count in.
template <class List>
int countOf(const List& list) {
    return static_cast<int>(list.size());
}

/// The position of the first equal element, or -1.
template <class T, class Item>
int indexOf(const std::vector<T>& list, const Item& item) {
    const auto found = std::find(list.begin(), list.end(), item);
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

template <class T, class Item>
bool contains(const std::vector<T>& list, const Item& item) {
    return indexOf(list, item) >= 0;
}

/// Removes the first equal element and tells whether there was one.
template <class T, class Item>
bool removeFirst(std::vector<T>& list, const Item& item) {
    const int index = indexOf(list, item);
    if (index >= 0)
        list.erase(list.begin() + index);
    return index >= 0;
}

template <class T, class List>
void appendAll(std::vector<T>& list, const List& more) {
    list.insert(list.end(), more.begin(), more.end());
}

/// The elements that pass the test, in their order.
template <class T, class Test>
std::vector<T> filtered(const std::vector<T>& list, Test test) {
    std::vector<T> passed;
    for (const T& each : list)
        if (test(each))
            passed.push_back(each);
    return passed;
}

/// The first element that passes the test, or an empty one (null for pointers).
template <class T, class Test>
T firstWhere(const std::vector<T>& list, Test test) {
    for (const T& each : list)
        if (test(each))
            return each;
    return T{};
}
