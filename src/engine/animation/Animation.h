#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

/// Plays one of its template's clips at a time. A clip that ends keeps its last frame; one that is stopped or
/// replaced, or whose node is hidden, puts back what it moved.
class Animation : public Component {
public:
    std::vector<AnimationClip> clips;
    /// The name of the default clip; empty for none.
    std::string defaultClip;
    /// Whether the default clip plays each time the node is shown.
    bool playAutomatically = true;
    float speed = 1;
    /// Raised with a sound's name when the clip passes it.
    Event<const std::string&> onSound;

    void describe(Fields& fields) override;

    /// Null when there is no such clip. Its `length` and `loop` may be read and changed.
    AnimationClip* findClip(std::string_view name);
    /// Plays the clip from its start, and tells whether there is one of that name.
    bool play(std::string_view name);
    bool play() { return play(defaultClip); }
    void stop();
    bool isPlaying() const { return playing; }
    /// The name of the clip played last, until it is stopped.
    std::string_view currentClip() const { return current ? current->name : std::string_view(); }

protected:
    void awake() override;
    void onEnable() override;
    void onDisable() override;

private:
    void onUpdate(float dt) override;

    const AnimationClip* current = nullptr;
    bool playing = false;
    float time = 0;
};
