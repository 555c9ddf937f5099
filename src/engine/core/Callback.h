#pragma once

#include "engine/core/Object.h"

#include <functional>

namespace detail {
/// Calls a method or function with the arguments, or without them if it takes none.
template <class Receiver, class Function, class... Args>
void callHandler([[maybe_unused]] Receiver* receiver, Function& function, [[maybe_unused]] Args&... args) {
    if constexpr (std::is_member_function_pointer_v<Function>) {
        if constexpr (std::is_invocable_v<Function, Receiver*, Args&...>)
            (receiver->*function)(args...);
        else
            (receiver->*function)();
    } else if constexpr (std::is_invocable_v<Function&, Args&...>) {
        function(args...);
    } else {
        function();
    }
}

/// A function that has said what becomes of it when its owner goes. `Pointer` is that answer.
template <class Pointer, class Function>
struct Deferred {
    Pointer owner;
    Function function;

    template <class... Args>
    void operator()(Args&&... args) {
        if constexpr (std::is_null_pointer_v<Pointer>)
            callHandler(static_cast<Object*>(nullptr), function, args...);
        else if (auto* receiver = owner.get())
            callHandler(receiver, function, args...);
    }
};
} // namespace detail

/// Work for later: a tween's completion, a projectile's arrival, a reply. It cannot be made from a bare lambda, only
/// through `whileAlive`, `keepingAlive` or `unowned`, so nothing deferred captures `this` on trust.
/// Calling an empty callback does nothing.
template <class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    template <class Pointer, class Function>
    Callback(detail::Deferred<Pointer, Function> work) : _function(std::move(work)) {}

    explicit operator bool() const { return static_cast<bool>(_function); }

    void operator()(Args... args) const {
        // The work may replace the callback that holds it, so run a copy.
        if (auto function = _function)
            function(args...);
    }

private:
    std::function<void(Args...)> _function;
};

/// Runs the method or lambda only if `owner` has not been freed by then.
template <class Owner, class Function>
auto whileAlive(Owner* owner, Function function) {
    return detail::Deferred<Handle<Owner>, Function>{owner, std::move(function)};
}

/// Keeps `owner` until the callback is dropped, so the method or lambda runs even after the owner was stopped.
template <class Owner, class Function>
auto keepingAlive(Owner* owner, Function function) {
    return detail::Deferred<Ref<Owner>, Function>{owner, std::move(function)};
}

/// For a lambda that captures only values, `Ref`s and `Handle`s.
template <class Function>
auto unowned(Function function) {
    return detail::Deferred<std::nullptr_t, Function>{nullptr, std::move(function)};
}
