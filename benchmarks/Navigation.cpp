#include "battle/TripObject_Battle.h"
#include "playtest/Bench.h"
#include "playtest/Driver.h"

#include <benchmark/benchmark.h>

namespace {

/// The whole frame, undrawn, in which the d-pad goes down: at the piece choice of a late fight, whose full board makes
/// for the most controls there ever are.
void pressPadInLateFight(benchmark::State& state) {
    Driver driver({});
    driver.boot();
    stageLateFight(driver)->tryLeaveWaitToRollState();
    driver.waitForWindow("SelectCardUI", 120);
    driver.wait(10);
    driver.pad("Left");
    PadButton button = PadButton::Left;
    for ([[maybe_unused]] const auto press : state) {
        driver.gamepad().setButton(button, true);
        driver.step();
        state.PauseTiming();
        driver.gamepad().setButton(button, false);
        driver.step();
        button = button == PadButton::Left ? PadButton::Right : PadButton::Left;
        state.ResumeTiming();
    }
}
BENCHMARK(pressPadInLateFight)->Unit(benchmark::kMillisecond)->Iterations(500);

} // namespace
