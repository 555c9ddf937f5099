#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "relics/RelicConfig.h"

/// A relic that the hero owns, or is being offered: its level and its counters. In a fight it acts through
/// a `RelicObject`.
class RelicData : public UnitSimpleData<RelicConfig>, public ISelectCardData, public IWeightObject {
public:
    int level = 0;
    /// Rounds fought with it, across fights.
    int currentRound = 0;
    /// Times it has acted.
    int useCount = 0;
    /// The player has switched it off.
    bool forbid = false;
    /// Its standing in the offer it came from.
    int extraWeight = 0;
    float weightRate = 0;

    Event<> onLevelChangeAction;
    Event<> onForbidChangeAction;
    Event<> onUseCountChangeAction;

    void reloadDataByConfig(RelicConfig* relicConfig) override;
    void reloadDataByData(const Dictionary& parameters, RelicConfig* relicConfig) override;
    Dictionary toCache() override;
    /// A new record of the same class.
    virtual Ref<RelicData> copy();

    bool isMaxLevel() const { return level >= config->getMaxLevel(); }
    float getCurrentValue() const { return config->getCurrentValue(level); }
    /// Only temporary relics ever end.
    virtual bool isOver() const { return false; }

    /// Both keep the level within the relic's range.
    void setLevel(int value);
    void addLevel(int levels);
    void addCurrentRound(int rounds);
    void addUseCount(int uses);
    void setForbid(bool value);
    void setExtraWeight(int value) { extraWeight = value; }
    void setWeightRate(float value) { weightRate = value; }
    int weight() const override;

    Sprite* iconSprite() const override { return config->iconSprite(); }
    Sprite* bgSprite() const override;
    std::string selectName() const override { return config->name(); }
    std::string selectDesc() const override { return config->getDesc(level); }
    /// The pieces that taking it would bring.
    std::string otherDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    int cost() const override;
    bool playerEdite() const override { return config->playerEdite; }
    float iconScale() const override { return config->iconScale(); }

private:
    void storeLevel(int value);
};

/// Whether one of the relics is of this kind.
template <class Relic>
bool holdsRelic(const Refs<Relic>& relics, const RelicConfig* kind) {
    return std::ranges::any_of(relics, [kind](const auto& relic) { return relic->config == kind; });
}
