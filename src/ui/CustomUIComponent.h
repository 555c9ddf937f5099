#pragma once

#include "engine/core/Math.h"
#include "ui/UIPart.h"

class RaycastTargets;

/// The base of the parts inside a window: cells, buttons, panels, tiles. The window, or the view pool
/// that lends the part out, starts and stops it. Overrides of both hooks call the base.
class CustomUIComponent : public UIPart {
public:
    /// A sample left in a template for its author: its node is destroyed before anything starts.
    bool unused = false;
    bool isStart = false;

    void describe(Fields& fields) override;

    virtual void startComponent() {}
    virtual void stopComponent() { unlistenAll(); }

    /// Destroys the `unused` parts in and below `root`, then starts the others in tree order.
    static void startAll(Node* root);
    static void stopAll(Node* root);

    Node* rectTransform() const { return node; }
    Rect rect() const;
    /// Moves under `parent`, keeping the place on screen.
    void changeParent(Node* parent); // Dormant.
    Vec2 getScreenPosByCenter() const;
    /// Whether the centre is on screen, and a click there would reach this part.
    bool checkIsTopUI() const;
    /// The same, for a caller that asks many components.
    bool checkIsTopUI(const RaycastTargets& targets) const;
};
