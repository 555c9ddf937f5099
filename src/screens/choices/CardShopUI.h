#pragma once

#include "progression/NpcDataRoot.h"
#include "runs/BattleObject.h"
#include "ui/BaseUI.h"

struct CardShopUIData : IUIData {
    CardShopUIData(BattleObject* battleObject, NpcDialogData* dialogData)
        : battleObject(battleObject), dialogData(dialogData) {}

    Handle<BattleObject> battleObject;
    Ref<NpcDialogData> dialogData;
};

/// The shop: pieces, relics and gifts for coins.
class CardShopUI : public BaseUI {};
