#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Math.h"
#include "ui/BaseUI.h"

class CardUnit;
class CommonBtn;
class CustomUIDragObject;
class ISelectDataPageNode;
class RankCellNode;
class Text;
class VerticalSelectCardNode;

struct PreviewSelectCardUIData : IUIData {
    PreviewSelectCardUIData(ISelectCardData* selectCardData, float screenX, float screenY, CardUnit* cardUnit);

    Ref<ISelectCardData> selectCardData;
    /// Where the clicked tile is on the screen.
    Vec2 screenPos;
    /// The live board piece, when the tile belongs to one.
    Handle<CardUnit> cardUnit;
};

/// The large card that a click on a tile opens, with the piece's marks, affixes, attachments and recipe.
/// It shows a copy, so paging through the levels never changes what the player owns.
class PreviewSelectCardUI : public BaseUI {
public:
    /// Seconds of the fade-in.
    static constexpr float delay = 1.0f / 6;

    Ref<VerticalSelectCardNode> cardNode;
    Ref<CustomUIDragObject> closeBtn;
    Ref<CommonBtn> closeBtn2, leftBtn, rightBtn;
    Ref<Text> otherInfoTitleLabel, advanceTitleLabel;
    Ref<ISelectDataPageNode> selectDataPageNode;
    Ref<Node> advancePanel;
    Refs<RankCellNode> advanceCellNodeList;

    Ref<PreviewSelectCardUIData> data;
    /// The entry shown, usually a copy of the one clicked.
    Ref<ISelectCardData> selectCardData;
    bool showOtherInfo = false;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Popup; }
    void start(IUIData* uiData) override;
    void update(float dt) override;
    void stop() override;

private:
    void showRecipe();
    void followBoardPiece(CardUnit& unit);
    void refreshOtherInfo();
    bool canPageLevels() const;
    void changeLevel(int step);
    void refreshLevelButtons();
    void placeCard();

    float currentDelay = 0;
};
