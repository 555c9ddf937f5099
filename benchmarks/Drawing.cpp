#include "engine/draw/Renderer.h"
#include "playtest/Driver.h"
#include "playtest/TestScene.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

namespace {

constexpr int MostDrawCalls = 30;

/// A whole frame of the test scene at 1920 x 1080: in a window when there is a display (try `xvfb-run`), else off
/// screen.
void drawTestScene(benchmark::State& state) {
    Driver driver({.window = std::getenv("DISPLAY") != nullptr, .vsync = false});
    buildTestScene(driver.makeCanvas());
    Application& application = driver.application();
    application.draw();
    int drawCalls = 0;
    for ([[maybe_unused]] const auto frame : state) {
        application.step(Driver::FrameSeconds);
        drawCalls = application.draw();
        Display::current().renderer().finish();
    }
    state.counters["drawCalls"] = drawCalls;
    if (drawCalls > MostDrawCalls)
        state.SkipWithError("too many draw calls");
}
BENCHMARK(drawTestScene)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);

/// The same frame when nobody is looking, which is what whole simulated runs pay.
void stepTestScene(benchmark::State& state) {
    Driver driver({});
    buildTestScene(driver.makeCanvas());
    for ([[maybe_unused]] const auto frame : state)
        driver.step();
}
BENCHMARK(stepTestScene)->Unit(benchmark::kMicrosecond);

} // namespace
