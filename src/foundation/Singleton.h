#pragma once

#include "engine/core/Log.h"
#include "engine/core/Object.h"

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <stdexcept>

/// Lazily made services. They live until the process ends, or until `Singletons::resetAll`, with
/// which tests and the playtest program boot the game again in the same process.
namespace Singletons {

/// Registers what `resetAll` must undo. It runs once and is then forgotten.
void onReset(std::function<void()> reset);
/// Drops every singleton, the youngest first. They are freed with the frame's other garbage.
void resetAll();

/// The storage of T's only instance.
template <class T>
class Slot {
public:
    static T* peek() { return instance; }

    static T* get() {
        if (T* existing = instance)
            return existing;
        const std::lock_guard lock(creation);
        if (!instance)
            keep(make());
        return instance;
    }

    static void keep(Ref<T> object) {
        instance = object.get();
        onReset([object] { instance = nullptr; });
    }

private:
    static Ref<T> make() {
        if (std::exchange(making, true))
            throw std::logic_error("A singleton asked for its own instance while it was being set up");
        const std::unique_ptr<bool, void (*)(bool*)> done(&making, [](bool* flag) { *flag = false; });
        return create<T>();
    }

    static inline bool making = false;
    static inline std::atomic<T*> instance = nullptr;
    static inline std::recursive_mutex creation;
};

} // namespace Singletons

/// The base of the game's services. `OnInit` must not ask for its own class's `Instance`.
template <class T>
class SingletonData : public Object {
public:
    static T* Instance() { return Singletons::Slot<T>::get(); }

protected:
    virtual void OnInit() {}

    void onCreate() override {
        Log::info("init {}", className());
        OnInit();
    }
};

namespace ZentuFrameWork {

class SingletonException : public std::logic_error {
public:
    using std::logic_error::logic_error;
};

/// The base of the UI framework's managers. Making a second one is an error.
template <class T>
class Singleton : public Object {
public:
    static T* Instance() { return Singletons::Slot<T>::get(); }

protected:
    virtual void Init() {}

    void onCreate() override {
        if (Singletons::Slot<T>::peek())
            throw SingletonException("This " + className() + " Singleton Instance is not null !!!");
        Init();
    }
};

} // namespace ZentuFrameWork

using ZentuFrameWork::Singleton;
