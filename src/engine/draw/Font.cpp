/*
 * Measures and draws characters with FreeType. Advances come in ems and are kept per character,
 * while glyph pictures are made anew at each call. Both use the same face, but advance() reads
 * unscaled units, so the pixel size that rasterise() sets does not affect it.
 */
#include "engine/draw/Font.h"

#include "engine/io/Paths.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <cmath>
#include <stdexcept>
#include <unordered_map>

struct Font::Face {
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    FT_Stroker stroker = nullptr;
    std::unordered_map<char32_t, float> advances;

    ~Face() {
        // The stroker goes before the library it belongs to; closing the library also closes the
        // face.
        FT_Stroker_Done(stroker);
        FT_Done_FreeType(library);
    }
};

Font& Font::main() {
    static Font font(Paths::resources() / "fonts" / "main.ttf");
    return font;
}

Font::Font(const std::filesystem::path& file) : face(std::make_unique<Face>()) {
    if (FT_Init_FreeType(&face->library) != 0 || FT_New_Face(face->library, file.c_str(), 0, &face->face) != 0 ||
        FT_Stroker_New(face->library, &face->stroker) != 0)
        throw std::runtime_error("Cannot open the font " + file.string());
}

Font::~Font() = default;

bool Font::has(char32_t character) const {
    return FT_Get_Char_Index(face->face, character) != 0;
}

float Font::advance(char32_t character) const {
    const auto [entry, isNew] = face->advances.try_emplace(character);
    if (isNew) {
        FT_Fixed units = 0;
        FT_Get_Advance(face->face, FT_Get_Char_Index(face->face, character), FT_LOAD_NO_SCALE, &units);
        // An advance of 500 in a face with 1000 units an em gives 0.5. If FreeType fails, 0 is
        // kept.
        entry->second = static_cast<float>(units) / face->face->units_per_EM;
    }
    return entry->second;
}

Font::Glyph Font::rasterise(char32_t character, int pixelSize, float outline) const {
    FT_Glyph shape = nullptr;
    if (FT_Set_Pixel_Sizes(face->face, 0, pixelSize) != 0 ||
        FT_Load_Char(face->face, character, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        FT_Get_Glyph(face->face->glyph, &shape) != 0)
        return {};
    if (outline > 0) {
        // FreeType counts in 64ths of a pixel here, so an outline of 2.5 becomes 160.
        FT_Stroker_Set(face->stroker, std::lround(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                       0);
        // Takes the outer border, which replaces `shape`.
        FT_Glyph_StrokeBorder(&shape, face->stroker, false, true);
    }

    Glyph glyph;
    // On success the bitmap replaces `shape`, so the one FT_Done_Glyph below frees whichever is
    // left.
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const FT_Bitmap& bitmap = drawn->bitmap;
        if (bitmap.width > 0 && bitmap.rows > 0) {
            // A clear pixel all round keeps the edge smooth when the glyph is turned or scaled.
            glyph = {Pixels(static_cast<int>(bitmap.width) + 2, static_cast<int>(bitmap.rows) + 2), drawn->left - 1,
                     drawn->top + 1};
            for (int y = 0; y < static_cast<int>(bitmap.rows); ++y) {
                // Rows are `pitch` bytes apart, which can differ from the width.
                const std::uint8_t* in = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch;
                Rgba8* out = &glyph.pixels.at(1, y + 1);
                for (unsigned x = 0; x < bitmap.width; ++x)
                    out[x] = {in[x], in[x], in[x], in[x]};
            }
        }
    }
    FT_Done_Glyph(shape);
    return glyph;
}
