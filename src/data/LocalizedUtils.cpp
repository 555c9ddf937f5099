/*
 * Turns a key into the text to show and fills in its values. The empty answer of getValue triggers
 * the fallback to the key.
 */
#include "data/LocalizedUtils.h"

#include "data/LocalizationHandler.h"
#include "foundation/StringConvert.h"

std::string LocalizedUtils::StringForKey(const std::string& key) {
    std::string text = LocalizationHandler::Instance()->getValue(key);
    return StringConvert::IsNullOrEmpty(text) ? key : text;
}

std::string LocalizedUtils::FormatList(const std::string& key, const std::vector<Value>& values) {
    std::string pattern = StringForKey(key);
    // A pattern that cannot be filled costs only its values, not the caller's work.
    try {
        return StringConvert::formatList(pattern, values);
    } catch (const ConversionError& error) {
        Log::error("The text \"{}\" cannot be filled in: {}", pattern, error.what());
        return pattern;
    }
}
