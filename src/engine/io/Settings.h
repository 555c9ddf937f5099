#pragma once

#include <string>

/// The keys, addresses and application ids of `settings.json`, which ships with the game.
namespace Settings {

/// Throws when the file is unreadable or lacks the member: without its keys no save could be read.
const std::string& text(const std::string& name);

} // namespace Settings
