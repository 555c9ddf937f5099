#pragma once

#include <cstdint>
#include <random>

/// The one generator behind every random decision of the game. Each call makes exactly one draw.
namespace RandomSync {

std::mt19937& randomSharedInstance();
/// Makes a run repeat exactly. Only tests and the playtest program call it.
void seed(std::uint32_t value);

int CCRANDOM();       ///< 0 to 2,147,483,646.
float CCRANDOM_0_1(); ///< 0 to 1, both included.
// Dormant.
float CCRANDOM_MINUS1_1(); ///< -1 to 1, both included.

// Dormant.
inline int WDRANDOM() {
    return CCRANDOM();
}
// Dormant.
inline float WDRANDOM_0_1() {
    return CCRANDOM_0_1();
}
// Dormant.
inline float WDRANDOM_MINUS1_1() {
    return CCRANDOM_MINUS1_1();
}

} // namespace RandomSync
