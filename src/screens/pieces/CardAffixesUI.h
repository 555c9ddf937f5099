#pragma once

#include "pieces/CardAffixesConfig.h"
#include "runs/PieceTrips.h"
#include "ui/BaseUI.h"

struct CardAffixesUIData : IUIData {
    CardAffixesUIData(const Refs<CardAffixesConfig>& cardAffixesConfigList, TripObject_Affixes* tripObject)
        : cardAffixesConfigList(cardAffixesConfigList), tripObject(tripObject) {}

    Refs<CardAffixesConfig> cardAffixesConfigList;
    Handle<TripObject_Affixes> tripObject;
};

/// Gives an affix to every piece of one type.
class CardAffixesUI : public BaseUI {
public:
    void refreshList(const Refs<CardData>& cards);
};
