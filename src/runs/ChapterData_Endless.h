#pragma once

#include "runs/ChapterData.h"

class ChapterConfig_Endless;
class EnemyRegionData;
class HadesSeqTripConfig;

/// A run without an end. Its map is one stage in one enemy region; when the stage is done, the next
/// replaces it. Every fight is scaled from the run's progress and from how the hero fared in the last ones.
class ChapterData_Endless : public ChapterData {
public:
    /// The most nodes in a weighted layer.
    static constexpr int roadCount = 2;
    /// This many nodes without a fight make the next enemy one step tougher.
    static constexpr int tempLevelGap = 3;

    Ref<MultiplyObjectByInt> levelObject;
    /// Nodes completed that were no fights, in the run and since the last fight.
    int otherLevel = 0;
    int otherLevelTemp = 0;
    /// The enemy level and the first rates of the last won fight.
    int enemyLevel = 0;
    double baseEnemyAtkRate = 0;
    double baseEnemyHpRate = 0;
    /// The regions still to come.
    Refs<EnemyRegionData> enemyRegionDataList;
    Ref<EnemyRegionData> currentRegionData;
    /// The number of the stage.
    int chapterLevel = 0;
    /// The fill words left in this turn of their cycle.
    std::vector<std::string> fillTripList;

    Event<> onLevelChangeAction;
    Event<> onRegionChangeAction;
    Event<ChapterData_Endless*> onChapterLevelChangeAction;

    void initialize() override;
    void reloadDataByData(const Dictionary& parameters, ChapterConfig* chapterConfig) override;

    ChapterConfig_Endless* endlessConfig() const;
    /// Nodes completed, not counting the starts.
    int level() const;
    void setLevel(int value);
    void setChapterLevel(int value);
    void setCurrentRegionData(EnemyRegionData* region);

    std::string bgm() const override;
    std::string latticeUrl() const override;
    std::string latticeLockUrl() const override;
    int getCurrentBattleTripIndex() const override { return enemyLevel; }
    /// Layers added in this run.
    int recordLevel() const override { return _recordLevel; }
    int enemyExtraActCount() const override;
    bool isMapBroken() const override { return tripDataList.size() < 2; }

    void enter(AbilityUnitActiveData* hero) override;
    void tryCompleteTripData(TripData* trip) override;
    void enterTrip(TripData* trip) override;
    /// What a piece drafted at this enemy level is worth on average, in level-1 pieces.
    float getExpectNextDefence(int lv) override;

    /// How far enemy health follows the hero's damage.
    virtual float enemyHpIncreaseByDamage() const;
    virtual bool unlockAllNextTripByComplete() const { return false; }
    virtual void setNextRegion();

    /// A developer's table of enemy growth, written to the error log.
    void testEnemyHpGrowUp(); // Dormant.

protected:
    void cacheTypeKeys() override;

private:
    /// Fills the stage that has been begun and steps off its start, or empties the map when nothing follows.
    void openStage();
    void fillTrip();
    void fillTripByRegion();
    void fillTrigByHades(const Refs<HadesSeqTripConfig>& sequence);
    void tryFillAddMaxLevelTrip();
    TripLayer createTripDataList(const Refs<TripConfig>& candidates, bool resetEnemies);
    void addTripDataList(const TripLayer& layer);
    void resetBattleTripData(TripData* trip);

    void countCompletedTrip(TripData* trip);
    void completeLayerOf(const TripData* trip);
    void giveAdvancedCard();
    void startNextStage();

    double attackStep(int lv);
    double scaledAttack(int lv);
    double scaledHealth(int lv) const;

    int _recordLevel = 0;
};
