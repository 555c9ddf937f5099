/*
 * Adds the component classes of this folder to the table it is given, each under the string by
 * which a template names it.
 */
#include "app/AdsAddEnergyUI.h"
#include "app/AdsCommonBtn.h"
#include "app/GameComponents.h"
#include "app/GameCtrl.h"
#include "app/LoadingNode.h"
#include "app/SdkManager.h"

void addAppComponents(ComponentTable& table) {
    table.add<GameCtrl>("GameCtrl");
    table.add<Spinner>("Spinner");
    table.add<LoadingNode>("LoadingNode");
    table.add<AdsCommonBtn>("AdsCommonBtn");
    table.add<AdsAddEnergyUI>("AdsAddEnergyUI");
    table.add<SceneScript>("SceneScript");
}
