#pragma once

#include "data/SimpleDataRoot.h"
#include "data/UnitSimpleData.h"
#include "progression/GuideConfigRoot.h"

class GuideData : public UnitSimpleData<GuideConfig> {};

/// The saved side of the opening narration: whether this slot has been told it.
class GuideDataRoot : public SimpleDataRoot<GuideConfig, GuideData, GuideConfigRoot> {
public:
    bool hasShowGuide = false;

    void reloadDataByData(const Dictionary& parameters, GuideConfigRoot* config) override;
    Dictionary toCache() override;
    void setShowGuide() { hasShowGuide = true; }
};
