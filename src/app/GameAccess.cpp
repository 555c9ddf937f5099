// Every run-time object reaches the game root through these. They are defined here so that the
// foundation need not know the game.

#include "app/EducationNode.h"
#include "data/EducationData.h"
#include "foundation/BaseObject.h"

EducationNode* BaseObject::mainNode() {
    return EducationNode::Instance();
}
EducationData* BaseObject::mainData() {
    return mainNode() ? mainNode()->mainData.get() : EducationData::Instance();
}
UnitManager* BaseObject::unitManager() {
    return mainNode() ? mainNode()->unitManager.get() : nullptr;
}
