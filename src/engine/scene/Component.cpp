#include "engine/scene/Component.h"

#include "engine/scene/Fields.h"
#include "engine/scene/Node.h"
#include "engine/scene/Scene.h"

Component::~Component() = default;

void Component::describe(Fields& fields) {
    fields.optional("enabled", enabled_);
}

void Component::setEnabled(bool enabled) {
    if (enabled_ == enabled)
        return;
    enabled_ = enabled;
    refreshRunning();
    node->invalidateLayout();
}

void Component::destroy() {
    Scene::atEndOfFrame(keepingAlive(this, &Component::destroyImmediate));
}

void Component::destroyImmediate() {
    if (destroyed_)
        return;
    destroyed_ = true;
    refreshRunning();
    if (awake_)
        onDestroy();
    removeFirst(node->components_, this);
}

void Component::startRoutine(Routine routine) {
    Scene::addRoutine(this, std::move(routine));
}

void Component::wake() {
    if (awake_ || destroyed_)
        return;
    awake_ = true;
    awake();
    refreshRunning();
}

void Component::refreshRunning() {
    const bool running = awake_ && enabled_ && !destroyed_ && node->activeInHierarchy();
    if (running == running_)
        return;
    running_ = running;
    if (running) {
        Scene::schedule(this);
        onEnable();
    } else {
        onDisable();
    }
}
