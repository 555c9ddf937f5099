#pragma once

#include "engine/core/Callback.h"

#include <filesystem>
#include <optional>
#include <string>

class Sprite;

/// The game's whole-file access. Texts are UTF-8, written with a byte-order mark and read with or
/// without one. A write replaces its file in one step and answers whether it worked.
namespace FileUtils {

using Path = std::filesystem::path;

/// These give the empty text, or nothing, for a missing file.
std::string readFileStrByStream(const Path& path);
std::string readFileStrByFileStream(const Path& path);                 // Dormant.
std::optional<std::string> readFileByteByFile(const Path& path);       // Dormant.
std::optional<std::string> readFileByteByFileStream(const Path& path); // Dormant.

bool writeFileByStream(const Path& folder, const std::string& fileName, const std::string& text);
bool writeFileByBytes(const Path& folder, const std::string& fileName, const std::string& bytes);

/// These take a path or an address, and log a warning when it cannot be read.
std::optional<std::string> readFileBytesByWebRequest(const std::string& location);
std::string readFileStrByWebRequest(const std::string& location);
/// Calls back exactly once, never within the call. A local file always arrives in the next pass of the routines.
void readFileStringAsync(const std::string& location, Callback<std::optional<std::string>> onText);

/// Null when the file is missing or is no picture.
Ref<Sprite> readSprite(const Path& path);  // Dormant.
Ref<Sprite> readTexture(const Path& path); // Dormant.

inline constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
std::string withoutByteOrderMarks(std::string text);

} // namespace FileUtils
