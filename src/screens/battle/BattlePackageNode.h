#pragma once

#include "ui/CustomUIDragObject.h"

class AbilityUnitActiveData;
class Animation;
class BattleObject;
class LatticeObject;
class Text;
class TripObject_Battle;

/// The bag button of the battle screen and the maps. It counts the pieces in the hand and, on a map,
/// nags when there are many more of them than the board has room for.
class BattlePackageNode : public CustomUIDragObject {
public:
    Ref<Text> nameLabel, countLabel, deleteRemindLabel;
    Ref<Animation> deleteRemindAni, ani, scaleAni;

    void describe(Fields& fields) override;
    /// `fight` is null on a map.
    void start(BattleObject* controller, AbilityUnitActiveData* data, TripObject_Battle* fight = nullptr);
    void stop();
    void refreshView();
    void playScaleAni();

private:
    void ClickAction();
    void TripObjectBattleOnAddLatticeObjectAction(LatticeObject* lattice);

    Ref<AbilityUnitActiveData> activeData;
    Handle<BattleObject> battleObject;
    bool isInFight = false;
};
