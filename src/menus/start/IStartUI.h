#pragma once

/// How a panel talks to the start screen that holds it.
class IStartUI {
public:
    virtual ~IStartUI() = default;

    /// Turns to the tab that auto-play acts on, and tells whether it had to.
    virtual bool autoSelectTab() = 0;
    virtual void closeUI() = 0;
};
