#pragma once

#include "screens/widgets/CardNode.h"

/// The light tile: only an icon on its background. Attached pieces, marks and flying attacks use it.
class SimpleCardNode : public CardNode {
public:
    void describe(Fields& fields) override;
    bool canNavigation() const override { return false; }

    using CardNode::refreshViewByData;
    void refreshViewByData(CardData* data, CardUnit* unit) override;
    void refreshBaseView(ISelectCardData* data) override;
};
