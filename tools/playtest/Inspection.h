#pragma once

#include "engine/platform/SystemLanguage.h"

#include <string>
#include <vector>

class Node;

/// Looks over what is on the screen at and below a node, and returns a line for each flaw: text that overflows its box
/// or the screen, a missing glyph, sprite or translation, a placeholder left unfilled, a button that cannot be hit.
std::vector<std::string> inspect(const Node* root, SystemLanguage language);
