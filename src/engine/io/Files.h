#pragma once

#include <filesystem>
#include <functional>
#include <future>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>
#include <vector>

/// Whole-file reads and writes. Bytes are carried in `std::string`.
namespace Files {

bool exists(const std::filesystem::path& file);
/// Nothing when the file cannot be read.
std::optional<std::string> read(const std::filesystem::path& file);
/// Reads on another thread.
std::future<std::optional<std::string>> readAsync(std::filesystem::path file);
/// The names of the files directly in a folder, sorted.
std::vector<std::string> namesIn(const std::filesystem::path& folder);
bool remove(const std::filesystem::path& file);

/// Replaces the file in one step, creating its folder: after a crash or a power cut at any instant
/// it holds either the old bytes or the new. Returns the reason when it fails.
[[nodiscard]] std::error_code write(const std::filesystem::path& file, std::string_view bytes);

/// The first free name of the form `<file>.damaged<N>`.
std::filesystem::path damagedName(const std::filesystem::path& file);
/// Keeps a file that is about to be replaced under its `damagedName`. False when it exists and could not be kept.
[[nodiscard]] bool keepCopy(const std::filesystem::path& file);

enum class WriteStep { Open, Write, Sync, Rename };
/// Lets a test play a failing disk: each step for which the function answers true fails.
void setWriteFault(std::function<bool(WriteStep, const std::filesystem::path&)> fault);

} // namespace Files
