#pragma once

#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "pieces/TagType.h"
#include "progression/CapabilityType.h"
#include "runs/ChapterConfig.h"
#include "runs/LatticeData.h"
#include "runs/LevelObject.h"
#include "runs/TripLayer.h"

class AbilityUnitActiveData;
class CardData;
class ChapterFoodUseData;
class ChapterLeaveRewardData;
class DictionaryIntSimpleData;
class MultiplyObjectByInt;
class NpcCapabilityData;
class RelicData;
class RelicMissionData;
class TempRelicData;
class TripConfig;
enum class NPCCapabilityType;

/// One chapter and the run being played in it: the hero, the map, the board and the run's counters. It also
/// makes every offer of pieces and relics. The object outlives its runs: `enter` resets all but the chapter's
/// state and the tally of offered relics. Each chapter type builds its own map.
class ChapterData : public UnitSimpleData<ChapterConfig> {
public:
    enum class State { None, Lock, Unlock, Complete };
    using LevelObject = ::LevelObject;

    /// How much of the hero's army is shields, counted in level-1 pieces.
    struct ShieldShare {
        float rate = 0;
        int shieldCount = 0;
        int total = 0;
    };

    /// The owned pieces of one tag and level.
    struct LevelTagObject {
        TagType tag = TagType::none;
        int level = 1;
        int count = 0;

        bool isShield() const { return tag == TagType::shield; }
        void addCount(int pieces);
        /// The pieces of the level below that were merged into these.
        int getCountByLowLevel() const;
    };

    /// The relics of one family that the hero holds or is being offered.
    struct RelicGroupCountObject {
        int group = 0;
        int count = 0;

        void addCount() { ++count; }
        void reduceCount() { --count; }
    };

    static constexpr int totalLatticeCount = 49;
    static constexpr int initLatticeUseCount = 25;
    /// The board's half size.
    static constexpr LatticeData::Position latticeGrid{3, 3};
    static constexpr float latticeParentScale = 0.8f;

    Handle<ChapterData> preChapterData;
    Handle<ChapterData> nextChapterData;
    /// A run is under way and can be continued.
    bool isStay = false;
    /// Null before the first run.
    Ref<AbilityUnitActiveData> heroActiveData;
    std::vector<TripLayer> tripDataList;
    /// Where the hero stands: the node completed last.
    Ref<TripData> currentTripData;
    /// By column, then by row.
    Refs<LatticeData> latticeDataList;
    Ref<ChapterFoodUseData> foodUseData;
    /// How often each relic has been offered, in this run and all earlier ones.
    Ref<DictionaryIntSimpleData> getRelicDicData;
    /// How often pieces of each tag have been offered in this run.
    OrderedMap<TagType, int> cardSelectCount;
    Refs<RelicMissionData> relicMissionDataList;
    Refs<NpcCapabilityData> npcCapabilityDataList;
    /// The talents as they stood when the run began.
    OrderedMap<CapabilityType, int> parametersByCapability;
    Ref<MultiplyObjectByInt> extraMaxLevelObject;

    /// Rounds since the last merge.
    int unMergeRound = 0;
    int rewardCardCount = 0;
    /// Seconds played.
    float time = 0;
    /// The head start in the draft that the equipped collection gives.
    int extraRound = 0;
    /// The figures of the last won fights, oldest first.
    std::vector<double> averageDefenceList;
    std::vector<double> averageDamageList;
    /// Bosses beaten.
    int bossIndex = 0;
    /// Coins spent in shops since the last shop reward.
    int shopCostCoin = 0;
    int shopRewardCount = 0;
    int totalTalent = 0;
    int totalGift = 0;
    bool hasCostCoin = false;
    /// Fights won in a row in which the enemy never attacked.
    int enemyUnAtkCount = 0;
    /// Attacks in a row that had no strength.
    int enemyZeroAtkCount = 0;

    Event<ChapterData*> onStateChangeAction;
    Event<> onCurrentTripChangeAction;
    Event<TripData*> onTripDataCompleteAction;
    Event<> onRandomCardCountChangeAction;
    Event<RelicMissionData*> onAddRelicMissionDataAction;

    /// The chapter of the config's type, from its saved form or fresh.
    static Ref<ChapterData> make(const Dictionary& saved, ChapterConfig* chapterConfig);

    // Saving
    void initialize() override;
    void reloadDataByConfig(ChapterConfig* chapterConfig) override;
    void reloadDataByData(const Dictionary& parameters, ChapterConfig* chapterConfig) override;
    Dictionary toCache() final;

    // The chapter
    State state() const { return _state; }
    bool isLock() const { return _state == State::Lock; }
    bool isUnlock() const { return _state == State::Unlock; } // Dormant.
    bool isComplete() const { return _state == State::Complete; }
    void tryUnlock();
    void forceComplete() { setState(State::Complete); } // Dormant.
    void setPreCHapterData(ChapterData* chapter) { preChapterData = chapter; }
    void setNextCHapterData(ChapterData* chapter) { nextChapterData = chapter; }

    // The life of a run
    virtual void enter(AbilityUnitActiveData* hero);
    Ref<ChapterLeaveRewardData> leave(bool complete);
    void setIsStay(bool value) { isStay = value; }
    void addTime(float seconds) { time += seconds; }

    // Looks and sound
    virtual std::string bgm() const { return "bgm"; }
    virtual std::string latticeUrl() const { return "lattice0"; }
    virtual std::string latticeLockUrl() const { return "latticeLock"; }

