/*
 * Keeps a list of listeners for each message name and calls them in turn when a message of that
 * name is sent. Both ways of sending end in `DoMessageDispatcher`, which calls the listeners
 * before it returns; a name without listeners is ignored.
 */
#include "dormant/toolkit/MessageCenter.h"

#include "engine/core/Lists.h"

Message::Message(std::string name, Object* sender, Value content, const std::vector<Dictionary>& payloads)
    : Name(std::move(name)), Sender(sender), Content(std::move(content)) {
    for (const Dictionary& payload : payloads)
        for (const auto& [key, value] : payload)
            Add(key, value);
}

void Message::Send() const {
    MessageCenter::Instance()->SendMessage(*this);
}

void MessageCenter::AddListener(const std::string& name, const MessageEvent& listener) {
    // Creates an empty entry for a new name, which is given its list at once, so stored lists are
    // never null.
    auto& listeners = dicMessageEvents[name];
    if (!listeners)
        listeners = std::make_shared<std::vector<MessageEvent>>();
    if (!contains(*listeners, listener))
        listeners->push_back(listener);
}

void MessageCenter::RemoveListener(const std::string& name, const MessageEvent& listener) {
    const auto found = dicMessageEvents.find(name);
    // The entry goes with its last listener, which keeps `hasListeners` truthful.
    if (found != dicMessageEvents.end() && removeFirst(*found->second, listener) && found->second->empty())
        dicMessageEvents.erase(found);
}

void MessageCenter::SendMessage(const std::string& name, Object* sender, Value content,
                                const std::vector<Dictionary>& payloads) const {
    DoMessageDispatcher(Message(name, sender, std::move(content), payloads));
}

void MessageCenter::DoMessageDispatcher(const Message& message) const {
    const auto found = dicMessageEvents.find(message.Name);
    if (found == dicMessageEvents.end())
        return;
    // The live list is walked, so a listener added on the way hears this message too.
    const auto listeners = found->second;
    // Goes by index and rereads the size, because a listener added during a call may move the
    // vector's storage and would invalidate iterators. The shared pointer held here keeps the list
    // alive even if its entry is erased meanwhile.
    for (std::size_t i = 0; i < listeners->size(); ++i)
        (*listeners)[i](message);
}
