#pragma once

#include <string>

class Figure;

/// Plays named animations on a figure. Both return the animation's length, or 0 when it has no such one.
namespace SkeletalAnimationPlayer {
float playAnimation(Figure* figure, const std::string& name, bool loop);
float setAnimation(Figure* figure, const std::string& name, bool loop, int trackIndex, float time = 0);
} // namespace SkeletalAnimationPlayer
