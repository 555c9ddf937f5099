#pragma once

#include "ui/CustomUIDragObject.h"

class Animation;
class BattleObject;
class Button;
class Text;

/// The speed control of the battle screen. It steps the game speed, remembers the step for later
/// fights and, in an endless run, offers to skip animations. More steps open as the player gets on.
class BattleSpeedBtn : public CustomUIDragObject {
public:
    Ref<Text> descLabel, skipLabel;
    Ref<Button> btn;
    Ref<Animation> ani;
    Ref<CustomUIDragObject> reduceSpeedBtn, addSpeedBtn, skipBtn;

    void describe(Fields& fields) override;
    void start(BattleObject* controller);
    /// Outside a fight the game runs at its normal speed.
    void stop();
    /// Step n shows as "X(n + 1)".
    int maxTimeSpeed() const;
    void setSpeed(int value);

private:
    /// Wraps round at both ends.
    void stepSpeed(int direction);
    void refreshView();
    void BattleObjectOnSkipAnimationChangeAction();
    void AddSpeedBtnOnClickAction();
    void ReduceSpeedBtnOnClickAction();
    void SkipBtnOnClickAction();

    Ref<BattleObject> battleObject;
    int baseMaxSpeed = 0;
};
