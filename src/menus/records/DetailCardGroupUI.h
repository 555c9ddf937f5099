#pragma once

#include "ui/BaseUI.h"

class CardGroupConfig;
class CommonBtn;
class ISelectDataPageNode;
class Text;

struct DetailCardGroupUIData : IUIData {
    explicit DetailCardGroupUIData(Ref<CardGroupConfig> group) : groupConfig(std::move(group)) {}

    Ref<CardGroupConfig> groupConfig;
};

/// What one build holds: its pieces, its relics, and the advanced pieces made from it that the player has met.
class DetailCardGroupUI : public BaseUI {
public:
    Ref<Text> titleLabel, cardLabel, relicLabel, advanceCardLabel;
    Ref<ISelectDataPageNode> cardPageNode, relicPageNode, advanceCardPageNode;
    Ref<CommonBtn> closeBtn;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

private:
    void showGroup(const CardGroupConfig& group);
};
