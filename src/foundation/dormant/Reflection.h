#pragma once

#include "engine/core/Object.h"

#include <any>
#include <functional>
#include <string>
#include <typeindex>
#include <vector>

/// Calls and creation by name, for the few classes that ask for it:
///
///     Reflection::declare<CheatPanel>("CheatPanel").method("addCoins", &CheatPanel::addCoins);
///
/// The families of game rules do not use it; each has a closed `ClassTable`.
namespace Reflection {

using Arguments = std::vector<std::any>;
using Kinds = std::vector<std::type_index>;

Kinds kindsOf(const Arguments& arguments);

struct MethodInfo {
    std::string name;
    Kinds parameters;
    std::function<void(Object*, const Arguments&)> invoke;
};

struct ClassInfo {
    struct Constructor {
        Kinds parameters;
        std::function<Ref<Object>(const Arguments&)> invoke;
    };
    using Getter = std::function<Ref<Object>()>;

    std::string name;
    /// The declared class whose members this one inherits, if any.
    std::string baseName;
    std::vector<Constructor> constructors;
    std::vector<MethodInfo> methods;
    std::vector<std::pair<std::string, Getter>> staticProperties;
    std::vector<std::pair<std::string, Getter>> staticMethods;
    /// A member-wise copy; empty for a class that cannot be copied.
    std::function<Ref<Object>(const Object&)> copy;
};

/// Null for a name that was never declared.
const ClassInfo* findClass(const std::string& name);
/// An empty description under the name, in place of any earlier one.
ClassInfo& resetClass(const std::string& name);

template <class T>
class Declaration {
public:
    explicit Declaration(ClassInfo& info) : _info(info) {}

    Declaration& base(std::string name) {
        _info.baseName = std::move(name);
        return *this;
    }

    template <class... Args>
    Declaration& constructor() {
        _info.constructors.push_back({{typeid(Args)...}, [](const Arguments& arguments) -> Ref<Object> {
                                          return apply<Args...>(arguments, create<T, const Args&...>);
                                      }});
        return *this;
    }

    Declaration& copyable() {
        _info.copy = [](const Object& source) -> Ref<Object> { return create<T>(dynamic_cast<const T&>(source)); };
        return *this;
    }

    template <class Result, class... Args>
    Declaration& method(std::string name, Result (T::*function)(Args...)) {
        const auto invoke = [function](Object* object, const Arguments& arguments) {
            apply<std::decay_t<Args>...>(arguments, std::bind_front(function, &dynamic_cast<T&>(*object)));
        };
        _info.methods.push_back({std::move(name), {typeid(Args)...}, invoke});
        return *this;
    }

    Declaration& staticProperty(std::string name, ClassInfo::Getter getter) {
        _info.staticProperties.emplace_back(std::move(name), std::move(getter));
        return *this;
    }

    Declaration& staticMethod(std::string name, ClassInfo::Getter function) {
        _info.staticMethods.emplace_back(std::move(name), std::move(function));
        return *this;
    }

private:
    template <class... Args, class Function>
    static auto apply(const Arguments& arguments, Function function) {
        return [&]<size_t... Index>(std::index_sequence<Index...>) {
            return function(std::any_cast<const Args&>(arguments.at(Index))...);
        }
        (std::index_sequence_for<Args...>());
    }

    ClassInfo& _info;
};

/// `name` is what the class's `className` answers.
template <class T>
Declaration<T> declare(const std::string& name) {
    return Declaration<T>(resetClass(name));
}

Ref<Object> readStaticProperty(const ClassInfo* type, const std::string& name);
Ref<Object> callStaticMethod(const ClassInfo* type, const std::string& name);

} // namespace Reflection

namespace ObjectConvert {

/// The method of the object's class, or of a base, that takes these kinds; null when there is none.
/// With `simple` the name alone decides, and it throws when several methods have that name.
const Reflection::MethodInfo* getMethodInfo(const Object* object, const std::string& name,
                                            const Reflection::Kinds& kinds = {}, bool simple = false);
/// Does nothing when the object has no such method.
void invokeMethod(Object* object, const std::string& name, const Reflection::Arguments& arguments = {});
/// The parameterless method bound to the object; empty when there is none.
std::function<void()> getDelegate(Object* object, const std::string& name);

template <class T>
T* getStaticProperty(const Reflection::ClassInfo* type, const std::string& name) {
    return as<T>(Reflection::readStaticProperty(type, name));
}

template <class T>
T* invokeStaticMethod(const Reflection::ClassInfo* type, const std::string& name) {
    return as<T>(Reflection::callStaticMethod(type, name));
}

} // namespace ObjectConvert
