#pragma once

#include "ui/BaseUI.h"
#include "units/AbilityUnitActiveData.h"

class BattleCoinNode;
class ISelectCardData;
class SelectCardNode;

/// Asks whether a deal in coins shall go ahead, showing what it is about beside the hero's purse.
/// The template is built on `Widgets/DealConfirm`.
class DealConfirmUI : public BaseUI {
public:
    Ref<BattleCoinNode> coinNode;

    Ref<AbilityUnitActiveData> activeData;

    void describe(Fields& fields) override;
    void stop() override;

protected:
    /// For `start`: shows the hero's purse, and makes the two buttons' clicks the answers.
    void offerTo(AbilityUnitActiveData* hero, Event<>& yes, Event<>& no);
    /// Shows an entry until the window stops.
    void present(SelectCardNode* cell, ISelectCardData* entry);
    /// Takes the yes, and closes the window when the deal is done.
    void confirm();

    /// Whether the deal could be done.
    virtual bool strikeDeal() = 0;

private:
    Refs<SelectCardNode> cells;
};
