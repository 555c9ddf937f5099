#pragma once

#include "data/NSObject.h"
#include "engine/core/OrderedMap.h"
#include "pieces/CardConfig.h"
#include "pieces/CardGroupConfig.h"

#include <vector>

/// The "card" module: every piece type, the pieces of a new collection, the end-of-run reward pool,
/// the base deal pool and the player-made groups.
class CardConfigRoot : public NSConfigObject {
public:
    OrderedMap<int, Ref<CardConfig>> configs;
    /// The same types by ascending id.
    Refs<CardConfig> configList;
    std::vector<int> initCard;
    Refs<CardConfig> initCardConfigList;
    std::vector<int> rewardCardPool;
    Refs<CardConfig> rewardCardConfigList;
    std::vector<int> baseDealPool;
    OrderedMap<int, Ref<PlayerEditeCardGroupConfig>> playerEditeCardGroupConfigs;
    Refs<PlayerEditeCardGroupConfig> playerEditeCardGroupConfigList;

    /// The module as the game has loaded it.
    static CardConfigRoot* loaded();

    void initializeByParameters(const Dictionary& parameters) override;

    /// Null when there is no such type.
    CardConfig* getConfig(int cardId) const;
    /// The types of the ids in list order; unknown ids are left out.
    Refs<CardConfig> getConfigs(const std::vector<int>& cardIds) const;
};
