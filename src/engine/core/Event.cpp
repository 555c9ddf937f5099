#include "engine/core/Event.h"

#include <algorithm>

namespace detail {

std::size_t EventBase::size() const {
    if (!subscribers_)
        return 0;
    return std::ranges::count_if(*subscribers_, [](const Subscriber& each) { return !each.isGone(); });
}

std::vector<Subscriber>& EventBase::editable() {
    if (!subscribers_)
        subscribers_ = std::make_shared<std::vector<Subscriber>>();
    else if (subscribers_.use_count() > 1)
        subscribers_ = std::make_shared<std::vector<Subscriber>>(*subscribers_);
    std::erase_if(*subscribers_, [](const Subscriber& each) { return each.isGone(); });
    return *subscribers_;
}

void EventBase::append(Object* receiver, MethodKey method, std::shared_ptr<void> handler) {
    editable().push_back({receiver, receiver != nullptr, method, std::move(handler)});
}

void EventBase::dropLast(const Object* receiver, MethodKey method) {
    if (!subscribers_)
        return;
    auto& list = editable();
    const auto found = std::find_if(list.rbegin(), list.rend(), [&](const Subscriber& each) {
        return each.receiver.get() == receiver && each.method == method;
    });
    if (found != list.rend())
        list.erase(std::next(found).base());
}

void EventBase::dropAll(const Object* receiver) {
    if (subscribers_)
        std::erase_if(editable(), [&](const Subscriber& each) { return each.receiver.get() == receiver; });
}

} // namespace detail
