/*
 * Looks up the optional caption and, once the base has handled the pointer's arrival, plays the
 * hover sound at 0.6 of the sound volume.
 */
#include "ui/CommonBtn.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"

void CommonBtn::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields.optional("countLabel", countLabel);
}

void CommonBtn::OnPointerEnter(PointerData& pointer) {
    constexpr float HoverVolume = 0.6f;
    CustomUIDragObject::OnPointerEnter(pointer);
    AudioManager::Instance()->PlaySound(node, AudioClips::BtnMoveIn, HoverVolume);
}
