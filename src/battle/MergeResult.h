#pragma once

class CardData;

/// What a merged piece takes over from the pieces that went into it.
namespace MergeResult {
/// Gives `merged` the lasting attack bonuses, the marks and the attached pieces of `consumed`.
void inheritEarnings(CardData& merged, const CardData& consumed);
} // namespace MergeResult
