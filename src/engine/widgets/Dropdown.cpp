/*
 * Keeps an index into the options and builds the rows anew each time the list unfolds. A click on
 * a row folds the list and goes through setValue, which updates the caption before it reports a
 * change.
 */
#include "engine/widgets/Dropdown.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Button.h"

void Dropdown::describe(Fields& fields) {
    Selectable::describe(fields);
    fields("caption", caption);
    fields("list", list);
    fields("item", item);
}

void Dropdown::awake() {
    Selectable::awake();
    // Also destroys whatever the template placed under the list.
    hide();
}

void Dropdown::setValue(int index) {
    // With 3 options, 7 becomes 2 and -1 becomes 0. Without options the inner min gives -1, which
    // the max lifts to 0, and the caption is then empty.
    const int before = std::exchange(chosen, std::max(0, std::min(index, countOf(options) - 1)));
    refreshShownValue();
    if (chosen != before)
        onValueChanged(chosen);
}

void Dropdown::refreshShownValue() {
    if (caption)
        caption->text = chosen < countOf(options) ? options[chosen]->text : "";
}

void Dropdown::show() {
    hide();
    for (int index = 0; index < countOf(options); ++index) {
        auto* row = item->instantiate<Button>(list);
        row->node->getComponentInChildren<Text>()->text = options[index]->text;
        row->onClick.add(this, [this, index] {
            hide();
            setValue(index);
        });
    }
    list->setActive(true);
}

void Dropdown::hide() {
    if (!list)
        return;
    list->setActive(false);
    for (Node* row : snapshot(list->children()))
        row->destroyImmediate();
}

void Dropdown::OnPointerClick(PointerData&) {
    if (list->activeSelf())
        hide();
    else if (isInteractable())
        show();
}
