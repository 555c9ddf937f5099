#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

#include <functional>
#include <type_traits>

class EducationData;
class EducationNode;

/// What windows and their components have in common: a way to the running game, and subscriptions
/// that end by themselves, so that no `stop` has to mirror its `start` line by line.
class UIPart : public Component {
public:
    ~UIPart() override;

    EducationNode* mainNode() const;
    EducationData* mainData() const;

    /// Ends early what `listen` began on one event: that of a cell about to be given back, say.
    void unlisten(detail::EventBase& event);

protected:
    /// Runs `handler` on every raise of `event` until this part stops. The handler is a method of this
    /// object or a lambda, which may capture `this`; it takes the event's arguments or none.
    ///
    ///     listen(closeBtn->onClickAction, &BaseUI::closeUI);
    ///     listen(buyBtn->onClickAction, [this] { buy(1); });
    template <class... Args, class Handler>
    void listen(Event<Args...>& event, Handler handler) {
        Lease* current = currentLease();
        const auto kept = std::make_shared<Handler>(std::move(handler));
        current->handlers.push_back(kept);
        event.add(current, [this, current, handler = kept.get()](Args... args) {
            if (current->valid)
                deliver<Args...>(*handler, args...);
        });
    }

    /// Ends everything `listen` began. Stopping does this; a part with a start and stop of its own
    /// calls it there too.
    void unlistenAll();

private:
    /// The receiver that events see. It may outlive this part by the rest of a frame.
    struct Lease : Object {
        bool valid = true;
        /// Kept here and not in the events, so that what they captured is let go with the lease.
        std::vector<std::shared_ptr<void>> handlers;
    };

    template <class Method, class Self>
    Self* ownerOf(Method Self::*) {
        return static_cast<Self*>(this);
    }

    template <class... Args, class Handler>
    void deliver(const Handler& handler, [[maybe_unused]] Args&... args) {
        if constexpr (std::is_member_function_pointer_v<Handler>) {
            auto* self = ownerOf(handler);
            if constexpr (std::is_invocable_v<Handler, decltype(self), Args&...>)
                (self->*handler)(args...);
            else
                (self->*handler)();
        } else if constexpr (std::is_invocable_v<const Handler&, Args&...>) {
            handler(args...);
        } else {
            handler();
        }
    }

    Lease* currentLease();

    Ref<Lease> lease;
};
