#pragma once

#include "engine/io/Value.h"

/// What a check of the content of a booted game found.
struct ContentReport {
    /// How many there are of each thing, by its name.
    Dictionary counts;
    std::vector<std::string> problems;
};

/// Checks that ids name records, that pictures and sounds exist, that every text is there in every language with the
/// same placeholders and no missing glyph, and that no description is left with a placeholder.
ContentReport checkContent();
