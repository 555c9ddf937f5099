#pragma once

#include "engine/core/Callback.h"
#include "engine/io/Value.h"
#include "foundation/Singleton.h"

#include <any>
#include <map>
#include <string>
#include <vector>

namespace ZentuFrameWork {

/// The names that messages are sent under.
namespace MessageType {
inline constexpr const char* PopupUIBack = "PopupUIBack";
inline constexpr const char* CardActStateCheck = "CardActStateCheck";
inline constexpr const char* PostProcessEvent = "PostProcessEvent";
inline constexpr const char* ShowTipText = "ShowTipText";
inline constexpr const char* QuitFight = "QuitFight";
inline constexpr const char* SlotCardChanged = "SlotCardChanged";
inline constexpr const char* LockOrUnlockAction = "LockOrUnlockAction";
inline constexpr const char* TestAdd = "TestAdd";
inline constexpr const char* TestRemove = "TestRemove";
inline constexpr const char* TalkingUIBack = "TalkingUIBack";
inline constexpr const char* MoveCamara = "MoveCamara";
inline constexpr const char* CamaraShake = "CamaraShake";
inline constexpr const char* CamaraSizeChange = "CamaraSizeChange";
inline constexpr const char* IsKeyboardOrGamePad = "IsKeyboardOrGamePad";
inline constexpr const char* AchievementCheck = "AchievementCheck";
} // namespace MessageType

/// A named message with a payload of keyed values. A copy has a payload of its own.
class Message {
public:
    /// The entries of `payloads` are copied in order, so a later key wins.
    Message(std::string name, Object* sender, Value content = {}, const std::vector<Dictionary>& payloads = {});

    std::string Name;
    Handle<Object> Sender;
    Value Content;

    /// The null value for a missing key.
    Value operator[](const std::string& key) const { return dicDatas.get(key); }
    void Add(const std::string& key, Value value) { dicDatas[key] = std::move(value); }
    void Remove(const std::string& key) { dicDatas.erase(key); }
    auto begin() const { return dicDatas.begin(); }
    auto end() const { return dicDatas.end(); }

    void Send() const;

private:
    OrderedMap<std::string, Value> dicDatas;
};

/// A method that hears messages for as long as its object lives. Two of the same object and method are equal.
class MessageEvent {
public:
    template <class Receiver, class Method>
    MessageEvent(Receiver* receiver, Method method)
        : receiver(receiver), call(whileAlive(receiver, method)), method(method), isSameMethod(&holds<Method>) {}

    void operator()(const Message& message) const { call(message); }
    bool operator==(const MessageEvent& other) const {
        return receiver.get() == other.receiver.get() && isSameMethod(method, other.method);
    }

private:
    template <class Method>
    static bool holds(const std::any& own, const std::any& other) {
        const auto* found = std::any_cast<Method>(&other);
        return found && *found == std::any_cast<Method>(own);
    }

    Handle<Object> receiver;
    Callback<const Message&> call;
    std::any method;
    bool (*isSameMethod)(const std::any&, const std::any&);
};

/// A bus on which messages go by name to their listeners, in the order those subscribed.
class MessageCenter : public Singleton<MessageCenter> {
public:
    /// Adding a listener twice changes nothing.
    void AddListener(const std::string& name, const MessageEvent& listener);
    void RemoveListener(const std::string& name, const MessageEvent& listener);
    void RemoveAllListener() { dicMessageEvents.clear(); }
    bool hasListeners(const std::string& name) const { return dicMessageEvents.contains(name); }

    void SendMessage(const Message& message) const { DoMessageDispatcher(message); }
    void SendMessage(const std::string& name, Object* sender, Value content = {},
                     const std::vector<Dictionary>& payloads = {}) const;

private:
    void DoMessageDispatcher(const Message& message) const;

    std::map<std::string, std::shared_ptr<std::vector<MessageEvent>>> dicMessageEvents;
};

} // namespace ZentuFrameWork

namespace MessageType = ZentuFrameWork::MessageType;
using ZentuFrameWork::Message;
using ZentuFrameWork::MessageCenter;
using ZentuFrameWork::MessageEvent;
