/*
 * Runs a clip forwards or backwards for each flag and poses the nodes from it. Flags pass from
 * `setBool` to `onUpdate`, which moves the clip's time. `setController` swaps in a template's
 * flags and binds them afresh through `awake`.
 */
#include "engine/animation/Animator.h"

#include "engine/core/Log.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"

void Animator::describe(Fields& fields) {
    fields.optional("flag", flags);
}

void Animator::awake() {
    // Binding comes before showing: `show` moves nodes, and a clip bound after that would take the
    // moved pose as its rest.
    for (Flag& flag : flags)
        flag.clip.bind(node);
    for (const Flag& flag : flags)
        flag.clip.show(0);
}

void Animator::setBool(std::string_view name, bool value) {
    const auto found = std::ranges::find_if(flags, [name](const Flag& flag) { return flag.clip.name == name; });
    if (found == flags.end())
        Log::error("The animator of {} has no flag {}", node->fullPath(), name);
    else
        found->value = value;
}

void Animator::setController(Template* controller) {
    // Back to rest first, since `awake` below binds to whatever pose it finds.
    for (const Flag& flag : flags)
        flag.clip.restore();
    auto* model = controller->instantiate<Animator>(nullptr);
    installed = model->node->name;
    flags = model->flags;
    for (Flag& flag : flags) {
        std::vector<AnimationTrack>& tracks = flag.clip.tracks;
        for (AnimationTrack& track : tracks)
            track.target = track.target == model->node.get() ? node.get() : node->find(track.target->name);
        std::erase_if(tracks, [](const AnimationTrack& track) { return !track.target; });
    }
    model->node->destroyImmediate();
    awake();
}

void Animator::onUpdate(float dt) {
    for (Flag& flag : flags) {
        // With a length of 0.2, a flag turned off at 0.15 is at 0.1 after 0.05 seconds. A time
        // that stays at either end is not shown again.
        const float time = std::clamp(flag.time + (flag.value ? dt : -dt), 0.0f, flag.clip.length);
        if (std::exchange(flag.time, time) != time)
            flag.clip.show(time);
    }
}
