#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Sprite.h"

#include <random>

/// Sparks, splinters and smoke: copies of a sprite that fly out from the node, turn, shrink and fade.
/// Fields of two numbers are ranges, from which each particle draws its own value.
class ParticleSystem : public Graphic {
public:
    Ref<Sprite> sprite;
    /// Optional, drawn behind each particle.
    Ref<Sprite> backSprite;
    /// Particles at the start, and then each second for as long as it emits.
    int burst = 0;
    float rate = 0;
    float duration = 0;
    bool loop = false;
    /// Whether it plays each time the node is shown.
    bool playAutomatically = true;

    Vec2 lifetime{0.5f};
    Vec2 speed{400};
    /// In degrees, anticlockwise from the right.
    Vec2 direction{0, 360};
    Vec2 size{40};
    /// Degrees a second.
    Vec2 spin{0};
    /// How far from the node particles start.
    float radius = 0;
    float gravity = 0;
    /// How quickly particles slow down, as a share of their speed each second.
    float drag = 0;
    /// A particle's size at its end, as a share of its first.
    float endScale = 0;

    void describe(Fields& fields) override;
    void draw(DrawList& list) override;

    void play();
    /// Stops emitting; the particles in the air live on.
    void stop() { emitting = false; }
    /// True until the last particle has gone.
    bool isPlaying() const { return emitting || !particles.empty(); }

protected:
    void onEnable() override;
    void onDisable() override;

private:
    struct Particle {
        Vec2 position, velocity;
        float angle, spin, size, lifetime, age;
    };

    void onUpdate(float dt) override;
    void emit();
    float pick(Vec2 range);

    std::vector<Particle> particles;
    bool emitting = false;
    float elapsed = 0;
    float owed = 0;
    /// Its own generator, so that what is shown never changes how a run plays out.
    std::minstd_rand random;
};
