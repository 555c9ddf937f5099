/*
 * Runs the life cycle of counted objects. Dropping the last owner puts a created object on a
 * queue, and `freeUnowned` later deletes those that are still unowned. Handles don't look at the
 * object but at a small `Life` record, which the object and its handles hold together and whose
 * last holder deletes it.
 */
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
    if (_created)
        --createdObjects;
    if (_life) {
        // Handles may outlast the object, so it marks the record dead and gives up only its own
        // hold.
        _life->alive = false;
        detail::ObjectAccess::unwatch(_life);
    }
}

const std::string& Object::className() const {
    return classNameOf(typeid(*this));
}

const std::string& classNameOf(const std::type_info& type) {
    static std::unordered_map<std::type_index, std::string> names;
    // Demangled once per type; the returned reference stays good because the map never moves its
    // elements.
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
        // It found a new owner while queued. Clearing the flag lets a later release queue it
        // again.
        if (object->_owners > 0) {
            object->_queued = false;
            continue;
        }
        // Done before `delete`, so handles already read null while the destructors of derived
        // classes run.
        if (object->_life)
            object->_life->alive = false;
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
    // `_queued` prevents a second entry, and so a double delete, when an object gains and loses
    // owners repeatedly. Without `_created` an object is never queued, even if a `Ref` to it comes
    // and goes.
    if (--object->_owners == 0 && object->_created && !object->_queued) {
        object->_queued = true;
        unownedObjects().push_back(object);
    }
}

void ObjectAccess::adopt(Object* object) {
    object->_created = true;
    ++createdObjects;
}

Life* ObjectAccess::watch(Object* object) {
    if (!object->_life)
        object->_life = new Life;
    // A new record starts at 1 for the object itself, so the first handle makes it 2.
    ++object->_life->holders;
    return object->_life;
}

void ObjectAccess::unwatch(Life* life) {
    if (life && --life->holders == 0)
        delete life;
}

Share::Share(Object* object) : _object(object) {
    if (_object)
        ObjectAccess::retain(_object);
}

Share& Share::operator=(Share other) noexcept {
    // The old object leaves with the by-value parameter, after the new one is in place, so
    // self-assignment cannot drop the count to 0.
    std::swap(_object, other._object);
    return *this;
}

Share::~Share() {
    if (_object)
        ObjectAccess::release(_object);
}

Watch::Watch(Object* object) : _life(object ? ObjectAccess::watch(object) : nullptr) {}

Watch::Watch(const Watch& other) : _life(other._life) {
    if (_life)
        ++_life->holders;
}

Watch& Watch::operator=(const Watch& other) {
    // The copy takes its hold first, and its destructor then lets go of the old record.
    Watch copy(other);
    std::swap(_life, copy._life);
    return *this;
}

Watch::~Watch() {
    ObjectAccess::unwatch(_life);
}

} // namespace detail
