#pragma once

#include "engine/draw/RichText.h"

#include <limits>

class Font;

/// A text measured once and then broken into lines, by the Unicode rules, for any width. All lengths are in ems.
class TextLayout {
public:
    static constexpr float Unlimited = std::numeric_limits<float>::infinity();
    /// A box made exactly as wide as its text must not wrap it over a rounding error.
    static constexpr float Tolerance = 0.01f;

    struct Line {
        std::size_t first = 0;
        std::size_t end = 0; ///< past the last character that is seen
        float width = 0;
    };
    struct Lines {
        std::vector<Line> lines;
        float width = 0;
        bool splitsWord = false; ///< a word was wider than the whole line

        float height(float lineSpacing) const;
    };

    TextLayout() = default;
    TextLayout(RichText text, const Font& font);

    Lines wrap(float maxWidth) const;

    const RichText& text() const { return content; }
    float advance(std::size_t index) const { return advances[index]; }
    /// Spaces and control characters, which have no picture.
    static bool isBlank(char32_t character);

private:
    Line nextLine(std::size_t& start, float maxWidth, bool& splitsWord) const;

    RichText content;
    std::vector<float> advances;
    std::string breaks; ///< what may happen after each character
};
