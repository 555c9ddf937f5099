/*
 * Moves a node to random offsets around a remembered position until the duration has passed, then
 * puts it back.
 */
#include "dormant/toolkit/CameraShake.h"

#include "engine/scene/Fields.h"

void CameraShake::describe(Fields& fields) {
    fields.optional("mShakeStrength", mShakeStrength);
    fields.optional("mShakeDuration", mShakeDuration);
}

void CameraShake::Shake() {
    // Taken only at rest; during a shake the node stands at a jittered place.
    if (!isShake)
        mReferencePosition = node->position();
    isShake = true;
    elapsed = 0;
    jitter();
}

void CameraShake::onUpdate(float dt) {
    if (!isShake)
        return;
    elapsed += dt;
    isShake = elapsed < mShakeDuration;
    if (isShake)
        jitter();
    else
        node->setPosition(mReferencePosition);
}

void CameraShake::jitter() {
    std::uniform_real_distribution<float> offset(-1, 1);
    const Vec3 direction{offset(mRand), offset(mRand), 0};
    // Offsets start from the reference, so they do not add up.
    node->setPosition(mReferencePosition + direction * mShakeStrength);
}
