#pragma once

#include "data/UnitParameterType.h"
#include "pieces/TagType.h"
#include "relics/RelicObject.h"
#include "units/EffectBulletLocusType.h"

class AbilityUnitActiveData;
class CardData;
class CardNode;
class CardUnit;
class LatticeObject;
class MultiplyObjectByFloat;

/// The steps that the kinds of relic share: reading the fight, writing bonuses under the relic's own key, and
/// showing an effect as a flight from the relic's tile.
class RelicEffect : public RelicObject {
public:
    using RelicObject::RelicObject;

protected:
    using CellStack = Ref<MultiplyObjectByFloat> LatticeObject::*;

    // What the relic goes by
    float value() const;
    /// The value as a percentage: 50 gives 0.5.
    float rate() const { return value() / 100; }
    /// Whether each firing adds to the last.
    bool adds() const;
    AbilityUnitActiveData* heroData() const;
    Refs<CardData> undealtCards() const;
    float undealtCount() const;

    // The board
    Refs<LatticeObject> cells() const;
    /// Dying pieces included.
    Refs<CardUnit> boardPieces() const;
    /// A piece counts once for every time it carries the tag.
    static float countTag(const Refs<CardUnit>& pieces, TagType tag);
    float countLiving(TagType tag) const;

    // Bonuses that last until the round is cleared
    void writeCells(CellStack stack, float amount) { writeCells(stack, amount, adds()); }
    void writeCells(CellStack stack, float amount, bool byAdd);
    void writeCriticalRate(float chance);
    void writeUnit(AbilityUnit* unit, UnitParameterType type, float amount);

    // Shows. A relic without a tile has none.
    CardNode* tile();
    /// Returns how long the tile shakes.
    float shake();
    static void popNumber(Vec3 position, const std::string& icon, float number, bool percentage = false);
    static Vec3 positionOf(const AbilityUnit* unit);
    static Vec3 healthBarOf(const AbilityUnit* unit);
    static Vec3 shieldOf(const AbilityUnit* unit);
    Vec3 coinCounter() const;
    Vec3 belowCoinCounter() const;

    /// Flies an icon from the tile and runs `landing` on arrival, or at once without a tile. It may capture `this`.
    /// A landing comes even when the relic is spent by then, but not once the fight has been torn down.
    void fly(const std::string& icon, Vec3 to, std::function<void()> landing = {},
             EffectBulletLocusType path = EffectBulletLocusType::Curve);
    void flyFrom(Vec3 from, const std::string& icon, Vec3 to, std::function<void()> landing,
                 EffectBulletLocusType path = EffectBulletLocusType::Curve);

    // Gifts that several kinds send to the hero
    void sendShield(float amount);
    void sendHealth(float amount);
    void sendCoins(int coins);

private:
    void landOutsideRoundClear(const Callback<>& launch);
    void launchWaitingFlights();

    std::vector<Callback<>> _waitingFlights;
};

/// A kind of relic whose config is a `Config`.
template <class Config>
class RelicEffectWith : public RelicEffect {
public:
    using RelicEffect::RelicEffect;

protected:
    const Config& config() const { return static_cast<const Config&>(*relicConfig()); }
};
