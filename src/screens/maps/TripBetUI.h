#pragma once

#include "progression/NpcDataRoot.h"
#include "ui/BaseUI.h"

struct TripBetUIData : IUIData {
    explicit TripBetUIData(NpcDialogData* dialogData) : dialogData(dialogData) {}

    Ref<NpcDialogData> dialogData;
};

/// The gambling table.
class TripBetUI : public BaseUI {
public:
    /// A stake has been paid and its round is still being played.
    bool isPayoutPending() const;
};
