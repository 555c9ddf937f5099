#pragma once

#include "pieces/CardAffixesConfig.h"
#include "runs/PieceTrips.h"
#include "screens/pieces/WorkshopUI.h"
#include "ui/IAutoAct.h"

class CardConfig;

struct CardAffixesUIData : IUIData {
    CardAffixesUIData(const Refs<CardAffixesConfig>& cardAffixesConfigList, TripObject_Affixes* tripObject)
        : cardAffixesConfigList(cardAffixesConfigList), tripObject(tripObject) {}

    Refs<CardAffixesConfig> cardAffixesConfigList;
    Handle<TripObject_Affixes> tripObject;
};

/// Lists one piece of every type that the hero owns; the type that is picked gets an affix for the rest of the run.
class CardAffixesUI : public ListWorkshopUI, public IAutoAct {
public:
    Handle<TripObject_Affixes> tripObject;
    Refs<CardAffixesConfig> cardAffixesConfigList;

    void start(IUIData* uiData) override;
    void tryTriggerAuto() override;

protected:
    void pick(CardData* card) override;

private:
    void giveAffix(CardConfig* kind, CardAffixesConfig* affix);
};
