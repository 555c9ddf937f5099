#pragma once

#include "ui/BaseUI.h"

class CardData;
class CardNode;
class CommonBtn;
class Text;

struct ShowCardUIData : IUIData {
    explicit ShowCardUIData(Refs<CardData> pieces);

    Refs<CardData> cardDataList;
};

/// Any list of pieces as tiles, by kind and level, for developers.
class ShowCardUI : public BaseUI {
public:
    Ref<Text> titleLabel;
    Ref<Node> tr;
    Ref<CommonBtn> closeBtn;
    Refs<CardData> cardDataList;
    Refs<CardNode> cardNodeList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
};
