#include "app/GameComponents.h"
#include "ui/AnimationHelpers.h"
#include "ui/CommonBtn.h"
#include "ui/CommonDialogNode.h"
#include "ui/CommonTabBtn.h"
#include "ui/CustomContentSizeFitter.h"
#include "ui/EventTriggerListener.h"
#include "ui/FollowCamera.h"
#include "ui/GamePadObjects.h"
#include "ui/ImageEffects.h"
#include "ui/KitBehaviours.h"
#include "ui/ProfileCounters.h"
#include "ui/ScrollCircle.h"

void addUiComponents(ComponentTable& table) {
    table.add<CustomUIComponent>("CustomUIComponent");
    table.add<CustomUIDragObject>("CustomUIDragObject");
    table.add<CommonBtn>("CommonBtn");
    table.add<CommonTabBtn>("CommonTabBtn");
    table.add<CommonDialogNode>("CommonDialogNode");
    table.add<AbilityUnitTalentNode>("AbilityUnitTalentNode");
    table.add<AbilityUnitGiftNode>("AbilityUnitGiftNode");
    table.add<CustomGamePadObject>("CustomGamePadObject");
    table.add<CustomGamePadHideObject>("CustomGamePadHideObject");
    table.add<CustomContentSizeFitter>("CustomContentSizeFitter");
    table.add<ScrollUV>("ScrollUV");
    table.add<ImageAnim>("ImageAnim");
    table.add<AniSoundHandle>("AniSoundHandle");
    table.add<VFXNode>("VFXNode");
    table.add<CustomAnimatorStateObject>("CustomAnimatorStateObject");
    table.add<LocalizedText>("LocalizedText");
    table.add<LocalizedSprite>("LocalizedSprite");
    table.add<EaseIn>("EaseIn");
    table.add<TriggerScroll>("TriggerScroll");
    table.add<EventTriggerListener>("EventTriggerListener");
    table.add<ScrollCircle>("ScrollCircle");
    table.add<FollowCamera>("FollowCamera");
    table.add<UIbarFollowGO>("UIbarFollowGO");
}
