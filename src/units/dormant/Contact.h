#pragma once

#include "engine/physics/Collider.h"

#include <string>

class Unit;

/// Sits beside a unit's collider, names that part of the unit and passes its contacts on.
class ContactReceiver : public Component, public IContactListener {
public:
    Handle<Unit> unit;
    std::string contactName;

    void onContact(ContactPhase phase, Collider* other) override;
};

/// Two parts of two units that touch.
struct Contact {
    ContactReceiver* ownContactObj;
    ContactReceiver* otherContactObj;

    Unit* ownUnit() const { return ownContactObj->unit; }
    Unit* otherUnit() const { return otherContactObj->unit; }
    const std::string& ownContactName() const { return ownContactObj->contactName; }
    const std::string& otherContactName() const { return otherContactObj->contactName; }
};
