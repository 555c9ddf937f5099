/*
 * Connects a text button's label to its template and finds the Button on its own node.
 */
#include "screens/widgets/LineBtn.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"

void LineBtn::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("countLabel", countLabel);
}

Button* LineBtn::btn() const {
    return node->getComponent<Button>();
}
