#pragma once

#include "data/UnitParameterType.h"
#include "ui/CustomUIComponent.h"

class AbilityUnitCacheData;
class CardCacheData;
class CardData;
class CardNode;
class Image;
class ResourceCostBtn;
class Text;

/// A collected piece above the price of its next level.
class StartHeroCardInfoNode : public CustomUIComponent {
public:
    Ref<CardNode> cardNode;
    Ref<ResourceCostBtn> btn;
    Ref<CardCacheData> cardCacheData;
    Ref<AbilityUnitCacheData> abilityUnitCacheData;

    void describe(Fields& fields) override;
    void start(AbilityUnitCacheData* hero, CardCacheData* piece);
    void stop() { unlistenAll(); }
    void clickCostBtnAction();

private:
    void CardCacheDataOnLevelChangeAction();
    void refreshPrice();

    /// The piece at its present level, as the tile draws it.
    Ref<CardData> shownPiece;
};

/// One of the hero's values, health or armour, beside the price of its next level.
class StartHeroInfoCellNode : public CustomUIComponent {
public:
    Ref<Image> icon;
    Ref<Text> countLabel;
    Ref<ResourceCostBtn> btn;
    Ref<AbilityUnitCacheData> abilityUnitCacheData;
    UnitParameterType type = UnitParameterType::None;

    void describe(Fields& fields) override;
    void start(AbilityUnitCacheData* hero, UnitParameterType shownType);
    void stop() { unlistenAll(); }
    void clickBtnAction();

private:
    void AbilityUnitCacheDataOnLevelChangeAction();
};
