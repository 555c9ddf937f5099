#pragma once

#include "data/NSObject.h"
#include "pieces/TagType.h"

/// When a relic acts. Each trigger has a subclass named after its "type".
class RelicConditionConfig : public NSConfigObject {
public:
    std::string conditionType;
    /// Above 1, the relic acts only in every so-many-th round.
    int triggerRound = 0;
    bool showDesc = true;

    /// Reads a config of the class that "type" names. Throws when there is none.
    static Ref<RelicConditionConfig> make(const Dictionary& parameters);

    void initializeByParameters(const Dictionary& parameters) override;
    /// Fills the trigger's placeholders in a relic's description.
    virtual std::string getConditionDesc(const std::string& desc) const { return desc; }
};

// These need nothing but their type.
class RelicConditionConfig_EveryBattle final : public RelicConditionConfig {};
class RelicConditionConfig_EveryRound final : public RelicConditionConfig {};
class RelicConditionConfig_EveryRoundAfter final : public RelicConditionConfig {};
class RelicConditionConfig_PrepareDeal final : public RelicConditionConfig {};
class RelicConditionConfig_PrepareCardAct final : public RelicConditionConfig {};
class RelicConditionConfig_CardPrepareAtk final : public RelicConditionConfig {};
class RelicConditionConfig_RoundOver final : public RelicConditionConfig {};
class RelicConditionConfig_Merge final : public RelicConditionConfig {};
class RelicConditionConfig_Move final : public RelicConditionConfig {};
class RelicConditionConfig_UnitCountChange final : public RelicConditionConfig {};
class RelicConditionConfig_GetCard final : public RelicConditionConfig {};
class RelicConditionConfig_HurtSelf final : public RelicConditionConfig {};

class RelicConditionConfig_Kill : public RelicConditionConfig {
public:
    TagType targetTag = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getConditionDesc(const std::string& desc) const override;
};
using RelicConditionConfig_MergeOrBeKill = RelicConditionConfig_Kill;

class RelicConditionConfig_PrepareHurt : public RelicConditionConfig {
public:
    /// Leaves out the damage that the hero does to himself.
    bool checkSource = false;

    void initializeByParameters(const Dictionary& parameters) override;
};
using RelicConditionConfig_PrepareHurt2 = RelicConditionConfig_PrepareHurt;

class RelicConditionConfig_HurtTargetByTotal : public RelicConditionConfig {
public:
    TagType targetTag = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getConditionDesc(const std::string& desc) const override;
};

class RelicConditionConfig_HurtTarget : public RelicConditionConfig_HurtTargetByTotal {
public:
    /// Above 0, only every so-many-th hit counts.
    int count = -1;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getConditionDesc(const std::string& desc) const override;
};

class RelicConditionConfig_Critical : public RelicConditionConfig {
public:
    /// -1 for any piece.
    int cardId = -1;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getConditionDesc(const std::string& desc) const override;
};

class RelicConditionConfig_GetCardByTag : public RelicConditionConfig {
public:
    TagType targetType = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;
};

class RelicConditionConfig_CostTargetValue : public RelicConditionConfig_GetCardByTag {
public:
    /// How much of a counter makes one step.
    int count = 1;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getConditionDesc(const std::string& desc) const override;
};
