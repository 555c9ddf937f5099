#pragma once

#include "engine/pointer/PointerHandlers.h"
#include "engine/scene/Component.h"

class Slider;
class Tween;

/// A window onto a larger node, which the wheel, a drag or a bar moves. The content's parent is what is seen of it,
/// and needs a `RectMask` to hide the rest.
class ScrollView : public Component,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IScrollHandler {
public:
    Ref<Node> content;
    bool horizontal = false;
    bool vertical = true;
    /// Whether the content stops at its edges. Content that fits then rests at the top left.
    bool clamped = true;
    /// Whether the content glides on after a drag.
    bool inertia = true;
    /// Optional. It follows the position, and hides while everything fits.
    Ref<Slider> scrollbar;

    void describe(Fields& fields) override;

    /// (0, 0) shows the content's bottom left corner, (1, 1) its top right.
    Vec2 normalizedPosition() const;
    void setNormalizedPosition(Vec2 position);
    float verticalNormalizedPosition() const { return normalizedPosition().y; }
    /// A tween to the position, whose target is this view. The player's own scrolling ends it.
    Tween* scrollTo(Vec2 position, float seconds);
    /// Moves the content by canvas units.
    void scrollBy(Vec2 distance);
    /// How much larger the content is than what is seen of it.
    Vec2 overflow() const;

    void OnBeginDrag(PointerData& data) override;
    void OnDrag(PointerData& data) override;
    void OnEndDrag(PointerData& data) override;
    void OnScroll(PointerData& data) override;

protected:
    void awake() override;
    void onDisable() override;

private:
    void onLateUpdate(float dt) override;

    Vec2 axes() const { return {horizontal, vertical}; }
    /// How far the content's bottom left corner lies beyond the view's.
    Vec2 scrolled() const;
    Vec2 toViewSpace(Vec2 screenPoint) const;
    void glide(float dt);

    bool dragging = false;
    Vec2 draggedThisFrame{0};
    Vec2 velocity{0};
};
