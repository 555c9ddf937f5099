/*
 * Adds up damage piece by piece, then on request sorts the list and works out shares; a piece that
 * has been dropped is refused by add() until clear() forgets it.
 */
#include "screens/battle/DamageTally.h"

#include "engine/core/Lists.h"
#include "pieces/CardData.h"

void DamageTally::add(CardData* card, double damage) {
    if (contains(dropped, card))
        return;
    auto entry = std::ranges::find_if(entries, [card](const DamageData& each) { return each.cardData == card; });
    if (entry == entries.end())
        entry = entries.insert(entry, {card});
    entry->value += damage;
}

void DamageTally::clear() {
    entries.clear();
    dropped.clear();
}

void DamageTally::dropDeadPieces() {
    std::erase_if(entries, [this](const DamageData& each) {
        const bool dead = each.cardData->currentHealth <= 0;
        if (dead)
            dropped.push_back(each.cardData);
        return dead;
    });
}

void DamageTally::rank() {
    // The stable sort keeps pieces with equal damage in their former order.
    std::ranges::stable_sort(entries, std::greater{}, &DamageData::value);
    double total = 0;
    for (const DamageData& each : entries)
        total += each.value;
    // Values of 30 and 10 give a total of 40, so the shares are 0.75 and 0.25.
    for (DamageData& each : entries)
        each.rate = static_cast<float>(each.value / total);
}
