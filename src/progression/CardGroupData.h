#pragma once

#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "pieces/CardGroupConfig.h"

/// The saved state of one card group: whether it can be dealt, and whether it will be.
class CardGroupData : public UnitSimpleData<CardGroupConfig> {
public:
    bool isUnlock = false;
    /// The next run deals it before any random group.
    bool mustDeal = false;
    bool isSelectByPlayer = false;
    Event<> onUnlockStateChangeAction;
    Event<> onIsSelectByPlayerChangeAction;

    void reloadDataByConfig(CardGroupConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, CardGroupConfig* config) override;
    Dictionary toCache() override;

    /// True when it was locked. A new group is sure to be dealt next.
    bool unlock();
    void setMustDeal() { mustDeal = true; }
    /// Not a question: notes that the group has been dealt, so that it is due no more.
    void hasDeal() { mustDeal = false; }
    void setIsSelectedByPlayer(bool selected);
};
