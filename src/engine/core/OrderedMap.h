/*
 * Stores key and value pairs in a vector in the order they were added. Look-ups by key go through
 * `position`, which gives the index of the entry or the size when there is none; the callers turn
 * that one answer into an end iterator, an exception, a fallback or a new entry. Keys need only
 * `==`, neither a hash nor an ordering.
 */
#pragma once

#include <initializer_list>
#include <stdexcept>
#include <utility>
#include <vector>

/// A map that keeps insertion order, for wherever the order of entries reaches the game. Look-up is a linear search,
/// which suits the handful to few hundred entries that these maps hold. Adding or erasing moves the entries.
template <class Key, class Mapped>
class OrderedMap {
public:
    using value_type = std::pair<Key, Mapped>;
    using iterator = typename std::vector<value_type>::iterator;
    using const_iterator = typename std::vector<value_type>::const_iterator;

    OrderedMap() = default;
    // Entries are taken as they come, so their keys should differ: a look-up sees only the first
    // of equal keys.
    OrderedMap(std::initializer_list<value_type> entries) : _entries(entries) {}

    iterator begin() { return _entries.begin(); }
    iterator end() { return _entries.end(); }
    const_iterator begin() const { return _entries.begin(); }
    const_iterator end() const { return _entries.end(); }
    std::size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    void clear() { _entries.clear(); }

    // For a missing key this is `begin() + size()`, which is `end()`.
    iterator find(const Key& key) { return begin() + position(key); }
    const_iterator find(const Key& key) const { return begin() + position(key); }
    bool contains(const Key& key) const { return position(key) < size(); }

    // A missing key gives an index of `size()`, for which the vector throws `std::out_of_range`.
    Mapped& at(const Key& key) { return _entries.at(position(key)).second; }
    const Mapped& at(const Key& key) const { return _entries.at(position(key)).second; }

    /// The value under the key, or the fallback.
    Mapped get(const Key& key, Mapped fallback = {}) const {
        const auto index = position(key);
        return index < size() ? _entries[index].second : fallback;
    }

    // Adds a default value at the end for a missing key. The reference holds only until entries
    // are next added or erased.
    Mapped& operator[](const Key& key) {
        const auto index = position(key);
        if (index == size())
            _entries.emplace_back(key, Mapped{});
        return _entries[index].second;
    }

    bool erase(const Key& key) {
        const auto index = position(key);
        if (index == size())
            return false;
        // Later entries move down by one and keep their order; a key added again afterwards goes
        // to the end.
        _entries.erase(begin() + index);
        return true;
    }

    std::vector<Key> keys() const {
        std::vector<Key> all;
        for (const auto& entry : _entries)
            all.push_back(entry.first);
        return all;
    }

    std::vector<Mapped> values() const {
        std::vector<Mapped> all;
        for (const auto& entry : _entries)
            all.push_back(entry.second);
        return all;
    }

    // Order counts: the same pairs inserted in another order compare unequal.
    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

private:
    // With the keys a, b and c, looking for b gives 1 and looking for d gives 3.
    std::size_t position(const Key& key) const {
        std::size_t index = 0;
        for (const auto& entry : _entries) {
            if (entry.first == key)
                break;
            ++index;
        }
        return index;
    }

    std::vector<value_type> _entries;
};
