/*
 * Registers the animation components under the names by which the component table knows them,
 * which match their class names.
 */
#include "engine/animation/Animation.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ParticleSystem.h"
#include "engine/animation/Trail.h"
#include "engine/scene/EngineComponents.h"

void addAnimationComponents(ComponentTable& table) {
    table.add<Animation>("Animation");
    table.add<Animator>("Animator");
    table.add<ParticleSystem>("ParticleSystem");
    table.add<Trail>("Trail");
}
