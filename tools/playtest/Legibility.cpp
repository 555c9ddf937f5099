#include "playtest/Legibility.h"

#include "engine/draw/Camera.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Contrast.h"
#include "engine/draw/Text.h"
#include "engine/platform/Application.h"
#include "playtest/Targets.h"

#include <algorithm>

namespace {

constexpr float LeastContrast = 4.5f;

/// A control that is switched off shows it by fading.
bool isFadedOut(const Stage::Entry& entry) {
    return entry.state.alpha < 1 && !CanvasGroup::allowsInteraction(entry.graphic->node);
}

std::vector<Stage::Entry> labelsToRead(const Node* root) {
    std::vector<Stage::Entry> labels;
    for (const Stage::Entry& entry : Stage::collect()) {
        if (!Targets::isVisible(entry))
            continue;
        if (entry.graphic->node->name == "fullBtn")
            labels.clear();
        else if (as<Text>(entry.graphic) && entry.graphic->node->isUnder(root) && !isFadedOut(entry))
            labels.push_back(entry);
    }
    return labels;
}

/// The screen with another tint on every label.
Pixels pictureWith(Application& application, const std::vector<Stage::Entry>& labels, Color tint) {
    std::vector<Color> ownTints;
    ownTints.reserve(labels.size());
    for (const Stage::Entry& label : labels)
        ownTints.push_back(std::exchange(label.graphic->tint, tint));
    Pixels picture = application.screenshot();
    for (std::size_t i = 0; i < labels.size(); ++i)
        labels[i].graphic->tint = ownTints[i];
    return picture;
}

/// What lies under the letters: the screen without them, wherever it differs from the screen with them in black.
struct Grounds {
    Pixels bare;
    Pixels marked;

    /// The mean colour under a letter; nothing if none of it can be seen.
    std::optional<Color> under(const Text& label, const Text::Letter& letter) const {
        Color sum{0, 0, 0, 0};
        forEachPixel(label, letter, 0, [&](int x, int y) {
            if (const Rgba8 pixel = bare.at(x, y); pixel != marked.at(x, y))
                sum = sum + Color::rgb(static_cast<unsigned>(pixel.r << 16 | pixel.g << 8 | pixel.b));
        });
        return sum.a > 0 ? std::optional(sum * (1 / sum.a)) : std::nullopt;
    }

    /// Wipes out a label's letters, so that they are not taken for those of a label hidden behind it.
    void forget(const Text& label) {
        constexpr float Overhang = 0.4f;
        label.forEachLetter([&](const Text::Letter& letter) {
            forEachPixel(label, letter, Overhang, [&](int x, int y) { marked.at(x, y) = bare.at(x, y); });
        });
    }

    /// Visits the box of a letter, from its baseline to the height of a capital, and `margin` ems around it.
    void forEachPixel(const Text& label, const Text::Letter& letter, float margin,
                      const std::function<void(int, int)>& visit) const {
        constexpr float CapitalHeight = 0.75f;
        const float em = label.shownFontSize();
        const auto pixelAt = [&](float x, float y) {
            const Vec2 point = Camera::main()->worldToScreen(label.node->toWorld(letter.lineStart + Vec2(x, y)));
            return glm::ivec2(glm::clamp(Vec2(point.x, bare.height - point.y), Vec2(0), Vec2(bare.width, bare.height)));
        };
        const glm::ivec2 from = pixelAt(letter.pen - margin * em, (CapitalHeight + margin) * em);
        const glm::ivec2 to = pixelAt(letter.pen + letter.width + margin * em, -margin * em);
        for (int y = from.y; y < to.y; ++y)
            for (int x = from.x; x < to.x; ++x)
                visit(x, y);
    }
};

Color over(Color top, Color ground) {
    return top * top.a + ground * (1 - top.a);
}

std::string hex(Color color) {
    return fmt::format("#{:02X}{:02X}{:02X}", std::lround(color.r * 255), std::lround(color.g * 255),
                       std::lround(color.b * 255));
}

/// Describes the faintest letter of a label, if it is too faint.
std::optional<std::string> faintness(const Stage::Entry& entry, const Grounds& grounds) {
    const Text& label = *as<Text>(entry.graphic);
    const Color shade = label.tint.withAlpha(label.tint.a * label.color.a * entry.state.alpha);
    float least = LeastContrast;
    std::optional<std::string> found;
    label.forEachLetter([&](const Text::Letter& letter) {
        const std::optional<Color> ground = grounds.under(label, letter);
        if (!ground)
            return;
        const Color edge = letter.outline > 0 ? over(label.outlineColor * shade, *ground) : *ground;
        const Color ink = over(letter.ink * shade, edge);
        if (const float ratio = std::max(contrast(ink, edge), contrast(ink, *ground)); ratio < least) {
            least = ratio;
            found = fmt::format("has a contrast of {:.2f}:1, {} on {}", ratio, hex(ink), hex(edge));
        }
    });
    return found;
}

} // namespace

std::vector<std::string> faintTexts(Application& application, const Node* root) {
    const std::vector<Stage::Entry> labels = labelsToRead(root);
    Grounds grounds{pictureWith(application, labels, Color{}.withAlpha(0)),
                    pictureWith(application, labels, Color::rgb(0))};
    std::vector<std::string> flaws;
    for (auto entry = labels.rbegin(); entry != labels.rend(); ++entry) {
        const Text& label = *as<Text>(entry->graphic);
        if (const auto flaw = faintness(*entry, grounds))
            flaws.push_back(fmt::format("{}: \"{}\" {}", label.node->fullPath(), label.plainText(), *flaw));
        grounds.forget(label);
    }
    return flaws;
}
