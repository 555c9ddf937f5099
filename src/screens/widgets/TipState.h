#pragma once

/// Whether a cell's hover tooltip is up.
enum class TipState { None = 0, Show = 1 };
