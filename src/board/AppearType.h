#pragma once

/// How a piece enters the board.
enum class AppearType { None = 0, Normal = 1, Popup = 2, SlotMachine = 3 };
