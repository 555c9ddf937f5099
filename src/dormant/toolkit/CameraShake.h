#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <random>

/// Jitters its node around where it stands, for a while.
class CameraShake : public Component {
public:
    float mShakeStrength = 0;
    float mShakeDuration = 1;
    Vec3 mReferencePosition;
    bool isShake = false;

    void describe(Fields& fields) override;
    void onUpdate(float dt) override;

    /// Starts a shake; one that is running starts over from its rest position.
    void Shake();

private:
    void jitter();

    float elapsed = 0;
    /// Its own generator, so that a shake never changes how a run plays out.
    std::minstd_rand mRand;
};
