#pragma once

#include "data/SimpleDataRoot.h"
#include "engine/core/Event.h"
#include "progression/NpcConfig.h"

/// Whether the player has heard one line through.
class NpcDialogData : public UnitSimpleData<NpcDialogConfig> {
public:
    bool hasComplete = false;

    void reloadDataByData(const Dictionary& parameters, NpcDialogConfig* config) override;
    Dictionary toCache() override;

    /// True the first time.
    bool complete() { return !std::exchange(hasComplete, true); }
};

/// The lines of one dialogue level. Level 0 is open from the start.
class NpcDialogGroupData : public SimpleDataRoot<NpcDialogConfig, NpcDialogData, NpcDialogGroupConfig> {
public:
    bool isUnlock = false;
    Handle<NpcDialogGroupData> preData;
    Handle<NpcDialogGroupData> nextData;

    void reloadDataByConfig(NpcDialogGroupConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, NpcDialogGroupConfig* config) override;
    Dictionary toCache() override;

    /// True when it was locked.
    bool unlock() { return !std::exchange(isUnlock, true); }
};

/// What the player has to do with one character: met or not, the friendship, and the lines heard.
class NpcData : public UnitSimpleData<NpcConfig> {
public:
    enum class State { None, Lock, Unlock };
    static constexpr int maxRelationShip = 5;

    State state = State::Lock;
    int relationShip = 0;
    OrderedMap<int, Ref<NpcDialogGroupData>> dialogGroupDatas;
    Refs<NpcDialogGroupData> dialogGroupDataList;
    Event<> onStateChangeAction;
    Event<> onRelationShipChangeAction;

    void reloadDataByConfig(NpcConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, NpcConfig* config) override;
    Dictionary toCache() override;

    bool isUnlock() const { return state == State::Unlock; }
    bool isRelationShipFull() const { return relationShip >= maxRelationShip; }
    bool welcomesGift() const { return isUnlock() && !isRelationShipFull(); }
    void unlock();
    void addRelationShip(int count);
    /// The first story line not yet heard, or else some chatter of the latest level; null for none.
    Ref<NpcDialogData> nextDialog() const;

private:
    void load(const Dictionary& parameters);
};

/// The saved "npc" module.
class NpcDataRoot : public SimpleDataRoot<NpcConfig, NpcData, NpcConfigRoot> {
public:
    /// The line to show on a trip of this type; null when nobody speaks there.
    Ref<NpcDialogData> getDialogData(const std::string& tripType) const;
};
