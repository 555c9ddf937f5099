#pragma once

#include "engine/core/Math.h"
#include "ui/BaseStackNode.h"

class Animation;
class CanvasGroup;
class Image;
class ParticleSystem;
class Sprite;
class Text;

/// An icon that pops over a piece or a unit when a buff lands on it.
class CardUnitBuffStackNode : public BaseStackNode {
public:
    struct Pop {
        float startScale = 0.2f;
        float maxScale = 1;
        float timeScale = 1;
        bool ignoreMove = false;
        /// Backs away a little before it sets off, as if pulled.
        bool isReverse = false;
    };

    Image* icon() const;
    CanvasGroup* canvasGroup() const;

    bool isOver() const override { return finished; }
    float delay() const override { return 2.0f / 3; }
    void clear() override;

    /// Pops the icon and moves it to the world position `stopPos`. Returns the time that callers wait before they go
    /// on.
    float show(Sprite* sprite, Vec2 size, Vec3 stopPos, const Pop& how, Callback<> callBack = nullptr);

private:
    bool finished = false;
};

/// The splinters of a piece's shot, which look like small copies of its tile.
class CardUnitHitStackNode : public BaseStackNode {
public:
    Ref<ParticleSystem> particleSystem;

    void describe(Fields& fields) override;
    void onEnable() override;

    bool isOver() const override;
    float delay() const override { return 2; }
    /// Gives the splinters the attacking piece's level background and icon.
    void setSprites(Sprite* background, Sprite* icon);
};

/// An effect that is one clip, such as the puff of a piece's death.
class AnimationStackNode : public BaseStackNode {
public:
    Ref<Animation> ani;

    void describe(Fields& fields) override;

    bool isOver() const override;
    float delay() const override { return lifetime; }

private:
    float lifetime = 1;
};

/// The damage number of a critical hit.
class CriticalRemindNode : public BaseStackNode {
public:
    Ref<Text> contentLabel;

    void describe(Fields& fields) override;

    float delay() const override { return 1; }
};

/// A burst of particles.
class BuffExplodeStackNode : public BaseStackNode {
public:
    ParticleSystem* particleSystem() const;

    bool isOver() const override;
    float delay() const override { return 2; }
};

/// An icon that its caller flies somewhere.
class BuffFlyStackNode : public BaseStackNode {
public:
    Image* image() const; // Dormant.

    float delay() const override { return 0.2f; }
};
