#pragma once

#include "runs/BattleObject.h"

class BattleMapUI;
struct BattleMapUIData;

/// The controllers of the chapters whose whole map is known from the start.

/// Keeps a map window open for the whole run. Closing it gives the run up.
class FixedMapBattleObject : public BattleObject {
public:
    Ref<BattleMapUI> mapUI;

    using BattleObject::BattleObject;

protected:
    void prepare() override;
    void over() override;
    void runSelectTrip() override;
    void leaveSelectTrip() override;

    virtual BattleMapUI* openMap(BattleMapUIData* map) = 0;
    virtual bool isMapDone() const = 0;
};

/// Done when no node is left to open or to enter.
class NormalBattleObject : public FixedMapBattleObject {
public:
    using FixedMapBattleObject::FixedMapBattleObject;

protected:
    BattleMapUI* openMap(BattleMapUIData* map) override;
    bool isMapDone() const override;
};

/// Done as soon as any lane reaches the last layer.
class AlinaBattleObject : public FixedMapBattleObject {
public:
    using FixedMapBattleObject::FixedMapBattleObject;

protected:
    BattleMapUI* openMap(BattleMapUIData* map) override;
    bool isMapDone() const override;
};

/// Has no map to walk, so it is done at once.
class SpireBattleObject : public BattleObject {
public:
    using BattleObject::BattleObject;

protected:
    void runSelectTrip() override { completeBatte(); }
    void leaveSelectTrip() override {}
};
