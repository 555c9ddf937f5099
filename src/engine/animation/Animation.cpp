/*
 * Drives the clips of a node: waking binds them to their rest pose, showing the node may start the
 * default one, and each update moves the time on, poses the node and raises the sounds passed. The
 * current clip is a pointer into `clips`, so that list must not grow or shrink while one is set.
 */
#include "engine/animation/Animation.h"

#include "engine/scene/Fields.h"

#include <cmath>

void Animation::describe(Fields& fields) {
    fields.optional("clip", clips);
    fields.optional("default", defaultClip);
    fields.optional("autoplay", playAutomatically);
    fields.optional("speed", speed);
    if (!defaultClip.empty() && !findClip(defaultClip))
        fields.fail("default", "there is no clip " + defaultClip);
}

void Animation::awake() {
    for (AnimationClip& clip : clips)
        clip.bind(node);
}

void Animation::onEnable() {
    if (playAutomatically && !playing)
        play();
}

void Animation::onDisable() {
    if (playing)
        stop();
}

AnimationClip* Animation::findClip(std::string_view name) {
    const auto found = std::ranges::find(clips, name, &AnimationClip::name);
    return found == clips.end() ? nullptr : &*found;
}

bool Animation::play(std::string_view name) {
    const AnimationClip* clip = findClip(name);
    if (!clip)
        return false;
    // Puts back what the last clip moved before the new one poses the node.
    stop();
    current = clip;
    playing = true;
    time = 0;
    clip->show(0);
    return true;
}

void Animation::stop() {
    playing = false;
    if (const AnimationClip* clip = std::exchange(current, nullptr))
        clip->restore();
}

void Animation::onUpdate(float dt) {
    if (!playing)
        return;
    const AnimationClip& clip = *current;
    const float from = time;
    const float to = from + dt * speed;
    // With length 1, a step from 0.9 to 1.1 goes on at 0.1 and raises sounds from 0.9 on and those
    // before 0.1. A zero length never wraps, which keeps it out of `fmod`.
    const bool wraps = to >= clip.length && clip.loop && clip.length > 0;
    time = wraps ? std::fmod(to, clip.length) : std::min(to, clip.length);
    playing = wraps || to < clip.length;
    // A copy, because a listener that plays a clip resets `time` during the loop below.
    const float now = time;
    clip.show(now);

    // Last, since a listener may play another clip.
    for (const AnimationClip::Sound& sound : clip.sounds)
        if ((sound.time >= from && sound.time < to) || (wraps && sound.time < now))
            onSound(sound.name);
}
