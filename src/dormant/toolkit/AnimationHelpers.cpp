/*
 * Ties a node's animation to the audio manager and gives access to its particle system.
 */
#include "dormant/toolkit/AnimationHelpers.h"

#include "engine/animation/Animation.h"
#include "engine/animation/ParticleSystem.h"
#include "engine/scene/Node.h"
#include "ui/AudioManager.h"

void AniSoundHandle::awake() {
    // On a node without an Animation nothing is subscribed.
    if (auto* animation = node->getComponent<Animation>())
        animation->onSound.add(this, &AniSoundHandle::PlaySound);
}

void AniSoundHandle::PlaySound(const std::string& clipName) {
    AudioManager::Instance()->PlaySound(node, clipName);
}

ParticleSystem* VFXNode::particleSystem() {
    // The lookup is repeated while nothing has been found, so a particle system added later is
    // still picked up.
    if (!_particleSystem)
        _particleSystem = node->getComponent<ParticleSystem>();
    return _particleSystem;
}

bool VFXNode::isPlaying() {
    return particleSystem() && particleSystem()->isPlaying();
}
