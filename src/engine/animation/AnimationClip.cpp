/*
 * Turns keyed curves into poses of nodes. A clip is read from its description, then bound once to
 * record how each target rests, and after that shown at any time or restored. Showing and
 * restoring both go through the same `apply`, restoring with the value that stands for rest.
 */
#include "engine/animation/AnimationClip.h"

#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"

namespace {

/// A group fades all that is below it; a node without one fades only its own picture.
float& alphaOf(Node& node) {
    // Binding a fade to a node with neither a graphic nor a group adds a group to it. Where both
    // exist, the group is used.
    auto* graphic = node.getComponent<Graphic>();
    if (graphic && !node.getComponent<CanvasGroup>())
        return graphic->color.a;
    return node.getOrAddComponent<CanvasGroup>()->alpha;
}

} // namespace

// Holds the first value before the first key and the last value after the last. With keys 0:0 and
// 2:10, time 0.5 is a quarter of the way, or 2.5 if the ease is linear. There must be at least one
// key, which parsing ensures.
float Curve::at(float time) const {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin())
        return keys.front().value;
    const Key& from = *(next - 1);
    if (next == keys.end())
        return from.value;
    // `next` is strictly later than `from`, so the division is never by zero, even when two keys
    // share a time. Such a pair makes a jump to the later one's value.
    return glm::mix(from.value, next->value, eased(ease, (time - from.time) / (next->time - from.time)));
}

// Reads words such as `0:1 0.5:2`. Only the keys are replaced; the ease is a field of its own.
void parseField(std::string_view text, Curve& curve) {
    curve.keys.clear();
    for (const std::string_view word : splitWords(text)) {
        const size_t colon = word.find(':');
        if (colon == std::string_view::npos)
            throw std::invalid_argument("a key is written time:value");
        Curve::Key& key = curve.keys.emplace_back();
        parseField(word.substr(0, colon), key.time);
        parseField(word.substr(colon + 1), key.value);
    }
    // Both the search in `at` and the default length of a clip rely on this order. Equal times
    // pass.
    if (curve.keys.empty() || !std::ranges::is_sorted(curve.keys, {}, &Curve::Key::time))
        throw std::invalid_argument("there must be keys, in the order of their times");
}

void AnimationTrack::describe(Fields& fields) {
    fields.named("target", target);
    fields.choice("of", property,
                  {{"x", Property::X},
                   {"y", Property::Y},
                   {"scale", Property::Scale},
                   {"scaleX", Property::ScaleX},
                   {"scaleY", Property::ScaleY},
                   {"angle", Property::Angle},
                   {"alpha", Property::Alpha},
                   {"fill", Property::Fill},
                   {"active", Property::Active}});
    fields("keys", curve);
    fields.optional("ease", curve.ease);
    // Binding and applying use the image without a check, so it has to be there. The target must
    // be named, even if it is the owner itself.
    if (property == Property::Fill && !(target && target->getComponent<Image>()))
        fields.fail("target", "a fill needs a target with an image");
}

void AnimationTrack::bind(Node* owner) {
    if (!target)
        target = owner;
    // Must run while the target is at rest: a pose taken in the middle of a clip would become the
    // one that is restored.
    restPosition = target->anchoredPosition();
    restScale = target->localScale();
    restAngle = target->angle();
    switch (property) {
    case Property::X:
    case Property::Y:
    case Property::Angle:
        // Positions and angles are offsets from rest, so 0 means unmoved; scales are factors, so 1
        // does. The other properties are absolute and need their present value recorded.
        restValue = 0;
        break;
    case Property::Scale:
    case Property::ScaleX:
    case Property::ScaleY:
        restValue = 1;
        break;
    case Property::Alpha:
        restValue = alphaOf(*target);
        break;
    case Property::Fill:
        restValue = target->getComponent<Image>()->fillAmount;
        break;
    case Property::Active:
        restValue = target->activeSelf() ? 1 : 0;
        break;
    }
}

void AnimationTrack::show(float time) const {
    apply(curve.at(time));
}

void AnimationTrack::restore() const {
    apply(restValue);
}

void AnimationTrack::apply(float value) const {
    // A target may be destroyed before the clip is stopped.
    if (!isAlive(target))
        return;
    Node& node = *target;
    // Read afresh for each track, so that an X and a Y track on one node keep each other's result.
    const Vec2 position = node.anchoredPosition();
    const Vec3 scale = node.localScale();
    switch (property) {
    case Property::X:
        // Resting at 100, a key value of 20 puts the node at 120, and restoring with 0 brings it
        // back to 100.
        node.setAnchoredPosition({restPosition.x + value, position.y});
        break;
    case Property::Y:
        node.setAnchoredPosition({position.x, restPosition.y + value});
        break;
    case Property::Scale:
        // Sets all axes from rest, so it overrides a single-axis scale track that comes earlier in
        // the clip.
        node.setLocalScale(restScale * value);
        break;
    case Property::ScaleX:
        node.setLocalScale({restScale.x * value, scale.y, scale.z});
        break;
    case Property::ScaleY:
        node.setLocalScale({scale.x, restScale.y * value, scale.z});
        break;
    case Property::Angle:
        node.setAngle(restAngle + value);
        break;
    case Property::Alpha:
        alphaOf(node) = value;
        break;
    case Property::Fill:
        node.getComponent<Image>()->fillAmount = value;
        break;
    case Property::Active:
        // Values between keys count too: anything above zero shows the node.
        node.setActive(value > 0);
        break;
    }
}

void AnimationClip::Sound::describe(Fields& fields) {
    fields.optional("at", time);
    fields("name", name);
}

void AnimationClip::describe(Fields& fields) {
    fields("name", name);
    fields.optional("loop", loop);
    fields.optional("track", tracks);
    fields.optional("sound", sounds);
    // Without a given length the clip runs at least to the latest key of its tracks, so the tracks
    // have to be read first. Sounds do not lengthen it.
    if (!fields.optional("length", length))
        for (const AnimationTrack& track : tracks)
            length = std::max(length, track.curve.keys.back().time);
}

void AnimationClip::bind(Node* owner) {
    for (AnimationTrack& track : tracks)
        track.bind(owner);
}

void AnimationClip::show(float time) const {
    // Tracks apply in their listed order, so the last one wins where two set the same property.
    for (const AnimationTrack& track : tracks)
        track.show(time);
}

void AnimationClip::restore() const {
    for (const AnimationTrack& track : tracks)
        track.restore();
}
