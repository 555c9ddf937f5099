#pragma once

#include "progression/NpcDataRoot.h"
#include "runs/PieceTrips.h"
#include "screens/pieces/WorkshopUI.h"
#include "ui/IAutoAct.h"

class CommonTabBtn;
class ISelectCardData;
class RelicConfig;
class SimpleSelectCardNode;

struct CardDataUpgradeSelectUIData : IUIData {
    CardDataUpgradeSelectUIData(TripObject_Upgrade* tripObject, NpcDialogData* dialogData)
        : tripObject(tripObject), dialogData(dialogData) {}

    Handle<TripObject_Upgrade> tripObject;
    Ref<NpcDialogData> dialogData;
};

/// Raises pieces and relics by a level, for as long as the coins last.
class CardDataUpgradeSelectUI : public PagedWorkshopUI, public IAutoAct {
public:
    enum class SelectState { None = 0, Card = 1, Relic = 2 };

    /// The prices at level 1. Each level doubles them.
    static constexpr int baseCardCost = 100;
    static constexpr int baseRelicCost = 200;
    static constexpr int pageMaxCardCount = 18;

    Ref<CommonTabBtn> cardTabBtn, relicTabBtn;
    Ref<Node> cardNodeTr;
    /// Shown in place of an empty list.
    Ref<Node> emptyObj;

    Refs<SimpleSelectCardNode> cardNodeList;
    /// The pages.
    std::vector<Refs<ISelectCardData>> selectDataList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    static int getCardCost(int level);
    static int getRelicCost(int level);
    /// Nothing of these levels is offered. On the endless road they rise with every boss beaten.
    int cardMaxLevel() const;
    int relicMaxLevel(const RelicConfig* config) const;

    SelectState selectState() const { return tab; }
    void setSelectState(SelectState value);
    void refreshNodeView();

protected:
    int pageCount() const override { return countOf(selectDataList); }
    void createNodes() override;
    void clearNodes() override;

private:
    static int priceOf(const ISelectCardData* entry);
    int levelCap(int highest, int beforeFirstBoss) const;
    Refs<ISelectCardData> candidates() const;
    void refreshPieces();
    void offer(ISelectCardData* entry);
    void upgrade(ISelectCardData* entry, int price);

    SelectState tab = SelectState::None;
};
