/*
 * Keeps one clock for the whole program, which beginFrame moves on and the other functions read.
 */
#include "engine/scene/Time.h"

namespace {
struct FrameClock {
    float scale = 1;
    float delta = 0;
    float unscaledDelta = 0;
    double time = 0;
    double unscaledTime = 0;
};
FrameClock frameClock;
} // namespace

namespace Time {

float deltaTime() {
    return frameClock.delta;
}

float unscaledDeltaTime() {
    return frameClock.unscaledDelta;
}

double time() {
    return frameClock.time;
}

double unscaledTime() {
    return frameClock.unscaledTime;
}

float timeScale() {
    return frameClock.scale;
}

void setTimeScale(float scale) {
    frameClock.scale = scale;
}

void beginFrame(float seconds) {
    frameClock.unscaledDelta = seconds;
    // The scale set at this moment holds for the whole frame: 0.02 seconds at scale 0.5 give 0.01.
    // A later change counts from the next frame.
    frameClock.delta = seconds * frameClock.scale;
    frameClock.unscaledTime += seconds;
    frameClock.time += frameClock.delta;
}

void reset() {
    frameClock = {};
}

} // namespace Time
