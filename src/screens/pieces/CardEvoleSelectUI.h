#pragma once

#include "pieces/CardData.h"
#include "ui/BaseUI.h"

struct CardEvoleSelectUIData : IUIData {
    /// A piece and its evolved form.
    using Pairs = std::vector<std::pair<Ref<CardData>, Ref<CardData>>>;

    explicit CardEvoleSelectUIData(const Pairs& cardDataList) : cardDataList(cardDataList) {}

    Pairs cardDataList;
};

/// Shows pieces beside what they could become.
class CardEvoleSelectUI : public BaseUI {
public:
    Event<CardData*, CardData*> onSelectAction;
};
