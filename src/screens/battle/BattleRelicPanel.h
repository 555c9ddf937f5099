#pragma once

#include "ui/CustomUIComponent.h"

class Animator;
class BattleRelicCellNode;
class BattleUI;
class CardNode;
class GridLayoutGroup;
class Image;
class ISelectCardData;
class Template;
class Text;

/// The battle screen's panel of relics. The hero asks for a tile when a relic starts, shakes it when
/// the relic fires and hands it back when it stops.
class BattleRelicPanel : public CustomUIComponent {
public:
    enum class ShowState { None, Show, Hide };

    Ref<Text> title;
    Ref<GridLayoutGroup> tr;
    Ref<Template> cellTemplate;
    Ref<Animator> animator;
    Ref<Image> bg;
    /// Shown while there is no tile.
    Ref<Node> emptyMark;
    Refs<BattleRelicCellNode> cellNodeList;

    void describe(Fields& fields) override;
    void start(BattleUI* screen);
    void stop() { unlistenAll(); }

    CardNode* addCardNodeByRelic(ISelectCardData* data);
    void removeCardNodeByRelic(CardNode* cardNode);
    ShowState showState() const { return _showState; }
    void setShowState(ShowState state);

private:
    /// Pulls the tiles together when there are more columns than fit.
    void refreshCardNodeSpace();
    void arrangeTiles();

    Handle<BattleUI> battleUI;
    ShowState _showState = ShowState::None;
};
