#pragma once

#include "progression/NpcDataRoot.h"
#include "runs/PieceTrips.h"
#include "ui/BaseUI.h"

struct CardIronSmithUIData : IUIData {
    CardIronSmithUIData(TripObject_IronSmith* tripObject, NpcDialogData* dialogData)
        : tripObject(tripObject), dialogData(dialogData) {}

    Handle<TripObject_IronSmith> tripObject;
    Ref<NpcDialogData> dialogData;
};

/// Puts marks on pieces.
class CardIronSmithUI : public BaseUI {};
