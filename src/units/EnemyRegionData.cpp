/*
 * Hands out enemy and boss ids for a region from shuffled groups, each of which holds two bags of
 * ids. A call to the region goes to the front group, which draws from its bag; the queue is filled
 * from the config only when a draw finds it empty. Boss draws alone move the queue on, so the
 * enemies met depend on how many bosses were drawn before.
 */
#include "units/EnemyRegionData.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Log.h"
#include "root/ModuleHandlers.h"
#include "units/AbilityUnitConfigRoot.h"

namespace {

// Refills before the draw, not after it, so a bag emptied by a draw stays visibly empty until the
// next one. getBoss of the region relies on that.
int drawFromBag(std::vector<int>& bag, const std::vector<int>& refill) {
    if (bag.empty())
        bag = refill;
    return ListConvert::getRandomOneByRemove(bag);
}

const OrderedMap<int, Ref<EnemyGroupConfig>>& enemyGroupsById() {
    return AbilityUnitConfigHandler::Instance()->configRoot->enemyGroupConfigs;
}

} // namespace

void EnemyGroupData::reloadDataByConfig(EnemyGroupConfig* groupConfig) {
    UnitSimpleData::reloadDataByConfig(groupConfig);
    enemy = config->enemy;
    boss = config->boss;
}

void EnemyGroupData::reloadDataByData(const Dictionary& parameters, EnemyGroupConfig* groupConfig) {
    UnitSimpleData::reloadDataByData(parameters, groupConfig);
    // The bags come from the save, not from the config, so ids already drawn stay out after a
    // reload.
    enemy = DictionaryConvert::intListValue(parameters, "enemy");
    boss = DictionaryConvert::intListValue(parameters, "boss");
}

Dictionary EnemyGroupData::toCache() {
    cacheListValueByList("enemy", enemy);
    cacheListValueByList("boss", boss);
    return UnitSimpleData::toCache();
}

int EnemyGroupData::getEnemy() {
    return drawFromBag(enemy, config->enemy);
}

int EnemyGroupData::getBoss() {
    return drawFromBag(boss, config->boss);
}

void EnemyRegionData::reloadDataByData(const Dictionary& parameters, EnemyRegionConfig* regionConfig) {
    UnitSimpleData::reloadDataByData(parameters, regionConfig);
    loadDataListByConfigs(groupDataList, "groupDataList", parameters, enemyGroupsById());
}

Dictionary EnemyRegionData::toCache() {
    cacheData.clear();
    cacheData["name"] = name();
    cacheUserDataListByList("groupDataList", groupDataList);
    return UnitSimpleData::toCache();
}

std::string EnemyRegionData::name() const {
    return LocalizedUtils::StringForKey(config->name);
}

int EnemyRegionData::getEnemy() {
    return checkGroupData() ? groupDataList.front()->getEnemy() : 0;
}

int EnemyRegionData::getBoss() {
    if (!checkGroupData())
        return 0;
    const int bossId = groupDataList.front()->getBoss();
    // With bosses 7 and 8, the first draw leaves one and the group stays; the second empties the
    // bag and the group goes. The id was copied beforehand, as erasing may release the group.
    if (groupDataList.front()->boss.empty())
        groupDataList.erase(groupDataList.begin());
    return bossId;
}

bool EnemyRegionData::checkGroupData() {
    if (!groupDataList.empty())
        return true;
    // Group ids that the config root does not know are skipped.
    for (int groupId : config->enemyGroup)
        if (EnemyGroupConfig* group = DictionaryConvert::objectValue(enemyGroupsById(), groupId))
            groupDataList.push_back(group->getGroupData());
    ListConvert::shuffle(groupDataList);
    if (groupDataList.empty())
        Log::error("Enemy region {} has no enemy group", id);
    return !groupDataList.empty();
}
