#pragma once

#include "progression/NpcDataRoot.h"
#include "runs/PieceTrips.h"
#include "ui/BaseUI.h"

struct CardDataUpgradeSelectUIData : IUIData {
    CardDataUpgradeSelectUIData(TripObject_Upgrade* tripObject, NpcDialogData* dialogData)
        : tripObject(tripObject), dialogData(dialogData) {}

    Handle<TripObject_Upgrade> tripObject;
    Ref<NpcDialogData> dialogData;
};

/// Raises pieces and relics by a level, for coins.
class CardDataUpgradeSelectUI : public BaseUI {};
