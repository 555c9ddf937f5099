#pragma once

#include "screens/widgets/TripUI.h"
#include "ui/IAutoAct.h"

class CommonBtn;
class ResourceCostBtn;
class Text;

struct TripAddLatticeUIData : IUIData {
    explicit TripAddLatticeUIData(ChapterData* chapterData);

    Ref<ChapterData> chapterData;
};

/// Sells up to five locked squares of the board, all in one purchase.
class TripAddLatticeUI : public TripUI, public IAutoAct {
public:
    Ref<Text> title, desc;
    Ref<ResourceCostBtn> costBtn;
    Ref<CommonBtn> closeBtn;
    /// A picture for each square that can be on sale.
    Refs<Image> squares;

    int latticeCount = 0;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void tryTriggerAuto() override;

    int cost() const;
    void refreshCostBtn();
    void clickConfirmAction();

private:
    void showSquares();
};
