#include "foundation/RandomSync.h"

#include <climits>

std::mt19937& RandomSync::randomSharedInstance() {
    static std::mt19937 generator(std::random_device{}());
    return generator;
}

void RandomSync::seed(std::uint32_t value) {
    randomSharedInstance().seed(value);
}

// The standard distributions differ between libraries, and a seed must give the same run everywhere.
int RandomSync::CCRANDOM() {
    int drawn = INT_MAX;
    while (drawn == INT_MAX)
        drawn = static_cast<int>(randomSharedInstance()() >> 1);
    return drawn;
}

float RandomSync::CCRANDOM_0_1() {
    return static_cast<float>(CCRANDOM()) * 0x1p-31f;
}
float RandomSync::CCRANDOM_MINUS1_1() {
    return static_cast<float>(CCRANDOM()) * 0x1p-30f - 1;
}
