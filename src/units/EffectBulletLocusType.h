#pragma once

/// The flight path of an effect projectile: straight, curved, or pulled back and then shot.
enum class EffectBulletLocusType { Line = 0, Curve = 1, InBack = 2 };
