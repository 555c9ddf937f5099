#pragma once

#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "progression/CapabilityType.h"
#include "root/IntervalRefreshCountData.h"
#include "runs/ChapterConfigRoot.h"
#include "runs/ChapterType.h"

class AbilityUnitActiveData;
class AbilityUnitCacheData;
class CardData;
class CardGroupData;
class ChapterData;
class ChapterLeaveRewardData;
class ChapterRecordData;
class RelicData;

/// The saved root of the "chapter" module: the chapters, the hero's profile, what talents have granted and
/// the records of past runs. Runs are entered and left here. It never marks itself for saving: the game-data
/// service does that.
class ChapterDataRoot : public UnitSimpleData<ChapterConfigRoot>, public IUpdateTimeObject {
public:
    /// Every this many unlocked card groups let the player choose one more.
    static constexpr int selectCardGroupCountGap = 4;

    /// Granted by talents. A run gets copies.
    Refs<RelicData> relicDataList;
    Ref<AbilityUnitCacheData> heroCacheData;
    OrderedMap<int, Ref<ChapterData>> datas;
    /// These lists are by ascending id.
    Refs<ChapterData> dataList;
    OrderedMap<ChapterType, Refs<ChapterData>> dataListByType;
    OrderedMap<int, Ref<CardGroupData>> cardGroupDatas;
    Refs<CardGroupData> cardGroupDataList;
    /// Runs started and runs ended.
    int enterBattleCount = 0;
    int leaveBattleCount = 0;
    Ref<IntervalRefreshCountData> heroReviveByAds;
    /// The ten best runs and the latest, oldest first.
    Refs<ChapterRecordData> chapterRecordDatas;
    int playTime = 0;
    /// Trip kinds unlocked by talents.
    std::vector<std::string> unlockTrips;
    OrderedMap<CapabilityType, int> parametersByCapability;
    int battleSpeed = 0;
    bool hasHideSelectCardUI = false;
    bool hasShowGuideUI = false;
    bool hasCheckDemoFile = false;

    Event<> onEnterBattleCountChangeAction;
    Event<> onLeaveBattleCountChangeAction;
    Event<> onPlayTimeChangeAction;

    void initialize() override;
    void reloadDataByConfig(ChapterConfigRoot* configRoot) override;
    void reloadDataByData(const Dictionary& parameters, ChapterConfigRoot* configRoot) override;
    Dictionary toCache() override;
    bool updateByNtpTime(int now) override;

    /// Null when the content has no chapter of that type.
    ChapterData* firstChapterOf(ChapterType type) const;
    /// Advanced pieces and relics are kept from view until the normal mode has been won, if there is one.
    bool unlockAdvanced() const;

    // Runs
    void enterChapter(ChapterData* chapter, AbilityUnitActiveData* hero);
    Ref<ChapterLeaveRewardData> leaveChapter(ChapterData* chapter, bool isComplete);
    void addRecordData(int enterCount, int maxLv, int level, float time, const Refs<CardData>& cards,
                       const Refs<RelicData>& relics);
    /// The latest record, or null.
    ChapterRecordData* lastData() const;                       // Dormant.
    bool heroCanReviveByAds(const ChapterData* chapter) const; // Dormant.
    void costHeroReviveByAds();                                // Dormant.
    void setEnterBattleCount(int value);
    void setLeaveBattleCount(int value);
    void setPlayTime(int value);

    // What talents grant
    bool talentPanelUnlock() const { return enterBattleCount > 0; } // Dormant.
    bool addUnlockTrip(const std::string& kind);
    /// Those unlocked by talents, then those open from the start.
    std::vector<std::string> getUnlockTrips() const;
    bool addRelicData(RelicData* relic);
    void initRelic() { relicDataList.clear(); } // Dormant.
    void addParameterByCapability(CapabilityType type, int value);
    void setParameterByCapability(CapabilityType type, int value) { parametersByCapability[type] = value; }
    int initCoin() const { return parametersByCapability.get(CapabilityType::InitCoin); }
    /// The coins a run starts with.
    int getInitCoin() const;
    int selectCardGroupCountByPlayer() const;

    // Remembered choices
    void setBattleSpeed(int step) { battleSpeed = step; }
    void showGuideUI() { hasShowGuideUI = true; }
    void hideSelectCardUI() { hasHideSelectCardUI = true; }
    void setHasCheckDemoFile() { hasCheckDemoFile = true; } // Dormant.

private:
    void loadChildren(const Dictionary& parameters);
    void loadChapters(const Dictionary& saved);
    /// Chains the chapters of each type, and unlocks those whose turn has come.
    void checkChapterDataListByType();
};
