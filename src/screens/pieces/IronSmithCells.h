#pragma once

#include "data/ISelectCardData.h"
#include "ui/CustomUIDragObject.h"

class CardNode;
class Image;
class Text;

/// A piece that the enchantress could work on, framed while it is the chosen one.
class IronSmithCellNode : public CustomUIComponent {
public:
    Ref<Image> selectImg;
    Ref<CardNode> cardNode;

    Ref<ISelectCardData> cardData;

    void describe(Fields& fields) override;
    void start(ISelectCardData* entry);
    void stop();

    void selectAction();
    void unselectAction();
    /// The tile's own click.
    Event<ISelectCardData*>& onClickAction();
};

/// A mark with its description, framed while it is the chosen one.
class IronSmithMarkCellNode : public CustomUIDragObject {
public:
    Ref<Image> selectImg;
    Ref<CardNode> cardNode;
    Ref<Text> descLabel;

    Ref<ISelectCardData> cardData;
    Event<ISelectCardData*> onClickActionByNode;

    void describe(Fields& fields) override;
    void start(ISelectCardData* entry); // Dormant.
    void stop();                        // Dormant.

    void selectAction();
    void unselectAction();
};
