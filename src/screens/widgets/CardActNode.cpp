/*
 * Draws a number with a fill and can replay the number's animation.
 */
#include "screens/widgets/CardActNode.h"

#include "engine/animation/Animation.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeSetter.h"
#include "foundation/ObjectConvert.h"

#include <algorithm>

void CardActNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("image", image);
    fields("label", label);
    fields("ani", ani);
}

void CardActNode::refreshView(float count, float rate, bool forceShow) {
    // A forced badge shows at any count, but a negative one hides its number: -1 with forceShow
    // leaves just the image.
    node->setActive(count > 0 || forceShow);
    label->node->setActive(count >= 0);
    label->text = ObjectConvert::toMPString(count);
    image->fillAmount = std::clamp(rate, 0.0f, 1.0f);
}

float CardActNode::playNumberAni() {
    return NodeSetter::playAni(ani, "NumberAni", /*replay=*/true);
}
