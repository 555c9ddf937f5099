/*
 * Switches a tab between its looks by activating one node and deactivating the other two, and
 * writes the same text to every label in its list.
 */
#include "screens/popups/CollectTabCellNode.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"

void CollectTabCellNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("selectObj", selectObj);
    fields("unselectObj", unselectObj);
    fields("lockObj", lockObj);
    fields("descLabel", descLabel);
}

void CollectTabCellNode::refreshDesc(const std::string& desc) {
    for (Text* label : descLabel)
        label->text = desc;
}

void CollectTabCellNode::selectAction() {
    showOnly(selectObj);
}

void CollectTabCellNode::unselectAction() {
    showOnly(unselectObj);
}

void CollectTabCellNode::lockAction() {
    showOnly(lockObj);
}

// Compares pointers, so the call that turns one look on also turns the others off, whatever was
// showing before.
void CollectTabCellNode::showOnly(const Node* look) {
    for (Node* each : {selectObj, unselectObj, lockObj})
        each->setActive(each == look);
}
