/*
 * Decides where the program keeps its own data and where it finds the data shipped with it. Each
 * of the two roots can be overridden by a setter, and an empty path drops the override again. The
 * other folders derive from the game data root at each call, so they follow a change.
 */
#include "engine/io/Paths.h"

#include <algorithm>
#include <cstdlib>

namespace {
std::filesystem::path persistentOverride;
std::filesystem::path gameDataOverride;

std::filesystem::path environmentPath(const char* variable) {
    const char* value = std::getenv(variable);
    return value ? value : "";
}

// Looks beside the executable, not in the working directory, and takes the first place that has a
// `resources` folder. For `/opt/bin/game` the first try is `/opt/bin/data`, the last `/opt/data`.
std::filesystem::path findGameData() {
    std::error_code ignored;
    const auto programFolder = std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path();
    for (const char* place : {"data", "../share/trifold", "../data"})
        if (std::filesystem::is_directory(programFolder / place / "resources", ignored))
            return (programFolder / place).lexically_normal();
    return programFolder / "data";
}
} // namespace

std::filesystem::path Paths::persistentData() {
    if (!persistentOverride.empty())
        return persistentOverride;
    const auto dataHome = environmentPath("XDG_DATA_HOME");
    // An unset variable gives an empty path, which is not absolute, so it falls back to the home
    // folder just as a relative one does.
    return (dataHome.is_absolute() ? dataHome : environmentPath("HOME") / ".local/share") / "trifold";
}

void Paths::setPersistentData(std::filesystem::path folder) {
    persistentOverride = std::move(folder);
}

std::filesystem::path Paths::gameData() {
    // Searched once, on the first call.
    static const auto shipped = findGameData();
    return gameDataOverride.empty() ? shipped : gameDataOverride;
}

void Paths::setGameData(std::filesystem::path folder) {
    gameDataOverride = std::move(folder);
}
std::filesystem::path Paths::resources() {
    return gameData() / "resources";
}
std::filesystem::path Paths::streamingAssets() {
    return gameData() / "streaming";
}

std::filesystem::path Paths::bundles() {
    return streamingAssets() / "mods" / "native" / "assetsBundles";
}

// Judges the text alone: `a/../b` is refused although it would end up inside, while `a..b` passes
// because whole components are compared.
bool Paths::staysInside(const std::filesystem::path& relative) {
    return !relative.empty() && !relative.has_root_path() &&
           std::find(relative.begin(), relative.end(), "..") == relative.end();
}
