#pragma once

#include "relics/RelicConfigs.h"
#include "relics/RelicEffect.h"

/// The kinds of relic in a fight. Each is one `triggerAct`, found in the source file of its theme.

#define RELIC_KIND_WITH_STATE(Name)
#define RELIC_KIND(Name)                                                                                               \
    class RelicObject_##Name final : public RelicEffectWith<RelicConfig_##Name> {                                      \
        using RelicEffectWith::RelicEffectWith;                                                                        \
        bool triggerAct(const RelicCue& cue) override;                                                                 \
    };
#include "relics/RelicKinds.def"

/// Grows with every deal of the fight, even while the relic is switched off.
class AccumulatingRelic : public RelicEffect {
public:
    int count = 0;

    using RelicEffect::RelicEffect;
    void start() override;
    void stop() override;

private:
    void countDeal() { ++count; }
};

class RelicObject_AddAtkRateByAcc final : public AccumulatingRelic {
    using AccumulatingRelic::AccumulatingRelic;
    bool triggerAct(const RelicCue& cue) override;
};

class RelicObject_AddCriticalByAcc final : public AccumulatingRelic {
    using AccumulatingRelic::AccumulatingRelic;
    bool triggerAct(const RelicCue& cue) override;
};

class RelicObject_ConvertAtkToDefence final : public RelicEffect {
    using RelicEffect::RelicEffect;
    bool triggerAct(const RelicCue& cue) override;

    /// Damage taken that has not become shield yet.
    float count = 0;
};

class RelicObject_KillEnemyByBelowHp final : public RelicEffect {
    using RelicEffect::RelicEffect;
    bool triggerAct(const RelicCue& cue) override;

    bool isInFlight = false;
};
