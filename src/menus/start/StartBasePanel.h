#pragma once

#include "menus/start/IStartUI.h"
#include "ui/CustomUIComponent.h"

class CanvasGroup;

/// A panel of a start screen. It stays active, and its canvas group shows or hides it.
class StartBasePanel : public CustomUIComponent {
public:
    Ref<CanvasGroup> canvasGroup;
    Handle<IStartUI> startUI;

    void describe(Fields& fields) override;
    virtual void init(IStartUI* screen);
    virtual void show();
    /// Also ends what the panel listens to.
    virtual void hide();

private:
    void setShown(bool shown);
};
