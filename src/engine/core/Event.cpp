/*
 * Holds the subscriber list of an event as a shared vector that is swapped for a copy, not
 * altered, while a raise still holds it. Appending and dropping go through `editable`, which also
 * sweeps out freed receivers, whereas counting only skips them.
 */
#include "engine/core/Event.h"

#include <algorithm>

namespace detail {

std::size_t EventBase::size() const {
    if (!_subscribers)
        return 0;
    return std::ranges::count_if(*_subscribers, [](const Subscriber& each) { return !each.isGone(); });
}

std::vector<Subscriber>& EventBase::editable() {
    if (!_subscribers)
        _subscribers = std::make_shared<std::vector<Subscriber>>();
    else if (_subscribers.use_count() > 1)
        _subscribers = std::make_shared<std::vector<Subscriber>>(*_subscribers);
    std::erase_if(*_subscribers, [](const Subscriber& each) { return each.isGone(); });
    return *_subscribers;
}

void EventBase::append(Object* receiver, MethodKey method, std::shared_ptr<void> handler) {
    editable().push_back({receiver, receiver != nullptr, method, std::move(handler)});
}

void EventBase::dropLast(const Object* receiver, MethodKey method) {
    if (!_subscribers)
        return;
    // The sweep inside `editable` comes first, so a freed receiver, which reads as null, can't
    // match a null `receiver`.
    auto& list = editable();
    const auto found = std::find_if(list.rbegin(), list.rend(), [&](const Subscriber& each) {
        return each.receiver.get() == receiver && each.method == method;
    });
    // `base()` points one past the match, hence the extra step before erasing.
    if (found != list.rend())
        list.erase(std::next(found).base());
}

void EventBase::dropAll(const Object* receiver) {
    if (_subscribers)
        std::erase_if(editable(), [&](const Subscriber& each) { return each.receiver.get() == receiver; });
}

} // namespace detail
