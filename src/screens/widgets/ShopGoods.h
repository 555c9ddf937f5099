#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Object.h"

/// Something the shop sells for coins besides pieces and relics.
class ShopGood : public Object, public ISelectCardData {
public:
    Sprite* bgSprite() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
};

/// A heal.
class CureSelectCardData final : public ShopGood {
public:
    Sprite* iconSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    int cost() const override { return 150; }
    /// Health restored.
    int value() const { return 30; }
};

/// A honey pot, to give to a character between runs.
class GiftSelectCardData final : public ShopGood {
public:
    Sprite* iconSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    int cost() const override { return 200; }
    /// Gifts given.
    int value() const { return 1; }
};
