#pragma once

#include "runs/ChapterData.h"
#include "ui/BaseUI.h"

struct TripAddLatticeUIData : IUIData {
    explicit TripAddLatticeUIData(ChapterData* chapterData) : chapterData(chapterData) {}

    Ref<ChapterData> chapterData;
};

/// Sells locked squares of the board.
class TripAddLatticeUI : public BaseUI {};
