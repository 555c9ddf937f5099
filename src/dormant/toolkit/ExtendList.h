/*
 * Wraps a vector and an ordered map so that readers can share one snapshot of the items instead of
 * copying them for each walk. Changes mark the snapshot stale, and the next call that refreshes it
 * builds a new one. A snapshot is never edited, only replaced, and its shared pointer keeps it
 * alive for whoever still holds it. The const references to the live containers give no such
 * protection.
 */
#pragma once

#include "engine/core/Lists.h"
#include "engine/core/OrderedMap.h"

#include <memory>

/// A copy of a collection's items that is made again only after a change. Whoever holds an older copy
/// keeps it as it was, so it can be walked while the collection changes.
template <class T>
class CachedArray {
public:
    using Array = std::shared_ptr<const std::vector<T>>;

    // One empty array serves all caches of the same item type, so a new collection has a snapshot
    // that is not null without allocating its own.
    static const Array& staticArray() {
        static const Array empty = std::make_shared<const std::vector<T>>();
        return empty;
    }

    // Only sets a flag, so a run of changes costs one copy: three calls to `Add` followed by
    // `ToArray` copy the list once.
    void markStale() { _needUpdate = true; }
    const Array& current() const { return _array; }

    template <class MakeItems>
    const Array& refreshed(MakeItems makeItems) {
        // Reads and clears the flag in one step. A second call with no change in between skips
        // `makeItems` and returns the same pointer.
        if (std::exchange(_needUpdate, false))
            _array = std::make_shared<const std::vector<T>>(makeItems());
        return _array;
    }

private:
    Array _array = staticArray();
    // False at first, because the shared empty array already matches an empty collection.
    bool _needUpdate = false;
};

/// A list that is walked often and changed rarely.
template <class T>
class ExtendList {
public:
    using Items = typename CachedArray<T>::Array;

    /// Whether `Array` brings a stale copy up to date; otherwise `update` does.
    bool autoUpdate = true;

    const std::vector<T>& list() const { return _list; }
    int Count() const { return countOf(_list); }
    // Refreshes whatever `autoUpdate` says.
    Items ToArray() {
        return _array.refreshed([this] { return _list; });
    }
    // With `autoUpdate` off this may lag behind `list()` until `update` or `ToArray` is called.
    Items Array() { return autoUpdate ? ToArray() : _array.current(); }
    void update(float /*dt*/) { ToArray(); }

    void Add(T item) { edit().push_back(std::move(item)); }
    template <class Sequence>
    void AddRange(const Sequence& items) {
        appendAll(edit(), items);
    }
    // `index` may run from 0 to `Count()`, where `Count()` appends. The caller must keep to that
    // range, since only `Set` and `operator[]` check theirs.
    void Insert(int index, T item) { edit().insert(_list.begin() + index, std::move(item)); }
    void Set(int index, T item) { edit().at(index) = std::move(item); }
    void Clear() { edit().clear(); }
    // Marks the snapshot stale even when nothing matches, which costs one needless copy at most.
    bool Remove(const T& item) { return removeFirst(edit(), item); }
    void RemoveAt(int index) { RemoveRange(index, 1); }
    // Takes out the items from `index` up to but not including `index + count`: 2 and 3 remove
    // items 2, 3 and 4. The whole range must lie within the list.
    void RemoveRange(int index, int count) { edit().erase(_list.begin() + index, _list.begin() + index + count); }
    template <class Test>
    int RemoveAll(Test test) {
        return static_cast<int>(std::erase_if(edit(), test));
    }
    template <class Less>
    void Sort(Less less) {
        // Stable, so items that compare equal keep their order.
        std::ranges::stable_sort(edit(), less);
    }
    // Resets the whole object, so `autoUpdate` is true again afterwards, whereas `Clear` leaves it
    // alone. Snapshots already handed out keep their items.
    void Recycle() { *this = ExtendList(); }

    const T& operator[](int index) const { return _list.at(index); }
    auto begin() const { return _list.begin(); }
    auto end() const { return _list.end(); }
    bool Contains(const T& item) const { return contains(_list, item); }
    int IndexOf(const T& item) const { return indexOf(_list, item); }
    template <class Output>
    void CopyTo(Output output) const {
        std::ranges::copy(_list, output);
    }
    template <class Test>
    T Find(Test test) const {
        return firstWhere(_list, test);
    }
    template <class Test>
    std::vector<T> FindAll(Test test) const {
        return filtered(_list, test);
    }

    template <class Test>
    int FindIndex(Test test) const {
        const auto found = std::ranges::find_if(_list, test);
        return found == end() ? -1 : static_cast<int>(found - begin());
    }

private:
    // The way in for changes to `_list`. Marking before the change is enough, because the copy is
    // made only when asked for; but the reference must not be kept, as a change made through it
    // after a refresh would go unnoticed.
    std::vector<T>& edit() {
        _array.markStale();
        return _list;
    }

    std::vector<T> _list;
    CachedArray<T> _array;
};

/// The same for a map and its values.
template <class Key, class T>
class ExtendDictionary {
public:
    using Values = typename CachedArray<T>::Array;

    const OrderedMap<Key, T>& dictionary() const { return _dictionary; }
    int Count() const { return countOf(_dictionary); }
    Values ToValues() {
        return _values.refreshed([this] { return getValuesList(); });
    }
    void update(float /*dt*/) { ToValues(); }

    /// Throws when the key is already there.
    void Add(const Key& key, T value) {
        // Tested first because `Set` overwrites silently. When this throws, neither the map nor
        // the snapshot has changed.
        if (_dictionary.contains(key))
            throw std::invalid_argument("The dictionary already holds this key");
        Set(key, std::move(value));
    }

    void Set(const Key& key, T value) {
        _values.markStale();
        _dictionary[key] = std::move(value);
    }

    void Clear() {
        _values.markStale();
        _dictionary.clear();
    }

    /// Throws for an absent key.
    const T& operator[](const Key& key) const { return _dictionary.at(key); }
    // Points at the value inside the map, not at a copy, so do not hold it across changes to the
    // map.
    const T* TryGetValue(const Key& key) const { return _dictionary.contains(key) ? &_dictionary.at(key) : nullptr; }
    T objectValue(const Key& key, T defaultValue = {}) const { return _dictionary.get(key, std::move(defaultValue)); }
    std::vector<T> getValuesList() const { return _dictionary.values(); }
    auto begin() const { return _dictionary.begin(); }
    auto end() const { return _dictionary.end(); }

private:
    OrderedMap<Key, T> _dictionary;
    CachedArray<T> _values;
};
