#pragma once

#include "engine/core/Event.h"
#include "engine/draw/Graphic.h"
#include "engine/figure/FigureData.h"

#include <array>
#include <map>

/// A jointed character standing on its node's origin. `color` tints all of it, and a material with an outline width
/// gives it one ink line round the whole body, however its limbs move.
class Figure : public Graphic {
public:
    /// The material's property that holds the outline's width. Without it there is no outline.
    static constexpr auto OutlineWidth = "_OutlineWidth";
    /// The width for which the outline pictures are drawn.
    static constexpr float StandardOutline = 8;

    FigureData* data() const { return _data; }
    /// Stops every animation.
    void setData(FigureData* data);

    /// Starts an animation from its beginning in place of what the track played; higher tracks override lower ones.
    /// Null, and nothing changes, when the figure has none of that name.
    const FigureData::Animation* play(const std::string& name, bool loop, int track = 0);
    /// Moves the animations on by `seconds` x `timeScale`. The scene does so every frame.
    void advance(float seconds);

    /// Where a slot of `data()` is now, in the node's space: bottom left, bottom right, top right, top left.
    std::array<Vec2, 4> corners(const FigureData::Slot& slot) const;

    void draw(DrawList& list) override;

    float timeScale = 1;
    /// Faces the other way.
    bool mirrored = false;
    /// Raised after every `advance`.
    Event<> onUpdateComplete;

private:
    struct Playback {
        const FigureData::Animation* animation = nullptr;
        bool loop = false;
        float time = 0;
    };

    void onUpdate(float dt) override { advance(dt); }
    const std::vector<Affine>& pose() const;
    std::array<Vec2, 4> cornersGrownBy(const FigureData::Slot& slot, float margin) const;
    void drawPictures(DrawList& list, bool backdrop) const;
    void drawOutline(DrawList& list) const;

    Ref<FigureData> _data;
    std::map<int, Playback> _playbacks;
    /// Each bone's placement. Worked out only when someone looks; empty while stale.
    mutable std::vector<Affine> _pose;
};
