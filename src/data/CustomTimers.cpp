/*
 * Gives access to the one frame-event component, held under the name "Timers".
 */
#include "data/CustomTimers.h"

#include "foundation/DDOLSingleton.h"

CustomTimers* CustomTimers::Instance() {
    return persistentComponent<CustomTimers>("Timers");
}
