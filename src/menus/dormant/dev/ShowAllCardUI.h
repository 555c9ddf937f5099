#pragma once

#include "ui/BaseUI.h"

class Button;
class CommonBtn;
class ISelectCardData;
class SelectCardNode;

/// Every piece, relic, affix and boss reward of the content, for developers. During a run a click hands the entry to
/// the hero; outside one it opens the preview.
class ShowAllCardUI : public BaseUI {
public:
    struct UIState {
        static constexpr int None = 0;
        static constexpr int Card = 1;
        static constexpr int Relic = 2;
        static constexpr int CardAffixes = 3;
        static constexpr int BossReward = 4;
        static constexpr int AdvanceCard = 5;
        static constexpr int AdvanceRelic = 6;
    };

    Ref<Node> tr;
    Ref<Button> closeBtn;
    Ref<CommonBtn> cardBtn, advanceCardBtn, relicBtn, advanceRelicBtn, affixesBtn, bossRewardBtn;
    Refs<SelectCardNode> nodes;

    void describe(Fields& fields) override;
    bool needStatusObject() const override { return true; }
    void start(IUIData* uiData) override;
    void stop() override;

private:
    void addTab(CommonBtn* button, const char* label, int state, void (ShowAllCardUI::*fill)());
    template <bool Advanced>
    void showPieces();
    template <bool Advanced>
    void showRelics();
    void showAffixes();
    void showBossRewards();
    void addCell(ISelectCardData* entry);
    void clearCells();
    void CellOnClickConfirmAction(ISelectCardData* entry);
    void preview(ISelectCardData* entry) const;
};
