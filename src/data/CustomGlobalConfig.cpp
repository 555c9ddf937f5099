/*
 * Gives the folders of the game and of its mod, looks up configured ids and links, and makes
 * garbled text. The links and ids are fetched from Settings on each call. The config folder has
 * the same place below the streaming and the persistent root.
 */
#include "data/CustomGlobalConfig.h"

#include "engine/io/Paths.h"
#include "engine/io/Settings.h"
#include "foundation/ListConvert.h"
#include "foundation/StringConvert.h"

namespace CustomGlobalConfig {

const std::string& CrashReportIOSAppId() {
    return Settings::text("crashReportIosAppId");
}
const std::string& CrashReportAndroidAppId() {
    return Settings::text("crashReportAndroidAppId");
}
const std::string& PrivacyUrl() {
    return Settings::text("privacyUrl");
}
const std::string& QQGroupUrl() {
    return Settings::text("qqGroupUrl");
}
const std::string& DiscordUrl() {
    return Settings::text("discordUrl");
}

std::filesystem::path streamingAssetBasePath() {
    return Paths::streamingAssets();
}
std::filesystem::path persistentDataPath() {
    return Paths::persistentData();
}
std::filesystem::path ConfigStreamingAssetBasePath() {
    return streamingAssetBasePath() / "mods" / ModName / "config";
}
std::filesystem::path ConfigPersistentDataPath() {
    return persistentDataPath() / "mods" / ModName / "config";
}

std::string ReplaceStringByGarbledCharacter(const std::string& text) {
    std::string garbled;
    // Each character gets a random pick of its own, so a text of five characters gives five picks,
    // which may repeat, and an empty text stays empty.
    for (int left = StringConvert::characterCount(text); left > 0; --left)
        garbled += ListConvert::getRandomOne(GarbledCharacters);
    return garbled;
}

} // namespace CustomGlobalConfig
