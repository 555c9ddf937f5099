/*
 * Reads saved values so that a failed conversion is logged and replaced by the caller's fallback.
 * Both number readers go through one double, and only then narrow it to int or float.
 */
#include "pieces/LenientRead.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"

#include <cmath>

namespace {

void logIgnored(const std::string& key, const ConversionError& error) {
    Log::warning("The saved value of {} is ignored: {}", key, error.what());
}

double savedNumber(const Dictionary& saved, const std::string& key, double fallback) {
    try {
        const double value = DictionaryConvert::doubleValue(saved, key, fallback);
        // NaN has no nearest number to be brought to, so it counts as missing. Unlike a failed
        // conversion, it is not logged.
        return std::isnan(value) ? fallback : value;
    } catch (const ConversionError& error) {
        logIgnored(key, error);
        return fallback;
    }
}

} // namespace

int LenientRead::integer(const Dictionary& saved, const std::string& key, int fallback) {
    return roundToInt(savedNumber(saved, key, fallback));
}

float LenientRead::number(const Dictionary& saved, const std::string& key, float fallback) {
    return toFinite(savedNumber(saved, key, fallback));
}

bool LenientRead::flag(const Dictionary& saved, const std::string& key, bool fallback) {
    try {
        return DictionaryConvert::boolValue(saved, key, fallback);
    } catch (const ConversionError& error) {
        logIgnored(key, error);
        return fallback;
    }
}
