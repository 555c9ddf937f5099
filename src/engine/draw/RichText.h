#pragma once

#include "engine/draw/Pixels.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// A text taken apart into characters, with the colour that its `<color=#RRGGBB[AA]>` tags give each.
/// Tags nest. Anything that is not a well-formed, closed tag stays in the text as it was written.
struct RichText {
    std::u32string characters;
    /// One entry a character, not premultiplied; empty where the label's own colour applies.
    std::vector<std::optional<Rgba8>> colors;

    static RichText parse(std::string_view utf8, bool markup = true);
    /// What a reader sees of the text: everything but its tags.
    static std::string withoutTags(std::string_view utf8);
};
