#pragma once

#include "runs/BattleObject.h"
#include "runs/TripLayer.h"
#include "ui/BaseUI.h"

class Button;

struct BattleMapUIData : IUIData {
    BattleMapUIData(BattleObject* battleObject, const std::vector<TripLayer>& tripDataList)
        : battleObject(battleObject), tripDataList(tripDataList) {}

    Handle<BattleObject> battleObject;
    std::vector<TripLayer> tripDataList;
};

/// The map of a run whose whole road is known from the start.
class BattleMapUI : public BaseUI {
public:
    Ref<Button> closeBtn;

    void resetContentPos();
};

/// The same map, drawn as lanes.
class BattleAlinaMapUI : public BattleMapUI {};
