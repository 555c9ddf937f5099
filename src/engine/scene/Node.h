#pragma once

#include "engine/core/Lists.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <string>
#include <string_view>

/// One element of the scene tree: a named rectangle, placed in its parent's by anchors, that carries components.
/// Later siblings are drawn over earlier ones. World space is measured in units of the 3840 x 2160 reference canvas,
/// with y up and the origin in the middle of the screen.
class Node : public Object {
public:
    /// A new empty node. Without a parent it is a root of the scene, which owns it.
    static Node* make(std::string name, Node* parent = nullptr);

    std::string name;
    /// Decides which colliders touch those of this node.
    int layer = 0;

    // The tree.

    Node* parent() const { return _parent; }
    const Refs<Node>& children() const { return _children; }
    /// With `keepWorld` the node stays where it is on screen; without, it keeps its local placement.
    void setParent(Node* parent, bool keepWorld = true);
    int siblingIndex() const;
    void setSiblingIndex(int index);
    void setAsFirstSibling() { setSiblingIndex(0); }
    /// True for the node itself too.
    bool isUnder(const Node* ancestor) const;
    /// The nearest descendant with the name, inactive ones included. "a/b" looks for b under a.
    Node* find(std::string_view path) const;
    /// The names from the root down, joined by "/".
    std::string fullPath() const;

    bool activeSelf() const { return _active; }
    bool activeInHierarchy() const { return _activeInHierarchy; }
    void setActive(bool active);

    /// Takes the node and all below it out of the scene at the end of the frame.
    void destroy();
    void destroyImmediate();
    bool isDestroyed() const override { return _destroyed; }
    /// For a root: it is kept when another scene is loaded.
    bool survivesSceneLoad = false;

    // Components.

    const Refs<Component>& components() const { return _components; }

    template <class T>
    T* addComponent() {
        return static_cast<T*>(addComponent(create<T>()));
    }

    Component* addComponent(Component* component) {
        attach(component);
        wakeComponents();
        return component;
    }

    /// The first component that is a `T` (a class or an interface), or null.
    template <class T>
    T* getComponent() const {
        for (const auto& component : _components)
            if (auto* found = dynamic_cast<T*>(component.get()))
                return found;
        return nullptr;
    }

    template <class T>
    T* getOrAddComponent() {
        T* found = getComponent<T>();
        return found ? found : addComponent<T>();
    }

    /// Looks on this node and then on each ancestor.
    template <class T>
    T* getComponentInParent() const {
        for (const Node* each = this; each; each = each->_parent)
            if (T* found = each->getComponent<T>())
                return found;
        return nullptr;
    }

    /// Every `T` on this node and below, in tree order, inactive ones included.
    template <class T>
    Refs<T> getComponentsInChildren() const {
        Refs<T> all;
        visitComponents([&](Component* component) {
            if (auto* found = dynamic_cast<T*>(component))
                all.emplace_back(found);
        });
        return all;
    }

    template <class T>
    T* getComponentInChildren() const {
        const Refs<T> all = getComponentsInChildren<T>();
        return all.empty() ? nullptr : all.front().get();
    }

    // The rectangle. Anchors are fractions of the parent's rectangle, the pivot a fraction of this one.

    Vec2 anchorMin() const { return _anchorMin; }
    Vec2 anchorMax() const { return _anchorMax; }
    void setAnchors(Vec2 min, Vec2 max);
    Vec2 pivot() const { return _pivot; }
    void setPivot(Vec2 pivot);
    /// Where the pivot is, seen from the anchors.
    Vec2 anchoredPosition() const { return _anchoredPosition; }
    void setAnchoredPosition(Vec2 position);
    /// How much larger the rectangle is than the span of its anchors.
    Vec2 sizeDelta() const { return _sizeDelta; }
    void setSizeDelta(Vec2 sizeDelta);
    Vec2 size() const { return rect().size(); }
    /// Sets the real size, whatever the anchors are.
    void setSize(Vec2 size);
    /// The rectangle in the node's own space, whose origin is the pivot.
    const Rect& rect() const;

    // The placement. Z is kept for callers, but changes nothing on screen.

    Vec3 localPosition() const;
    void setLocalPosition(Vec3 position);
    void setLocalPosition(Vec2 position) { setLocalPosition(Vec3(position, _z)); }
    Vec3 position() const;
    void setPosition(Vec3 world);
    void setPosition(Vec2 world) { setPosition(Vec3(world, _z)); }
    Vec3 localScale() const { return _scale; }
    void setLocalScale(Vec3 scale);
    void setLocalScale(float scale) { setLocalScale(Vec3(scale)); }
    /// In degrees. A turn about x or y narrows the node as a card being flipped does.
    Vec3 localEulerAngles() const { return _angles; }
    void setLocalEulerAngles(Vec3 degrees);
    /// The turn about z, counter-clockwise in degrees.
    float angle() const { return _angles.z; }
    void setAngle(float degrees) { setLocalEulerAngles({_angles.x, _angles.y, degrees}); }
    /// The scale with those of all ancestors multiplied in.
    Vec2 worldScale() const;
    float worldAngle() const;

    const Affine& localToWorld() const;
    Vec2 toWorld(Vec2 local) const { return localToWorld().point(local); }
    Vec3 toWorld(Vec3 local) const { return {toWorld(Vec2(local)), local.z}; }
    Vec2 toLocal(Vec2 world) const { return localToWorld().inverse().point(world); }
    Vec3 toLocal(Vec3 world) const { return {toLocal(Vec2(world)), world.z}; }
    Rect worldBounds() const { return localToWorld().bounds(rect()); }

    // Layout. A change of children, activity or size marks the node and its ancestors, and the layout pass follows
    // the marks down from the roots.

    void invalidateLayout();
    bool isLayoutDirty() const { return _layoutDirty; }
    void markLaidOut() { _layoutDirty = false; }

private:
    friend class Component;
    friend class Template;

    Refs<Node>& siblings() const;
    void attach(Component* component);
    void wakeComponents();
    void visitComponents(const std::function<void(Component*)>& visit) const;
    Node* findNearest(std::string_view wanted) const;
    void refreshActive();
    void tearDown();

    Rect parentRect() const;
    Vec2 anchorPoint() const;
    void moved();
    void resized();
    void place() const;

    Node* _parent = nullptr;
    Refs<Node> _children;
    Refs<Component> _components;
    bool _active = true;
    bool _activeInHierarchy = true;
    bool _destroyed = false;
    bool _layoutDirty = true;

    Vec2 _anchorMin{0.5f, 0.5f};
    Vec2 _anchorMax{0.5f, 0.5f};
    Vec2 _pivot{0.5f, 0.5f};
    Vec2 _anchoredPosition{0, 0};
    Vec2 _sizeDelta{100, 100};
    float _z = 0;
    Vec3 _scale{1, 1, 1};
    Vec3 _angles{0, 0, 0};

    mutable bool _placed = false;
    mutable Rect _rect;
    mutable Affine _localToWorld;
};
