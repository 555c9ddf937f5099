#pragma once

#include "engine/core/Math.h"
#include "engine/draw/Stage.h"

#include <optional>
#include <string>
#include <vector>

class Node;
class Text;

/// What a player would see on the screen, and where they would point to get at it.
namespace Targets {

/// The active nodes that a description fits, in tree order. It is a node's name, a label's whole text (or the text key
/// of that), or a chain such as "PopupUI/btn1" of names, texts and component classes, each somewhere below the last.
/// A step may end in "#2" to take only the second of its matches.
std::vector<Node*> find(const std::string& description);

/// A screen point at which the pointer meets the node, or the control that it is part of, and nothing in front.
std::optional<Vec2> reach(const Node* node);
/// The first match that is within reach and on offer, as a locked stop on the map is not. Null if there is none.
Node* usable(const std::string& description);

/// Whether any of the entry's graphic is on the screen, inside its masks and not faded out.
bool isVisible(const Stage::Entry& entry);
std::vector<Text*> visibleTexts();
/// Whether a visible label holds the text, or the translation of it.
bool shows(const std::string& text);
/// Every active node that takes clicks.
std::vector<Node*> clickables();

/// The active nodes, one a line, with their components, screen rectangles and texts.
std::string tree();

} // namespace Targets
