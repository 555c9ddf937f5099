#pragma once

#include "runs/ChapterData_Endless.h"

class EnemyRegionConfig;

/// An endless run cut to four regions: the first three in any order, then the fourth, after which the map ends.
class ChapterData_Hades : public ChapterData_Endless {
public:
    class HadesRegionData;

    static constexpr int progressCount = 4;

    /// The regions still to come.
    Refs<HadesRegionData> hadesRegionDataList;
    /// The player has been told that beating this chapter opens the endless one.
    bool remindHadesChapterComplete = false;

    void reloadDataByData(const Dictionary& parameters, ChapterConfig* chapterConfig) override;

    int currentProgress() const { return progressCount - static_cast<int>(hadesRegionDataList.size()); }
    void remindChapterComplete() { remindHadesChapterComplete = true; }

    void enter(AbilityUnitActiveData* hero) override;
    bool isFinalTrip(const TripData* trip) const override;
    bool isMapBroken() const override;
    float enemyHpIncreaseByDamage() const override { return 0.05f; }
    void setNextRegion() override;

protected:
    void cacheTypeKeys() override;

private:
    void planRemainingRegions();
};

/// A region waiting for its turn.
class ChapterData_Hades::HadesRegionData : public UnitSimpleData<EnemyRegionConfig> {};
