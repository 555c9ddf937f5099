#pragma once

#include "pieces/CardData.h"
#include "screens/widgets/TripUI.h"
#include "ui/CustomUIDragObject.h"

class CardEvoleCellNode;
class CommonBtn;
class SelectCardNode;
class Template;
class Text;

struct CardEvoleSelectUIData : IUIData {
    /// A piece and its evolved form.
    using Pairs = std::vector<std::pair<Ref<CardData>, Ref<CardData>>>;

    explicit CardEvoleSelectUIData(const Pairs& cardDataList) : cardDataList(cardDataList) {}

    Pairs cardDataList;
};

/// Shows pieces beside what they could become, and reports the pair that is picked.
class CardEvoleSelectUI : public TripUI {
public:
    Ref<Text> titleLabel;
    Ref<Node> cardNodeTr;
    Ref<Template> cell;
    Ref<CommonBtn> closeBtn;

    CardEvoleSelectUIData::Pairs cardDataList;
    Refs<CardEvoleCellNode> selectCardNodeList;
    /// The piece and its evolved form.
    Event<CardData*, CardData*> onSelectAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

    void selectAction(CardData* source, CardData* target);
};

/// One pair, which is clicked as a whole.
class CardEvoleCellNode : public CustomUIDragObject {
public:
    Ref<SelectCardNode> originNode, targetNode;

    Handle<CardEvoleSelectUI> ui;
    Ref<CardData> sourceData, targetData;

    void describe(Fields& fields) override;
    void start(CardEvoleSelectUI* window, CardData* source, CardData* target);
    void stop();
};
