#pragma once

#include "RunTest.h"

/// A test of the window of a stop on the road.
class StopTest : public RunTest {
protected:
    /// Enters the stop with exactly these coins, and waits until its window has settled.
    template <class Window>
    Ref<Window> visit(int tripId, int coins) {
        setCoins(coins);
        Staging::visitStop(*driver, tripId);
        wait(0.5f);
        return UIManager::Instance()->GetUI<Window>();
    }

    static void setCoins(int coins) { hero()->setValue(UnitParameterType::Coin, static_cast<float>(coins)); }
    static void setHealth(float current, float most) {
        hero()->setMaxHp(most);
        hero()->setCurrentHp(current);
    }
    static ChapterData* chapter() { return run()->chapterData; }
    static bool tipIsUp() { return Driver::window("PopupTipUI") != nullptr; }

    void waitForMap() {
        waitUntil([] { return run()->isSelectTripState(); });
    }
    void letAutoPlayFinish() {
        game()->setAuto(true);
        waitUntil([] { return run()->isSelectTripState(); }, 30);
        game()->setAuto(false);
    }
};
