/*
 * Builds the shared data of a figure from JSON text and looks up animations and track values for
 * the figures that play them. Bones are read first, because slots and tracks name their bones and
 * keep them as indexes into that list. The readers throw at a missing number, an unknown name or
 * keys out of order. Playing relies on what they let through: it does not check parents, bone
 * indexes or keys again.
 */
#include "engine/figure/FigureData.h"

#include "engine/draw/SpriteLibrary.h"
#include "engine/io/Json.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace {

float readNumber(const Value& value) {
    if (const auto number = value.number())
        return *number;
    throw std::runtime_error("a number is missing");
}

const std::string& readText(const Value& value) {
    if (const auto* text = value.getIf<std::string>())
        return *text;
    throw std::runtime_error("a name is missing");
}

// With two bones of one name the first is taken. The index is kept in slots, tracks and child
// bones, so the bone list must keep its order once read.
int readBoneIndex(const Value& value, const std::vector<FigureData::Bone>& bones) {
    const auto& name = readText(value);
    const auto found = std::ranges::find(bones, name, &FigureData::Bone::name);
    if (found == bones.end())
        throw std::runtime_error("there is no bone " + name);
    return static_cast<int>(found - bones.begin());
}

// Null is a proper answer for a slot without a picture, but a name that the library doesn't know
// is an error.
Sprite* readSprite(const Value& value) {
    if (value.isNull())
        return nullptr;
    if (Sprite* sprite = SpriteLibrary::find(readText(value)))
        return sprite;
    throw std::runtime_error("there is no sprite " + readText(value));
}

FigureData::Property readProperty(const Value& value) {
    using Property = FigureData::Property;
    static constexpr std::pair<std::string_view, Property> Names[] = {{"x", Property::X},
                                                                      {"y", Property::Y},
                                                                      {"rotation", Property::Rotation},
                                                                      {"scaleX", Property::ScaleX},
                                                                      {"scaleY", Property::ScaleY}};
    for (const auto& [name, property] : Names) {
        if (name == readText(value))
            return property;
    }
    throw std::runtime_error("a bone has no property " + readText(value));
}

// `earlier` holds just the bones read so far, so a bone that names itself or a later one as its
// parent fails here. That keeps every parent's index below its child's, which lets a pose be built
// in one pass. A root leaves the key out.
FigureData::Bone readBone(const Dictionary& bone, const std::vector<FigureData::Bone>& earlier) {
    return {readText(bone.at("name")),
            bone.contains("parent") ? readBoneIndex(bone.at("parent"), earlier) : FigureData::NoParent,
            {readNumber(bone.at("x")), readNumber(bone.at("y"))}};
}

// The values are matched to the members of `Slot` by position, so the two orders must change
// together.
FigureData::Slot readSlot(const Dictionary& slot, const std::vector<FigureData::Bone>& bones) {
    const List rect = slot.at("rect").list();
    return {readText(slot.at("name")),
            readBoneIndex(slot.at("bone"), bones),
            {readNumber(rect.at(0)), readNumber(rect.at(1)), readNumber(rect.at(2)), readNumber(rect.at(3))},
            readSprite(slot.at("sprite")),
            readSprite(slot.at("outline")),
            slot.at("backdrop") == Value(true)};
}

FigureData::Track readTrack(const Dictionary& source, const std::vector<FigureData::Bone>& bones) {
    FigureData::Track track{readBoneIndex(source.at("bone"), bones), readProperty(source.at("property")), {}};
    for (const Value& key : source.at("keys").list())
        track.keys.push_back({readNumber(key.list().at(0)), readNumber(key.list().at(1))});
    // `valueAt` takes the first and last key without asking and searches by halves, so it needs
    // both conditions. Keys of equal time pass, and make the value jump.
    if (track.keys.empty() || !std::ranges::is_sorted(track.keys, {}, &FigureData::Key::time))
        throw std::runtime_error("a track needs keys in order of time");
    return track;
}

FigureData::Animation readAnimation(const Dictionary& source, const std::vector<FigureData::Bone>& bones) {
    FigureData::Animation animation{readText(source.at("name")), readNumber(source.at("duration")), {}};
    for (const Value& track : source.at("tracks").list())
        animation.tracks.push_back(readTrack(track.dictionary(), bones));
    return animation;
}

} // namespace

// Looks for the first key later than `time`. A time exactly on a key therefore has that key as the
// previous one and gives its value.
float FigureData::Track::valueAt(float time) const {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin())
        return keys.front().value;
    if (next == keys.end())
        return keys.back().value;
    const Key& previous = *(next - 1);
    // The next key is later than `time` and the previous one is not, so the divisor is above zero
    // even where keys share a time.
    const float progress = (time - previous.time) / (next->time - previous.time);
    // Half a cosine wave bends even progress into a slow start and end. Between keys (0, 0) and
    // (2, 10), time 0.5 is progress 0.25, which becomes about 0.146 and gives 1.46 instead of 2.5.
    return std::lerp(previous.value, next->value, (1 - std::cos(progress * std::numbers::pi_v<float>)) / 2);
}

Ref<FigureData> FigureData::parse(std::string_view text) {
    std::string error;
    const Dictionary source = Json::parse(text, &error).dictionary();
    if (!source)
        throw std::runtime_error("not a figure: " + error);

    auto data = create<FigureData>();
    for (const Value& bone : source.at("bones").list())
        data->bones.push_back(readBone(bone.dictionary(), data->bones));
    for (const Value& slot : source.at("slots").list())
        data->slots.push_back(readSlot(slot.dictionary(), data->bones));
    for (const Value& animation : source.at("animations").list())
        data->animations.push_back(readAnimation(animation.dictionary(), data->bones));
    return data;
}

FigureData::~FigureData() = default;

// The pointer leads into `animations`, and figures hold on to it while they play, so that list
// must not change under them.
const FigureData::Animation* FigureData::findAnimation(const std::string& name) const {
    const auto found = std::ranges::find(animations, name, &Animation::name);
    return found == animations.end() ? nullptr : &*found;
}
