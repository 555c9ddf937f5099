#pragma once

#include "engine/draw/Stage.h"
#include "engine/pointer/PointerHandlers.h"
#include "engine/scene/Component.h"

#include <vector>

class Graphic;
struct PointerStep;

struct RaycastHit {
    Node* node = nullptr;
    Graphic* graphic = nullptr;
};

/// Turns what the mouse and the finger do into pointer events for the components under them. A scene needs one.
class EventSystem : public Component {
public:
    /// The scene's event system, or null.
    static EventSystem* current();
    /// Every raycast target at a screen point, the topmost first.
    static std::vector<RaycastHit> raycastAll(Vec2 screenPoint);
    /// The node of the topmost raycast target at a screen point, or null. To try many points, use `RaycastTargets`.
    static Node* raycast(Vec2 screenPoint);
    /// The node that a click at this screen point would go to, or null.
    static Node* clickTargetAt(Vec2 screenPoint);

    void onEnable() override;
    void onDisable() override;

    /// Delivers this frame's events. The application calls it before the scene's update.
    void process();
    /// The pointer as it is now.
    const PointerData& pointer() const { return data; }

    Node* selected() const { return selection; }
    /// Tells the node that loses the selection, then the one that gains it. Null selects nothing.
    void setSelected(Node* target);
    /// Tells the selected node that the player pushed in a direction.
    void sendMove(Vec2 direction);

private:
    void apply(const PointerStep& step);
    void moveTo(Vec2 position, bool hovers);
    void hover(Node* target);
    void press();
    void drag();
    void release(bool meant);

    PointerData data;
    std::vector<Handle<Node>> hovered; ///< the node hit and its ancestors
    Handle<Node> pressedHit;
    Handle<Node> pressed;
    Handle<Node> clickCandidate;
    Handle<Node> dragged;
    Handle<Node> selection;
};
