/*
 * Measures, fits and draws a label. `layout` measures the characters, `fit` picks a font size and
 * breaks the lines, and `forEachLetter` places what is seen. The first two keep their results and
 * compare the inputs at each call, so the public fields can be set directly. `fit` has to call
 * `layout` first, because a new measurement throws the old fit away.
 */
#include "engine/draw/Text.h"

#include "engine/core/Numbers.h"
#include "engine/draw/Contrast.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Font.h"
#include "engine/scene/Fields.h"

#include <algorithm>

namespace {

constexpr float DefaultShrinkLimit = 0.6f;
constexpr float ShrinkStep = 0.96f;
/// The top and bottom of a line are empty, so a box may be this many ems lower than its lines.
constexpr float LineSlack = 0.2f;
// Bounds in pixels for drawing glyphs. Beyond them a glyph is stretched or squeezed from the
// nearest bound.
constexpr int SmallestGlyph = 4;
constexpr int LargestGlyph = 400;
/// The luminance above which an ink stands out better from a dark outline than from a light ground.
constexpr float BrightestBareInk = 0.18f;

Color colorOfTag(Rgba8 tag) {
    return Color::rgb(static_cast<unsigned>(tag.r << 16 | tag.g << 8 | tag.b), static_cast<float>(tag.a) / 255);
}

/// 0, a half or 1: how much of the spare room goes before the text.
template <class Alignment>
float leadingShare(Alignment alignment) {
    // Rests on the order of the enumerators: Left and Top are 0, Center and Middle 1, Right and
    // Bottom 2.
    return static_cast<float>(alignment) / 2;
}

} // namespace

void Text::describe(Fields& fields) {
    Graphic::describe(fields);
    fields.optional("text", text);
    fields.optional("fontSize", fontSize);
    fields.choice("align", align, {{"left", Align::Left}, {"center", Align::Center}, {"right", Align::Right}});
    fields.choice("valign", verticalAlign,
                  {{"top", VerticalAlign::Top}, {"middle", VerticalAlign::Middle}, {"bottom", VerticalAlign::Bottom}});
    fields.optional("lineSpacing", lineSpacing);
    fields.optional("wrap", wrap);
    fields.optional("richText", richText);
    fields.optional("shrink", shrink);
    fields.optional("minFontSize", minFontSize);
    fields.optional("outline", outline);
    fields.optional("brightOutline", brightOutline);
    fields.optional("outlineColor", outlineColor);
}

const TextLayout& Text::layout() const {
    // The fit goes too when the text changes, as its lines are index ranges into the old
    // characters. An empty label matches the initial values and uses the default layout.
    if (measuredText != text || measuredRich != richText) {
        measuredText = text;
        measuredRich = richText;
        measured = TextLayout(RichText::parse(text, richText), Font::main());
        fitted.reset();
    }
    return measured;
}

Text::Fit Text::fitAt(const Box& box, float size) const {
    // Layouts are in ems, so the width is divided by the size: 280 units at size 56 leave 5 ems.
    Fit result{box, size, layout().wrap(box.wrap ? box.width / size : TextLayout::Unlimited)};
    // `wrap` lets a line run over by the tolerance, so it is taken off again here. At size 50 the
    // slack lets the lines stand 10 units higher than the box.
    result.fits = !result.lines.splitsWord && (result.lines.width - TextLayout::Tolerance) * size <= box.width &&
                  (result.lines.height(box.lineSpacing) - LineSlack) * size <= box.height;
    return result;
}

const Text::Fit& Text::fit() const {
    const float largest = std::max(fontSize, 1.0f);
    // With no minimum set, size 56 may go down to 33.6. A minimum above the full size has no
    // effect, since the loop below then never runs.
    const float smallest = !shrink ? largest : minFontSize > 0 ? minFontSize : largest * DefaultShrinkLimit;
    const Box box{node->rect().width, node->rect().height, largest, smallest, lineSpacing, wrap};
    layout();
    if (!fitted || fitted->box != box) {
        fitted = fitAt(box, largest);
        // Each try takes 4 percent off and wraps again: 56, 53.76, 51.61. The last try is exactly
        // `smallest`, which ends the loop even if `fits` is still false.
        while (!fitted->fits && fitted->fontSize > smallest)
            fitted = fitAt(box, std::max(fitted->fontSize * ShrinkStep, smallest));
    }
    return *fitted;
}

float Text::preferredWidth() const {
    return layout().wrap(TextLayout::Unlimited).width * fontSize;
}

float Text::preferredHeight() const {
    return layout().wrap(wrap ? node->rect().width / fontSize : TextLayout::Unlimited).height(lineSpacing) * fontSize;
}

Vec2 Text::measure(const std::string& plainText, float width, bool wraps) const {
    // A separate layout is built on each call, which leaves the label's own measurements alone.
    const TextLayout other(RichText::parse(plainText, /*markup=*/false), Font::main());
    const TextLayout::Lines lines = other.wrap(wraps ? width / fontSize : TextLayout::Unlimited);
    return Vec2(lines.width, lines.height(lineSpacing)) * fontSize;
}

