#pragma once

#include "engine/scene/Component.h"

#include <string>

class ParticleSystem;

/// Plays the sounds that the clips of its node's animation ask for.
class AniSoundHandle : public Component {
public:
    void PlaySound(const std::string& clipName);

protected:
    void awake() override;
};

/// A handle on the particles of its node.
class VFXNode : public Component {
public:
    ParticleSystem* particleSystem();
    bool isPlaying();

private:
    Handle<ParticleSystem> _particleSystem;
};

/// Marks a node whose state an animator drives.
class CustomAnimatorStateObject : public Component {};
