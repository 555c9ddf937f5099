#pragma once

#include "engine/pointer/PointerHandlers.h"
#include "ui/CustomUIComponent.h"
#include "ui/PlayerInputKeyCode.h"

class CanvasGroup;
class Image;
class Selectable;

/// Anything that can be clicked. It turns pointer events into events of its own, lights its images
/// under the pointer and is a target of pad and keyboard navigation while it is started.
/// An override of a pointer handler calls the base first.
class CustomUIDragObject : public CustomUIComponent,
                           public IPointerClickHandler,
                           public IPointerDownHandler,
                           public IPointerUpHandler,
                           public IPointerEnterHandler,
                           public IPointerExitHandler,
                           public IBeginDragHandler,
                           public IDragHandler,
                           public IEndDragHandler {
public:
    /// The pad button that clicks this object directly. The stick skips objects that have one.
    PlayerInputKeyCode inputKeyCode = PlayerInputKeyCode::None;
    /// The images that light up under the pointer.
    Refs<Image> targetImageList;
    bool ignoreNavigation = false;
    bool ignoreHighLight = false;
    bool empty = false;
    /// The owner's switch for navigation; starting and stopping turn it back on.
    bool canNavigationByCustom = true;

    Event<> onClickAction;
    Event<PointerData&> onDownAction, onUpAction;
    Event<PointerData&> onPointerEnterAction, onPointerExitAction;
    Event<PointerData&> onBeginDragAction, onDragAction, onEndDragAction;

    void describe(Fields& fields) override;
    void startComponent() override;
    void stopComponent() override;

    virtual bool canNavigation() const { return true; }
    virtual bool CheckCanNavigation() const;
    void setCanNavigationByCustom(bool value) { canNavigationByCustom = value; } // Dormant.
    PlayerInputKeyCode getInputKeyCode() const { return inputKeyCode; }

    void OnPointerClick(PointerData& pointer) override;
    void OnPointerDown(PointerData& pointer) final;
    void OnPointerUp(PointerData& pointer) final;
    void OnPointerEnter(PointerData& pointer) override;
    void OnPointerExit(PointerData& pointer) override;
    void OnBeginDrag(PointerData& pointer) override;
    void OnDrag(PointerData& pointer) final;
    void OnEndDrag(PointerData& pointer) override;
    /// Only while somebody listens for drags; otherwise a finger on this object scrolls its list.
    bool wantsDrag(const PointerData& pointer) const override;

    /// A click without a pointer, from the pad or the keyboard.
    void virtualClickAction();

    /// The group on this node, or null.
    CanvasGroup* canvasGroup();
    /// The selectable on this node; a plain button is added when there is none.
    Selectable* selectableObj(); // Dormant.

private:
    void setHighlight(bool lit);

    Handle<CanvasGroup> _canvasGroup;
    Handle<Selectable> _selectableObj;
};
