#pragma once

#include "runs/BattleObject.h"
#include "ui/BaseUI.h"

struct AddCardMaxLevelUIData : IUIData {
    explicit AddCardMaxLevelUIData(BattleObject* battleObject) : battleObject(battleObject) {}

    Handle<BattleObject> battleObject;
};

/// Raises the level cap of the run in return for pieces.
class AddCardMaxLevelUI : public BaseUI {};
