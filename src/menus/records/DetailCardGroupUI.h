#pragma once

#include "ui/BaseUI.h"

class CardGroupConfig;

struct DetailCardGroupUIData : IUIData {
    explicit DetailCardGroupUIData(Ref<CardGroupConfig> group) : cardGroupConfig(std::move(group)) {}

    Ref<CardGroupConfig> cardGroupConfig;
};

/// The pieces and relics of one build.
class DetailCardGroupUI : public BaseUI {};
