#pragma once

#include <string_view>

/// How a tween's value gets from its start to its end.
enum class Ease { Linear, OutQuad, InCubic, InOutSine, InBack, OutBack };

/// The share of the way covered after the share `t` of the time. The two back eases overshoot.
float eased(Ease ease, float t);

/// Reads an ease from a template, by its name above.
void parseField(std::string_view text, Ease& ease);
