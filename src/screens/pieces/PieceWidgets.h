#pragma once

#include "engine/core/Object.h"

#include <string>

class AbilityUnitActiveData;
class CardData;
class CardDisplayObject;
class Node;
class ResourceCostBtn;
class UIPart;

/// A list of bare piece tiles.
namespace PieceRows {

/// Borrows a tile for the piece. The window listens to its `onClickAction`.
CardDisplayObject* add(Refs<CardDisplayObject>& rows, Node* list, CardData* piece);
/// Takes the window off the rows' events and gives their tiles back.
void clear(Refs<CardDisplayObject>& rows, UIPart* window);

} // namespace PieceRows

/// Draws a price in coins against the hero's purse, beside the text with the key `caption`.
void showCoinPrice(ResourceCostBtn* button, const std::string& caption, float price, const AbilityUnitActiveData* hero);
