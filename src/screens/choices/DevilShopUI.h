#pragma once

#include "screens/choices/ShopUI.h"

class DevilShopData;

struct DevilShopUIData : ShopUIData {
    using ShopUIData::ShopUIData;
};

/// The devil's shop: strong relics, or armour, for maximum health. One purchase ends the visit.
class DevilShopUI : public ShopUI {
public:
    Ref<Node> tr;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void tryTriggerAuto() override;

    int rollCost() const override;
    void addNode(DevilShopData* data);

private:
    void stock() override;
    void buy(VerticalSelectCardNode* cell) override;
};
