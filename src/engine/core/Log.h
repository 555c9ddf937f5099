#pragma once

#include <fmt/core.h>

#include <string>
#include <vector>

/// The log, written to stderr and to a rotating file. An error means that something is wrong with the game or its
/// files: playtests fail on one.
namespace Log {

enum class Level { Info, Warning, Error, Off };

void write(Level level, const std::string& message);

template <class... Args>
void info(fmt::format_string<Args...> format, Args&&... args) {
    write(Level::Info, fmt::vformat(format, fmt::make_format_args(args...)));
}

template <class... Args>
void warning(fmt::format_string<Args...> format, Args&&... args) {
    write(Level::Warning, fmt::vformat(format, fmt::make_format_args(args...)));
}

template <class... Args>
void error(fmt::format_string<Args...> format, Args&&... args) {
    write(Level::Error, fmt::vformat(format, fmt::make_format_args(args...)));
}

/// Also writes to this file from now on; an empty path closes it. A file that cannot be opened is a warning.
void setFile(const std::string& path);
/// The least level that reaches stderr.
void setConsoleLevel(Level level);

/// Collects what is logged during its life: for tests, and to learn whether content or a save loaded whole.
class Capture {
public:
    Capture();
    Capture(const Capture&) = delete;
    Capture& operator=(const Capture&) = delete;
    ~Capture();

    /// Whether a collected warning or error holds the text.
    bool mentions(std::string_view text) const;

    std::vector<std::string> warnings;
    std::vector<std::string> errors;
};

} // namespace Log
