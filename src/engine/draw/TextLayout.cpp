/*
 * Measures every character and finds the places where a line may break once, in the constructor.
 * `wrap` then needs no font and fills lines greedily, so one layout can be tried at many widths.
 * Each call of `nextLine` takes one line and moves `start` to where the following one begins.
 */
#include "engine/draw/TextLayout.h"

#include "engine/draw/Font.h"

#include <linebreak.h>

#include <algorithm>

namespace {

constexpr char32_t ZeroWidthSpace = 0x200B;
/// Japanese never begins a line with these, though the Unicode rules leave it open.
constexpr std::u32string_view NeverFirst = U"ー～ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ";

} // namespace

float TextLayout::Lines::height(float lineSpacing) const {
    // The spacing applies between lines only: three lines at 1.5 are 1 + 2 * 1.5 = 4 line heights.
    return lines.empty() ? 0 : Font::LineHeight * (1 + static_cast<float>(lines.size() - 1) * lineSpacing);
}

TextLayout::TextLayout(RichText text, const Font& font) : content(std::move(text)) {
    // The library's tables are set up once, before its first use below.
    [[maybe_unused]] static const bool ready = (init_linebreak(), true);
    const std::u32string& characters = content.characters;
    advances.reserve(characters.size());
    for (const char32_t character : characters) {
        const bool takesRoom = character >= U' ' && character != ZeroWidthSpace;
        advances.push_back(takesRoom ? font.advance(character) : 0);
    }
    breaks.resize(characters.size());
    if (!characters.empty())
        set_linebreaks_utf32(reinterpret_cast<const utf32_t*>(characters.data()), characters.size(), nullptr,
                             breaks.data());
    // Masked text is one long run of squares and discs, which may be broken anywhere. "4->8" stays in one piece.
    const auto isShape = [](char32_t character) { return character >= U'\u25A0' && character <= U'\u25FF'; };
    // `breaks[i]` speaks of the gap after character i, so the last character has no pair to look
    // at. Only optional breaks are taken away; a forced one stays.
    for (std::size_t i = 0; i + 1 < characters.size(); ++i)
        if (isShape(characters[i]) && isShape(characters[i + 1]))
            breaks[i] = LINEBREAK_ALLOWBREAK;
        else if (breaks[i] == LINEBREAK_ALLOWBREAK &&
                 (characters.compare(i, 2, U"->") == 0 || NeverFirst.find(characters[i + 1]) != NeverFirst.npos))
            breaks[i] = LINEBREAK_NOBREAK;
}

bool TextLayout::isBlank(char32_t character) {
    return character <= U' ' || character == U'\u3000' || character == ZeroWidthSpace;
}

TextLayout::Lines TextLayout::wrap(float maxWidth) const {
    Lines result;
    // `nextLine` moves `start` on by at least one character, so this ends. Empty text gives no
    // lines, and a newline at the very end opens no further one.
    for (std::size_t start = 0; start < advances.size();) {
        result.lines.push_back(nextLine(start, maxWidth + Tolerance, result.splitsWord));
        result.width = std::max(result.width, result.lines.back().width);
    }
    return result;
}

TextLayout::Line TextLayout::nextLine(std::size_t& start, float maxWidth, bool& splitsWord) const {
    Line line{start, start, 0};
    Line atLastBreak = line;
    std::size_t afterLastBreak = start;
    float pen = 0;
    for (std::size_t i = line.first; i < advances.size(); ++i) {
        pen += advances[i];
        if (!isBlank(content.characters[i])) {
            // The first visible character is accepted however wide it is; otherwise a narrow box
            // would never get past it.
            if (pen > maxWidth && line.end > line.first) {
                // A break that follows only blanks does not count, since it would leave an empty
                // line. With no other break the word is cut before character i.
                const bool canBreak = atLastBreak.end > line.first;
                splitsWord |= !canBreak;
                start = canBreak ? afterLastBreak : i;
                return canBreak ? atLastBreak : line;
            }
            // Only visible characters extend the line, so blanks at its end add no width. With
            // advances of 1 and a width of 3, "ab cd" overflows at c, returns "ab" with width 2,
            // and goes on from c.
            line.end = i + 1;
            line.width = pen;
        }
        start = i + 1;
        if (breaks[i] == LINEBREAK_MUSTBREAK)
            break;
        if (breaks[i] == LINEBREAK_ALLOWBREAK) {
            atLastBreak = line;
            afterLastBreak = start;
        }
    }
    return line;
}
