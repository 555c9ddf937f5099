/*
 * Connects the ground and lock pictures of a board cell to its template.
 */
#include "screens/widgets/LatticeNode.h"

#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"

void LatticeNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("icon", icon);
    fields("lockIcon", lockIcon);
}
