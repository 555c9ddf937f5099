#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Object.h"

class AbilityUnitActiveData;
class BattleObject;
class RelicData;
class SelectCardNode;

/// A good that is paid for with maximum health.
class DevilShopData : public Object, public ISelectCardData {
public:
    DevilShopData(BattleObject* battleObject, AbilityUnitActiveData* activeData);

    Handle<BattleObject> battleObject;
    /// The hero, who pays.
    Ref<AbilityUnitActiveData> activeData;

    UnitParameterType costType() const override { return UnitParameterType::MaxHealth; }
    /// Hands the good over and takes its price. `cell` is where it is shown.
    virtual void triggerAct(SelectCardNode* cell) = 0;

protected:
    void takePrice();
};

class DevilRelicShopData final : public DevilShopData {
public:
    DevilRelicShopData(BattleObject* battleObject, AbilityUnitActiveData* activeData, RelicData* relicData);

    Ref<RelicData> relicData;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    std::string otherDesc() const override;
    int cost() const override;
    float bgFillAmount() const override;
    bool playerEdite() const override;
    void triggerAct(SelectCardNode* cell) override;
};

/// Armour, for a share of whatever maximum health the hero has.
class DevilArmorShopData final : public DevilShopData {
public:
    using DevilShopData::DevilShopData;

    static constexpr int value = 10;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    int cost() const override;
    void triggerAct(SelectCardNode* cell) override;
};
