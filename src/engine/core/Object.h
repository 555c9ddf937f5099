#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

class Object;
template <class T>
class Ref;
template <class T>
class Handle;

namespace detail {
/// Outlives its object for as long as handles ask whether that object is still there.
struct Life {
    int holders = 1;
    bool alive = true;
};
struct ObjectAccess;
[[noreturn]] void failOnNull();
} // namespace detail

/// The base of everything with an identity. An object is made by `create`, owned through `Ref` and watched through
/// `Handle`. Losing its last owner does not free it: that happens between frames, so a plain pointer is good for the
/// rest of the frame, even to an object that was stopped from inside its own handler.
class Object {
public:
    Object() = default;
    /// A copy is a new identity: it shares neither owners nor handles.
    Object(const Object&) {}
    Object& operator=(const Object&) { return *this; } // NOLINT(bugprone-unhandled-self-assignment)
    virtual ~Object();

    /// The name of the most derived class, with its namespace.
    const std::string& className() const;

    /// True for a node or component that has left the scene. It stays readable, but nothing runs on it.
    virtual bool isDestroyed() const { return false; }

    /// Frees every object that has no owner left. Only the end of a frame may call this.
    static void freeUnowned();
    /// How many created objects have not been freed yet.
    static std::size_t liveCount();

protected:
    /// The set-up hook. `create` runs it once the object is complete, so virtual calls reach the final class.
    virtual void onCreate() {}

private:
    friend struct detail::ObjectAccess;

    int _owners = 0;
    bool _created = false; // false for members and locals, which their scope frees
    bool _queued = false;
    detail::Life* _life = nullptr;
};

namespace detail {
struct ObjectAccess {
    static void retain(Object* object) { ++object->_owners; }
    static void release(Object* object);
    static void adopt(Object* object);
    static void setUp(Object* object) { object->onCreate(); }
    static Life* watch(Object* object);
    static void unwatch(Life* life);
};

template <class T>
Object* toObject(T* pointer) {
    auto* plain = const_cast<std::remove_cv_t<T>*>(pointer);
    if constexpr (std::is_base_of_v<Object, std::remove_cv_t<T>>)
        return plain;
    else
        return plain ? &dynamic_cast<Object&>(*plain) : nullptr;
}

/// The part of `Ref` that needs no type, so that a `Ref` to a forward-declared class can be copied and dropped.
class Share {
public:
    Share() = default;
    explicit Share(Object* object);
    Share(const Share& other) : Share(other._object) {}
    Share(Share&& other) noexcept : _object(other._object) { other._object = nullptr; }
    Share& operator=(Share other) noexcept;
    ~Share();

    Object* object() const { return _object; }

private:
    Object* _object = nullptr;
};

/// The part of `Handle` that needs no type.
class Watch {
public:
    Watch() = default;
    explicit Watch(Object* object);
    Watch(const Watch& other);
    Watch& operator=(const Watch& other);
    ~Watch();

    bool alive() const { return _life && _life->alive; }

private:
    Life* _life = nullptr;
};
} // namespace detail

/// A shared owning pointer. The count lives in the object, so any plain pointer can become an owner.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* pointer) : _pointer(pointer), _share(detail::toObject(pointer)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) : _pointer(other._pointer), _share(other._share) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Handle<U>& other) : Ref(other.get()) {}
    Ref(const Ref&) = default;
    Ref(Ref&& other) noexcept : _pointer(other._pointer), _share(static_cast<detail::Share&&>(other._share)) {
        other._pointer = nullptr;
    }
    Ref& operator=(Ref other) noexcept {
        _pointer = other._pointer;
        _share = static_cast<detail::Share&&>(other._share);
        return *this;
    }
    ~Ref() = default;

    T* get() const { return _pointer; }
    operator T*() const { return _pointer; }
    T& operator*() const { return *operator->(); }
    T* operator->() const {
        if (!_pointer)
            detail::failOnNull();
        return _pointer;
    }

private:
    template <class U>
    friend class Ref;

    T* _pointer = nullptr;
    detail::Share _share;
};

/// A checked pointer that owns nothing and reads as null once its object has been freed.
template <class T>
class Handle {
public:
    Handle() = default;
    Handle(std::nullptr_t) {}
    Handle(T* pointer) : _pointer(pointer), _watch(detail::toObject(pointer)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Handle(const Ref<U>& other) : Handle(other.get()) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Handle(const Handle<U>& other) : Handle(other.get()) {}

    T* get() const { return _watch.alive() ? _pointer : nullptr; }
    operator T*() const { return get(); }
    T& operator*() const { return *operator->(); }
    T* operator->() const {
        if (!_watch.alive())
            detail::failOnNull();
        return _pointer;
    }

private:
    T* _pointer = nullptr;
    detail::Watch _watch;
};

template <class T>
using Refs = std::vector<Ref<T>>;

/// Makes an object, runs its set-up hook and returns it.
template <class T, class... Args>
Ref<T> create(Args&&... args) {
    T* object = new T(std::forward<Args>(args)...);
    Ref<T> owner(object);
    detail::ObjectAccess::adopt(object);
    detail::ObjectAccess::setUp(object);
    return owner;
}

/// The object as a `T`, or null when it is null or of another class.
template <class T, class Pointer>
T* as(const Pointer& pointer) {
    return pointer ? dynamic_cast<T*>(&*pointer) : nullptr;
}

/// The name of a class, with its namespace.
const std::string& classNameOf(const std::type_info& type);

/// Whether the object is there and has not been destroyed.
inline bool isAlive(const Object* object) {
    return object && !object->isDestroyed();
}

// Let the range algorithms look for a plain pointer in a list of owners or handles.
template <class T, class U>
struct std::common_type<Ref<T>, U*> : std::common_type<T*, U*> {};
template <class T, class U>
struct std::common_type<U*, Ref<T>> : std::common_type<T*, U*> {};
template <class T, class U>
struct std::common_type<Handle<T>, U*> : std::common_type<T*, U*> {};
template <class T, class U>
struct std::common_type<U*, Handle<T>> : std::common_type<T*, U*> {};

/// For look-ups only: the order of a hash container must never reach the game.
template <class T>
struct std::hash<Ref<T>> {
    std::size_t operator()(const Ref<T>& ref) const { return std::hash<T*>{}(ref.get()); }
};
