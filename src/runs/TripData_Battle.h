/*
 * A fight node keeps optional lists of enemies and rates on top of those of its kind. The readers
 * choose between the two at each call, so a reset takes effect at once and leaves the shared kind
 * untouched.
 */
#pragma once

#include "runs/TripConfig_Battle.h"
#include "runs/TripData.h"

/// A fight on the map. An endless run gives each its own enemies and rates, which then hold over its kind's.
class TripData_Battle : public TripData {
public:
    std::vector<int> enemyList;
    std::vector<double> hpRateList;
    std::vector<double> atkRateList;
    int enemyLevel = 1;

    void reloadDataByData(const Dictionary& parameters, TripConfig* tripConfig) override;
    Dictionary toCache() override;
    std::string selectDesc() const override;

    // The cast is unchecked, so the node must have been made from a TripConfig_Battle, as
    // getTrigData of that class does.
    TripConfig_Battle* battleConfig() const { return static_cast<TripConfig_Battle*>(config.get()); }
    // Each of the three lists falls back by itself: a node with its own enemies but no rates uses
    // the kind's rates. Resetting to an empty list brings the kind's values back.
    const std::vector<int>& enemy() const { return enemyList.empty() ? battleConfig()->enemy : enemyList; }
    const std::vector<double>& hpRate() const { return hpRateList.empty() ? battleConfig()->hpRate : hpRateList; }
    const std::vector<double>& atkRate() const { return atkRateList.empty() ? battleConfig()->atkRate : atkRateList; }

    void resetEnemy(const std::vector<int>& enemyIds) { enemyList = enemyIds; }
    void resetHpRate(const std::vector<double>& rates) { hpRateList = rates; }
    void resetAtkRate(const std::vector<double>& rates) { atkRateList = rates; }
    void setEnemyLevel(int value) { enemyLevel = value; }
};
