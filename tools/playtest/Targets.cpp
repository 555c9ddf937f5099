/*
 * Answers questions about the live scene: which nodes a description means, where a pointer could
 * meet them and which texts can be seen. `find` walks the node tree, `reach` sends probes through
 * the game's own `EventSystem`, and `usable` puts the two together. The questions about visibility
 * go through the entries of `Stage::collect` instead, because these carry the alpha and the clip
 * that apply to each graphic. Nothing is kept between calls, so the returned nodes and points
 * describe the scene as it is now and should be asked for again after frames have passed.
 */
#include "playtest/Targets.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/platform/Screen.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/Scene.h"
#include "ui/CustomUIDragObject.h"

#include <algorithm>
#include <charconv>
#include <fmt/core.h>

namespace {

// Compared with the product of both alphas: 0.2 from the stage times 0.2 from the colour is 0.04,
// which counts as faded out.
constexpr float FaintestVisible = 0.05f;

/// Shares of a node's rectangle at which to try it: the centre, then further and further out.
constexpr float Probes[] = {0.5f, 0.3f, 0.7f, 0.1f, 0.9f};

// Parents come before their children, and an inactive node hides everything below it. The roots
// have depth 0.
void forEachActive(const Refs<Node>& nodes, const std::function<void(Node*, int)>& visit, int depth = 0) {
    for (Node* node : nodes) {
        if (!node->activeSelf())
            continue;
        visit(node, depth);
        forEachActive(node->children(), visit, depth + 1);
    }
}

// With no ancestors given, the whole scene is searched.
std::vector<Node*> matchesBelow(const std::vector<Node*>& ancestors, std::string word) {
    std::size_t ordinal = 0;
    // A positive number at the end is cut off: "btn1#2" looks for "btn1" and keeps the second
    // match. "btn1#0" is looked for as it stands.
    if (const auto mark = word.rfind('#'); mark != std::string::npos) {
        const char* end = word.data() + word.size();
        if (std::from_chars(word.data() + mark + 1, end, ordinal).ptr == end && ordinal > 0)
            word.resize(mark);
    }
    const std::string translated = LocalizedUtils::StringForKey(word);
    const auto fits = [&](const Node* node) {
        const auto* label = node->getComponent<Text>();
        return node->name == word || (label && (label->plainText() == word || label->plainText() == translated)) ||
               std::ranges::any_of(node->components(), [&](const auto& each) { return each->className() == word; });
    };
    std::vector<Node*> matches;
    forEachActive(Scene::roots(), [&](Node* node, int) {
        // A node does not count as being below itself.
        const auto above = [&](const Node* ancestor) { return node != ancestor && node->isUnder(ancestor); };
        if (fits(node) && (ancestors.empty() || std::ranges::any_of(ancestors, above)))
            matches.push_back(node);
    });
    if (ordinal == 0)
        return matches;
    // The ordinal counts from 1 through all matches together, not anew under each ancestor. Of
    // three matches, #2 takes index 1 and #4 gives an empty list.
    return ordinal <= matches.size() ? std::vector{matches[ordinal - 1]} : std::vector<Node*>{};
}

Rect screenArea() {
    return Rect::between(Vec2(0), Screen::size());
}

} // namespace

std::vector<Node*> Targets::find(const std::string& description) {
    // A text such as "3/5" is not a chain.
    std::vector<Node*> matches = matchesBelow({}, description);
    if (!matches.empty())
        return matches;
    // Each step searches below the matches of the one before. "PopupUI/btn1" is cut at 0 to 7 and
    // 8 to 12; then `start` is 13, past the size of 12, and the loop ends.
    for (std::size_t start = 0; start <= description.size();) {
        const std::size_t end = std::min(description.find('/', start), description.size());
        matches = matchesBelow(matches, description.substr(start, end - start));
        // It has to stop here, because an empty list of ancestors would let the next step match
        // anywhere in the scene.
        if (matches.empty())
            break;
        start = end + 1;
    }
    return matches;
}

