/*
 * Shows a tab's state by switching between two images, exactly one of which is active after
 * `setSelected`, and writes one caption to all its labels.
 */
#include "ui/CommonTabBtn.h"

#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"

void CommonTabBtn::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("descLabel", descLabel);
    fields("btn", btn);
    fields("selectImg", selectImg);
    fields("unselectImg", unselectImg);
}

void CommonTabBtn::OnPointerClick(PointerData& pointer) {
    // The click lands on the tab itself, so the button's state has to be asked for here.
    if (btn->isInteractable())
        CustomUIDragObject::OnPointerClick(pointer);
}

void CommonTabBtn::refreshDesc(const std::string& text) {
    for (Text* label : descLabel)
        label->text = text;
}

void CommonTabBtn::setSelected(bool selected) {
    selectImg->node->setActive(selected);
    unselectImg->node->setActive(!selected);
}
