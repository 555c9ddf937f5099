#pragma once

#include "runs/EndlessBattleObject.h"
#include "ui/BaseUI.h"

class BattlePackageNode;
class CardNode;

struct EndlessBattleMapUIData : IUIData {
    explicit EndlessBattleMapUIData(EndlessBattleObject* battleObject) : battleObject(battleObject) {}

    Handle<EndlessBattleObject> battleObject;
};

/// The map of an endless run: one stage at a time.
class EndlessBattleMapUI : public BaseUI {
public:
    Ref<BattlePackageNode> packageNode;

    void show();
    void hide();
    void showMapView();
    void resetPos();
    void updateByShowState(float dt);
    CardNode* getRelicNodeByRelicData(const RelicData* relicData) const;
};
