#pragma once

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/core/OrderedMap.h"

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

class Value;

/// A shared list of values, as a JSON array is read. Copies refer to the same list. `List{}` is a
/// new empty list; `List(nullptr)` is no list at all, which tests false and reads as empty.
class List {
public:
    using Items = std::vector<Value>;

    List();
    List(std::nullptr_t) {}
    List(std::initializer_list<Value> items);

    explicit operator bool() const { return _items != nullptr; }
    bool sameAs(const List& other) const { return _items == other._items; }
    bool operator==(const List& other) const;

    size_t size() const;
    bool empty() const { return size() == 0; }
    /// The null value for an index outside the list.
    const Value& at(size_t index) const;
    const Value* begin() const;
    const Value* end() const;

    Value& operator[](size_t index);
    void push_back(Value value);

private:
    std::shared_ptr<Items> _items;
};

/// A shared map of text to values in insertion order, as a JSON object is read. Copies refer to the
/// same entries. `Dictionary{}` is new and empty; `Dictionary(nullptr)` is no dictionary at all,
/// which tests false and reads as empty.
class Dictionary {
public:
    using Entries = OrderedMap<std::string, Value>;

    Dictionary();
    Dictionary(std::nullptr_t) {}
    Dictionary(std::initializer_list<std::pair<std::string, Value>> entries);

    explicit operator bool() const { return _entries != nullptr; }
    bool sameAs(const Dictionary& other) const { return _entries == other._entries; }
    bool operator==(const Dictionary& other) const;

    size_t size() const;
    bool empty() const { return size() == 0; }
    bool contains(const std::string& key) const;
    /// The null value for a missing key.
    const Value& at(const std::string& key) const;
    auto begin() const;
    auto end() const;

    Value& operator[](const std::string& key);
    void erase(const std::string& key);
    void clear();

private:
    const Entries& entries() const;

    std::shared_ptr<Entries> _entries;
};

/// One loosely typed value of a configuration file or a save: null, flag, whole number, fraction,
/// text, list or dictionary. Code may also store vectors and objects. `ObjectConvert` reads it.
class Value {
public:
    Value() = default;
    Value(std::nullptr_t) {}
    template <std::same_as<bool> T>
    Value(T flag) : _data(flag) {}
    template <class T>
    requires((std::integral<T> || std::is_enum_v<T>)&&!std::same_as<T, bool>) Value(T number)
        : _data(static_cast<std::int64_t>(number)) {}
    Value(float number) : _data(number) {}
    Value(double number) : _data(number) {}
    Value(std::string text) : _data(std::move(text)) {}
    Value(std::string_view text) : _data(std::string(text)) {}
    Value(const char* text) : _data(std::string(text)) {}
    Value(List list);
    Value(Dictionary dictionary);
    Value(Vec2 vector) : _data(vector) {}
    Value(Vec3 vector) : _data(vector) {}
    Value(Vec4 vector) : _data(vector) {}
    Value(Rect rect) : _data(rect) {}
    explicit Value(Object* object);

    template <class T>
    Value(const std::vector<T>& items) {
        List list;
        for (const T& item : items)
            list.push_back(Value(item));
        _data = std::move(list);
    }

    bool isNull() const { return std::holds_alternative<std::monostate>(_data); }
    /// The stored number, whole or not; nothing for any other kind of value.
    std::optional<float> number() const;
    /// The stored value when it is exactly a T. Whole numbers are `std::int64_t`.
    template <class T>
    const T* getIf() const {
        return std::get_if<T>(&_data);
    }
    /// The stored list or dictionary itself; a null one for any other kind.
    List list() const;
    Dictionary dictionary() const;

    /// Lists and dictionaries compare by content.
    bool operator==(const Value& other) const;

private:
    std::variant<std::monostate, bool, std::int64_t, float, double, std::string, List, Dictionary, Vec2, Vec3, Vec4,
                 Rect, Ref<Object>>
        _data;
};

inline auto Dictionary::begin() const {
    return entries().begin();
}
inline auto Dictionary::end() const {
    return entries().end();
}
