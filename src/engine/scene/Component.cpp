#include "engine/scene/Component.h"

#include "engine/scene/Fields.h"
#include "engine/scene/Node.h"
#include "engine/scene/Scene.h"

Component::~Component() = default;

void Component::describe(Fields& fields) {
    fields.optional("enabled", _enabled);
}

void Component::setEnabled(bool enabled) {
    if (_enabled == enabled)
        return;
    _enabled = enabled;
    refreshRunning();
    node->invalidateLayout();
}

void Component::destroy() {
    Scene::atEndOfFrame(keepingAlive(this, &Component::destroyImmediate));
}

void Component::destroyImmediate() {
    if (_destroyed)
        return;
    _destroyed = true;
    refreshRunning();
    if (_awake)
        onDestroy();
    removeFirst(node->_components, this);
}

void Component::startRoutine(Routine routine) {
    Scene::addRoutine(this, std::move(routine));
}

void Component::wake() {
    if (_awake || _destroyed)
        return;
    _awake = true;
    awake();
    refreshRunning();
}

void Component::refreshRunning() {
    const bool running = _awake && _enabled && !_destroyed && node->activeInHierarchy();
    if (running == _running)
        return;
    _running = running;
    if (running) {
        Scene::schedule(this);
        onEnable();
    } else {
        onDisable();
    }
}
