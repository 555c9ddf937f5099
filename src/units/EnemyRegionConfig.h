#pragma once

#include "data/NSObject.h"

#include <string>
#include <vector>

class EnemyGroupData;
class EnemyRegionData;
class Sprite;
class UnlockTimeConfig;

/// Ordinary enemies and the bosses that end their stretch of a region, as unit ids.
class EnemyGroupConfig : public NSConfigObject {
public:
    std::vector<int> enemy;
    std::vector<int> boss;

    void initializeByParameters(const Dictionary& parameters) override;
    Ref<EnemyGroupData> getGroupData();
};

/// A region that a run travels through: its music and its enemy groups. The names of its pictures
/// follow from its id.
class EnemyRegionConfig : public NSConfigObject {
public:
    /// A text key.
    std::string name;
    std::string bgm;
    std::string map;
    std::string battleMidBg;
    std::string battleUpBg;
    std::string battleUpFg;
    std::string cardOutLineBg;
    std::string regionShopBg;
    std::string lattice;
    std::vector<int> enemyGroup;
    /// A locked cell shows one of these at random.
    std::vector<std::string> latticeLock;
    /// When set, the region is offered only on those days of the year.
    Ref<UnlockTimeConfig> unlockTimeConfig;

    void initializeByParameters(const Dictionary& parameters) override;
    Sprite* regionShopBgSprite() const;
    Ref<EnemyRegionData> getRegionData();
};
