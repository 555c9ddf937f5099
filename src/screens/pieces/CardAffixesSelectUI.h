#pragma once

#include "pieces/CardAffixesConfig.h"
#include "pieces/CardData.h"
#include "runs/PieceTrips.h"
#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

class CommonBtn;
class SelectCardNode;
class Text;

struct CardAffixesSelectUIData : IUIData {
    CardAffixesSelectUIData(CardData* sourceCardData, const Refs<CardAffixesConfig>& cardAffixesConfigList,
                            TripObject_Affixes* tripObject)
        : sourceCardData(sourceCardData), cardAffixesConfigList(cardAffixesConfigList), tripObject(tripObject) {}

    Ref<CardData> sourceCardData;
    Refs<CardAffixesConfig> cardAffixesConfigList;
    Handle<TripObject_Affixes> tripObject;
};

/// Shows a piece once for each affix on offer, as it would be with that affix, and reports the one picked.
class CardAffixesSelectUI : public BaseUI, public IAutoAct {
public:
    /// One choice.
    class SelectObject : public Object {
    public:
        SelectObject(CardAffixesSelectUI* ui, CardAffixesConfig* affixesConfig)
            : ui(ui), affixesConfig(affixesConfig) {}

        Handle<CardAffixesSelectUI> ui;
        Ref<CardAffixesConfig> affixesConfig;
        /// A copy of the window's piece that has the affix.
        Ref<CardData> cardData;
        Ref<SelectCardNode> node;
        Event<CardAffixesConfig*> onSelectAction;

        void start();
        void stop();
    };

    Ref<Text> titleLabel;
    Ref<Node> cardNodeTr;
    Ref<CommonBtn> closeBtn;

    Handle<TripObject_Affixes> tripObject;
    Ref<CardData> sourceCardData;
    Refs<CardAffixesConfig> cardAffixesConfigList;
    Refs<SelectObject> selectObjectList;
    /// The piece's type and the affix.
    Event<CardConfig*, CardAffixesConfig*> onSuccessAffixesAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

private:
    void pick(CardAffixesConfig* affix);
};
