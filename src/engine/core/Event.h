#pragma once

#include "engine/core/Callback.h"

#include <array>
#include <cstring>
#include <memory>

namespace detail {
/// Tells one method from another, whatever their class and signature.
using MethodKey = std::array<std::byte, 2 * sizeof(void*)>;

template <class Function>
MethodKey keyOf([[maybe_unused]] const Function& function) {
    MethodKey key{};
    if constexpr (std::is_member_function_pointer_v<Function>)
        std::memcpy(key.data(), &function, sizeof function);
    return key;
}

struct Subscriber {
    Handle<Object> receiver;
    bool hasReceiver = false;
    MethodKey method{};
    std::shared_ptr<void> handler; // a std::function of the event's signature

    bool isGone() const { return hasReceiver && !receiver; }
};

/// The subscriber list of an event. It is copied on change, so a raise in progress keeps its snapshot for free.
class EventBase {
public:
    /// Removes every subscription of the receiver, lambdas included.
    template <class Receiver>
    void removeAll(Receiver* receiver) {
        dropAll(toObject(receiver));
    }
    void clear() { _subscribers.reset(); }
    bool empty() const { return size() == 0; }
    std::size_t size() const;

protected:
    void append(Object* receiver, MethodKey method, std::shared_ptr<void> handler);
    void dropLast(const Object* receiver, MethodKey method);
    void dropAll(const Object* receiver);

    std::shared_ptr<std::vector<Subscriber>> _subscribers;

private:
    std::vector<Subscriber>& editable();
};
} // namespace detail

/// A multicast event. Raising it calls those who were subscribed at that moment, in the order they subscribed (that
/// order is gameplay), and passes over receivers that have been freed. A handler may leave out all the arguments.
template <class... Args>
class Event : public detail::EventBase {
public:
    /// Subscribes a method of the receiver, or a lambda that may use the receiver.
    template <class Receiver, class Function>
    void add(Receiver* receiver, Function function) {
        const auto method = detail::keyOf(function);
        append(detail::toObject(receiver), method,
               share([receiver, function](Args... args) mutable { detail::callHandler(receiver, function, args...); }));
    }

    /// Subscribes a callback, which stays until the event is cleared.
    void add(Callback<Args...> callback) { append(nullptr, {}, share(std::move(callback))); }

    /// Removes the latest subscription of this method; subscribing twice takes two removals.
    template <class Receiver, class Method>
    void remove(Receiver* receiver, Method method) {
        static_assert(std::is_member_function_pointer_v<Method>, "lambdas are removed with removeAll");
        dropLast(detail::toObject(receiver), detail::keyOf(method));
    }

    void operator()(Args... args) const {
        if (!_subscribers)
            return;
        const auto snapshot = _subscribers;
        for (const auto& subscriber : *snapshot)
            if (!subscriber.isGone())
                (*static_cast<Handler*>(subscriber.handler.get()))(args...);
    }

private:
    using Handler = std::function<void(Args...)>;

    static std::shared_ptr<void> share(Handler handler) { return std::make_shared<Handler>(std::move(handler)); }
};
