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
    OrderedMap(std::initializer_list<value_type> entries) : entries_(entries) {}

    iterator begin() { return entries_.begin(); }
    iterator end() { return entries_.end(); }
    const_iterator begin() const { return entries_.begin(); }
    const_iterator end() const { return entries_.end(); }
    std::size_t size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }
    void clear() { entries_.clear(); }

    iterator find(const Key& key) { return begin() + position(key); }
    const_iterator find(const Key& key) const { return begin() + position(key); }
    bool contains(const Key& key) const { return position(key) < size(); }

    Mapped& at(const Key& key) { return entries_.at(position(key)).second; }
    const Mapped& at(const Key& key) const { return entries_.at(position(key)).second; }

    /// The value under the key, or the fallback.
    Mapped get(const Key& key, Mapped fallback = {}) const {
        const auto index = position(key);
        return index < size() ? entries_[index].second : fallback;
    }

    Mapped& operator[](const Key& key) {
        const auto index = position(key);
        if (index == size())
            entries_.emplace_back(key, Mapped{});
        return entries_[index].second;
    }

    bool erase(const Key& key) {
        const auto index = position(key);
        if (index == size())
            return false;
        entries_.erase(begin() + index);
        return true;
    }

    std::vector<Key> keys() const {
        std::vector<Key> all;
        for (const auto& entry : entries_)
            all.push_back(entry.first);
        return all;
    }

    std::vector<Mapped> values() const {
        std::vector<Mapped> all;
        for (const auto& entry : entries_)
            all.push_back(entry.second);
        return all;
    }

    bool operator==(const OrderedMap& other) const { return entries_ == other.entries_; }

private:
    std::size_t position(const Key& key) const {
        std::size_t index = 0;
        for (const auto& entry : entries_) {
            if (entry.first == key)
                break;
            ++index;
        }
        return index;
    }

    std::vector<value_type> entries_;
};
