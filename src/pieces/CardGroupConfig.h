#pragma once

#include "data/NSObject.h"

#include <string>
#include <vector>

class CardConfig;
class RelicConfig;
class Sprite;
class UnlockTimeConfig;

/// A themed set of piece types. The player takes groups into a run, and their pieces fill its deal pool.
class CardGroupConfig : public NSConfigObject {
public:
    Refs<CardConfig> mainCardList;
    Refs<CardConfig> otherCardList;
    /// Alternatives: a run takes one of these lists at random.
    std::vector<Refs<CardConfig>> randomCardList;
    Refs<CardConfig> unDirectShowCardList;
    /// What a new run's starting pieces are drawn from.
    Refs<CardConfig> baseCardConfigList;
    Ref<CardConfig> heroCardConfig;
    std::vector<int> relic;
    std::string url;
    bool unlock = true;
    std::string _name;

    void initializeByParameters(const Dictionary& parameters) override;

    std::string name() const;
    Sprite* bg() const;
    /// Every listing of the group but its base pieces, the hero's piece last.
    Refs<CardConfig> getAllCards() const;
    Refs<RelicConfig> getRelateRelicConfigs() const;
};

/// A group of player-made pieces, perhaps offered only during a few days of each year.
class PlayerEditeCardGroupConfig : public NSConfigObject {
public:
    std::vector<int> cards;
    Ref<UnlockTimeConfig> unlockTimeConfig;

    void initializeByParameters(const Dictionary& parameters) override;
    bool checkIsInUnlockTime() const;
};
