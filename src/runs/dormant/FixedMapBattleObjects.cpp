/*
 * Runs a chapter through a map window that is hidden, not closed, while a node is being played.
 * Each time a node is to be chosen, the window is shown again and the subclass is asked whether
 * the map is done. The window must be open before the first choice, which is why prepare creates
 * it.
 */
#include "runs/dormant/FixedMapBattleObjects.h"

#include "engine/widgets/Button.h"
#include "runs/ChapterData.h"
#include "runs/TripData.h"
#include "screens/dormant/BattleMapUI.h"
#include "ui/UIManager.h"

void FixedMapBattleObject::prepare() {
    mapUI = openMap(create<BattleMapUIData>(this, chapterData->tripDataList));
    mapUI->closeBtn->onClick.add(this, [this] { exitBattle(); });
}

void FixedMapBattleObject::over() {
    if (mapUI) {
        // Removed before the window is closed, so that its button can no longer call exitBattle on
        // a run that is over.
        mapUI->closeBtn->onClick.removeAll(this);
        mapUI->closeUI();
        mapUI = nullptr;
    }
    BattleObject::over();
}

void FixedMapBattleObject::runSelectTrip() {
    mapUI->node->setActive(true);
    mapUI->resetContentPos();
    endRunIf(isMapDone());
}

void FixedMapBattleObject::leaveSelectTrip() {
    mapUI->node->setActive(false);
}

BattleMapUI* NormalBattleObject::openMap(BattleMapUIData* map) {
    return UIManager::Instance()->OpenUI<BattleMapUI>(map);
}

bool NormalBattleObject::isMapDone() const {
    // Locked nodes count as unfinished, so layers still ahead keep the run going. An empty map is
    // done.
    return std::ranges::none_of(TripLayers::allTrips(chapterData->tripDataList),
                                [](const TripData* trip) { return trip->isLock() || trip->isUnLock(); });
}

BattleMapUI* AlinaBattleObject::openMap(BattleMapUIData* map) {
    return UIManager::Instance()->OpenUI<BattleAlinaMapUI>(map);
}

bool AlinaBattleObject::isMapDone() const {
    const auto& map = chapterData->tripDataList;
    // Only the last layer matters: lanes left open further back do not hold up the end.
    return map.empty() || std::ranges::any_of(map.back(), [](const TripData* trip) { return trip->isComplete(); });
}
