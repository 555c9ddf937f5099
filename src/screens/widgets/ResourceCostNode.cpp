/*
 * Shows a discounted price and recolours it whenever the hero's amount of that currency changes.
 * start stores the terms, subscribes and draws once; stop ends the subscription.
 */
#include "screens/widgets/ResourceCostNode.h"

#include "data/CacheManager.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ObjectConvert.h"
#include "progression/AbilityUnitCacheData.h"
#include "units/AbilityUnitActiveData.h"

void ResourceCostNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("icon", icon);
    fields("countLabel", countLabel);
}

void ResourceCostNode::start(AbilityUnitActiveData* hero, float fullPrice, UnitParameterType currency, float priceCut) {
    activeData = hero;
    value = fullPrice;
    costType = currency;
    discount = priceCut;
    node->setActive(hero != nullptr);
    // Must come before the lines below, which read the hero unchecked.
    if (!hero)
        return;
    icon->sprite = CacheManager::loadSpriteByAssetBundle(AbilityUnitCacheData::ParameterIconUrl.at(costType));
    listen(hero->getParameterObj(costType)->onValueChangeAction, &ResourceCostNode::ActiveDataOnValueChangeAction);
    ActiveDataOnValueChangeAction();
}

void ResourceCostNode::stop() {
    unlistenAll();
    activeData = nullptr;
}

void ResourceCostNode::ActiveDataOnValueChangeAction() {
    // The rounded price is both shown and compared: 150 at a discount of 0.2 gives 120.
    const int price = roundToInt(value * (1 - discount));
    countLabel->text = ObjectConvert::toMPString(price);
    // Being short is tested first, so a discounted price that can't be paid is still red.
    if (!activeData->checkValueEnough(costType, price))
        countLabel->color = shortColor;
    else
        countLabel->color = discount > 0 ? discountColor : enoughColor;
}
