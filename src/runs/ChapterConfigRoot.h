#pragma once

#include "data/NSObject.h"

class CardGroupConfig;
class ChapterConfig;
class IntervalRefreshCountConfig;

/// The "chapter" module: every chapter, the card groups, and the few settings that all runs share.
class ChapterConfigRoot : public NSConfigObject {
public:
    /// How often an advert may pay for a revive.
    Ref<IntervalRefreshCountConfig> heroRevive;
    int energyCost = 0;
    int initCoin = 0;
    OrderedMap<int, Ref<ChapterConfig>> configs;
    /// By ascending id.
    Refs<ChapterConfig> configList;
    OrderedMap<int, Ref<CardGroupConfig>> cardGroupConfigs;

    void initializeByParameters(const Dictionary& parameters) override;
};
