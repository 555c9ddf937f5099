/*
 * Fills the plate and the two labels of a button, which describe binds by name to the fields of
 * its scene node.
 */
#include "screens/battle/BattleBottomBtn.h"

#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"

void BattleBottomBtn::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("bg", bg);
    fields("label1", label1);
    fields("label2", label2);
}

Button* BattleBottomBtn::btn() const {
    // The button sits on the same node and is looked up at each call, not kept.
    return node->getComponent<Button>();
}

void BattleBottomBtn::refresh(Sprite* background, const std::string& desc1, const std::string& desc2) {
    bg->sprite = background;
    label1->text = desc1;
    label2->text = desc2;
}
