/*
 * Drives one icon of a unit in one of two modes: bound to an act, or showing the pictures of some
 * card data. Both modes share one reset, but the act mode also keeps the unit and config and
 * listens to two events that switch the can't-act mark. Each start needs its matching stop,
 * because the listeners hang on objects reached through the unit.
 */
#include "units/AbilityUnitActNode.h"

#include "battle/TripObject_Battle.h"
#include "data/ISelectCardData.h"
#include "engine/animation/Animation.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeSetter.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActConfig.h"

void AbilityUnitActNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("bg", bg);
    fields("icon", icon);
    fields("shakeAni", shakeAni);
    fields("descLabel", descLabel);
    fields("descTr", descTr);
    fields("cantActObj", cantActObj);
}

void AbilityUnitActNode::startByActConfig(AbilityUnit* unit, AbilityUnitActConfig* config) {
    abilityUnit = unit;
    actConfig = config;
    show(config->icon(), config->icon(), ActBgColor);
    // Both events report changes, so the direct call at the end sets the first value.
    listen(unit->activeData->canActObject->onValueChangeAction, &AbilityUnitActNode::refreshCanAct);
    listen(unit->tripObject()->onStateChangeAction, &AbilityUnitActNode::refreshCanAct);
    refreshCanAct();
}

// Unlistening comes first, as it reaches both events through abilityUnit, which stopByData sets to
// null.
void AbilityUnitActNode::stopByActConfig() {
    unlisten(abilityUnit->activeData->canActObject->onValueChangeAction);
    unlisten(abilityUnit->tripObject()->onStateChangeAction);
    stopByData();
}

void AbilityUnitActNode::startByCardData(ISelectCardData* data) {
    show(data->iconSprite(), data->bgSprite(), OtherBgColor);
}

void AbilityUnitActNode::stopByData() {
    abilityUnit = nullptr;
    actConfig = nullptr;
}

// Without a picture the whole node is hidden. The can't-act mark is switched off here, so
// refreshCanAct has to run afterwards.
void AbilityUnitActNode::show(Sprite* picture, Sprite* background, Color backgroundTint) {
    node->setActive(picture != nullptr);
    icon->sprite = picture;
    icon->fillAmount = 1;
    bg->sprite = background;
    bg->color = backgroundTint;
    descTr->setActive(false);
    cantActObj->setActive(false);
}

// Needs startByActConfig first; the card data mode does not set these pointers.
void AbilityUnitActNode::refresh() {
    descLabel->text = actConfig->getDesc(abilityUnit);
}

void AbilityUnitActNode::playShakeAni() {
    NodeSetter::playAni(shakeAni, "ShakeIconAni", /*replay=*/true);
}

void AbilityUnitActNode::refreshCanAct() {
    // A stun ends with its round, so the piece offer, which foretells the next one, never shows it.
    const bool foretells = abilityUnit->tripObject()->baseState() == TripObject_Battle::TripBattleStatus::SelectCard;
    cantActObj->setActive(!foretells && !abilityUnit->activeData->canActObject->result());
}
