#pragma once

class Node;

/// Builds the engine's proving ground under a canvas: as much as a late fight shows, with none of the game behind it.
/// It has a layered backdrop, 49 tiles with badges (buttons named "tile1" to "tile49"), wrapped text in the five
/// languages, a scroll view "list" and a figure.
Node* buildTestScene(Node* canvas);
