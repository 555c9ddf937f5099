/*
 * Keeps the options in one in-memory dictionary, which the first access fills from
 * preferences.json and later calls share. Getters fall back to the caller's default when a key is
 * missing or holds another kind of value. Setters only mark the state as changed, and save writes
 * it out, first keeping a copy of a file whose contents were not taken over.
 */
#include "engine/io/Preferences.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"

namespace {
struct PreferenceFile {
    std::filesystem::path path;
    Dictionary values;
    bool changed = false;
    /// Whatever the file holds was not read, so a copy must be kept before it is replaced.
    bool unread = true;
};

std::optional<PreferenceFile> openPreferences;

PreferenceFile readPreferences() {
    PreferenceFile file{Paths::persistentData() / "preferences.json", Dictionary()};
    // JSON that is no object gives a null dictionary, which tests false, while an empty object
    // tests true and counts as read.
    if (const Dictionary stored = Json::parse(Files::read(file.path).value_or("")).dictionary()) {
        file.values = stored;
        file.unread = false;
    } else if (Files::exists(file.path)) {
        Log::warning("{} is damaged; the options are back at their defaults", file.path.string());
    }
    return file;
}

PreferenceFile& preferences() {
    if (!openPreferences)
        openPreferences = readPreferences();
    return *openPreferences;
}

void setPreference(const std::string& key, const Value& value) {
    preferences().values[key] = value;
    preferences().changed = true;
}

// Numbers may be stored whole or as fractions, and both getInt and getFloat accept either.
double numberPreference(const std::string& key, double defaultValue) {
    const Value& value = preferences().values.at(key);
    if (const auto* whole = value.getIf<std::int64_t>())
        return static_cast<double>(*whole);
    const auto* fraction = value.getIf<double>();
    return fraction ? *fraction : defaultValue;
}
} // namespace

bool Preferences::hasKey(const std::string& key) {
    return preferences().values.contains(key);
}
int Preferences::getInt(const std::string& key, int defaultValue) {
    return toInt(numberPreference(key, defaultValue));
}

float Preferences::getFloat(const std::string& key, float defaultValue) {
    return toFinite(numberPreference(key, defaultValue));
}

std::string Preferences::getString(const std::string& key, const std::string& defaultValue) {
    const auto* text = preferences().values.at(key).getIf<std::string>();
    return text ? *text : defaultValue;
}

void Preferences::setInt(const std::string& key, int value) {
    setPreference(key, value);
}
void Preferences::setFloat(const std::string& key, float value) {
    // Stored as a double because numberPreference asks for whole numbers and doubles, and would
    // answer a float with the default.
    setPreference(key, static_cast<double>(value));
}
void Preferences::setString(const std::string& key, const std::string& value) {
    setPreference(key, value);
}

void Preferences::deleteAll() {
    preferences().values.clear();
    preferences().changed = true;
}

bool Preferences::save() {
    if (!openPreferences || !openPreferences->changed)
        return true;
    PreferenceFile& file = *openPreferences;
    // Without this copy the write below would destroy contents that never reached memory. On
    // either failure changed stays set, so the next save tries again.
    if (file.unread && !Files::keepCopy(file.path)) {
        Log::warning("Cannot keep a copy of {}", file.path.string());
        return false;
    }
    if (const auto failure = Files::write(file.path, Json::write(file.values))) {
        Log::warning("Cannot write {}: {}", file.path.string(), failure.message());
        return false;
    }
    file.unread = file.changed = false;
    return true;
}

void Preferences::forget() {
    // Unsaved changes are lost, and a save straight afterwards returns true without touching the
    // file.
    openPreferences.reset();
}
