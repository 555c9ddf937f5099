#pragma once

#include "ui/BaseUI.h"

class CardData;

/// A list of pieces to click on. It stays open after a click.
class CardDataSelectUI : public BaseUI {
public:
    Event<CardData*> onClickAction;

    void refreshTitleLabel(const std::string& title);
    void refreshList(const Refs<CardData>& cards);
};
