#pragma once

#include "engine/pointer/PointerHandlers.h"
#include "engine/scene/Component.h"

class Graphic;

/// The base of the controls. It makes them answer the pointer: the node `body` swells under it and sinks when
/// pressed, `halo` shows under it, and `face` dims while the control is out of use. Each is optional.
class Selectable : public Component,
                   public IPointerEnterHandler,
                   public IPointerExitHandler,
                   public IPointerDownHandler,
                   public IPointerUpHandler {
public:
    Ref<Node> body;
    Ref<Node> halo;
    Ref<Graphic> face;
    float hoverScale = 1.04f;
    float pressScale = 0.94f;

    void describe(Fields& fields) override;

    bool interactable() const { return usable; }
    void setInteractable(bool value);
    /// Whether it acts now, which the canvas groups above it have a say in.
    bool isInteractable() const;

    void OnPointerEnter(PointerData& data) override;
    void OnPointerExit(PointerData& data) override;
    void OnPointerDown(PointerData& data) override;
    void OnPointerUp(PointerData& data) override;

protected:
    void awake() override;
    void onDisable() override;

private:
    void showState();
    bool settleBody();

    bool usable = true;
    bool hovered = false;
    bool pressed = false;
    bool settling = false;
    float shownScale = 1;
};
