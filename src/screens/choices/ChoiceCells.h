#pragma once

#include "engine/core/Object.h"

class AbilityUnitActiveData;
class ISelectCardData;
class Node;
class UIPart;
class VerticalSelectCardNode;

/// The row of free cards that every choice window shows.
namespace ChoiceCells {

/// Borrows a cell for the entry and deals it in after the others. The window listens to its `onClickConfirmAction`.
VerticalSelectCardNode* add(Refs<VerticalSelectCardNode>& cells, Node* row, AbilityUnitActiveData* hero,
                            ISelectCardData* entry);
/// Appends a started cell and plays its entrance.
void dealIn(Refs<VerticalSelectCardNode>& cells, VerticalSelectCardNode* cell);
/// Takes the window off the cells' events and gives them back.
void clear(Refs<VerticalSelectCardNode>& cells, UIPart* window);
/// The cell that shows this very entry, or null.
VerticalSelectCardNode* find(const Refs<VerticalSelectCardNode>& cells, const ISelectCardData* entry);

} // namespace ChoiceCells
