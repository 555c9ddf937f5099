#pragma once

#include "data/UnitSimpleData.h"
#include "pieces/CardConfigRoot.h"
#include "relics/RelicConfig.h"
#include "units/AbilityUnitConfigRoot.h"

/// A codex entry that is either seen or not.
template <class Config>
class SeenCacheData : public UnitSimpleData<Config> {
public:
    bool unlock = false;

    void reloadDataByData(const Dictionary& parameters, Config* config) override {
        UnitSimpleData<Config>::reloadDataByData(parameters, config);
        unlock = DictionaryConvert::boolValue(parameters, "unlock", seenWhenUnsaid());
    }

    Dictionary toCache() override {
        this->cacheData["unlock"] = unlock;
        return SavedRecord::toCache();
    }

    /// True the first time.
    bool tryUnlock() { return !std::exchange(unlock, true); }

protected:
    virtual bool seenWhenUnsaid() const { return false; }
};

class CardSimpleCacheData : public SeenCacheData<CardConfig> {
protected:
    bool seenWhenUnsaid() const override { return config->unlock; }
};

class RelicSimpleCacheData : public SeenCacheData<RelicConfig> {};

/// Unlock means met or reached; Complete means defeated or cleared.
enum class EncounterState { None, Lock, Unlock, Complete };

/// A bestiary entry, which is first met and then beaten. Each step answers whether it changed anything.
template <class Config>
class EncounterCacheData : public UnitSimpleData<Config> {
public:
    EncounterState state = EncounterState::Lock;

    void reloadDataByData(const Dictionary& parameters, Config* config) override {
        UnitSimpleData<Config>::reloadDataByData(parameters, config);
        state = static_cast<EncounterState>(DictionaryConvert::intValue(parameters, "state", static_cast<int>(state)));
    }

    Dictionary toCache() override {
        this->cacheData["state"] = state;
        return SavedRecord::toCache();
    }

    bool isLock() const { return state == EncounterState::Lock; }
    bool isUnlock() const { return state == EncounterState::Unlock; }
    bool isComplete() const { return state == EncounterState::Complete; }
    bool unlock() { return advance(EncounterState::Lock, EncounterState::Unlock); }
    bool complete() { return advance(EncounterState::Unlock, EncounterState::Complete); }

private:
    bool advance(EncounterState from, EncounterState to) {
        if (state != from)
            return false;
        state = to;
        return true;
    }
};

class EnemyCacheData : public EncounterCacheData<AbilityUnitConfig> {
public:
    using EnemyState = EncounterState;
};

class EnemyRegionCacheData : public EncounterCacheData<EnemyRegionConfig> {
public:
    using RegionState = EncounterState;
};

/// How often a player-made card group has been dealt since all had their turn.
class PlayerEditeCardCacheData : public UnitSimpleData<PlayerEditeCardGroupConfig> {
public:
    int count = 0;

    void reloadDataByData(const Dictionary& parameters, PlayerEditeCardGroupConfig* config) override;
    Dictionary toCache() override;

    void clearCount() { count = 0; }
    void addCount(int added) { count += added; }
};

/// The saved "simpleCache" module: all that the player has seen, met and beaten in any run.
/// The lists are by ascending id. Each change answers whether it changed anything.
class SimpleCacheData : public UnitSimpleData<NSConfigObject> {
public:
    OrderedMap<int, Ref<CardSimpleCacheData>> cardDatas;
    Refs<CardSimpleCacheData> cardDataList;
    OrderedMap<int, Ref<RelicSimpleCacheData>> relicDatas;
    Refs<RelicSimpleCacheData> relicDataList;
    OrderedMap<int, Ref<EnemyCacheData>> enemyCacheDatas;
    Refs<EnemyCacheData> enemyCacheDataList;
    OrderedMap<int, Ref<EnemyRegionCacheData>> enemyRegions;
    Refs<EnemyRegionCacheData> enemyRegionList;
    OrderedMap<int, Ref<PlayerEditeCardCacheData>> playerEditeCardCacheDatas;
    Refs<PlayerEditeCardCacheData> playerEditeCardCacheDataList;

    void reloadDataByConfig(NSConfigObject* config) override;
    void reloadDataByData(const Dictionary& parameters, NSConfigObject* config) override;
    Dictionary toCache() override;

    bool tryUnlockCard(CardConfig* card);
    bool tryUnlockRelic(RelicConfig* relic);
    bool unlockEnemy(AbilityUnitConfig* enemy);
    bool completeEnemy(AbilityUnitConfig* enemy);
    bool tryUnlockEnemyRegion(EnemyRegionConfig* region);
    bool tryCompleteEnemyRegion(EnemyRegionConfig* region);

    /// Up to `count` different player-made groups; each is dealt once before any is dealt twice.
    Refs<PlayerEditeCardCacheData> getPlayerEditCardByMinCount(int count);

private:
    void loadEntries(const Dictionary& parameters);
};
