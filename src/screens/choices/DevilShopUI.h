#pragma once

#include "progression/NpcDataRoot.h"
#include "runs/BattleObject.h"
#include "ui/BaseUI.h"

struct DevilShopUIData : IUIData {
    DevilShopUIData(BattleObject* battleObject, NpcDialogData* dialogData)
        : battleObject(battleObject), dialogData(dialogData) {}

    Handle<BattleObject> battleObject;
    Ref<NpcDialogData> dialogData;
};

/// Sells one relic for maximum health.
class DevilShopUI : public BaseUI {};
