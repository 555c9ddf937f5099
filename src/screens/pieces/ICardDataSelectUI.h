#pragma once

#include "ui/BaseUI.h"

class ISelectCardData;
class Text;

/// A row of entries to pick from. It stays open after a pick.
class ICardDataSelectUI : public BaseUI {
public:
    Ref<Text> titleLabel;
    Event<ISelectCardData*> onSelectDataAction;

    void refreshCellNodes(const Refs<ISelectCardData>& entries);
};
