#pragma once

#include "runs/TripBaseObject.h"
#include "ui/IAutoAct.h"
#include "ui/UIManager.h"

/// A trip that takes place in a window. Whatever it has opened is closed when it stops, so no window is left
/// to act on a trip that is gone.
class WindowTripObject : public TripBaseObject {
public:
    using TripBaseObject::TripBaseObject;

    void stop() override;

protected:
    /// Opens a window that does not decide when the trip ends, such as a confirmation.
    template <class Window>
    Window* open(IUIData* uiData = nullptr) {
        Window* window = UIManager::Instance()->OpenUI<Window>(uiData);
        _windows.push_back(window);
        return window;
    }

    /// Opens the trip's own window: the node is complete once that is gone.
    template <class Window>
    Window* visit(IUIData* uiData = nullptr) {
        Window* window = UIManager::Instance()->OpenUI<Window>(uiData);
        endWith(window);
        return window;
    }

    void endWith(BaseUI* window);
    void closeWindows();
    /// For when there is nothing left to offer.
    void finish();

private:
    std::vector<Handle<BaseUI>> _windows;
};

/// A trip whose window has no auto-play of its own: auto-play simply walks out of it.
class SkippableTripObject : public WindowTripObject, public IAutoAct {
public:
    using WindowTripObject::WindowTripObject;

    void stop() override;
    void tryTriggerAuto() override { closeWindows(); }

protected:
    void joinAutoPlay();
};
