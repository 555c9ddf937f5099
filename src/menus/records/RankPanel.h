#pragma once

#include "ui/CustomUIComponent.h"

class ChapterRecordData;
class CollectTabCellNode;
class ISelectDataPageNode;
class Text;

/// One past run: how far it got, and its pieces or its relics.
class RankRecordNode : public CustomUIComponent {
public:
    enum class ShowSelectDataType { None = 0, Card = 1, Relic = 2 };

    Ref<Text> titleLabel, countLabel;
    Ref<ISelectDataPageNode> pageNode;
    Ref<CollectTabCellNode> cardTabBtn, relicTabBtn;
    /// Null when no run has scored yet.
    Ref<ChapterRecordData> recordData;

    void describe(Fields& fields) override;
    void start(const char* titleKey, ChapterRecordData* record);
    void stop();

    ShowSelectDataType selectDataType() const { return _selectDataType; }
    void setSelectDataType(ShowSelectDataType type);

private:
    ShowSelectDataType _selectDataType = ShowSelectDataType::None;
};

/// The best run and the last run, side by side.
class RankPanel : public CustomUIComponent {
public:
    using ShowSelectDataType = RankRecordNode::ShowSelectDataType;

    Ref<RankRecordNode> maxRecordNode, lastRecordNode;
    Ref<ChapterRecordData> maxData, lastData;

    void describe(Fields& fields) override;
    void start();
    void stop();
    void show() { node->setActive(true); }
    void hide() { node->setActive(false); }
};
