/*
 * Turns "eft" entries into effect objects and carries those effects out on the hero. readList
 * picks a class by the entry's type, and the new object then reads its own type and value from the
 * same entry. A caller is expected to ask checkCanTrigger before triggerEft, because the losses
 * and costs do not repeat their check when they are triggered.
 */
#include "runs/AdventureEftConfig.h"

#include "engine/core/ClassTable.h"
#include "engine/core/Lists.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "pieces/CardGroupConfig.h"
#include "progression/CardGroupData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "relics/RelicUnlockConfig.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"
#include "runs/HeroNeeds.h"
#include "units/AbilityUnitActiveData.h"

namespace {

template <UnitParameterType Health>
class HealthGain : public AdventureEftConfig {
public:
    void triggerEft(AbilityUnitActiveData* hero) override { hero->addValue(Health, static_cast<float>(value)); }
};

/// A story never takes the hero's last two points.
template <UnitParameterType Health>
class HealthLoss : public AdventureEftConfig {
public:
    bool checkCanTrigger(AbilityUnitActiveData* hero) const override {
        // One point more than the loss is asked for, so a loss of 5 is checked as 6 and cannot use
        // up the whole value.
        return hero->checkValueEnough(Health, static_cast<float>(value) + 1);
    }
    void triggerEft(AbilityUnitActiveData* hero) override { hero->reduceValue(Health, static_cast<float>(value)); }
};

using AdventureEftConfig_AddCurrentHealth = HealthGain<UnitParameterType::CurrentHealth>;
using AdventureEftConfig_AddMaxHealth = HealthGain<UnitParameterType::MaxHealth>;
using AdventureEftConfig_ReduceCurrentHealth = HealthLoss<UnitParameterType::CurrentHealth>;
using AdventureEftConfig_ReduceMaxHealth = HealthLoss<UnitParameterType::MaxHealth>;

/// A level-2 piece with the run's affixes.
class AdventureEftConfig_AddCard : public AdventureEftConfig {
public:
    // Here `value` is the id of a piece, and an id without a config makes the effect impossible.
    bool checkCanTrigger(AbilityUnitActiveData*) const override { return CardConfigRoot::loaded()->getConfig(value); }
    void triggerEft(AbilityUnitActiveData* hero) override {
        if (CardConfig* kind = CardConfigRoot::loaded()->getConfig(value))
            hero->addNewCard(kind->getCardData(2, nullptr, hero));
    }
};

/// A piece as plain as its type comes.
class AdventureEftConfig_GetCard : public AdventureEftConfig {
public:
    // This class keeps the inherited check, which is always true, so an unknown id is caught only
    // here and then adds nothing.
    void triggerEft(AbilityUnitActiveData* hero) override {
        if (CardConfig* kind = CardConfigRoot::loaded()->getConfig(value))
            hero->addNewCard(kind->getCardData());
    }
};

class AdventureEftConfig_DeleteCard : public AdventureEftConfig {
public:
    bool checkCanTrigger(AbilityUnitActiveData* hero) const override { return !hero->cardDataList.empty(); }
    void triggerEft(AbilityUnitActiveData* hero) override {
        // The draw needs at least one piece, which checkCanTrigger has to establish first.
        hero->removeCard(ListConvert::getRandomOne(hero->cardDataList));
    }
};

class AdventureEftConfig_AddCoin : public AdventureEftConfig {
public:
    void triggerEft(AbilityUnitActiveData* hero) override { hero->addCoin(value); }
};

class AdventureEftConfig_CostCoin : public AdventureEftConfig {
public:
    bool checkCanTrigger(AbilityUnitActiveData* hero) const override {
        // No extra point is asked for, unlike a health loss: a price of 30 is checked as 30, not
        // 31.
        return hero->checkCoinEnough(static_cast<float>(value));
    }
    void triggerEft(AbilityUnitActiveData* hero) override { hero->costCoin(value); }
};

/// The lasting relics that this run could offer. Any other would wear out, or have nothing to work on.
Refs<RelicConfig> findableRelics(const AbilityUnitActiveData& hero) {
    // This is a copy, so appending the relics of the dealt groups leaves the shared list of the
    // config root as it was.
    Refs<RelicConfig> ofThisRun = EducationData::Instance()->relicConfigRoot()->normalConfigList;
    for (const CardGroupData* group : hero.getCardDealGroupDatas())
        appendAll(ofThisRun, group->config->getRelateRelicConfigs());
    // A relic must pass three tests: the hero misses it, this run knows it, and it is unlocked.
    // With A and B as normal relics, C from a dealt group, and B, C and D missing, D drops out as
    // unknown to the run, and B and C stay if they are unlocked.
    return filtered(HeroNeeds::missingRelics(hero), [&](const RelicConfig* relic) {
        return contains(ofThisRun, relic) && relic->unlockConfig->checkIsUnlock(relic, hero.chapterData);
    });
}

class AdventureEftConfig_GetRelic : public AdventureEftConfig {
public:
    bool checkCanTrigger(AbilityUnitActiveData* hero) const override { return !findableRelics(*hero).empty(); }
    void triggerEft(AbilityUnitActiveData* hero) override {
        // The list is worked out again instead of being kept from the check, so the draw follows
        // the relics that the hero has now. If nothing is left, no relic is added.
        if (const auto relic = ListConvert::getRandomOne(findableRelics(*hero)))
            hero->addRelicData(relic->getRelicData());
    }
};

} // namespace