std::optional<Vec2> Targets::reach(const Node* node) {
    // The nearest click handler at or above the node. A label inside a button is thus reachable
    // wherever a click would go to that button.
    const auto* handler = dynamic_cast<const Component*>(node->getComponentInParent<IPointerClickHandler>());
    const Node* control = handler ? handler->node.get() : nullptr;
    // Cut to the screen first, so that the probes fall on the part that shows.
    const Rect area = Camera::main()->screenRect(node).intersection(screenArea());
    if (area.isEmpty() || !node->activeInHierarchy())
        return std::nullopt;
    // Up to 25 points are tried, the centre first. For an area from (10, 20) that is 100 by 40,
    // that is (60.5, 40.5).
    for (const float y : Probes) {
        for (const float x : Probes) {
            // The centre of a pixel is all that a mouse can point at.
            const Vec2 point = glm::floor(area.min() + area.size() * Vec2(x, y)) + 0.5f;
            const Node* hit = EventSystem::raycast(point);
            if (hit && (hit->isUnder(node) || (control && EventSystem::clickTargetAt(point) == control)))
                return point;
        }
    }
    return std::nullopt;
}

Node* Targets::usable(const std::string& description) {
    for (Node* node : find(description)) {
        const auto* control = node->getComponentInParent<CustomUIDragObject>();
        // Only a control without an input key is turned down when it cannot be navigated to. One
        // that has a key, or a node with no such control above it, just has to be within reach.
        const bool refuses =
            control && control->getInputKeyCode() == PlayerInputKeyCode::None && !control->CheckCanNavigation();
        if (!refuses && reach(node))
            return node;
    }
    return nullptr;
}

bool Targets::isVisible(const Stage::Entry& entry) {
    const Node* node = entry.graphic->node;
    // All three must hold: enough alpha, some overlap with the screen and some overlap with the
    // clip. An entry without a clip passes the last.
    return entry.state.alpha * entry.graphic->color.a >= FaintestVisible &&
           !Camera::main()->screenRect(node).intersection(screenArea()).isEmpty() &&
           (!entry.state.clip || !entry.state.clip->intersection(node->worldBounds()).isEmpty());
}

std::vector<Text*> Targets::visibleTexts() {
    std::vector<Text*> labels;
    for (const Stage::Entry& entry : Stage::collect())
        if (auto* label = as<Text>(entry.graphic); label && !label->text.empty() && isVisible(entry))
            labels.push_back(label);
    return labels;
}

bool Targets::shows(const std::string& text) {
    // Tags are taken out because the labels are compared by their plain text. Part of a label is
    // enough here, while `find` wants the whole of it.
    const std::string translated = RichText::withoutTags(LocalizedUtils::StringForKey(text));
    return std::ranges::any_of(visibleTexts(), [&](const Text* label) {
        const std::string shown = label->plainText();
        return shown.find(text) != std::string::npos || shown.find(translated) != std::string::npos;
    });
}

// Lists nodes with an enabled click handler, whether or not a pointer could get at them; `reach`
// tells that.
std::vector<Node*> Targets::clickables() {
    std::vector<Node*> nodes;
    forEachActive(Scene::roots(), [&](Node* node, int) {
        if (std::ranges::any_of(node->components(),
                                [](const auto& each) { return each->enabled() && as<IPointerClickHandler>(each); }))
            nodes.push_back(node);
    });
    return nodes;
}

std::string Targets::tree() {
    std::string lines;
    forEachActive(Scene::roots(), [&](Node* node, int depth) {
        const Rect area = Camera::main()->screenRect(node);
        // The empty string is padded to two blanks a level, so a node at depth 3 is indented by
        // six.
        lines += fmt::format("{:{}}{} [{:.0f},{:.0f} {:.0f}x{:.0f}]", "", depth * 2,
                             node->name.empty() ? "-" : node->name, area.x, area.y, area.width, area.height);
        for (const auto& component : node->components()) {
            lines += " " + component->className();
            if (const auto* image = as<Image>(component); image && image->sprite)
                lines += "(" + image->sprite->name + ")";
            if (const auto* label = as<Text>(component))
                lines += "(\"" + label->plainText() + "\")";
        }
        lines += '\n';
    });
    return lines;
}
