/*
 * Registers the system menu's windows, rows and save file cells in a ComponentTable, each under a
 * string equal to its class name.
 */
#include "menus/system/DropDownWindow.h"
#include "menus/system/EducationWindow.h"
#include "menus/system/GuideUI.h"
#include "menus/system/LoadingWindow.h"
#include "menus/system/NpcGuideUI.h"
#include "menus/system/SaveFileCells.h"
#include "menus/system/SaveFileUI.h"
#include "menus/system/SettingUI.h"
#include "menus/system/ThanksUI.h"
#include "root/GameComponents.h"

// The strings are written out separately from the types, so renaming a class leaves its entry's
// name as it was.
void addSystemMenuComponents(ComponentTable& table) {
    table.add<DropDownItem>("DropDownItem");
    table.add<DropDownWindow>("DropDownWindow");
    table.add<EducationWindow>("EducationWindow");
    table.add<EmptySaveFileCellNode>("EmptySaveFileCellNode");
    table.add<GuideUI>("GuideUI");
    table.add<LoadingWindow>("LoadingWindow");
    table.add<NewSaveFileCellNode>("NewSaveFileCellNode");
    table.add<NpcGuideUI>("NpcGuideUI");
    table.add<SaveFileCellNode>("SaveFileCellNode");
    table.add<SaveFileUI>("SaveFileUI");
    table.add<SettingUI>("SettingUI");
    table.add<ThanksUI>("ThanksUI");
    table.add<VolumeRow>("VolumeRow");
}
