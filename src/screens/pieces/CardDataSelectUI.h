#pragma once

#include "screens/pieces/WorkshopUI.h"

/// A list of pieces to click on. Its opener gives it a title and the pieces, and it stays open after a click.
class CardDataSelectUI : public ListWorkshopUI {
public:
    Event<CardData*> onClickAction;

    void start(IUIData* uiData) override;
    /// Shown as given.
    void refreshTitleLabel(const std::string& title);

protected:
    void pick(CardData* card) override { onClickAction(card); }
};
