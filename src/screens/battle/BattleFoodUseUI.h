#pragma once

#include "runs/ChapterData.h"
#include "ui/BaseUI.h"

struct BattleFoodUseUIData : IUIData {
    explicit BattleFoodUseUIData(ChapterData* chapterData) : chapterData(chapterData) {}

    Ref<ChapterData> chapterData;
};

/// The window in which the hero spends food before a fight.
class BattleFoodUseUI : public BaseUI {};
