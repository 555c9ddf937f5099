#pragma once

#include "engine/core/Callback.h"
#include "engine/scene/Component.h"

#include <string>

class Node;

/// The one tree of live nodes, and the order of work in a frame: start hooks, updates, routines, tweens, late
/// updates, late tweens, and then the end of the frame, where nodes are destroyed and objects freed.
class Scene {
public:
    static const Refs<Node>& roots() { return rootList(); }

    /// At the end of the frame, replaces every root that does not survive loads by the template
    /// "Prefabs/Scenes/" + name.
    static void load(std::string name);
    /// The scene loaded last.
    static const std::string& name();

    /// Runs the first part of a frame that is `seconds` long.
    static void update(float seconds);
    /// Carries out what was put off, then frees every object without an owner.
    static void endFrame();
    /// A whole frame.
    static void step(float seconds);

    static void atEndOfFrame(Callback<> work);

    /// Destroys every node, drops all tweens and routines, and resets the clock.
    static void clear();

private:
    friend class Component;
    friend class Node;

    static Refs<Node>& rootList();
    static void schedule(Component* component);
    static void addRoutine(Component* owner, Routine routine);

    static void startComponents();
    static void updateComponents(void (Component::*hook)(float), bool Component::*wanted);
    static void unscheduleIdle();
};
