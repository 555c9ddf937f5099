#pragma once

#include "engine/core/Object.h"

class CardConfig;

/// The pieces that a finished run adds to the hero's collection.
class ChapterLeaveRewardData : public Object {
public:
    Refs<CardConfig> cardConfigList;
};
