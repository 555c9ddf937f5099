#pragma once

#include <array>

/// The names of the sixteen modules. Each has a configuration file; eight are also saved.
struct DataModule {
    static constexpr const char* None = "none";
    static constexpr const char* Card = "card";
    static constexpr const char* Relic = "relic";
    static constexpr const char* Chapter = "chapter";
    static constexpr const char* AbilityUnit = "abilityUnit";
    static constexpr const char* Adventure = "adventure";
    static constexpr const char* CardAffixes = "cardAffixes";
    static constexpr const char* Capability = "capability";
    static constexpr const char* Energy = "energy";
    static constexpr const char* Trip = "trip";
    static constexpr const char* Npc = "npc";
    static constexpr const char* SimpleCache = "simpleCache";
    static constexpr const char* BossReward = "bossReward";
    static constexpr const char* RemindTip = "remindTip";
    static constexpr const char* Achievement = "achievement";
    static constexpr const char* Guide = "guide";
    static constexpr const char* Thanks = "thanks";

    /// Each list is in loading order: a module may use the ones before it.
    static constexpr std::array<const char*, 0> ScriptModuleNameList{};
    static constexpr std::array ConfigModuleNameList{CardAffixes, Relic,      AbilityUnit, Adventure,
                                                     Trip,        BossReward, RemindTip,   Thanks};
    static constexpr std::array DataModuleNameList{Achievement, Npc,        Energy, Card,
                                                   Chapter,     Capability, Guide,  SimpleCache};
};
