/*
 * Fills a component table with classes from the dormant toolkit and windows, pairing each class
 * with a name. The caller owns the table and passes it in; nothing is kept here between calls. The
 * headers are needed because the template calls name the classes themselves, and one header may
 * declare several of them.
 */
#include "dormant/DormantComponents.h"
#include "dormant/toolkit/AnimationHelpers.h"
#include "dormant/toolkit/CameraShake.h"
#include "dormant/toolkit/CardMarkMiniNode.h"
#include "dormant/toolkit/CustomContentSizeFitter.h"
#include "dormant/toolkit/EventTriggerListener.h"
#include "dormant/toolkit/FollowCamera.h"
#include "dormant/toolkit/ImageEffects.h"
#include "dormant/toolkit/ScrollCircle.h"
#include "dormant/windows/AdsAddEnergyUI.h"
#include "dormant/windows/AdsCommonBtn.h"
#include "dormant/windows/BattleReviveResultUI.h"
#include "dormant/windows/CardCacheDataSelectUI.h"
#include "dormant/windows/EnergyNode.h"
#include "dormant/windows/HeroUpgradeCells.h"
#include "dormant/windows/RelicPanelMissionPanel.h"
#include "dormant/windows/StartChapterNode.h"
#include "dormant/windows/StartHeroInfoPanel.h"
#include "dormant/windows/StartTabBtn.h"
#include "dormant/windows/StartUI.h"

// Entries stand in alphabetical order, and each name is spelled exactly like its class. The name
// is a separate string literal, so renaming a class does not change the name handed to the table.
void addDormantComponents(ComponentTable& table) {
    table.add<AdsAddEnergyUI>("AdsAddEnergyUI");
    table.add<AdsCommonBtn>("AdsCommonBtn");
    // AniSoundHandle, CustomAnimatorStateObject and VFXNode share the header AnimationHelpers.h,
    // so none of them has an include of its own name.
    table.add<AniSoundHandle>("AniSoundHandle");
    table.add<BattleReviveResultUI>("BattleReviveResultUI");
    table.add<CameraShake>("CameraShake");
    table.add<CardCacheDataSelectUI>("CardCacheDataSelectUI");
    table.add<CardMarkMiniNode>("CardMarkMiniNode");
    table.add<ChapterCellNode>("ChapterCellNode");
    table.add<CustomAnimatorStateObject>("CustomAnimatorStateObject");
    table.add<CustomContentSizeFitter>("CustomContentSizeFitter");
    table.add<EnergyNode>("EnergyNode");
    table.add<EventTriggerListener>("EventTriggerListener");
    table.add<FollowCamera>("FollowCamera");
    table.add<ImageAnim>("ImageAnim");
    table.add<RelicMissionCellNode>("RelicMissionCellNode");
    table.add<RelicPanelMissionPanel>("RelicPanelMissionPanel");
    table.add<ScrollCircle>("ScrollCircle");
    table.add<ScrollUV>("ScrollUV");
    table.add<StartChapterNode>("StartChapterNode");
    table.add<StartHeroCardInfoNode>("StartHeroCardInfoNode");
    table.add<StartHeroInfoCellNode>("StartHeroInfoCellNode");
    table.add<StartHeroInfoPanel>("StartHeroInfoPanel");
    table.add<StartTabBtn>("StartTabBtn");
    table.add<StartUI>("StartUI");
    table.add<UIbarFollowGO>("UIbarFollowGO");
    table.add<VFXNode>("VFXNode");
}
