#pragma once

#include "engine/core/Event.h"

/// The events that one receiver listens to, so that it can leave them all at once when it stops.
class Subscriptions {
public:
    /// `source` is the object that `event` belongs to.
    template <class Receiver, class Function, class... Args>
    void add(Object* source, Event<Args...>& event, Receiver* receiver, Function function) {
        event.add(receiver, std::move(function));
        _entries.push_back({source, &event});
    }

    void leaveAll(Object* receiver) {
        for (const Entry& entry : std::exchange(_entries, {}))
            if (entry.source)
                entry.event->removeAll(receiver);
    }

    /// Leaves the events of one source.
    void leave(const Object* source, Object* receiver) {
        std::erase_if(_entries, [&](const Entry& entry) {
            if (entry.source == source)
                entry.event->removeAll(receiver);
            return entry.source == source;
        });
    }

private:
    struct Entry {
        Handle<Object> source;
        detail::EventBase* event;
    };

    std::vector<Entry> _entries;
};
