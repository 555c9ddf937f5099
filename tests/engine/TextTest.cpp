/*
 * Follows text from markup to a label on screen. RichText strips colour tags and keeps an optional
 * colour for each character, TextLayout breaks the characters into lines for a width in ems, and
 * the Text component picks a font size that fits its node. The first two are tested on plain
 * values, while the label tests build nodes with show() and change text or size between checks.
 */
#include "engine/draw/Text.h"
#include "engine/draw/Font.h"
#include "support/GameTest.h"

namespace {

std::vector<std::u32string> wrappedLines(std::string_view text, float ems) {
    const TextLayout layout(RichText::parse(text), Font::main());
    std::vector<std::u32string> lines;
    for (const auto& line : layout.wrap(ems).lines)
        lines.push_back(layout.text().characters.substr(line.first, line.end - line.first));
    return lines;
}

TEST(RichText, OnlyWellFormedClosedTagsVanish) {
    // A tag needs six or eight hex digits and a closing partner, and upper or lower case does not
    // matter. Whatever fails this stays as visible text, including a closing tag too many.
    const std::pair<std::string, std::string> cases[] = {
        {"a<color=#FF0000>b</color>c", "abc"},
        {"<color=#ff000080>a<color=#00FF00>b</color></color>", "ab"},
        {"1 < 2 > 0", "1 < 2 > 0"},
        {"<Color=#FF0000>a</color><color=#FF0000>b</COLOR>", "ab"},
        {"<color=#FF00>a</color>", "<color=#FF00>a</color>"},
        {"<color=#GG0000>a</color>", "<color=#GG0000>a</color>"},
        {"<color=#FF0000>never closed", "<color=#FF0000>never closed"},
        {"<color=#FF0000>a</color></color>", "a</color>"},
        {"<color=#FF00", "<color=#FF00"},
    };
    for (const auto& [written, read] : cases) {
        EXPECT_EQ(RichText::withoutTags(written), read);
        // Comparing characters with bytes works because all the cases are plain ASCII.
        EXPECT_EQ(RichText::parse(written).characters.size(), read.size()) << written;
        EXPECT_EQ(RichText::parse(written, false).characters.size(), written.size()) << written;
    }
}

TEST(RichText, ClosingATagBringsBackTheColourAroundIt) {
    const RichText text = RichText::parse("<color=#FF000080>一<color=#00FF00>二</color>三</color>四");
    const Rgba8 red{255, 0, 0, 128};
    // The hex 80 is an alpha of 128, and a tag without alpha is opaque. Closing the inner tag
    // returns to red, and the last character, outside both tags, has no colour of its own.
    EXPECT_THAT(text.colors, testing::ElementsAre(red, Rgba8{0, 255, 0, 255}, red, std::nullopt));
}

TEST(RichText, DamagedBytesBecomeReplacementCharacters) {
    // The sequence should have had three bytes, and both of those present get a replacement.
    // Below, the lone lead byte must not swallow the z after it.
    EXPECT_EQ(RichText::parse("a\xE4\xB8").characters, U"a\uFFFD\uFFFD");
    EXPECT_EQ(RichText::parse("\xE4z\xFF").characters, U"\uFFFDz\uFFFD");
}

TEST(TextLayout, LinesBreakWhereEachLanguageAllows) {
    using Lines = std::vector<std::u32string>;
    EXPECT_EQ(wrappedLines("merge three pieces", 6), (Lines{U"merge three", U"pieces"}));
    EXPECT_EQ(wrappedLines("三个棋子合成", 4), (Lines{U"三个棋子", U"合成"}));
    // No line starts with a full stop.
    EXPECT_EQ(wrappedLines("三个棋子。合成", 4), (Lines{U"三个棋", U"子。合成"}));
    // The katakana word moves to a new line as a whole, and is cut only because its four
    // characters exceed the width of 3. In the next case the word has three and stays in one
    // piece.
    EXPECT_EQ(wrappedLines("敵のシールド", 3), (Lines{U"敵の", U"シール", U"ド"}));
    EXPECT_EQ(wrappedLines("このバッグ", 3), (Lines{U"この", U"バッグ"}));
    EXPECT_EQ(wrappedLines("a\n\nb", 100), (Lines{U"a", U"", U"b"}));
    // Even without any width a line takes one character, so wrapping still gets to the end.
    EXPECT_EQ(wrappedLines("ab", 0), (Lines{U"a", U"b"}));
}

using LabelTest = EngineTest;

TEST_F(LabelTest, ALabelShrinksToFitAndReportsWhatStillDoesNot) {
    auto* label = show(R"(<node size="400 80"><Text fontSize="60"/></node>)")->getComponent<Text>();
    label->text = "Start";
    EXPECT_EQ(label->shownFontSize(), 60);

    label->text = "Spieleinstellungen";
    EXPECT_LT(label->shownFontSize(), 60);
    EXPECT_FALSE(label->overflows());

    label->shrink = false;
    // The box is now high enough for several lines, so the overflow can come only from the word
    // being wider than 400 at size 60.
    label->node->setSize({400, 400});
    EXPECT_TRUE(label->overflows()) << "a word is cut in two";

    label->text = "三合 Größe □■● \U0001F409";
    EXPECT_EQ(label->missingGlyphs(), U"\U0001F409");
}

TEST_F(LabelTest, ABoxOfThePreferredSizeHoldsTheTextAtFullSize) {
    auto* label = show(R"(<node><Text fontSize="47" text="Drei gleiche Figuren"/></node>)")->getComponent<Text>();
    label->node->setSize({label->preferredWidth(), 0});
    const float oneLine = label->preferredHeight();
    // A box exactly as wide as the preferred width must still hold one line, so rounding may not
    // cause a break.
    EXPECT_FLOAT_EQ(oneLine, 47 * Font::LineHeight);

    label->node->setSize({label->preferredWidth() * 0.8f, 0});
    EXPECT_FLOAT_EQ(label->preferredHeight(), 2 * oneLine);
    label->node->setSize({label->node->size().x, label->preferredHeight()});
    // The box is exactly as large as the two wrapped lines need, so nothing may shrink.
    EXPECT_EQ(label->shownFontSize(), 47);
}

} // namespace
