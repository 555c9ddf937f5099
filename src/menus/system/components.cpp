#include "app/GameComponents.h"
#include "menus/system/DropDownWindow.h"
#include "menus/system/EducationWindow.h"
#include "menus/system/GuideUI.h"
#include "menus/system/LoadingWindow.h"
#include "menus/system/NpcGuideUI.h"
#include "menus/system/PopupAchievementUI.h"
#include "menus/system/PopupTipUI.h"
#include "menus/system/PopupUI.h"
#include "menus/system/SaveFileCells.h"
#include "menus/system/SaveFileUI.h"
#include "menus/system/SettingUI.h"
#include "menus/system/ThanksUI.h"

void addSystemMenuComponents(ComponentTable& table) {
    table.add<LoadingWindow>("LoadingWindow");
    table.add<EducationWindow>("EducationWindow");
    table.add<PopupUI>("PopupUI");
    table.add<PopupTipUI>("PopupTipUI");
    table.add<PopupTipCellNode>("PopupTipCellNode");
    table.add<PopupAchievementUI>("PopupAchievementUI");
    table.add<PopupAchievementCellNode>("PopupAchievementCellNode");
    table.add<SettingUI>("SettingUI");
    table.add<VolumeRow>("VolumeRow");
    table.add<DropDownWindow>("DropDownWindow");
    table.add<DropDownItem>("DropDownItem");
    table.add<SaveFileUI>("SaveFileUI");
    table.add<SaveFileCellNode>("SaveFileCellNode");
    table.add<NewSaveFileCellNode>("NewSaveFileCellNode");
    table.add<EmptySaveFileCellNode>("EmptySaveFileCellNode");
    table.add<NpcGuideUI>("NpcGuideUI");
    table.add<GuideUI>("GuideUI");
    table.add<ThanksUI>("ThanksUI");
}
