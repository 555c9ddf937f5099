/*
 * Keeps the player's progress with each character and picks the next line to be spoken. A trip
 * type leads to a character, whose open dialogue levels are searched for an unheard line before
 * random chatter is used. Both ways of loading a character end in NpcData::load, which also links
 * neighbouring levels.
 */
#include "progression/NpcDataRoot.h"

#include "root/ModuleHandlers.h"
#include "runs/TripConfigRoot.h"

void NpcDialogData::reloadDataByData(const Dictionary& parameters, NpcDialogConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    hasComplete = DictionaryConvert::boolValue(parameters, "hasComplete");
}

Dictionary NpcDialogData::toCache() {
    cacheData["hasComplete"] = hasComplete;
    return UnitSimpleData::toCache();
}

void NpcDialogGroupData::reloadDataByConfig(NpcDialogGroupConfig* newConfig) {
    SimpleDataRoot::reloadDataByConfig(newConfig);
    isUnlock = config->id == 0;
}

void NpcDialogGroupData::reloadDataByData(const Dictionary& parameters, NpcDialogGroupConfig* newConfig) {
    SimpleDataRoot::reloadDataByData(parameters, newConfig);
    // Level 0 is open only by default here: a saved value, when there is one, takes precedence
    // over the id.
    isUnlock = DictionaryConvert::boolValue(parameters, "isUnlock", config->id == 0);
}

Dictionary NpcDialogGroupData::toCache() {
    cacheData["isUnlock"] = isUnlock;
    return SimpleDataRoot::toCache();
}

void NpcData::reloadDataByConfig(NpcConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    load(nullptr);
}

void NpcData::reloadDataByData(const Dictionary& parameters, NpcConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    load(parameters);
}

void NpcData::load(const Dictionary& parameters) {
    // Keeps a saved friendship within 0 to 5, so a stored 9 loads as 5.
    relationShip = std::clamp(DictionaryConvert::intValue(parameters, "relationShip"), 0, maxRelationShip);
    const int savedState = DictionaryConvert::intValue(parameters, "state", static_cast<int>(State::Lock));
    // The config wins over the save: a character marked as met from the start is unlocked even if
    // the save says Lock.
    state = config->unlock ? State::Unlock : static_cast<State>(savedState);

    loadUserDataByDict(parameters, "dialogGroupData", dialogGroupDatas, config->dialogLevelConfigs);
    dialogGroupDataList = sortedById(dialogGroupDatas);
    // Links each level to its neighbours in id order, so the list must be sorted first. The first
    // level keeps no preData and the last no nextData.
    for (size_t i = 1; i < dialogGroupDataList.size(); ++i) {
        dialogGroupDataList[i - 1]->nextData = dialogGroupDataList[i];
        dialogGroupDataList[i]->preData = dialogGroupDataList[i - 1];
    }
}

Dictionary NpcData::toCache() {
    cacheData["relationShip"] = relationShip;
    cacheData["state"] = state;
    cacheUserDataByDict("dialogGroupData", dialogGroupDatas);
    return UnitSimpleData::toCache();
}

void NpcData::unlock() {
    // Only a locked character changes, so repeated calls raise no second event.
    if (state != State::Lock)
        return;
    state = State::Unlock;
    onStateChangeAction();
}

void NpcData::addRelationShip(int count) {
    // Stops at the maximum: 4 plus 3 gives 5. The event fires even when the value was already
    // full.
    relationShip = std::min(maxRelationShip, relationShip + count);
    onRelationShipChangeAction();
}

// Goes through the open levels by ascending id, so an unheard line in level 0 comes before one in
// level 2, and locked levels are skipped.
Ref<NpcDialogData> NpcData::nextDialog() const {
    const auto open = filtered(dialogGroupDataList, [](const auto& group) { return group->isUnlock; });
    for (const auto& group : open)
        for (const auto& line : group->dataList)
            if (!line->hasComplete)
                return line;

    // Chatter comes from the highest open level only. It is wrapped in a new record, so completing
    // it marks nothing in the saved levels.
    const auto chatter = open.empty() ? nullptr : ListConvert::getRandomOne(open.back()->config->normalDialogList);
    return chatter ? chatter->getNpcDialogData() : nullptr;
}

Ref<NpcDialogData> NpcDataRoot::getDialogData(const std::string& tripType) const {
    const NpcData* npc = getData(TripConfigHandler::Instance()->configRoot->tripNpcs.get(tripType));
    return npc ? npc->nextDialog() : nullptr;
}
