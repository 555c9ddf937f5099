#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Math.h"
#include "ui/CustomUIDragObject.h"

#include <limits>

class Animation;
class Canvas;
class CanvasGroup;
class CardActNode;
class CardAffixesData;
class CardData;
class CardUnit;
class HorizontalLayoutGroup;
class Image;
class SimpleCardNode;
class Text;

/// How a tile shows its entry. `CardNode` explains each in its field of the same name.
struct TileOptions {
    bool showPreviewDataByClick = false;
    bool showActTr = true;
    int nestingIndex = 0;
};

/// The square tile that draws any entry of the game, on the board and in every window. Bound to a
/// piece it also shows number badges, marks and attached pieces; bound to a board piece, the live
/// numbers. It follows its entry until it is unbound, and keeps nothing of it afterwards.
class CardNode : public CustomUIDragObject {
public:
    static constexpr Color EmptyColor{0, 0, 0, 0};
    /// The nesting index of a tile that never shows attached pieces or marks.
    static constexpr int NoMiniTiles = std::numeric_limits<int>::max();

    Ref<Node> attachNodeTr, markTr, actTr;
    Ref<HorizontalLayoutGroup> markLayoutGroup;
    Ref<CardActNode> valueNode, atkNode, defenceNode, foodNode, roundNode, cureNode;
    Ref<Text> nameLabel, atkCountLabel, levelLabel;
    Ref<Image> icon, bg, barBg, crackMask;
    Ref<Animation> shakeAni;
    Ref<CanvasGroup> canvasGroup;
    Ref<Node> unuseObj, unRecycleObj, selectOnlyOneNode, playerEditNode;

    /// The shown entry; null while the tile is unbound.
    Ref<ISelectCardData> selectCardData;
    /// The bound board piece; null when the tile shows data only.
    Handle<CardUnit> cardUnit;
    /// Whether a click opens the large preview.
    bool showPreviewDataByClick = false;
    /// Whether badges and markers are drawn and kept up to date.
    bool showActTr = true;
    /// 0 for a top tile, one more for each level of attached mini tile.
    int nestingIndex = 0;

    /// A click on a bound tile. The plain click is `CustomUIDragObject::onClickAction`.
    Event<ISelectCardData*> onClickAction;

    void describe(Fields& fields) override;

    void startByData(ISelectCardData* selectCardData, TileOptions options = {});
    void stopByData();
    /// Shows `cardData`, or the board piece's own when that is null, with the board piece's numbers.
    void startByUnit(CardUnit* cardUnit, TileOptions options = {}, CardData* cardData = nullptr);
    void stopByUnit();

    /// Changes of a board piece only leave a note here, so a burst of them costs one redraw.
    void refreshCardNodeByUnit() { needRefreshCardNodeByUnit = true; }
    void refreshDefenceByUnit() { needRefreshDefenceByUnit = true; }
    void refreshAtkValueByUnit() { needRefreshAtkValueByUnit = true; }
    void refreshAtkCountByUnit() { needRefreshAtkCountByUnit = true; }
    /// Applies those notes. The board piece calls it every frame.
    void updateByCardUnit(float dt);

    void refreshViewByData(ISelectCardData* data);
    virtual void refreshViewByData(CardData* data, CardUnit* unit);
    virtual void refreshBaseView(ISelectCardData* data);
    void refreshBaseViewBySimple(ISelectCardData* data);
    void refreshViewByCardData();

    /// Each returns the length of its clip in seconds, or 0 when it did not play.
    float playShakeAni();
    float playIdleAni();
    float playValueNumberAni();
    float playAtkNumberAni();
    float playDefenceNumberAni();
    float playFoodNumberAni();
    float playRoundNumberAni();

    /// The tile's own canvas, which lifts it above its neighbours.
    Canvas* addCanvas(); // Dormant.
    void removeCanvas();

    void OnPointerClick(PointerData& pointer) override;

    const Refs<SimpleCardNode>& attachedTiles() const { return attachNodeList; }
    const Refs<SimpleCardNode>& markTiles() const { return markNodeList; }

protected:
    /// The fields that the light tile has too.
    void describePicture(Fields& fields);

private:
    void listenToPiece(CardData& piece);
    void listenToOtherEntry();
    void redraw();

    void refreshNameAndCrack(const ISelectCardData& data);
    void refreshMarkers(CardData& data);
    void refreshBadges(CardData& data, CardUnit* unit);
    void refreshAtkBadge(CardData& data, CardUnit* unit);
    void refreshDefenceBadge(CardData& data, CardUnit* unit);

    void CardDataOnAddAttachCardData(CardData* data);
    void TimerOnUpdateAction(float dt);
    void CdOnAddMarkAffixesData(CardAffixesData* mark);
    void CdOnRemoveMarkAffixesData(CardAffixesData* mark);
    void refreshMarkNodeGap();
    void returnMiniTiles(Refs<SimpleCardNode>& tiles);

    bool needRefreshCardNodeByUnit = false;
    bool needRefreshDefenceByUnit = false;
    bool needRefreshAtkValueByUnit = false;
    bool needRefreshAtkCountByUnit = false;
    Refs<SimpleCardNode> attachNodeList, markNodeList;
    /// Attached pieces waiting for their mini tile: one is made each frame.
    Refs<CardData> prepareAttachDataList;
};
