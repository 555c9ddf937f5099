#pragma once

#include <string>
#include <string_view>

class Driver;

/// Plays a script, as docs/playtest.md describes it, on a game that has been booted. The first line that fails throws
/// `PlaytestFailure` with `name` and the line's number.
void playScript(Driver& driver, std::string_view script, const std::string& name = "script");
