#pragma once

#include "progression/CapabilityData.h"

/// The saved "capability" module: every talent, with the List talents linked into their chain.
class CapabilityDataRoot : public UnitSimpleData<CapabilityConfigRoot> {
public:
    OrderedMap<int, Ref<CapabilityData>> datas;
    /// All lists are by ascending id.
    Refs<CapabilityData> dataList;
    OrderedMap<CapabilityUnlockType, Refs<CapabilityData>> dataListByUnlockType;

    void reloadDataByConfig(CapabilityConfigRoot* config) override;
    void reloadDataByData(const Dictionary& parameters, CapabilityConfigRoot* config) override;
    Dictionary toCache() override;

private:
    void loadTalents(const List& saved);
    void refreshCapabilityData();
};
