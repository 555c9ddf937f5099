#pragma once

#include <string>

/// Whether a cell's hover tooltip is up.
enum class TipState { None = 0, Show = 1 };

/// Moves `current` to `wanted`, showing the text or hiding the tooltip when that is a change.
void switchTextTip(TipState& current, TipState wanted, const std::string& text = {});
