#pragma once

#include <string>
#include <vector>

class CardUnit;
class ISelectCardData;

/// The text on a choice cell.
namespace EntryDescription {

/// The entry's description, followed by a line for each bonus that a piece has gathered.
/// With a board piece the bonuses are its live ones.
std::string withBonuses(ISelectCardData& entry, CardUnit* unit);

/// Splits a text of more than eight lines into pages of equal height.
std::vector<std::string> splitIntoPages(const std::string& text);

} // namespace EntryDescription
