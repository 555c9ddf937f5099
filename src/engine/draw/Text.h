#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/TextLayout.h"

#include <functional>

/// A label. The text is measured when somebody asks or looks, and again only after it has changed.
class Text : public Graphic {
public:
    enum class Align { Left, Center, Right };
    enum class VerticalAlign { Top, Middle, Bottom };
    /// One character that has a picture, as it is placed in the node's local space.
    struct Letter {
        char32_t character = 0;
        Vec2 lineStart{}; ///< on the baseline
        float pen = 0;
        float width = 0;
        Color ink;
        float outline = 0; ///< as the label's, or 0 for none
    };

    void describe(Fields& fields) override;
    void draw(DrawList& list) override;

    /// The width of the longest line when nothing wraps.
    float preferredWidth() const override;
    /// The height at the node's present width and the full font size.
    float preferredHeight() const override;
    /// The box that any text would take in this label's style, read as it is written and wrapped to `width` if `wraps`.
    Vec2 measure(const std::string& plainText, float width, bool wraps) const;

    /// The text as it is read, without its tags.
    std::string plainText() const;
    /// The font size after shrinking to fit.
    float shownFontSize() const;
    /// Whether the text sticks out of its rectangle, or has a word cut in two, even after shrinking.
    bool overflows() const;
    /// The characters of the text that the typeface lacks.
    std::u32string missingGlyphs() const;
    /// Visits the letters in reading order; with a list, only the lines that it shows.
    void forEachLetter(const std::function<void(const Letter&)>& visit, const DrawList* list = nullptr) const;

    std::string text;
    float fontSize = 56;
    Align align = Align::Center;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    float lineSpacing = 1;
    bool wrap = true;
    /// Whether `<color=#RRGGBB>` tags are read. Switch it off for anything that a stranger wrote.
    bool richText = true;
    /// Makes the font smaller, down to `minFontSize`, when the text would not fit its rectangle.
    bool shrink = true;
    /// 0: six tenths of `fontSize`.
    float minFontSize = 0;
    /// The outline's width in canvas units at the full font size.
    float outline = 0;
    /// For a label on a light ground, which has no outline: one for the letters that a tag makes too bright to read
    /// there.
    float brightOutline = 0;
    Color outlineColor = Color::rgb(0x0E0805);

private:
    /// Everything that decides how the text is fitted into its box.
    struct Box {
        float width = 0, height = 0, fontSize = 0, minFontSize = 0, lineSpacing = 0;
        bool wrap = false;

        bool operator==(const Box&) const = default;
    };
    struct Fit {
        Box box;
        float fontSize = 0;
        TextLayout::Lines lines;
        bool fits = true;
    };

    const TextLayout& layout() const;
    const Fit& fit() const;
    Fit fitAt(const Box& box, float size) const;
    float outlineOf(Color ink, bool tagged) const;
    int choosePixelSize(const DrawList& list);

    mutable std::string measuredText;
    mutable bool measuredRich = true;
    mutable TextLayout measured;
    mutable std::optional<Fit> fitted;
    float lastScale = 0;
    std::uint64_t lastDrawn = 0;
};
