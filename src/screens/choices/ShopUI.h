#pragma once

#include "screens/widgets/TripUI.h"
#include "ui/IAutoAct.h"

class BattleObject;
class CommonBtn;
class ISelectCardData;
class ResourceCostBtn;
class Template;
class VerticalSelectCardNode;

struct ShopUIData : IUIData {
    ShopUIData(BattleObject* battleObject, NpcDialogData* dialogData);

    Handle<BattleObject> battleObject;
    /// What the keeper says; may be null.
    Ref<NpcDialogData> dialogData;
};

/// What the two shops share: a keeper, priced cards, and a re-roll that costs more each time.
class ShopUI : public TripUI, public IAutoAct {
public:
    Ref<ResourceCostBtn> rollBtn;
    Ref<CommonBtn> closeBtn;

    Handle<BattleObject> battleObject;
    Refs<VerticalSelectCardNode> selectCardNodes;
    Event<> onRollCountChangeAction;

    void describe(Fields& fields) override;
    void stop() override;

    /// Rolls made so far, the opening one included.
    int rollCount() const { return rolls; }
    void setRollCount(int value);
    /// The price of the next re-roll, in coins.
    virtual int rollCost() const = 0;

    /// Replaces the goods.
    void rollNodes();
    void clickRollBtn();
    void removeNode(VerticalSelectCardNode* cell);
    /// Buys the good, if it is still on sale and the hero can pay.
    void OnClickConfirmAction(ISelectCardData* data);

protected:
    /// For `start`: sets the stage, lets the keeper speak and wires the buttons.
    void openShop(const std::string& stockLine);
    void addCell(Node* place, ISelectCardData* good, float discount);
    /// One of the goods whose full price the hero can pay, at random; null when there is none.
    ISelectCardData* pickAffordable() const;

    virtual void stock() = 0;
    virtual void buy(VerticalSelectCardNode* cell) = 0;
    virtual void onRollPaid(int /*price*/) {}

private:
    void OnRollCountChangeAction();
    void clearNodes();

    Ref<Template> cellTemplate;
    int rolls = 0;
};
