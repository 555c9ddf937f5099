/*
 * Starts a named animation on one of a figure's tracks and returns its duration. A name the figure
 * has no animation for is logged and gives 0; playAnimation does the same on track 0.
 */
#include "units/SkeletalAnimationPlayer.h"

#include "engine/core/Log.h"
#include "engine/figure/Figure.h"
#include "engine/scene/Node.h"

namespace SkeletalAnimationPlayer {

float playAnimation(Figure* figure, const std::string& name, bool loop) {
    return setAnimation(figure, name, loop, 0);
}

float setAnimation(Figure* figure, const std::string& name, bool loop, int trackIndex, float /*time*/) {
    if (const auto* animation = figure->play(name, loop, trackIndex))
        return animation->duration;
    Log::error("{}没有{}动画", figure->node->name, name);
    return 0;
}

} // namespace SkeletalAnimationPlayer
