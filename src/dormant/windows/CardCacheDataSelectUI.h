/*
 * Declares the window for a single collected piece and the data it opens with. The data names the
 * hero who pays and wears, and the piece acted on; the checks and click handlers all work on that
 * pair.
 */
#pragma once

#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

class AbilityUnitCacheData;
class AbilityUnitTalentNode;
class CardCacheData;
class CommonBtn;
class ResourceCostBtn;
class VerticalSelectCardNode;

struct CardCacheDataSelectUIData : IUIData {
    CardCacheDataSelectUIData(AbilityUnitCacheData* hero, CardCacheData* piece);

    Ref<AbilityUnitCacheData> abilityUnitData;
    Ref<CardCacheData> cardData;
};

/// One piece of the hero's collection, to be equipped, taken off or upgraded with talent points.
class CardCacheDataSelectUI : public BaseUI, public IAutoAct {
public:
    Ref<VerticalSelectCardNode> selectCardNode;
    Ref<AbilityUnitTalentNode> talentNode;
    Ref<CommonBtn> closeBtn, equipBtn, unEquipBtn;
    Ref<ResourceCostBtn> costBtn;
    Ref<CardCacheDataSelectUIData> data;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    // False when the piece is already worn or the hero's equipment is full.
    bool canEquip() const;
    void refreshView();
    void clickEquipBtnAction();
    void clickUnEquipBtnAction();
    /// Buys the upgrade.
    void clickConfirmBtnAction();

private:
    // Compares talent with the price only; whether a further level exists is a separate question
    // for canUpgrade().
    bool canPayUpgrade() const;
};
