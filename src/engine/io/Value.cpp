/*
 * Implements loosely typed values and the shared containers they hold. Lists and dictionaries
 * point to their contents, so a write through one copy shows in the others. Reads treat a null
 * container as empty and answer a missing item with one shared null value, while adding or
 * indexing for a write throws on a null container.
 */
#include "engine/io/Value.h"

#include <stdexcept>

namespace {
const Value& nullValue() {
    static const Value none;
    return none;
}

template <class Contents>
Contents& writable(const std::shared_ptr<Contents>& contents) {
    if (!contents)
        throw std::logic_error("Write to a null list or dictionary");
    return *contents;
}

// Two null containers are equal, but a null one and an empty one are not. The pointer test also
// spares comparing contents with themselves.
template <class Contents>
bool sameContents(const std::shared_ptr<Contents>& a, const std::shared_ptr<Contents>& b) {
    return a == b || (a && b && *a == *b);
}
} // namespace

List::List() : _items(std::make_shared<Items>()) {}
List::List(std::initializer_list<Value> items) : _items(std::make_shared<Items>(items)) {}

bool List::operator==(const List& other) const {
    return sameContents(_items, other._items);
}
size_t List::size() const {
    return _items ? _items->size() : 0;
}
const Value& List::at(size_t index) const {
    return index < size() ? (*_items)[index] : nullValue();
}
const Value* List::begin() const {
    return _items ? _items->data() : nullptr;
}
const Value* List::end() const {
    return begin() + size();
}
Value& List::operator[](size_t index) {
    // An index outside the list throws std::out_of_range here, unlike in the const at.
    return writable(_items).at(index);
}
void List::push_back(Value value) {
    writable(_items).push_back(std::move(value));
}

Dictionary::Dictionary() : _entries(std::make_shared<Entries>()) {}
Dictionary::Dictionary(std::initializer_list<std::pair<std::string, Value>> entries)
    : _entries(std::make_shared<Entries>(entries)) {}

const Dictionary::Entries& Dictionary::entries() const {
    static const Entries none;
    return _entries ? *_entries : none;
}

bool Dictionary::operator==(const Dictionary& other) const {
    return sameContents(_entries, other._entries);
}
size_t Dictionary::size() const {
    return entries().size();
}
bool Dictionary::contains(const std::string& key) const {
    return entries().contains(key);
}

const Value& Dictionary::at(const std::string& key) const {
    const auto found = entries().find(key);
    return found == end() ? nullValue() : found->second;
}

Value& Dictionary::operator[](const std::string& key) {
    return writable(_entries)[key];
}

void Dictionary::erase(const std::string& key) {
    if (_entries)
        _entries->erase(key);
}

void Dictionary::clear() {
    if (_entries)
        _entries->clear();
}

// A null list leaves the data unset, so the result is a null value and isNull holds.
Value::Value(List list) {
    if (list)
        _data = std::move(list);
}

Value::Value(Dictionary dictionary) {
    if (dictionary)
        _data = std::move(dictionary);
}

Value::Value(Object* object) {
    if (object)
        _data = Ref<Object>(object);
}

List Value::list() const {
    // The copy shares its items with the stored list, so writes to it reach this value.
    return getIf<List>() ? *getIf<List>() : List(nullptr);
}
Dictionary Value::dictionary() const {
    return getIf<Dictionary>() ? *getIf<Dictionary>() : Dictionary(nullptr);
}
bool Value::operator==(const Value& other) const {
    // The stored kinds must match too: Value(1) and Value(1.0) differ, as one holds a whole number
    // and the other a double.
    return _data == other._data;
}

std::optional<float> Value::number() const {
    // Large whole numbers are rounded to a float: 16777217 comes out as 16777216.
    if (const auto* whole = getIf<std::int64_t>())
        return static_cast<float>(*whole);
    if (const auto* fraction = getIf<double>())
        return static_cast<float>(*fraction);
    if (const auto* fraction = getIf<float>())
        return *fraction;
    return std::nullopt;
}
