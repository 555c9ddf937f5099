/*
 * Keeps the tree consistent while nodes are created, moved, switched on or off and destroyed. A
 * live node sits in one owning list, its parent's children or the scene's roots, and siblings()
 * picks that list by the parent pointer, so the two have to change together. Activity is pushed
 * down the tree by refreshActive(), while layout marks climb to the root. Destruction ends in
 * tearDown(), which takes the node out of its list.
 */
#include "engine/scene/Node.h"

#include "engine/scene/Scene.h"

Node* Node::make(std::string name, Node* parent) {
    const Ref<Node> node = create<Node>();
    node->name = std::move(name);
    // A node starts as a root because setParent() begins by removing it from the list it is in.
    Scene::rootList().push_back(node);
    if (parent)
        node->setParent(parent, false);
    return node;
}

Refs<Node>& Node::siblings() const {
    return _parent ? _parent->_children : Scene::rootList();
}

void Node::setParent(Node* parent, bool keepWorld) {
    if (_destroyed || parent == _parent)
        return;
    if (parent && parent->isUnder(this))
        throw std::logic_error("Cannot move " + fullPath() + " under itself");
    // Nothing may hang below a destroyed node, so the one being moved is destroyed as well.
    if (parent && parent->_destroyed) {
        destroyImmediate();
        return;
    }

    const Vec3 oldPosition = position();
    const Vec2 oldSize = size();
    const Vec2 oldScale = worldScale();
    const float oldAngle = worldAngle();

    // Marks the old ancestors while the parent pointer still leads to them; resized() marks the
    // new ones.
    invalidateLayout();
    removeFirst(siblings(), this);
    _parent = parent;
    siblings().emplace_back(this);
    resized();

    if (keepWorld) {
        const Vec2 outer = parent ? parent->worldScale() : Vec2(1);
        // World scale 2 under a parent of scale 4 becomes 0.5. With a zero parent scale no local
        // scale would do, so the old one stays.
        if (outer.x != 0 && outer.y != 0)
            setLocalScale(Vec3(oldScale / outer, _scale.z));
        setAngle(oldAngle - (parent ? parent->worldAngle() : 0));
        setSize(oldSize);
        setPosition(oldPosition);
    }
    refreshActive();
}

int Node::siblingIndex() const {
    return indexOf(siblings(), this);
}

void Node::setSiblingIndex(int index) {
    auto& list = siblings();
    if (!removeFirst(list, this))
        return;
    // The index counts without this node: of three siblings two are left, so 9 is clamped to 2,
    // the end.
    list.emplace(list.begin() + std::clamp(index, 0, countOf(list)), this);
    invalidateLayout();
}

bool Node::isUnder(const Node* ancestor) const {
    for (const Node* each = this; each; each = each->_parent)
        if (each == ancestor)
            return true;
    return false;
}

// Each part takes the nearest match and does not backtrack: if that "a" has no "b" below it, the
// result is null even when another "a" has one.
Node* Node::find(std::string_view path) const {
    const auto slash = path.find('/');
    Node* first = findNearest(path.substr(0, slash));
    return first && slash != std::string_view::npos ? first->find(path.substr(slash + 1)) : first;
}

// Searches breadth first: the list grows while it is walked by index, so nearer levels are
// compared before deeper ones.
Node* Node::findNearest(std::string_view wanted) const {
    std::vector<const Node*> open{this};
    for (std::size_t next = 0; next < open.size(); ++next) {
        for (Node* child : open[next]->_children) {
            if (child->name == wanted)
                return child;
            open.push_back(child);
        }
    }
    return nullptr;
}

std::string Node::fullPath() const {
    return _parent ? _parent->fullPath() + "/" + name : name;
}

void Node::setActive(bool active) {
    if (_active == active)
        return;
    _active = active;
    invalidateLayout();
    refreshActive();
}

void Node::refreshActive() {
    const bool active = _active && !_destroyed && (!_parent || _parent->_activeInHierarchy);
    // The children depend on this value alone from above, so an unchanged one ends the descent.
    if (active == _activeInHierarchy)
        return;
    _activeInHierarchy = active;
    for (Component* component : snapshot(_components))
        component->refreshRunning();
    for (Node* child : snapshot(_children))
        child->refreshActive();
}

void Node::destroy() {
    Scene::atEndOfFrame(keepingAlive(this, &Node::destroyImmediate));
}

void Node::destroyImmediate() {
    if (_destroyed)
        return;
    // Must come before tearDown(), which clears the parent pointer that the marks climb by.
    invalidateLayout();
    tearDown();
}

void Node::tearDown() {
    _destroyed = true;
    for (Component* component : snapshot(_components))
        component->destroyImmediate();
    // Destroying the components may have moved or destroyed a child since the snapshot was taken.
    for (Node* child : snapshot(_children))
        if (child->_parent == this && !child->_destroyed)
            child->tearDown();
    _activeInHierarchy = false;
    // siblings() reads the parent pointer, so the removal has to come before it is cleared.
    removeFirst(siblings(), this);
    _parent = nullptr;
}

void Node::attach(Component* component) {
    component->node = this;
    // A component owns its node, so a destroyed node must not own it back.
    if (_destroyed)
        component->_destroyed = true;
    else
        _components.emplace_back(component);
    invalidateLayout();
}

// Runs over all components whenever one is added, so wake() has to cope with repeated calls.
void Node::wakeComponents() {
    for (Component* component : snapshot(_components))
        component->wake();
}

// Walks the lists themselves, not snapshots, so the visitor must not add or remove components or
// children.
void Node::visitComponents(const std::function<void(Component*)>& visit) const {
    for (Component* component : _components)
        visit(component);
    for (const Node* child : _children)
        child->visitComponents(visit);
}

void Node::invalidateLayout() {
    for (Node* each = this; each; each = each->_parent)
        each->_layoutDirty = true;
}
