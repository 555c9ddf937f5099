#pragma once

#include "engine/core/Object.h"

#include <map>
#include <stdexcept>
#include <string>
#include <string_view>

/// Raised when a name asks for a class that its family does not have.
class UnknownClassError : public std::runtime_error {
public:
    explicit UnknownClassError(std::string_view name) : std::runtime_error("Unknown class: " + std::string(name)) {}
};

/// Creation by name for one family of classes. A family writes its table out in one place:
///
///     using Table = ClassTable<TripBaseObject, BattleObject*, TripData*>;
///     static const Table table{
///         Table::row<TripObject_Battle>("TripObject_Battle"),
///         Table::row<TripObject_Shop>("TripObject_Shop"),
///     };
template <class Base, class... Args>
class ClassTable {
public:
    using Factory = Ref<Base> (*)(Args...);
    using Row = std::pair<const std::string, Factory>;

    template <class Class>
    static Row row(std::string name) {
        return {std::move(name), &construct<Class>};
    }

    ClassTable() = default;
    ClassTable(std::initializer_list<Row> rows) : _factories(rows) {}

    template <class Class>
    void add(std::string name) {
        _factories.insert(row<Class>(std::move(name)));
    }

    bool contains(std::string_view name) const { return _factories.find(name) != _factories.end(); }

    /// Throws `UnknownClassError` for a name that is not in the table.
    Ref<Base> make(std::string_view name, Args... args) const {
        const auto found = _factories.find(name);
        if (found == _factories.end())
            throw UnknownClassError(name);
        return found->second(args...);
    }

    /// Every name, in alphabetical order.
    std::vector<std::string> names() const {
        std::vector<std::string> all;
        for (const auto& entry : _factories)
            all.push_back(entry.first);
        return all;
    }

private:
    template <class Class>
    static Ref<Base> construct(Args... args) {
        return create<Class>(args...);
    }

    std::map<std::string, Factory, std::less<>> _factories;
};
