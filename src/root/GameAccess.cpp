// Every run-time object reaches the game root through these. They are defined here so that the
// foundation need not know the game.

#include "foundation/BaseObject.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"

EducationNode* BaseObject::mainNode() {
    return EducationNode::Instance();
}
EducationData* BaseObject::mainData() {
    return mainNode() ? mainNode()->mainData.get() : EducationData::Instance();
}
UnitManager* BaseObject::unitManager() {
    return mainNode() ? mainNode()->unitManager.get() : nullptr;
}
