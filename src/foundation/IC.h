#pragma once

#include <chrono>

/// Whole-number constants shared by the whole game.
struct IC {
    static constexpr int NotFound = -1; ///< Also "no state".
    static constexpr int MinusTwo = -2;
    static constexpr const char* Type = "int";
    static constexpr int NO = 0;
    static constexpr int YES = 1;
    static constexpr std::chrono::sys_seconds GreenwichDateTime{};

    static constexpr int OneSecond = 1;
    static constexpr int OneMinute = 60;
    static constexpr int OneHour = 3600;
    static constexpr int OneDay = 86400;
    static constexpr int OneWeek = 604800;
    static constexpr int OneYear = 31536000;
};

/// Single-precision constants.
struct FC {
    static constexpr float PIX4 = 12.566371f;
    static constexpr float PIX2 = 6.2831855f;
    static constexpr float PI = 3.1415927f;
    static constexpr float PI_2 = 1.5707964f;
    static constexpr float PI_4 = 0.7853982f;
    static constexpr const char* Type = "float";

    static constexpr float DegreesToRadians = 0.017453292f;
    static constexpr float RadiansToDegrees = 57.29578f;
    /// The smallest positive float: two values closer than this are the same.
    static constexpr float Epsilon = 1.401298464e-45f;
};
