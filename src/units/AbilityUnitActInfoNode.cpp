/*
 * Fills one row of the info panel with a picture, a background and a line of text, and shows or
 * hides it. The overloads hand over to one another and end in the one that sets only text and
 * visibility, which leaves the sprites alone.
 */
#include "units/AbilityUnitActInfoNode.h"

#include "data/CacheManager.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/StringConvert.h"
#include "units/AbilityUnitActConfig.h"

void AbilityUnitActInfoNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("bg", bg);
    fields("icon", icon);
    fields("descLabel", descLabel);
}

void AbilityUnitActInfoNode::refresh(const std::string& desc, Sprite* iconSprite, bool show) {
    refresh(desc, iconSprite, CacheManager::loadSpriteByAssetBundle("relicBg0"), show);
}

void AbilityUnitActInfoNode::refresh(const std::string& desc, Sprite* iconSprite, Sprite* bgSprite, bool show) {
    icon->sprite = iconSprite;
    bg->sprite = bgSprite;
    refresh(desc, show);
}

void AbilityUnitActInfoNode::refresh(const std::string& desc, bool show) {
    node->setActive(show);
    descLabel->text = desc;
}

void AbilityUnitActInfoNode::refresh(AbilityUnit* abilityUnit, AbilityUnitActConfig* actConfig) {
    const std::string desc = actConfig->getDesc(abilityUnit);
    Sprite* picture = actConfig->icon();
    // The row needs both a picture and a text; an act that lacks either is hidden.
    refresh(desc, picture, picture && !StringConvert::IsNullOrEmpty(desc));
}
