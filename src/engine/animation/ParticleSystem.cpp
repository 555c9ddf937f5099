/*
 * Emits, moves and draws short-lived copies of a sprite. `play` releases the burst and starts
 * emission; `onUpdate` then ages the particles, drops the dead and adds new ones at `rate`, and
 * `draw` derives size and fade from age alone. Stopping ends only the emission, while disabling
 * also clears the particles.
 */
#include "engine/animation/ParticleSystem.h"

#include "engine/draw/DrawList.h"
#include "engine/scene/Fields.h"

#include <cmath>

void ParticleSystem::describe(Fields& fields) {
    Graphic::describe(fields);
    fields.optional("sprite", sprite);
    fields.optional("backSprite", backSprite);
    fields.optional("burst", burst);
    fields.optional("rate", rate);
    fields.optional("duration", duration);
    fields.optional("loop", loop);
    fields.optional("autoplay", playAutomatically);
    fields.optional("lifetime", lifetime);
    fields.optional("speed", speed);
    fields.optional("direction", direction);
    fields.optional("size", size);
    fields.optional("spin", spin);
    fields.optional("radius", radius);
    fields.optional("gravity", gravity);
    fields.optional("drag", drag);
    fields.optional("endScale", endScale);
}

void ParticleSystem::onEnable() {
    if (playAutomatically)
        play();
}

void ParticleSystem::onDisable() {
    stop();
    particles.clear();
}

void ParticleSystem::play() {
    particles.clear();
    emitting = true;
    // A fraction owed by an earlier run is not carried into this one.
    elapsed = owed = 0;
    for (int i = 0; i < burst; ++i)
        emit();
}

float ParticleSystem::pick(Vec2 range) {
    // A range with equal ends gives that one value.
    return glm::mix(range.x, range.y, std::uniform_real_distribution<float>()(random));
}

void ParticleSystem::emit() {
    const float heading = glm::radians(pick(direction));
    const Vec2 outwards(std::cos(heading), std::sin(heading));
    // Position and velocity share one heading, so with positive speeds a particle starts
    // off-centre and flies straight away from the centre.
    particles.push_back({.position = outwards * pick({0, radius}),
                         .velocity = outwards * pick(speed),
                         .angle = 0,
                         .spin = pick(spin),
                         .size = pick(size),
                         .lifetime = pick(lifetime),
                         .age = 0});
}

void ParticleSystem::onUpdate(float dt) {
    // The exponential makes slowing independent of the frame rate: two steps of half the length
    // multiply to the same factor.
    const float slowing = std::exp(-drag * dt);
    for (Particle& particle : particles) {
        particle.velocity = particle.velocity * slowing - Vec2(0, gravity * dt);
        particle.position += particle.velocity * dt;
        particle.angle += particle.spin * dt;
        particle.age += dt;
    }
    // Removal before drawing keeps the spent share in `draw` below 1 for particles that have aged.
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });

    if (!emitting)
        return;
    // After a long frame, particles that would have died in it need not be born.
    for (owed += rate * std::min(dt, lifetime.y); owed >= 1; --owed)
        emit();
    elapsed += dt;
    // A duration of 0 without looping still gets one update's worth of `rate` after the burst.
    emitting = loop || elapsed < duration;
}

void ParticleSystem::draw(DrawList& list) {
    constexpr float FrontShare = 0.8f;
    for (const Particle& particle : particles) {
        const float spent = particle.age / particle.lifetime;
        // Fading comes late: at half its life a particle still has an alpha of 0.875, and with an
        // `endScale` of 0 it keeps three quarters of its size.
        const Color fade{1, 1, 1, 1 - spent * spent * spent};
        Vec2 shownSize(particle.size * glm::mix(1.0f, endScale, spent * spent));
        if (backSprite) {
            list.rotatedSprite(backSprite, particle.position, shownSize, particle.angle, fade);
            shownSize *= FrontShare;
        }
        list.rotatedSprite(sprite, particle.position, shownSize, particle.angle, fade);
    }
}
