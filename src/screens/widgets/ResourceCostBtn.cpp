/*
 * Fills a button with a price, a sprite and a line of description. It stores neither cost nor
 * purse, so the caller must refresh again when either changes.
 */
#include "screens/widgets/ResourceCostBtn.h"

#include "data/CacheManager.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ObjectConvert.h"

void ResourceCostBtn::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("icon", icon);
    fields("countLabel", countLabel);
    fields("descLabel", descLabel);
    fields.optional("enoughColor", enoughColor);
    fields.optional("shortColor", shortColor);
}

Button* ResourceCostBtn::btn() const {
    return node->getComponent<Button>();
}

void ResourceCostBtn::refresh(float cost, float value, const std::string& desc, const std::string& url) {
    icon->sprite = CacheManager::loadSpriteByAssetBundle(url);
    icon->node->setActive(icon->sprite != nullptr);
    countLabel->text = ObjectConvert::toMPString(cost);
    // An exact match is enough: a cost of 50 with 50 in hand takes enoughColor, 51 takes
    // shortColor.
    countLabel->color = cost <= value ? enoughColor : shortColor;
    descLabel->text = desc;
    descLabel->node->setActive(!desc.empty());
}

// Leaves price and colour alone, and shows the label even for an empty text.
void ResourceCostBtn::refreshDescLabel(const std::string& desc) {
    descLabel->text = desc;
    descLabel->node->setActive(true);
}