    // The map
    /// Null when the trip module has no start node.
    TripConfig* startTripConfig() const;
    virtual void enterTrip(TripData* /*trip*/) {}
    virtual void tryCompleteTripData(TripData* trip);
    virtual bool isFinalTrip(const TripData* /*trip*/) const { return false; }
    /// The road ends here because the map could not be built, not because the hero has walked all of it.
    virtual bool isMapBroken() const { return !currentTripData; }
    void setCurrentTripData(TripData* trip);
    TripData* getTripDataById(int tripId, bool checkIsComplete) const; // Dormant.
    /// The number of the fight that the hero faces next.
    virtual int getCurrentBattleTripIndex() const;
    virtual int recordLevel() const { return static_cast<int>(tripDataList.size()); }

    // The strength of enemies
    virtual int enemyExtraActCount() const { return 0; }
    /// Not a shield: what a piece drafted at this enemy level is worth on average, in level-1 pieces.
    virtual float getExpectNextDefence(int level);
    double averageDefence() const;
    double averageDamage() const;
    /// A negative figure stands for one beyond measure.
    void setAverageDefence(float value);
    void setAverageDamage(double value);

    // Talents and perks
    int maxRandomCardCount() const;
    int cureByBattle() const;
    int rewardAddMaxHealthByBoss() const;
    int cureTripExtraValue() const;
    float addEliteHurtRate() const;
    float addSelectCardRareRate() const;
    void resetNpcCapabilityDataList();
    NpcCapabilityData* getNpcCapability(NPCCapabilityType type) const;
    /// Spends one use of the run's perk of this kind; null when it has none or none left.
    NpcCapabilityData* tryTriggerNpcCapability(NPCCapabilityType type);

    // Counters
    void addUnMergeRound() { ++unMergeRound; }
    void resetUnMergeRound() { unMergeRound = 0; }
    void addRewardCardCount(int count);
    void addTotalTalent(int count);
    void addTotalGift(int count);
    void setHasCostCoin() { hasCostCoin = true; }
    void tryAddEnemyUnAtkCount(bool hasAtk);
    bool tryAddEnemyZeroAtkCount(bool noAtkValue);
    /// The spending that earns the next shop reward.
    int shopRewardCoin() const;
    /// Returns the rewards that this spending has earned.
    int addShopCostCoin(int coins);
    int extraMaxLevel() const;
    void setExtraMaxLevel(int levels);
    void addExtraMaxLevel(int levels);

    // Redraws of the piece choice: an allowance from talents, and extra ones from relics that are spent first.
    int currentRandomCardCount() const { return _currentRandomCardCount; }
    int extraRandomCardCount() const { return _extraRandomCardCount; }
    int randomCardCount() const;
    void setCurrentRandomCardCount(int value);
    void setExtraRandomCardCount(int value);
    void addCurrentRandomCardCount(int count);
    void addExtraRandomCardCount(int count);
    void costRandomCardCount();

    // The board
    int activeLatticeCount() const;
    void resetLattices();
    /// The locked square that opens next; null when all are open.
    LatticeData* getUnReachLatticeData() const;
    bool tryUnlockLattice();
    void unlockLattices(int count);

    // What the hero holds
    void addRelicMissionData(RelicMissionData* mission);
    void resetRelicMission() { relicMissionDataList.clear(); }
    void resetFoodUse();
    Refs<CardData> getAllOwnCardData(bool containAttach) const;
    /// Auto-play holds clearly more pieces than the board can use.
    bool canDeleteCardByAi() const;

    // The piece draft
    /// Up to `getCardCount` pieces of different kinds from the deal pool. A star of -1 means any.
    /// With `statCardShowCount` their tags are counted as offered, which sways later offers.
    Refs<CardData> getSelectCardDataList(int star, bool statCardShowCount, int getCardCount,
                                         const Refs<CardData>& removeCards = {});
    /// The levels on offer at this point of a run, highest first.
    Refs<LevelObject> getLevel(const Refs<CardData>& enableCards, int round, int headStart);
    ShieldShare caculateShiledRate() const;
    void setCardExtraWeight(CardData* card) const;

    // Relic offers
    /// Up to `maxCount` relics, of which `relateCardCount` are meant to come from the run's card groups.
    /// Each is counted as offered.
    Refs<RelicData> getSelectRelic(int relateCardCount, int maxLevel, int maxCount);
    Ref<RelicData> getRelicDataByRelateCard(const Refs<RelicData>& finalList, int level) const;
    Ref<RelicData> getNormalRelicData(const Refs<RelicData>& finalList, int level) const;
    void setRelicExtraWeight(RelicData* relic) const;
    float relicSelectMaxLevel(int level) const;
    Refs<TempRelicData> getTempRelicDataList(int count) const;
    Ref<TempRelicData> getTempRelicData(const Refs<TempRelicData>& offered) const;

protected:
    /// Saves what a chapter type adds.
    virtual void cacheTypeKeys() {}
    /// Empties the map and makes its first layer: an open start node. Null when the trip module has none.
    TripData* beginMap();

private:
    void setState(State value);
    void resetCounters();
    Refs<CardData> draftCandidates(int star, const Refs<CardData>& excluded) const;
    void loadCounters(const Dictionary& parameters);
    void loadHero(const Dictionary& saved);
    void loadCurrentTrip(const Dictionary& parameters);
    void cacheCounters();

    State _state = State::None;
    int _currentRandomCardCount = 0;
    int _extraRandomCardCount = 0;
};
