#pragma once

#include "data/UnitParameterType.h"
#include "engine/core/Object.h"
#include "progression/AchievementType.h"
#include "progression/CapabilityType.h"

#include <string>
#include <vector>

class AbilityUnitActiveData;
class AbilityUnitCacheData;
class AbilityUnitConfig;
class AbilityUnitConfigRoot;
class AchievementData;
class AchievementDataRoot;
class AdventureConfigRoot;
class BossRewardConfigRoot;
class CapabilityData;
class CapabilityDataRoot;
class CardAffixesConfigRoot;
class CardCacheData;
class CardConfig;
class CardConfigRoot;
class CardData;
class CardDataRoot;
class CardGroupData;
class CardUnlockData;
class ChapterConfigRoot;
class ChapterData;
class ChapterData_Endless;
class ChapterData_Hades;
class ChapterDataRoot;
class ChapterLeaveRewardData;
class ChapterRecordData;
class EducationNode;
class EnemyRegionConfig;
class EnergyAddData;
class EnergyData;
class EnergyDataRoot;
class GuideDataRoot;
class IUpdateTimeObject;
class NpcData;
class NpcDataRoot;
class NpcDialogData;
class PlayerEditeCardCacheData;
class RelicConfig;
class RelicConfigRoot;
class RelicData;
class RemindTipConfigRoot;
class SimpleCacheData;
class SystemData;
class TripConfigRoot;
class TripData;
class TripObject_Battle;
struct AchievementCheckData;

/// The game-data service: the way to every config root and saved root, and the way to change saved
/// data. Each change marks its module, which the player database writes at the next update.
class EducationData : public Object {
public:
    /// The game root that owns the service.
    EducationNode* mainNode;

    /// The live service: null before one is made and after it stopped.
    static EducationData* Instance();

    explicit EducationData(EducationNode* owner);
    ~EducationData() override;

    void start();
    void update(float dt);
    /// Writes now what would wait for the next update. For a quit, never for a restart.
    void flush();
    void stop();

    /// Joins the one-second tick for as long as the object lives.
    void addUpdateTimeObject(IUpdateTimeObject* object);

    // Roots.
    RelicConfigRoot* relicConfigRoot() const;
    AbilityUnitConfigRoot* abilityUnitConfigRoot() const;
    AdventureConfigRoot* adventureConfigRoot() const;
    CardAffixesConfigRoot* cardAffixesConfigRoot() const;
    TripConfigRoot* tripConfigRoot() const;
    BossRewardConfigRoot* bossRewardConfigRoot() const; // Dormant.
    RemindTipConfigRoot* remindTipConfigRoot() const;   // Dormant.
    CardConfigRoot* cardConfigRoot() const;
    ChapterConfigRoot* chapterConfigRoot() const;
    AchievementDataRoot* achievementDataRoot() const;
    CapabilityDataRoot* capabilityDataRoot() const;
    CardDataRoot* cardDataRoot() const;
    ChapterDataRoot* chapterDataRoot() const;
    EnergyDataRoot* energyDataRoot() const;
    EnergyData* energyData() const;       // Dormant.
    EnergyAddData* energyAddData() const; // Dormant.
    GuideDataRoot* guideDataRoot() const;
    NpcDataRoot* npcDataRoot() const;
    SimpleCacheData* simpleCacheData() const;
    AbilityUnitCacheData* heroCacheData() const;
    SystemData* systemData() const;
    bool isPortrait() const;

    // Marks for saving.
    void cacheModule(const std::string& module);
    void cacheAchievement();
    void cacheCapability();
    void cacheCard();
    /// Also marks the achievements, whose progress is saved along with the run.
    void cacheChapter();
    void cacheEnergy();
    void toCacheGuide();
    void cacheNpc();
    void cacheSimpleCache();

    // The hero's profile.
    void addTalet(AbilityUnitCacheData* hero, int amount);
    /// Shows the shortage tip when the points are lacking.
    bool costTalent(AbilityUnitCacheData* hero, int cost);
    bool upgradeCacheHeroInfo(AbilityUnitCacheData* hero, UnitParameterType type); // Dormant.
    bool tryUpgradeCardCachData(AbilityUnitCacheData* hero, CardCacheData* card);  // Dormant.
    bool equipCardCachData(AbilityUnitCacheData* hero, CardCacheData* card);       // Dormant.
    bool unEquipCardCachData(AbilityUnitCacheData* hero, CardCacheData* card);     // Dormant.
    void addHeroMaxHealthToCacheData(int amount);
    void addGift(int amount);
    void costGift(int amount);
    bool tryRewardByClickHero();

