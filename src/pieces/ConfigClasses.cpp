// The config classes that the "card" and "cardAffixes" modules ask for by name.

#include "engine/core/ClassTable.h"
#include "pieces/CardActConfigs.h"
#include "pieces/CardConditionActConfigs.h"
#include "pieces/dormant/CardAutoUpgradeLevelConfig.h"

namespace {

// Joins the prefix to the text under "type": with the prefix CardAutoUpgradeLevelConfig_, a "type"
// of AtkCount asks the table for CardAutoUpgradeLevelConfig_AtkCount. The new object then reads
// its settings from the same dictionary that named its kind.
template <class Base>
Ref<Base> buildByType(const ClassTable<Base>& table, const std::string& prefix, const Dictionary& parameters) {
    auto config = table.make(prefix + DictionaryConvert::stringValue(parameters, "type"));
    config->initialize(parameters);
    return config;
}

} // namespace

Ref<CardBaseActConfig> CardBaseActConfig::build(const Dictionary& parameters) {
    using Table = ClassTable<CardBaseActConfig>;
    // Built on the first call and kept for later ones. Each KIND line of the .def file becomes one
    // row, so a kind listed there needs a class with that same suffix or this does not compile.
    static const Table table{
#define KIND(Kind) Table::row<CardActConfig_##Kind>("CardActConfig_" #Kind),
#include "pieces/EffectKinds.def"
#undef KIND
    };
    return buildByType(table, "CardActConfig_", parameters);
}

Ref<CardBaseConditionActConfig> CardBaseConditionActConfig::build(const Dictionary& parameters) {
    using Table = ClassTable<CardBaseConditionActConfig>;
    static const Table table{
#define KIND(Kind) Table::row<CardConditionActConfig_##Kind>("CardConditionActConfig_" #Kind),
#include "pieces/TriggerKinds.def"
#undef KIND
    };
    return buildByType(table, "CardConditionActConfig_", parameters);
}

void CardTempAutoUpgradeLevelConfig::initializeByParameters(const Dictionary& parameters) {
    using Table = ClassTable<CardAutoUpgradeLevelConfig>;
// These rows are written by hand rather than read from a .def file, so a new kind needs a row here
// besides its enum value and class.
#define KIND(Kind) Table::row<CardAutoUpgradeLevelConfig_##Kind>("CardAutoUpgradeLevelConfig_" #Kind)
    static const Table table{
        KIND(SelfDamage),          KIND(AtkCount),
        KIND(AddCardCount),        KIND(ReduceHp),
        KIND(MergeCount),          KIND(KillTargetCardCount),
        KIND(DealTargetCardCount),
    };
#undef KIND
    config = buildByType(table, "CardAutoUpgradeLevelConfig_", parameters);
    // Copied from the goal rather than read again, so the wrapper and its goal agree.
    type = config->type;
}
