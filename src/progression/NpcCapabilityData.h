/*
 * Joins a perk's fixed config to its running use count and presents both through ISelectCardData.
 */
#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "progression/NpcConfig.h"

/// A character's perk during one run, with the uses spent so far.
class NpcCapabilityData : public UnitSimpleData<NpcCapabilityConfig>, public ISelectCardData {
public:
    // Counts up from zero, while the config field of the same name holds the limit.
    int triggerCount = 0;
    Event<> onTriggerCountChangeAction;

    void reloadDataByData(const Dictionary& parameters, NpcCapabilityConfig* config) override;
    Dictionary toCache() override;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override { return config->name(); }
    std::string selectDesc() const override { return config->getDesc(); }
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    float bgFillAmount() const override;
    // A perk without a limit, stored as -1, shows no crack.
    bool showCrack() const override { return config->triggerCount >= 0; }

    NPCCapabilityType capabilityType() const { return config->type; }
    // A negative limit always passes. With a limit of 2, counts 0 and 1 pass and 2 fails;
    // addTriggerCount does not test this itself.
    bool canTrigger() const { return config->triggerCount < 0 || triggerCount < config->triggerCount; }
    /// Whether the battle screen shows it on the hero.
    bool showInBattle() const;
    void addTriggerCount();
};
