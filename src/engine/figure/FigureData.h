#pragma once

#include "engine/core/Math.h"
#include "engine/core/Object.h"

#include <string>
#include <string_view>
#include <vector>

class Sprite;

/// What all figures of one kind share: a tree of bones, the pictures pinned to them and the named animations that move
/// them. The origin is at the feet and y points up.
class FigureData : public Object {
public:
    static constexpr int NoParent = -1;

    struct Bone {
        std::string name;
        /// An index below this bone's own.
        int parent = NoParent;
        Vec2 position{};
    };

    /// A picture on a bone. Slots are listed back to front.
    struct Slot {
        std::string attachmentName;
        int bone = 0;
        /// In the bone's space.
        Rect rect;
        /// Null for a slot that only marks an area.
        Ref<Sprite> sprite;
        /// The picture's shape in ink, swollen by the standard outline. Null for what has none, such as a glow.
        Ref<Sprite> outline;
        /// Drawn behind the outline, as a shadow is.
        bool backdrop = false;
    };

    enum class Property { X, Y, Rotation, ScaleX, ScaleY };

    struct Key {
        float time = 0;
        float value = 0;
    };

    /// One property of one bone over time, relative to the bone at rest.
    struct Track {
        int bone = 0;
        Property property = Property::X;
        /// In order of time, never empty.
        std::vector<Key> keys;

        /// Eases in and out of every key, and holds the first and the last.
        float valueAt(float time) const;
    };

    struct Animation {
        std::string name;
        float duration = 0;
        std::vector<Track> tracks;
    };

    /// Reads the text of a figure asset; pictures come from the sprite library. Throws `std::runtime_error`.
    static Ref<FigureData> parse(std::string_view text);

    ~FigureData() override;

    const Animation* findAnimation(const std::string& name) const;

    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<Animation> animations;
    /// Applies to every figure made from this data.
    float scale = 1;
};
