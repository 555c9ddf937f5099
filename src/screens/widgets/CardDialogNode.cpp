/*
 * Binds the bubble's label and animation and plays the show or hide clip from the start; neither
 * method changes the text or currentDelay.
 */
#include "screens/widgets/CardDialogNode.h"

#include "engine/animation/Animation.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeSetter.h"

void CardDialogNode::describe(Fields& fields) {
    fields("descLabel", descLabel);
    fields("ani", ani);
}

void CardDialogNode::show() {
    NodeSetter::playAni(ani, "CardDialogShowAni", /*replay=*/true);
}

void CardDialogNode::hide() {
    NodeSetter::playAni(ani, "CardDialogHideAni", /*replay=*/true);
}
