#pragma once

#include "data/NSObject.h"

#include <string>

/// When a unit's act runs. Each kind has a trigger of the same kind in AbilityUnitActConditionObject.h.
class AbilityUnitActConditionConfig : public NSConfigObject {
public:
    std::string type;

    void initializeByParameters(const Dictionary& parameters) override;
    virtual std::string getConditionDesc(const std::string& text) const { return text; }
};

class AbilityUnitActConditionConfig_Round : public AbilityUnitActConditionConfig {
public:
    /// Every so many rounds; below 2, every round.
    int triggerRound = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getConditionDesc(const std::string& text) const override;
};

class AbilityUnitActConditionConfig_AfterDeal : public AbilityUnitActConditionConfig_Round {};
class AbilityUnitActConditionConfig_HurtTarget : public AbilityUnitActConditionConfig {};
class AbilityUnitActConditionConfig_Atk : public AbilityUnitActConditionConfig {};
class AbilityUnitActConditionConfig_PrepareDeath : public AbilityUnitActConditionConfig {};
