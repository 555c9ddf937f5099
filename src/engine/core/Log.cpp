/*
 * Sends formatted messages to a single process-wide logger and hands warnings and errors on to the
 * captures alive at that moment. The logger's first sink is stderr, and a log file, if set, comes
 * second; the functions here rely on that order. Captures enlist themselves when built and leave
 * when destroyed.
 */
#include "engine/core/Log.h"

#include <spdlog/logger.h>
#include <spdlog/sinks/rotating_file_sink.h>
#include <spdlog/sinks/stdout_sinks.h>

#include <algorithm>
#include <array>
#include <memory>

namespace {
constexpr std::size_t LogFileBytes = std::size_t{1024} * 1024;
constexpr std::size_t OldLogFiles = 2;

struct LogState {
    spdlog::logger logger{"trifold", std::make_shared<spdlog::sinks::stderr_sink_mt>()};
    // Not owned: each pointer is valid because the destructor of `Capture` removes it.
    std::vector<Log::Capture*> captures;
};

LogState& logState() {
    // Never destroyed, so that destructors may still log at exit.
    static auto* state = new LogState;
    return *state;
}

spdlog::level::level_enum toSinkLevel(Log::Level level) {
    // Indexed by the value of `Log::Level`, so both must keep the same order.
    constexpr std::array Levels{spdlog::level::info, spdlog::level::warn, spdlog::level::err, spdlog::level::off};
    return Levels.at(static_cast<std::size_t>(level));
}
} // namespace

namespace Log {

void write(Level level, const std::string& message) {
    auto& state = logState();
    state.logger.log(toSinkLevel(level), message);
    // Info lines are neither flushed at once nor captured.
    if (level == Level::Info)
        return;
    state.logger.flush();
    for (Capture* capture : state.captures)
        (level == Level::Error ? capture->errors : capture->warnings).push_back(message);
}

void setFile(const std::string& path) {
    auto& sinks = logState().logger.sinks();
    // Drops the previous file but keeps stderr at the front, where `setConsoleLevel` expects it.
    sinks.resize(1);
    if (path.empty())
        return;
    try {
        sinks.push_back(std::make_shared<spdlog::sinks::rotating_file_sink_mt>(path, LogFileBytes, OldLogFiles));
    } catch (const spdlog::spdlog_ex& failure) {
        // No file sink was added, so this warning reaches stderr and the captures.
        warning("Cannot write the log file {}: {}", path, failure.what());
    }
}

void setConsoleLevel(Level level) {
    logState().logger.sinks().front()->set_level(toSinkLevel(level));
}

Capture::Capture() {
    logState().captures.push_back(this);
}

Capture::~Capture() {
    std::erase(logState().captures, this);
}

bool Capture::mentions(std::string_view text) const {
    const auto holdsText = [&](const std::string& line) { return line.find(text) != std::string::npos; };
    return std::ranges::any_of(warnings, holdsText) || std::ranges::any_of(errors, holdsText);
}

} // namespace Log
