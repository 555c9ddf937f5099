/*
 * Keeps a label equal to one number of the hero's profile. The base class binds and draws, while
 * each subclass supplies the event to follow and the number to read.
 */
#include "menus/start/ProfileCounters.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ObjectConvert.h"
#include "progression/AbilityUnitCacheData.h"

void ProfileCounter::describe(Fields& fields) {
    UIPart::describe(fields);
    fields("countLabel", countLabel);
}

void ProfileCounter::start(AbilityUnitCacheData* profile) {
    stop();
    // Must be set before changeEvent() and count() are called, as both read it.
    activeData = profile;
    listen(changeEvent(), &ProfileCounter::refreshView);
    refreshView();
}

void ProfileCounter::refreshView() {
    countLabel->text = ObjectConvert::toMPString(count());
}

Event<>& AbilityUnitTalentNode::changeEvent() const {
    return activeData->onTalentChangeAction;
}

int AbilityUnitTalentNode::count() const {
    return activeData->talent();
}

Event<>& AbilityUnitGiftNode::changeEvent() const {
    return activeData->onGiftChangeAction;
}

int AbilityUnitGiftNode::count() const {
    return activeData->gift();
}
