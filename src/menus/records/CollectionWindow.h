#pragma once

#include "data/ISelectCardData.h"
#include "screens/widgets/TipState.h"
#include "ui/BaseUI.h"

#include <vector>

class CardNode;
class CollectTabCellNode;
class CommonBtn;
class CustomUIDragObject;
class Image;
class StartNpcPanel;
class Text;

/// The codex: a book of every piece and relic, in which what the player has not met is masked, and of the characters.
class CollectionWindow : public BaseUI {
public:
    using TipState = ::TipState;

    /// The tab that is shown.
    struct WindowState {
        static constexpr int None = 0, Card = 1, Relic = 2, Npc = 3, AdvancedCard = 4, AdvancedRelic = 5,
                             PlayerEditCard = 6;
    };

    /// One slot of a spread. It borrows a tile for as long as it shows an entry.
    class CardDisplayObject : public Object {
    public:
        explicit CardDisplayObject(Node* slot);

        Ref<Node> tr;
        Ref<Image> img;
        Ref<CardNode> cardNode;

        ISelectCardData* cardData() const { return _cardData; }
        void setCardData(ISelectCardData* entry);

    private:
        void growTile();
        void returnTile();

        Ref<ISelectCardData> _cardData;
    };

    Ref<CommonBtn> returnBtn;
    Ref<CustomUIDragObject> fullBtn, leftBtn, rightBtn;
    Ref<Text> leftPageLabel, rightPageLabel;
    /// The slots of both pages, in display order.
    Refs<Node> trList;
    Ref<CollectTabCellNode> cardBtn, advancedCardBtn, relicBtn, advancedRelicBtn, npcBtn, playerEditCardBtn;
    Ref<StartNpcPanel> npcPanel;
    Ref<Node> cardCollectionPanel;

    /// The spreads of the tab that is shown.
    std::vector<Refs<ISelectCardData>> selectDataList;
    Refs<CardDisplayObject> displayObjects;

    void describe(Fields& fields) override;
    bool needStatusObject() const override { return true; }
    void start(IUIData* uiData) override;
    void stop() override;

    int currentPage() const { return _currentPage; }
    void setCurrentPage(int spread);

private:
    using EntryLister = Refs<ISelectCardData> (*)();

    void startTab(CollectTabCellNode* tab, const char* key, int state);
    void startNpcTab();
    void startBookTab(CollectTabCellNode* tab, const char* key, int state, EntryLister listEntries);
    void startAdvancedTab(CollectTabCellNode* tab, const char* key, int state, EntryLister listEntries);
    void explainOnHover(CollectTabCellNode* tab, TipState& tip, const char* key);

    int _currentPage = -1;
    TipState tipState = TipState::None;
    TipState playerEditTipState = TipState::None;
};
