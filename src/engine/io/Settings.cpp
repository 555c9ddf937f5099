/*
 * Reads settings.json on the first request and answers later ones from that dictionary; a failure
 * throws an error that starts with the file's path.
 */
#include "engine/io/Settings.h"

#include "engine/io/Json.h"
#include "engine/io/Resources.h"

#include <stdexcept>

namespace {
constexpr const char* SettingsFile = "settings.json";

[[noreturn]] void failOnSettings(const std::string& reason) {
    throw std::runtime_error(Resources::path(SettingsFile).string() + ": " + reason);
}

Dictionary readSettings() {
    const auto text = Resources::read(SettingsFile);
    if (!text)
        failOnSettings("the file cannot be read");
    std::string error = "the file is no JSON object";
    Dictionary settings = Json::parse(*text, &error).dictionary();
    if (!settings)
        failOnSettings(error);
    return settings;
}
} // namespace

const std::string& Settings::text(const std::string& name) {
    // A throw leaves the static uninitialised, so the next call reads the file again. Once built
    // it is not changed, which keeps returned references valid.
    static const Dictionary settings = readSettings();
    const auto* value = settings.at(name).getIf<std::string>();
    if (!value)
        failOnSettings("there is no text \"" + name + "\"");
    return *value;
}
