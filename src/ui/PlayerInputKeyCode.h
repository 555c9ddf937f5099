#pragma once

#include "foundation/EnumNames.h"

/// The buttons of the input map, named after their labels on the pad. None and AnyCode name no
/// action: they are what a clickable object carries to answer to no key, or to any.
enum class PlayerInputKeyCode {
    None = 0,
    X = 1,
    Y = 2,
    A = 3,
    B = 4,
    LB = 5,
    LT = 6,
    RB = 7,
    RT = 8,
    KeyCodeO = 9,
    KeyCodeK = 10,
    KeyCodeJ = 11,
    Select = 12,
    Start = 13,
    R3 = 14,
    L3 = 15,
    AnyCode = 999
};
ENUM_NAMES(PlayerInputKeyCode, None, X, Y, A, B, LB, LT, RB, RT, KeyCodeO, KeyCodeK, KeyCodeJ, Select, Start, R3, L3,
           AnyCode)
