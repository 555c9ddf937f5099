#pragma once

#include "ui/CustomUIComponent.h"

/// Shows its node only while the player uses a pad: button hints.
class CustomGamePadObject : public CustomUIComponent {
public:
    void startComponent() override;

protected:
    virtual bool showsWithPad() const { return true; }

private:
    void refreshView();
};

/// Hides its node while the player uses a pad.
class CustomGamePadHideObject : public CustomGamePadObject {
    bool showsWithPad() const override { return false; }
};
