/*
 * Initialises GoogleMock, limits console logging to errors and runs the tests.
 */
#include "engine/core/Log.h"

#include <gmock/gmock.h>

int main(int argc, char** argv) {
    testing::InitGoogleMock(&argc, argv);
    Log::setConsoleLevel(Log::Level::Error);
    return RUN_ALL_TESTS();
}
