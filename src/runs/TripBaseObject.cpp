/*
 * Creates the trip object for a map node and holds the steps common to all kinds. make() picks the
 * class from the node's type, prepare() tells the run that the node is entered, start() loads the
 * dialog, and successAction() completes the node once.
 */
#include "runs/TripBaseObject.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Log.h"
#include "progression/AchievementType.h"
#include "progression/NpcDataRoot.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/PieceTrips.h"
#include "runs/ServiceTrips.h"
#include "runs/TripData.h"

namespace {

/// Stands in for a kind that cannot be entered, so that the road goes on past it.
class PassedTripObject : public TripBaseObject {
public:
    using TripBaseObject::TripBaseObject;

    void start() override {
        TripBaseObject::start();
        Log::error("Trip {} is passed over: there is no TripObject_{}", tripData->id, tripConfig()->type);
        successAction();
    }
};

} // namespace

// The class is found by the name "TripObject_" plus the config's type. The table is built once
// from TripKinds.def, so a kind without an entry there gets a PassedTripObject, which completes
// itself on start.
Ref<TripBaseObject> TripBaseObject::make(BattleObject* controller, TripData* trip) {
    using Table = ClassTable<TripBaseObject, BattleObject*, TripData*>;
    static const Table table{
#define TRIP_KIND(Name) Table::row<TripObject_##Name>("TripObject_" #Name),
#include "runs/TripKinds.def"
    };
    const std::string name = "TripObject_" + trip->config->type;
    if (!table.contains(name))
        return create<PassedTripObject>(controller, trip);
    return table.make(name, controller, trip);
}

TripBaseObject::TripBaseObject(BattleObject* controller, TripData* trip) : battleObject(controller), tripData(trip) {}

TripConfig* TripBaseObject::tripConfig() const {
    return tripData->config;
}

ChapterData* TripBaseObject::chapterData() const {
    return battleObject->chapterData;
}

AbilityUnitActiveData* TripBaseObject::heroActiveData() const {
    return battleObject->heroActiveData();
}

void TripBaseObject::prepare() {
    chapterData()->enterTrip(tripData);
    BaseObject::prepare();
}

// Overrides must call this before they use npcDialogData, which is unset until then.
void TripBaseObject::start() {
    BaseObject::start();
    npcDialogData = mainData()->npcDataRoot()->getDialogData(tripConfig()->type);
}

void TripBaseObject::successAction() {
    // The flag is set before the calls below, so a repeated or nested call returns here and the
    // node is completed only once. After failAction() the flag is already set, and the node stays
    // open.
    if (std::exchange(isOver, true))
        return;
    if (npcDialogData)
        mainData()->completeNpcDialog(npcDialogData);
    battleObject->tryCompleteTripData(tripData);
    mainData()->tryAddAchievementCountByOwnCardsData(AchievementType::OwnCards, 1, heroActiveData());
}
