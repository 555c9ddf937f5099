#pragma once

#include "data/NSObject.h"
#include "units/AbilityUnitActConditionConfig.h"

#include <string>

class AbilityUnit;
class CardConfig;
class Sprite;

/// One skill of a unit kind: what it does (the kinds below), when (its trigger), and how it is shown.
class AbilityUnitActConfig : public NSConfigObject {
public:
    std::string type;
    std::string url;
    std::string desc;
    Ref<AbilityUnitActConditionConfig> conditionConfig;

    /// An unread record of the kind that "type" names. Throws when there is no such kind.
    static Ref<AbilityUnitActConfig> makeOfKind(const Dictionary& parameters);
    /// The rank of a kind among a unit's acts that share a trigger; 0 for an unknown kind.
    static int RoundActRound(const std::string& type);
    /// Puts a unit's acts in the order they are started, and so queued.
    static void sortByActOrder(Refs<AbilityUnitActConfig>& configs);

    void initializeByParameters(const Dictionary& parameters) override;
    Sprite* icon() const;
    std::string getDesc(const AbilityUnit* abilityUnit = nullptr) const;

protected:
    /// Fills in the kind's placeholders.
    virtual std::string getActDesc(const std::string& text) const { return text; }
};

/// The kinds whose only setting is a whole "value".
class AbilityUnitValueActConfig : public AbilityUnitActConfig {
public:
    int value = 0;

    void initializeByParameters(const Dictionary& parameters) override;

protected:
    std::string getActDesc(const std::string& text) const override;
};

class AbilityUnitActConfig_AddAtkValue : public AbilityUnitValueActConfig {};
class AbilityUnitActConfig_AddAtkCount : public AbilityUnitValueActConfig {};
class AbilityUnitActConfig_AddDefence : public AbilityUnitValueActConfig {};
class AbilityUnitActConfig_AddDefenceByHealthRate : public AbilityUnitValueActConfig {};
class AbilityUnitActConfig_Degenerate : public AbilityUnitValueActConfig {};
class AbilityUnitActConfig_ReduceAllCardAtkRate : public AbilityUnitValueActConfig {};
class AbilityUnitActConfig_Revive : public AbilityUnitValueActConfig {};
class AbilityUnitActConfig_RemoveOppositeCard : public AbilityUnitActConfig {};

class AbilityUnitActConfig_Atk : public AbilityUnitActConfig {
public:
    int atkCount = 1;

    void initializeByParameters(const Dictionary& parameters) override;

protected:
    std::string getActDesc(const std::string& text) const override;
};

class AbilityUnitActConfig_AddCardToOpposite : public AbilityUnitActConfig {
public:
    int cardId = 0;
    int count = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    /// Null when there is no such piece type.
    CardConfig* cardConfig() const;

protected:
    std::string getActDesc(const std::string& text) const override;
};

class AbilityUnitActConfig_AddAtkRate : public AbilityUnitActConfig {
public:
    /// A fraction, drawn once from the configured range.
    float value = 0;

    void initializeByParameters(const Dictionary& parameters) override;

protected:
    std::string getActDesc(const std::string& text) const override;
};

class AbilityUnitActConfig_Charm : public AbilityUnitActConfig {
public:
    int count = 1;

    void initializeByParameters(const Dictionary& parameters) override;

protected:
    std::string getActDesc(const std::string& text) const override;
};

class AbilityUnitActConfig_ReduceShieldRate : public AbilityUnitActConfig {
public:
    /// The fraction of the shield that is taken; the description tells what is left.
    float value = 0;

    void initializeByParameters(const Dictionary& parameters) override;

protected:
    std::string getActDesc(const std::string& text) const override;
};
