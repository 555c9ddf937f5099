#pragma once

#include "data/UnitSimpleData.h"
#include "units/EnemyRegionConfig.h"

/// Two bags of unit ids, drawn from without replacement and refilled when they run empty.
class EnemyGroupData : public UnitSimpleData<EnemyGroupConfig> {
public:
    std::vector<int> enemy;
    std::vector<int> boss;

    void reloadDataByConfig(EnemyGroupConfig* groupConfig) override;
    void reloadDataByData(const Dictionary& parameters, EnemyGroupConfig* groupConfig) override;
    Dictionary toCache() override;

    /// Each draws an id and takes it out of its bag; 0 when the group lists none.
    int getEnemy();
    int getBoss();
};

/// A run's way through a region: its groups as a shuffled queue. A group lasts until its last boss is drawn.
class EnemyRegionData : public UnitSimpleData<EnemyRegionConfig> {
public:
    Refs<EnemyGroupData> groupDataList;

    void reloadDataByData(const Dictionary& parameters, EnemyRegionConfig* regionConfig) override;
    Dictionary toCache() override;

    std::string name() const;
    /// Each draws a unit id, which moves the region on; 0, logged, when the region has no group.
    int getEnemy();
    int getBoss();

private:
    /// Refills and shuffles the queue when it is empty. False when there is nothing to fill it with.
    bool checkGroupData();
};
