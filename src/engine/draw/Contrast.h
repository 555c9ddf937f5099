#pragma once

#include "engine/core/Math.h"

/// How much light a colour gives, from 0 for black to 1 for white. Its alpha does not count.
float luminance(Color color);
/// The contrast ratio of two colours, from 1 for equals to 21 for black and white.
float contrast(Color one, Color other);
