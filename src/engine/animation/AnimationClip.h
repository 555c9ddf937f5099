#pragma once

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/tween/Ease.h"

#include <string>
#include <string_view>
#include <vector>

class Fields;
class Node;

/// The course of one value: keys at given times, and an ease from each to the next.
struct Curve {
    struct Key {
        float time = 0;
        float value = 0;
    };

    std::vector<Key> keys;
    Ease ease = Ease::InOutSine;

    /// Before the first key and after the last, the value stays at theirs.
    float at(float time) const;
};

/// Reads keys written as "time:value", such as "0:1 0.1:1.2 0.2:1".
void parseField(std::string_view text, Curve& curve);

/// Drives one property of one node. Placement is relative to the node's pose at rest, so one clip suits any node:
/// x, y and angle are added to it and scales multiply it.
class AnimationTrack {
public:
    enum class Property { X, Y, Scale, ScaleX, ScaleY, Angle, Alpha, Fill, Active };

    /// Without one, the node of the component that plays the clip.
    Handle<Node> target;
    Property property = Property::Scale;
    Curve curve;

    void describe(Fields& fields);
    /// Takes the target's present pose as its rest.
    void bind(Node* owner);
    void show(float time) const;
    void restore() const;

private:
    void apply(float value) const;

    Vec2 restPosition{0};
    Vec3 restScale{1};
    float restAngle = 0;
    /// The curve value that stands for the pose at rest.
    float restValue = 0;
};

/// A named movement: tracks that run together, and sounds on the way.
struct AnimationClip {
    struct Sound {
        float time = 0;
        std::string name;

        void describe(Fields& fields);
    };

    std::string name;
    /// In seconds; by default up to the last key.
    float length = 0;
    bool loop = false;
    std::vector<AnimationTrack> tracks;
    std::vector<Sound> sounds;

    void describe(Fields& fields);
    void bind(Node* owner);
    void show(float time) const;
    /// Puts everything that the clip moves back at rest.
    void restore() const;
};
