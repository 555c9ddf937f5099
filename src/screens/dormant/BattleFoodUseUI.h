#pragma once

#include "data/UnitParameterType.h"
#include "ui/BaseUI.h"

class BattleAttachCardPanel;
class BattleCoinNode;
class BattleFoodAddLatticePanel;
class BattleFoodDeleteCardPanel;
class BattleFoodNode;
class BattleFoodSelectCardPanel;
class Button;
class ChapterData;

struct BattleFoodUseUIData : IUIData {
    explicit BattleFoodUseUIData(ChapterData* chapterData);

    Ref<ChapterData> chapterData;
};

/// Four services for a run's pieces and board, side by side. Their offers and prices are kept by the run, so the
/// window is the same each time it opens.
class BattleFoodUseUI : public BaseUI {
public:
    /// What the services are paid in. Nothing in a run earns it, and it has neither an icon nor a shortage tip.
    static constexpr UnitParameterType CostType = UnitParameterType::None;

    Ref<BattleFoodSelectCardPanel> selectCardPanel;
    Ref<BattleFoodDeleteCardPanel> deleteCardPanel;
    Ref<BattleFoodAddLatticePanel> addLatticePanel;
    Ref<BattleAttachCardPanel> attachCardPanel;
    Ref<BattleFoodNode> foodNode;
    Ref<BattleCoinNode> coinNode;
    Ref<Button> closeBtn;

    Ref<ChapterData> chapterData;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
};
