#pragma once

#include <filesystem>

/// Where the game's files are.
namespace Paths {

/// The player's writable folder: `$XDG_DATA_HOME/trifold`. It may not exist yet.
std::filesystem::path persistentData();
/// Moves the player's folder, for tests and tools. An empty path restores the default.
void setPersistentData(std::filesystem::path folder);

/// The shipped, read-only data: `data` beside the executable, or `../share/trifold` when installed.
std::filesystem::path gameData();
void setGameData(std::filesystem::path folder);

/// Templates, fonts, the text table and the settings.
std::filesystem::path resources();
/// The folder that holds `mods`.
std::filesystem::path streamingAssets();
/// The shipped asset bundles, which lie among the streaming assets.
std::filesystem::path bundles();

/// Whether a name from outside stays below the folder it is joined to: not absolute, no "..".
bool staysInside(const std::filesystem::path& relative);

} // namespace Paths
