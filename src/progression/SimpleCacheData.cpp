/*
 * Loads, saves and updates the player's collection records for cards, relics, enemies, regions and
 * player-made card groups. Loading matches each saved table with its current configs and then
 * builds a list sorted by id. The unlock and complete calls all go through stepEntry, which finds
 * the entry and runs one step on it. Dealing player-made groups works on their use counts instead.
 */
#include "progression/SimpleCacheData.h"

#include "relics/RelicConfigRoot.h"
#include "root/ModuleHandlers.h"

namespace {
/// Takes one step on the config's entry, if it has one.
template <class Entry, class Step>
bool stepEntry(const OrderedMap<int, Ref<Entry>>& entries, const NSConfigObject* config, Step step) {
    // A null config gives a null entry, and so the answer false, without touching the map.
    Entry* entry = config ? entries.get(config->id).get() : nullptr;
    // An equal id is not enough: the entry must hold this very config object, so another config
    // that shares the number cannot advance it.
    return entry && entry->config == config && (entry->*step)();
}
} // namespace

void PlayerEditeCardCacheData::reloadDataByData(const Dictionary& parameters, PlayerEditeCardGroupConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    // A negative count would not be due, as dealing looks for exactly 0, so it is raised to 0.
    count = std::max(DictionaryConvert::intValue(parameters, "count"), 0);
}

Dictionary PlayerEditeCardCacheData::toCache() {
    cacheData["count"] = count;
    return UnitSimpleData::toCache();
}

void SimpleCacheData::reloadDataByConfig(NSConfigObject* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    // No saved data here, so the entries are built from the configs alone.
    loadEntries(nullptr);
}

void SimpleCacheData::reloadDataByData(const Dictionary& parameters, NSConfigObject* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    loadEntries(parameters);
}

void SimpleCacheData::loadEntries(const Dictionary& parameters) {
    const AbilityUnitConfigRoot& units = *AbilityUnitConfigHandler::Instance()->configRoot;
    const CardConfigRoot& cards = *CardDataHandler::Instance()->configRoot;
    const auto load = [&](const char* key, auto& entries, const auto& configs) {
        // The map must be filled before sorting, because the returned list is made from its
        // entries.
        loadUserDataByDict(parameters, key, entries, configs);
        return sortedById(entries);
    };
    enemyRegionList = load("enemyRegion", enemyRegions, units.enemyRegionConfigs);
    enemyCacheDataList = load("enemys", enemyCacheDatas, units.configs);
    cardDataList = load("cards", cardDatas, cards.configs);
    relicDataList = load("relics", relicDatas, RelicConfigHandler::Instance()->configRoot->configs);
    // Unlike the rest, the players' pieces may all be gone from a sound game.
    if (!cards.playerEditeCardGroupConfigs.empty())
        playerEditeCardCacheDataList =
            load("playerEditeCard", playerEditeCardCacheDatas, cards.playerEditeCardGroupConfigs);
}

Dictionary SimpleCacheData::toCache() {
    // Starts from an empty dictionary, so that keys left from an earlier load or save do not stay
    // in the record.
    cacheData.clear();
    cacheUserDataByDict("relics", relicDatas);
    cacheUserDataByDict("cards", cardDatas);
    cacheUserDataByDict("enemyRegion", enemyRegions);
    cacheUserDataByDict("enemys", enemyCacheDatas);
    cacheUserDataByDict("playerEditeCard", playerEditeCardCacheDatas);
    return UnitSimpleData::toCache();
}

bool SimpleCacheData::tryUnlockCard(CardConfig* card) {
    return stepEntry(cardDatas, card, &CardSimpleCacheData::tryUnlock);
}

bool SimpleCacheData::tryUnlockRelic(RelicConfig* relic) {
    return stepEntry(relicDatas, relic, &RelicSimpleCacheData::tryUnlock);
}

bool SimpleCacheData::unlockEnemy(AbilityUnitConfig* enemy) {
    return stepEntry(enemyCacheDatas, enemy, &EnemyCacheData::unlock);
}

bool SimpleCacheData::completeEnemy(AbilityUnitConfig* enemy) {
    // Works only from Unlock, so an enemy still locked must go through unlockEnemy first; until
    // then this returns false.
    return stepEntry(enemyCacheDatas, enemy, &EnemyCacheData::complete);
}

bool SimpleCacheData::tryUnlockEnemyRegion(EnemyRegionConfig* region) {
    return stepEntry(enemyRegions, region, &EnemyRegionCacheData::unlock);
}

bool SimpleCacheData::tryCompleteEnemyRegion(EnemyRegionConfig* region) {
    return stepEntry(enemyRegions, region, &EnemyRegionCacheData::complete);
}

// Deals random groups whose count is 0 and raises each to 1. Say A and B are at 1, C is at 0 and
// two are wanted: C is drawn, no group is due, all counts are cleared, and then A or B follows. C
// is back at 0 and can be dealt again in the next call.
Refs<PlayerEditeCardCacheData> SimpleCacheData::getPlayerEditCardByMinCount(int count) {
    const auto& groups = playerEditeCardCacheDataList;
    const auto isDue = [](const auto& group) { return group->count == 0 && group->config->checkIsInUnlockTime(); };

    Refs<PlayerEditeCardCacheData> drawn;
    while (countOf(drawn) < count) {
        // Starts a new round once no group is due. Groups outside their unlock time are not waited
        // for, but their counts are cleared too.
        if (std::ranges::none_of(groups, isDue))
            for (const auto& group : groups)
                group->clearCount();
        // Clearing may make a group from this very call due again, so those already drawn are left
        // out to keep the result free of duplicates.
        const auto candidates =
            filtered(groups, [&](const auto& group) { return isDue(group) && !contains(drawn, group); });
        // Ends the loop when too few groups are available: asking for 5 with 3 unlocked returns 3.
        if (candidates.empty())
            break;
        drawn.push_back(ListConvert::getRandomOne(candidates));
        drawn.back()->addCount(1);
    }
    return drawn;
}
