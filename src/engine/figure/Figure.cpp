/*
 * Works out where a figure's bones are from the animations playing on it and draws the pictures
 * pinned to them. Changing the data, starting an animation or advancing only empties the cached
 * pose; the next look at it builds it anew from the playbacks' times. Drawing goes in three
 * passes, backdrops, outlines and then the other pictures, so that the body covers the ink of its
 * own parts and leaves a line round the whole.
 */
#include "engine/figure/Figure.h"

#include "engine/draw/DrawList.h"
#include "engine/draw/Sprite.h"

#include <algorithm>
#include <cmath>

namespace {

/// How far an animation has taken a bone from its rest.
struct BoneOffset {
    Vec2 shift{0, 0};
    float degrees = 0;
    Vec2 scale{1, 1};

    float& operator[](FigureData::Property property) {
        switch (property) {
        case FigureData::Property::X:
            return shift.x;
        case FigureData::Property::Y:
            return shift.y;
        case FigureData::Property::ScaleX:
            return scale.x;
        case FigureData::Property::ScaleY:
            return scale.y;
        case FigureData::Property::Rotation:
            break;
        }
        return degrees;
    }
};

} // namespace

void Figure::setData(FigureData* data) {
    // Playbacks point at animations inside the old data, so they must not outlive the change.
    _playbacks.clear();
    _pose.clear();
    _data = data;
}

const FigureData::Animation* Figure::play(const std::string& name, bool loop, int track) {
    const auto* animation = _data ? _data->findAnimation(name) : nullptr;
    if (animation) {
        _playbacks[track] = {animation, loop, 0};
        _pose.clear();
    }
    return animation;
}

void Figure::advance(float seconds) {
    for (auto& [track, playback] : _playbacks) {
        const float duration = playback.animation->duration;
        const float time = playback.time + seconds * timeScale;
        // A loop of 2 seconds that reaches 2.2 goes on from 0.2; one that doesn't loop stops at
        // its duration and holds that pose. A duration of zero takes the second way too, since
        // `fmod` by zero gives no number.
        playback.time = playback.loop && duration > 0 ? std::fmod(time, duration) : std::min(time, duration);
    }
    _pose.clear();
    onUpdateComplete();
}

// Needs data to be set. The reference is to the cache itself, so it is good only until the pose is
// next emptied.
const std::vector<Affine>& Figure::pose() const {
    if (!_pose.empty())
        return _pose;

    std::vector<BoneOffset> offsets(_data->bones.size());
    // The map runs from the lowest track number up and each value replaces the one before. If
    // tracks 0 and 1 both turn a bone, 1 wins, while a shift that only 0 gives stays.
    for (const auto& [index, playback] : _playbacks) {
        for (const auto& track : playback.animation->tracks)
            offsets[track.bone][track.property] = track.valueAt(playback.time);
    }
    // One placement is added a turn, so the size of `_pose` is the index of the bone in hand. The
    // parent's placement is already there because its index is lower.
    for (const auto& bone : _data->bones) {
        const BoneOffset& offset = offsets[_pose.size()];
        const auto local = Affine::placing(bone.position + offset.shift, offset.degrees, offset.scale);
        _pose.push_back(bone.parent == FigureData::NoParent ? local : _pose[bone.parent] * local);
    }
    return _pose;
}

std::array<Vec2, 4> Figure::corners(const FigureData::Slot& slot) const {
    return cornersGrownBy(slot, 0);
}

std::array<Vec2, 4> Figure::cornersGrownBy(const FigureData::Slot& slot, float margin) const {
    // Mirroring and scaling come after the bone's placement: at scale 0.5, a mirrored point (10,
    // 4) lands on (-5, 2). The margin is added earlier, so it is in the bone's units.
    const Vec2 scale = Vec2{mirrored ? -1 : 1, 1} * _data->scale;
    const Affine& bone = pose()[slot.bone];
    const Vec2 low = slot.rect.min() - margin;
    const Vec2 high = slot.rect.max() + margin;
    return {bone.point(low) * scale, bone.point({high.x, low.y}) * scale, bone.point(high) * scale,
            bone.point({low.x, high.y}) * scale};
}

void Figure::draw(DrawList& list) {
    if (!_data)
        return;
    drawPictures(list, /*backdrop=*/true);
    drawOutline(list);
    drawPictures(list, /*backdrop=*/false);
}

void Figure::drawPictures(DrawList& list, bool backdrop) const {
    for (const auto& slot : _data->slots) {
        if (slot.sprite && slot.backdrop == backdrop)
            list.quad(slot.sprite, corners(slot));
    }
}

void Figure::drawOutline(DrawList& list) const {
    const float width = material ? material->getFloat(OutlineWidth) : 0;
    if (width <= 0)
        return;
    // Stretching the ready-made outline costs one quad a part, where tracing the picture would cost eight.
    for (const auto& slot : _data->slots) {
        // The outline picture already holds the standard 8, so only the difference is added: a
        // width of 10 moves each edge out by 2, a width of 5 draws it in by 3.
        if (slot.outline)
            list.quad(slot.outline, cornersGrownBy(slot, width - StandardOutline));
    }
}
