#pragma once

#include "engine/core/Event.h"
#include "engine/widgets/Selectable.h"

/// A switch that a click flips. The node `check` shows while it is on.
class Toggle : public Selectable, public IPointerClickHandler {
public:
    Ref<Node> check;
    Event<bool> onValueChanged;

    void describe(Fields& fields) override;

    bool isOn() const { return on; }
    void setIsOn(bool value);
    void setIsOnWithoutNotify(bool value);

    void OnPointerClick(PointerData& data) override;

protected:
    void awake() override;

private:
    bool on = false;
};
