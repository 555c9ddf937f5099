#pragma once

#include "progression/AchievementData.h"

/// The saved "achievement" module. It hands each report to the open achievements of its kind.
class AchievementDataRoot : public UnitSimpleData<AchievementConfigRoot> {
public:
    OrderedMap<int, Ref<AchievementData>> datas;
    /// By ascending id.
    Refs<AchievementData> dataList;
    OrderedMap<AchievementType, Refs<AchievementData>> datasByType;

    void reloadDataByConfig(AchievementConfigRoot* config) override;
    void reloadDataByData(const Dictionary& parameters, AchievementConfigRoot* config) override;
    Dictionary toCache() override;

    /// True when the report completed something.
    bool tryAddAchievementCount(AchievementType type, const AchievementCheckData& check);

private:
    void loadRecords(const Dictionary& saved);
    void loadRecord(const Dictionary& saved, AchievementConfig* definition);
};