    // Runs.
    void enterChapter(ChapterData* chapter, AbilityUnitActiveData* hero);
    Ref<ChapterLeaveRewardData> leaveChapter(ChapterData* chapter, bool completed);
    void tryCompleteTripData(ChapterData* chapter, TripData* trip);
    void addRewardCardCount(ChapterData* chapter);
    void addHeroMaxHealth(ChapterData* chapter, int amount);
    /// Not a question: notes that the demo's save has been looked for, and saves.
    void hasCheckDemoFileAction(); // Dormant.
    void remindChapterComplete(ChapterData_Hades* chapter);
    /// Not a question: marks the record as uploaded, and saves.
    void hasUploadRank(ChapterRecordData* record);

    // Pieces and card groups.
    bool unlockCard(CardUnlockData* card);
    void unlockCardGroup(CardGroupData* group);
    void setCardGroupIsSelectedByPlayer(CardGroupData* group, bool selected);
    void setCardGroupDataMustDeal(CardGroupData* group);
    /// False when a locked group holds the piece.
    bool checkCardGroupIsUnlockByCard(int cardId) const;

    // Talents.
    bool tryCompleteCapabilityData(AbilityUnitCacheData* hero, CapabilityData* talent);
    void addRelicDataByCompleteCapabilityData(RelicData* relic);
    void addUnlockTrip(const std::string& trip);
    void addParameterByCapabbilitType(CapabilityType type, int value);
    void setParameterByCapabbilitType(CapabilityType type, int value);

    // Energy.
    void addEnergy(int count); // Dormant.
    /// Dormant: runs cost energy only with `supportAds`.
    bool costEnergy(int count);
    bool checkEnergyEnough(int cost) const;         // Dormant.
    int getEnergyLackCount(int cost) const;         // Dormant.
    void addEnergyByAddData(EnergyAddData* refill); // Dormant.

    // The guide and the characters.
    /// Not a question: notes that the first guide has been shown, and saves.
    void hasShowGuide();
    void unlockNpc(NpcData* npc);
    bool trySendGift(NpcData* npc);
    void unlockNpcDialogByLv(int level);
    void completeNpcDialog(NpcDialogData* dialog);

    // The collection.
    void tryUnlockEnemy(AbilityUnitConfig* enemy);
    void tryCompleteEnemy(AbilityUnitConfig* enemy);
    void tryUnlockEnemyRegion(EnemyRegionConfig* region);
    void tryCompleteEnemyCacheRegion(EnemyRegionConfig* region);
    void tryUnlockCardBySimpleCache(CardConfig* card);
    void tryUnlockRelicBySimpleCache(RelicConfig* relic);
    /// Draws the groups, counts them as dealt, and saves.
    Refs<PlayerEditeCardCacheData> getPlayerEditCardByMinCount(int count);

    // Reports to the achievements.
    void tryAddAchievementCountByCheckData(AchievementType type, int count);
    void tryAddAchievementCountByChapterCheckData(AchievementType type, int count, ChapterData* chapter);
    void tryAddAchievementCountByCardCheckData(AchievementType type, int count, CardData* card);
    void tryAddAchievementCountByOwnCardsData(AchievementType type, int count, AbilityUnitActiveData* hero);
    void tryAddAchievementCountByTripBattle(AchievementType type, int count, TripObject_Battle* fight);

private:
    static constexpr float updateDelay = 1;

    void startEnergy();
    void startChapter();
    void startCapability();
    void startAchievement();
    void stopChapter();
    void stopAchievement();
    void updateTime(float dt);
    void updateAchievement();
    bool cacheChapterIf(bool changed);
    bool cacheSimpleCacheIf(bool changed);
    void report(AchievementType type, const AchievementCheckData& check);

    void AchievementDataOnStateChangeAction(AchievementData* achievement);
    void EndlessChapterDataOnChapterLevelChangeAction(ChapterData_Endless* chapter);
    void EndlessChapterDataOnStateChangeAction(ChapterData* chapter);
    void SystemDataOnResolutionChangeAction();

    bool needSavePlatformActievement = false;
    std::vector<Handle<IUpdateTimeObject>> updateTimeObjectList;
    float currentUpdateDelay = 0;
};
