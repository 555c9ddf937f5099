#include "engine/core/Object.h"

#include "engine/core/Log.h"

#include <cstdlib>
#include <cxxabi.h>
#include <typeindex>
#include <unordered_map>

namespace {
std::size_t createdObjects = 0;

std::vector<Object*>& unownedObjects() {
    // Never destroyed, because owners with static storage still let go of their objects at exit.
    static auto* objects = new std::vector<Object*>;
    return *objects;
}

std::string demangle(const char* symbol) {
    char* readable = abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr);
    std::string name = readable ? readable : symbol;
    std::free(readable);
    return name;
}
} // namespace

Object::~Object() {
    if (created_)
        --createdObjects;
    if (life_) {
        life_->alive = false;
        detail::ObjectAccess::unwatch(life_);
    }
}

const std::string& Object::className() const {
    return classNameOf(typeid(*this));
}

const std::string& classNameOf(const std::type_info& type) {
    static std::unordered_map<std::type_index, std::string> names;
    auto [entry, isNew] = names.try_emplace(type);
    if (isNew)
        entry->second = demangle(type.name());
    return entry->second;
}

void Object::freeUnowned() {
    // Freeing one object queues what it owned, so the list grows while it is emptied.
    auto& objects = unownedObjects();
    while (!objects.empty()) {
        Object* object = objects.back();
        objects.pop_back();
        if (object->owners_ > 0) {
            object->queued_ = false;
            continue;
        }
        if (object->life_)
            object->life_->alive = false;
        delete object;
    }
}

std::size_t Object::liveCount() {
    return createdObjects;
}

namespace detail {

void failOnNull() {
    Log::error("An object was used through an empty or expired pointer");
    std::abort();
}

void ObjectAccess::release(Object* object) {
    if (--object->owners_ == 0 && object->created_ && !object->queued_) {
        object->queued_ = true;
        unownedObjects().push_back(object);
    }
}

void ObjectAccess::adopt(Object* object) {
    object->created_ = true;
    ++createdObjects;
}

Life* ObjectAccess::watch(Object* object) {
    if (!object->life_)
        object->life_ = new Life;
    ++object->life_->holders;
    return object->life_;
}

void ObjectAccess::unwatch(Life* life) {
    if (life && --life->holders == 0)
        delete life;
}

Share::Share(Object* object) : object_(object) {
    if (object_)
        ObjectAccess::retain(object_);
}

Share& Share::operator=(Share other) noexcept {
    std::swap(object_, other.object_);
    return *this;
}

Share::~Share() {
    if (object_)
        ObjectAccess::release(object_);
}

Watch::Watch(Object* object) : life_(object ? ObjectAccess::watch(object) : nullptr) {}

Watch::Watch(const Watch& other) : life_(other.life_) {
    if (life_)
        ++life_->holders;
}

Watch& Watch::operator=(const Watch& other) {
    Watch copy(other);
    std::swap(life_, copy.life_);
    return *this;
}

Watch::~Watch() {
    ObjectAccess::unwatch(life_);
}

} // namespace detail
