#pragma once

#include "runs/BattleObject.h"

class ChapterData_Endless;
class ChapterData_Hades;
class EndlessBattleMapUI;

/// The controller of an endless run. Merges pay coins here, and a chosen relic flies to its place on the map.
class EndlessBattleObject : public BattleObject {
public:
    Ref<EndlessBattleMapUI> mapUI;

    using BattleObject::BattleObject;

    ChapterData_Endless* endlessData() const;

    void start() override;
    RelicGain addRelicDataByRelicUI(SelectCardNode* clickedCell, RelicData* relic) override;

protected:
    void prepare() override;
    void over() override;
    void runSelectTrip() override;
    void updateSelectTrip(float dt) override;
    void leaveSelectTrip() override;
};

/// The same controller over the four regions of a Hades run.
class HadesBattleObject : public EndlessBattleObject {
public:
    using EndlessBattleObject::EndlessBattleObject;

    ChapterData_Hades* hadesData() const; // Dormant.
};
