#pragma once

#include "data/ISelectCardData.h"
#include "screens/widgets/TipState.h"
#include "ui/CustomUIComponent.h"

class CardNode;
class Image;

/// A slot that shows one entry as a tile, or its own background while it is empty.
class RankCellNode : public CustomUIComponent {
public:
    using TipState = ::TipState;

    Ref<Image> bg;
    Ref<CardNode> cardNode;
    Ref<ISelectCardData> cardData;
    /// True: a click on the tile opens the preview. False: hovering shows a tooltip instead.
    bool showPreviewDataByClick = false;

    void describe(Fields& fields) override;

    void start(bool showPreviewDataByClick);
    void stop();
    void setCardData(ISelectCardData* data);

    TipState tipState() const { return tip; }
    void setTipState(TipState state);

private:
    TipState tip = TipState::None;
};
