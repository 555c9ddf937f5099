#pragma once

/// The frame clock. Time comes in from outside through `Scene::update`, so tests step it as they like.
namespace Time {

/// The length of this frame, times the time scale.
float deltaTime();
float unscaledDeltaTime();
/// Seconds since the first frame.
double time();
double unscaledTime();

float timeScale();
void setTimeScale(float scale);

void beginFrame(float seconds);
void reset();

} // namespace Time
