/*
 * Gathers one line of text for each flaw in two passes over the screen as it now stands. The first
 * goes through the collected graphics below `root`, checks labels and images, and remembers the
 * nodes it met. The second goes through the clickable controls and uses that list to pass over
 * those with nothing visible in them, before it asks whether the rest can be reached.
 */
#include "playtest/Inspection.h"

#include "data/LocalizationHandler.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/RectMask.h"
#include "engine/draw/Text.h"
#include "engine/platform/Screen.h"
#include "playtest/Targets.h"

#include <algorithm>

namespace {

using Flaws = std::vector<std::string>;

// The block of CJK Unified Ideographs; kana and Chinese punctuation lie outside it and do not
// count.
bool isIdeograph(char32_t character) {
    return character >= 0x4E00 && character <= 0x9FFF;
}

/// Keys are Chinese, so in a language written in Latin letters an ideograph is a key showing through.
bool looksUntranslated(const std::string& text, SystemLanguage language) {
    if (language != SystemLanguage::English && language != SystemLanguage::German)
        return false;
    // A text that equals an entry of either table is let through, ideographs and all; one that
    // merely contains such an entry is not.
    for (const auto* ownWords : {&LocalizationHandler::LanguageDesc, &LocalizationHandler::ChangeLangDesc})
        if (std::ranges::any_of(*ownWords, [&](const auto& entry) { return entry.second == text; }))
            return false;
    return std::ranges::any_of(RichText::parse(text).characters, isIdeograph);
}

bool holdsPlaceholder(const std::string& text) {
    // The braces count only in this order: "{0}" is caught, "} {" is not. Tags are searched for by
    // halves, so that one cut short is found too.
    const auto open = text.find('{');
    return (open != std::string::npos && text.find('}', open) != std::string::npos) ||
           text.find("color>") != std::string::npos || text.find("<color") != std::string::npos;
}

bool leavesScreen(const Node* node) {
    const Rect area = Camera::main()->screenRect(node);
    // One unit of slack on each side allows for rounding: a left edge at -0.5 passes, one at -1.5
    // does not.
    return area.x < -1 || area.y < -1 || area.max().x > Screen::size().x + 1 || area.max().y > Screen::size().y + 1;
}

void inspectText(const Text& label, bool masked, SystemLanguage language, Flaws& flaws) {
    const std::string text = label.plainText();
    const auto report = [&](std::string_view flaw) {
        flaws.push_back(fmt::format("{}: \"{}\" {}", label.node->fullPath(), text, flaw));
    };
    if (label.overflows())
        report(fmt::format("overflows its box of {:.0f} x {:.0f}", label.node->size().x, label.node->size().y));
    // Under a mask a box may rightly reach past the screen, as in a long list, so only this check
    // is dropped for it.
    if (!masked && !text.empty() && leavesScreen(label.node))
        report("has a box that leaves the screen");
    if (const std::u32string missing = label.missingGlyphs(); !missing.empty())
        report(fmt::format("has no glyph for U+{:04X}", static_cast<unsigned>(missing.front())));
    if (looksUntranslated(text, language))
        report("is not translated");
    if (holdsPlaceholder(text))
        report("shows a placeholder or a broken tag");
}

/// Rows of a list may be scrolled out of view, and a control may be switched off on purpose.
bool shouldBeReachable(const Node* node) {
    if (!CanvasGroup::allowsInteraction(node) || node->worldBounds().isEmpty())
        return false;
    // Starts at the node itself. Under a mask the centre decides: a row that is half cut off still
    // has to be reachable if its centre shows.
    for (const Node* each = node; each; each = each->parent()) {
        const auto* group = each->getComponent<CanvasGroup>();
        if ((group && (!group->blocksRaycasts || group->alpha <= 0)) ||
            (each->getComponent<RectMask>() && !each->worldBounds().contains(node->worldBounds().center())))
            return false;
    }
    return true;
}

} // namespace

std::vector<std::string> inspect(const Node* root, SystemLanguage language) {
    Flaws flaws;
    std::vector<const Node*> seen;
    for (const Stage::Entry& entry : Stage::collect()) {
        const Node* node = entry.graphic->node;
        if (!node->isUnder(root) || !Targets::isVisible(entry))
            continue;
        // What lies under a blocker of the same window is meant to be out of reach.
        if (node->name == "fullBtn")
            seen.clear();
        // Flaws already found under a blocker stay in the result; only the button check below
        // forgets those nodes.
        seen.push_back(node);
        if (const auto* label = as<Text>(entry.graphic))
            inspectText(*label, entry.state.clip.has_value(), language, flaws);
        else if (const auto* image = as<Image>(entry.graphic); image && !image->sprite && image->color == Color{})
            flaws.push_back(node->fullPath() + ": the image has no sprite");
    }
    for (const Node* button : Targets::clickables()) {
        // An unseen one is a backdrop, or is there for a pad button.
        const bool isSeen = std::ranges::any_of(seen, [&](const Node* each) { return each->isUnder(button); });
        if (button->isUnder(root) && isSeen && shouldBeReachable(button) && !Targets::reach(button))
            flaws.push_back(button->fullPath() + ": the button cannot be hit");
    }
    return flaws;
}