Refs<AdventureEftConfig> AdventureEftConfig::readList(const List& entries) {
    using Table = ClassTable<AdventureEftConfig>;
    // Built once, on the first call. A row's key must be "AdventureEftConfig_" followed by the
    // enum name, so a new type needs an enum value, its entry in ENUM_NAMES and a row here.
    static const Table table{
        Table::row<AdventureEftConfig_AddCard>("AdventureEftConfig_AddCard"),
        Table::row<AdventureEftConfig_AddCurrentHealth>("AdventureEftConfig_AddCurrentHealth"),
        Table::row<AdventureEftConfig_ReduceCurrentHealth>("AdventureEftConfig_ReduceCurrentHealth"),
        Table::row<AdventureEftConfig_AddMaxHealth>("AdventureEftConfig_AddMaxHealth"),
        Table::row<AdventureEftConfig_ReduceMaxHealth>("AdventureEftConfig_ReduceMaxHealth"),
        Table::row<AdventureEftConfig_GetCard>("AdventureEftConfig_GetCard"),
        Table::row<AdventureEftConfig_DeleteCard>("AdventureEftConfig_DeleteCard"),
        Table::row<AdventureEftConfig_AddCoin>("AdventureEftConfig_AddCoin"),
        Table::row<AdventureEftConfig_CostCoin>("AdventureEftConfig_CostCoin"),
        Table::row<AdventureEftConfig_GetRelic>("AdventureEftConfig_GetRelic"),
    };
    Refs<AdventureEftConfig> effects;
    for (const Value& entry : entries) {
        const auto type = DictionaryConvert::enumValue(entry.dictionary(), "eftType", AdventureEftType::None);
        // None is also the fallback, and no class stands for it. Such entries are left out, so
        // three entries of which one is None give two effects, and positions in the result need
        // not match those in the array.
        if (type == AdventureEftType::None)
            continue;
        effects.push_back(table.make("AdventureEftConfig_" + enumName(type)));
        // Making the object only chooses its class; type and value keep their defaults until this
        // call.
        effects.back()->initialize(entry.dictionary());
    }
    return effects;
}

void AdventureEftConfig::initializeByParameters(const Dictionary& parameters) {
    // Read again although readList already knows it, because describeEffects builds the
    // placeholder name from this field.
    eftType = DictionaryConvert::enumValue(parameters, "eftType", AdventureEftType::None);
    value = DictionaryConvert::intValue(parameters, "value");
}
