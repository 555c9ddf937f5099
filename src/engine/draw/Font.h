#pragma once

#include "engine/draw/Pixels.h"

#include <filesystem>
#include <memory>

/// The game's one typeface. Measures are in ems and the same at every size, so a text wraps alike on every screen;
/// only the glyph pictures are made for the size at which they are seen.
class Font {
public:
    struct Glyph {
        Pixels pixels; ///< white, with the coverage as alpha
        int left = 0;  ///< from the pen to the picture's left edge
        int top = 0;   ///< from the baseline up to the picture's top edge
    };

    static constexpr float LineHeight = 1.2f;
    /// From the top of a line to its baseline: this centres both ideographs and capitals in the line.
    static constexpr float Baseline = 0.96f;

    /// The typeface among the built-in resources, opened on first use.
    static Font& main();

    /// Throws std::runtime_error, naming the file, when it is not a font.
    explicit Font(const std::filesystem::path& file);
    ~Font();

    bool has(char32_t character) const;
    float advance(char32_t character) const;
    /// With an outline, the glyph is grown by that many pixels all round.
    Glyph rasterise(char32_t character, int pixelSize, float outline) const;

private:
    struct Face;
    std::unique_ptr<Face> face;
};
