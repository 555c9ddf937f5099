/*
 * Turns UTF-8 text into code points with a colour beside each, or strips the colour tags and
 * leaves the rest. Both ways go by the list from `pairedTags`, so they agree on what counts as a
 * tag. That list runs in text order without overlaps, which lets each caller walk the text once
 * and copy what lies between the tags.
 */
#include "engine/draw/RichText.h"

#include <algorithm>
#include <charconv>

namespace {

constexpr std::string_view OpenTag = "<color=#";
constexpr std::string_view CloseTag = "</color>";
constexpr char32_t ReplacementCharacter = 0xFFFD;

struct ColorTag {
    std::size_t start = 0;
    std::size_t length = 0;
    std::optional<Rgba8> color; // empty in a closing tag
    bool paired = false;
};

/// A tag's name may be written in either case.
bool startsWithTag(std::string_view text, std::string_view tag) {
    return std::ranges::equal(text.substr(0, tag.size()), tag, {},
                              [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; });
}

std::optional<ColorTag> readOpenTag(std::string_view text, std::size_t start) {
    if (!startsWithTag(text.substr(start), OpenTag))
        return std::nullopt;
    // Nine characters hold eight digits and the '>'. With a longer number the search finds no '>',
    // and `npos` fails the length test below.
    const std::string_view rest = text.substr(start + OpenTag.size(), 9);
    const std::size_t digits = rest.find('>');
    std::uint32_t value = 0;
    // The parse has to stop exactly at the '>', so six characters that are not all hex digits are
    // refused.
    if ((digits != 6 && digits != 8) ||
        std::from_chars(rest.data(), rest.data() + digits, value, 16).ptr != rest.data() + digits)
        return std::nullopt;
    // Six digits carry no alpha: FF8000 becomes FF8000FF, so red is in the top byte in both forms.
    if (digits == 6)
        value = value << 8 | 0xFF;
    const auto byte = [value](int shift) { return static_cast<std::uint8_t>(value >> shift); };
    return ColorTag{start, OpenTag.size() + digits + 1, Rgba8{byte(24), byte(16), byte(8), byte(0)}};
}

std::vector<ColorTag> pairedTags(std::string_view text) {
    std::vector<ColorTag> tags;
    // Indexes into `tags` rather than pointers, which would dangle when the vector grows.
    std::vector<std::size_t> open;
    // The search goes on one character after each '<', so a malformed tag cannot swallow a good
    // one that begins inside it.
    for (std::size_t at = text.find('<'); at != std::string_view::npos; at = text.find('<', at + 1)) {
        if (const auto tag = readOpenTag(text, at)) {
            open.push_back(tags.size());
            tags.push_back(*tag);
        } else if (!open.empty() && startsWithTag(text.substr(at), CloseTag)) {
            // A closing tag belongs to the nearest tag still open. If two are opened and one is
            // closed, the outer one stays unpaired and is dropped below.
            tags[open.back()].paired = true;
            open.pop_back();
            tags.push_back({at, CloseTag.size(), std::nullopt, true});
        }
    }
    std::erase_if(tags, [](const ColorTag& tag) { return !tag.paired; });
    return tags;
}

/// Takes one character off the front of a non-empty text. A damaged sequence costs one byte.
char32_t takeCharacter(std::string_view& text) {
    const auto lead = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    if (lead < 0x80)
        return lead;
    const std::size_t following = lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : 1;
    // Leads below 0xC2 are stray continuation bytes or overlong forms.
    if (lead < 0xC2 || lead > 0xF4 || text.size() < following)
        return ReplacementCharacter;
    // Keeps the payload bits of the lead: 0x1F, 0x0F or 0x07 for one, two or three following
    // bytes.
    char32_t character = lead & (0x3F >> following);
    for (const char byte : text.substr(0, following)) {
        if ((byte & 0xC0) != 0x80)
            return ReplacementCharacter;
        character = character << 6 | (byte & 0x3F);
    }
    text.remove_prefix(following);
    // A lead of 0xF4 can still go past the last code point: F4 90 80 80 gives 0x110000.
    return character <= 0x10FFFF ? character : ReplacementCharacter;
}

} // namespace

RichText RichText::parse(std::string_view utf8, bool markup) {
    RichText result;
    // The bottom entry stands for the label's own colour. Tags come in pairs, so it is never
    // popped and `back()` is valid.
    std::vector<std::optional<Rgba8>> colorStack{std::nullopt};
    const auto append = [&](std::string_view run) {
        while (!run.empty()) {
            result.characters += takeCharacter(run);
            result.colors.push_back(colorStack.back());
        }
    };
    std::size_t at = 0;
    for (const ColorTag& tag : markup ? pairedTags(utf8) : std::vector<ColorTag>{}) {
        append(utf8.substr(at, tag.start - at));
        at = tag.start + tag.length;
        if (tag.color)
            colorStack.push_back(tag.color);
        else
            colorStack.pop_back();
    }
    append(utf8.substr(at));
    return result;
}

std::string RichText::withoutTags(std::string_view utf8) {
    std::string result;
    std::size_t at = 0;
    for (const ColorTag& tag : pairedTags(utf8)) {
        result += utf8.substr(at, tag.start - at);
        at = tag.start + tag.length;
    }
    return result.append(utf8.substr(at));
}
