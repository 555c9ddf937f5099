/*
 * Places a soldier under the heroes' node and makes enemies its opponents, taken from the enemies
 * behind their partners.
 */
#include "units/dormant/Soldier.h"

#include "battle/TripObject_Battle.h"
#include "screens/battle/BattleUI.h"

Node* Soldier::parent() const {
    return tripObject()->battleUI->heroTr;
}

Refs<AbilityUnit> Soldier::getOppositeUnit() const {
    Refs<AbilityUnit> line = enemiesBehindTheirPartners();
    // Keeps the first enemy at most; an empty line stays empty instead of gaining a null entry.
    line.resize(std::min<size_t>(line.size(), 1));
    return line;
}

Refs<AbilityUnit> Soldier::getAllOppositeUnit() const {
    return enemiesBehindTheirPartners();
}

bool Soldier::isOppositeUnit(const AbilityUnit* unit) const {
    return unit->abilityUnitType() == AbilityUnitType::Enemy;
}
