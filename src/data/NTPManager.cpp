/*
 * Turns the device clock into seconds; time and floatTime go through doubleTime, which refreshes
 * _time.
 */
#include "data/NTPManager.h"

#include "engine/core/Numbers.h"
#include "foundation/DataTimeConvert.h"

// Leaves _time alone, so a reading here does not move lastTime.
double NTPManager::millisecondTime() const {
    return DataTimeConvert::greenwichTimestamp(std::chrono::time_point_cast<DateTime::duration>(NowTime()));
}

double NTPManager::doubleTime() {
    const double seconds = millisecondTime();
    _time = toInt(seconds);
    return seconds;
}

int NTPManager::time() {
    return toInt(doubleTime());
}

float NTPManager::floatTime() {
    return static_cast<float>(doubleTime());
}
