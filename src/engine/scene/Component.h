#pragma once

#include "engine/core/ClassTable.h"
#include "engine/core/Object.h"

#include <functional>

class Fields;
class Node;

/// Work that goes on over several frames. It is resumed once a frame, after the updates, until it answers false.
using Routine = std::function<bool()>;

/// A behaviour or a picture attached to a node. The scene calls its hooks; a template fills the fields that it
/// declares in `describe`.
class Component : public Object {
public:
    ~Component() override;

    /// The node this belongs to. It stays readable after the component has been destroyed.
    Ref<Node> node;

    /// Declares the fields that a template may set. An override calls its base class first.
    virtual void describe(Fields& fields);

    bool enabled() const { return _enabled; }
    void setEnabled(bool enabled);
    /// Enabled, and on a node that is active all the way up.
    bool isActiveAndEnabled() const { return _running; }
    bool isDestroyed() const override { return _destroyed; }

    /// Takes the component off its node at the end of the frame.
    void destroy();
    void destroyImmediate();

    /// The routine is first resumed in this frame's routine pass or the next, and ends with this component.
    void startRoutine(Routine routine);

protected:
    /// Once, as soon as the fields are set, whether the node is active or not.
    virtual void awake() {}
    /// Once, before the first update.
    virtual void onStart() {}
    virtual void onEnable() {}
    virtual void onDisable() {}
    virtual void onDestroy() {}

private:
    friend class Node;
    friend class Scene;

    /// Once a frame while active and enabled. The base versions take the component off the scene's lists, so that
    /// the many that only draw cost nothing.
    virtual void onUpdate(float /*dt*/) { _wantsUpdate = false; }
    virtual void onLateUpdate(float /*dt*/) { _wantsLateUpdate = false; }

    void wake();
    void refreshRunning();

    bool _enabled = true;
    bool _awake = false;
    bool _running = false;
    bool _started = false;
    bool _destroyed = false;
    bool _scheduled = false;
    bool _wantsUpdate = true;
    bool _wantsLateUpdate = true;
};

/// The component classes that templates may name.
using ComponentTable = ClassTable<Component>;