std::string Text::plainText() const {
    return richText ? RichText::withoutTags(text) : text;
}

float Text::shownFontSize() const {
    return fit().fontSize;
}

bool Text::overflows() const {
    return !text.empty() && !fit().fits;
}

std::u32string Text::missingGlyphs() const {
    std::u32string missing = layout().text().characters;
    // A missing character is listed as often as it occurs.
    std::erase_if(missing, [](char32_t each) { return TextLayout::isBlank(each) || Font::main().has(each); });
    return missing;
}

// A label at rest gets glyphs of exactly its size. One that is growing or shrinking makes do with a few sizes, or
// every frame would fill the atlas with new ones.
int Text::choosePixelSize(const DrawList& list) {
    const float scale = list.pixelScale();
    // Counts as changing only if the label was also in the frame before and its scale moved by
    // more than a thousandth.
    const bool changing = lastDrawn + 1 == list.frame() && std::abs(scale - lastScale) > scale / 1000;
    lastScale = scale;
    lastDrawn = list.frame();
    float pixels = fit().fontSize * scale;
    if (changing) {
        const float atRest = fit().fontSize * list.worldPixelScale();
        // Picks the resting size times a power of two, never below the resting size. At 1.2 times,
        // log2 gives 0.26, plus 0.2 rounds to 0 and the resting size serves; at 1.3 times it
        // rounds to 1 and the double size is used.
        pixels = atRest * std::exp2(std::max(std::round(std::log2(pixels / atRest) + 0.2f), 0.0f));
    }
    return std::clamp(roundToInt(pixels), SmallestGlyph, LargestGlyph);
}

void Text::draw(DrawList& list) {
    if (text.empty())
        return;
    const int pixelSize = choosePixelSize(list);
    // Makes up for rounding and clamping of the pixel size, so the text still has its fitted size.
    const float unitsPerPixel = fit().fontSize / static_cast<float>(pixelSize);
    const auto drawGlyph = [&](const Letter& letter, float outlinePixels, Color ink) {
        list.glyph(list.textures().glyph(letter.character, pixelSize, outlinePixels), letter.lineStart, letter.pen,
                   unitsPerPixel, ink);
    };
    const auto drawOutline = [&](const Letter& letter) {
        // `outline` is meant at the full font size, so dividing by that gives a share of an em
        // that shrinks with the text. Width 4 at size 56 with 28-pixel glyphs gives 2 pixels; the
        // limit is half an em.
        if (letter.outline > 0)
            drawGlyph(letter, std::min(letter.outline / fitted->box.fontSize, 0.5f) * pixelSize,
                      outlineColor.withAlpha(outlineColor.a * letter.ink.a));
    };
    // Outlines get a pass of their own before the inks, or a letter's outline would cover its
    // neighbour. Without a '<' there are no tags, and `brightOutline` applies only to tagged
    // letters.
    if (outline > 0 || (brightOutline > 0 && text.find('<') != std::string::npos))
        forEachLetter(drawOutline, &list);
    forEachLetter([&](const Letter& letter) { drawGlyph(letter, 0, letter.ink); }, &list);
}

float Text::outlineOf(Color ink, bool tagged) const {
    if (outline > 0)
        return outline;
    return tagged && luminance(ink) > BrightestBareInk ? brightOutline : 0;
}

void Text::forEachLetter(const std::function<void(const Letter&)>& visit, const DrawList* list) const {
    // This call also brings `measured` up to date, so it can be read directly below.
    const Fit& fitting = fit();
    const RichText& content = measured.text();
    const Rect& rect = node->rect();
    const float size = fitting.fontSize;

    // y grows upwards and lines go down from here. With 40 units to spare, a middle alignment
    // starts 20 below the top edge; text that is too high gives a negative rest and sticks out by
    // the same shares.
    float top = rect.max().y - (rect.height - fitting.lines.height(lineSpacing) * size) * leadingShare(verticalAlign);
    for (const TextLayout::Line& line : fitting.lines.lines) {
        const Vec2 start(rect.x + (rect.width - line.width * size) * leadingShare(align), top - Font::Baseline * size);
        // Has to come before the skip, or hidden lines would not push the later ones down.
        top -= Font::LineHeight * lineSpacing * size;
        // The tested area reaches an em past both ends of the line, and from one em below the
        // baseline to two above.
        if (list && !list->shows({start.x - size, start.y - size, (line.width + 2) * size, 3 * size}))
            continue;
        float pen = 0;
        // The pen moves in the loop's step, so blank and fully clear letters still take up their
        // room.
        for (std::size_t i = line.first; i < line.end; pen += measured.advance(i++) * size) {
            const std::optional<Rgba8>& tag = content.colors[i];
            const Color ink = tag ? colorOfTag(*tag) : color.withAlpha(1);
            if (ink.a > 0 && !TextLayout::isBlank(content.characters[i]))
                visit({content.characters[i], start, pen, measured.advance(i) * size, ink,
                       outlineOf(ink, tag.has_value())});
        }
    }
}
