/*
 * Defines the kinds of boss reward and reads them from the module's entries. BossRewardConfigRoot
 * passes each entry to BossRewardConfig::make, which reads it first as a temporary config to learn
 * its type and then as a config of the matching class. Some kinds override tryLevelUpAction to
 * change the hero or the run at once or to ask the player for a choice, and some override
 * checkCanSelect to stay out of the offer when they would have no effect. The remaining kinds add
 * no behaviour and only hold numbers.
 */
#include "runs/BossRewardConfig.h"

#include "battle/TripBattleSettlementObject.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "progression/CardGroupData.h"
#include "root/EducationData.h"
#include "runs/BossRewardConfigRoot.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/pieces/AddCardGroupUI.h"
#include "screens/pieces/SelectDeleteCardPoolUI.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int HighestRewardLevel = 6;

int percentOfMaxHealth(const AbilityUnitActiveData& hero, float percent) {
    // Rounded to whole points: 15 percent of 80 gives 12, while 3 percent of 10 is 0.3 and gives
    // 0.
    return roundToInt(hero.maxHp() * percent / 100);
}

/// After a fight the choice waits for its turn among the other rewards; otherwise its window opens at once.
template <class Step, class Window, class WindowData>
void askPlayer(AbilityUnitActiveData* hero) {
    TripObject_Battle* fight = TripObject_Battle::Instance();
    // A fight led by another hero counts as no fight, since the choice must not join that hero's
    // rewards. Window data is made from the hero, a step from the fight.
    if (!fight || fight->heroActiveData() != hero) {
        UIManager::Instance()->OpenUI<Window>(create<WindowData>(hero));
        return;
    }
    const auto step = create<Step>(fight);
    step->start();
    fight->addSettlementObject(step);
}

class BossRewardConfig_AddMaxHealthByRate : public BossRewardConfig {
public:
    void tryLevelUpAction(AbilityUnitActiveData* hero) override {
        // A share that rounds to 0 changes nothing, so addMaxHealth is not called for it.
        if (const int gain = percentOfMaxHealth(*hero, value1); gain > 0)
            hero->addMaxHealth(gain);
    }
};

class BossRewardConfig_CureHealthByRate : public BossRewardConfig {
public:
    void tryLevelUpAction(AbilityUnitActiveData* hero) override {
        // The share is taken from the maximum, not from what is missing: a hero at 20 of 80 with a
        // value of 25 gains 20 and is set to 40.
        if (const int gain = percentOfMaxHealth(*hero, value1); gain > 0)
            hero->setCurrentHp(hero->currentHp() + static_cast<float>(gain));
    }
};

class BossRewardConfig_ReduceHurtRate : public BossRewardConfig {
public:
    void tryLevelUpAction(AbilityUnitActiveData* hero) override {
        // The config holds a percentage and the hero's parameter a fraction, so 5 adds 0.05. The
        // amount is added on every call, and three levels add 0.15 in all.
        hero->addValue(UnitParameterType::ReduceHurtRate, value1 / 100);
    }
};

class BossRewardConfig_DeleteCardFromPool : public BossRewardConfig {
public:
    void tryLevelUpAction(AbilityUnitActiveData* hero) override {
        askPlayer<BattleSettlementObject_DeleteCardFromPoolTrip, SelectDeleteCardPoolUI, SelectDeleteCardPoolUIData>(
            hero);
    }
};

class BossRewardConfig_UnlockLattice : public BossRewardConfig {
public:
    bool checkCanSelect(const AbilityUnitActiveData* hero) const override {
        // Offered only while the run still has such a lattice; a null result rules the reward out.
        return hero->chapterData->getUnReachLatticeData();
    }
    void tryLevelUpAction(AbilityUnitActiveData* hero) override {
        // The count comes from value2, not value1, and is rounded up, so 1.5 unlocks 2.
        hero->chapterData->unlockLattices(ceilToInt(value2));
    }
};

class BossRewardConfig_AddCardGroup : public BossRewardConfig {
public:
    bool checkCanSelect(const AbilityUnitActiveData* hero) const override {
        const auto dealt = hero->getCardDealGroupDatas();
        // At least one group must be unlocked and not yet dealt in this run; otherwise the player
        // would be asked to choose from nothing.
        return std::ranges::any_of(
            EducationData::Instance()->chapterDataRoot()->cardGroupDataList,
            [&](const CardGroupData* group) { return group->isUnlock && !contains(dealt, group); });
    }
    void tryLevelUpAction(AbilityUnitActiveData* hero) override {
        askPlayer<TripBattleSettlementObject_AddCardGroup, AddCardGroupUI, AddCardGroupUIData>(hero);
    }
};

// The fighting hero reads these for himself.
class BossRewardConfig_MaxHurtByMaxHpRate : public BossRewardConfig {};
// These kinds inherit an empty tryLevelUpAction and a checkCanSelect that is always true. They
// still need classes of their own, because the table below finds a class by the name of its type.
class BossRewardConfig_AddEnemyHurtRate : public BossRewardConfig {};
class BossRewardConfig_AddCritical : public BossRewardConfig {};
class BossRewardConfig_CureByAtkValue : public BossRewardConfig {};
class BossRewardConfig_CureByAtkCount : public BossRewardConfig {};
class BossRewardConfig_MergeCure : public BossRewardConfig {};
class BossRewardConfig_ReduceEnemyAtkRate : public BossRewardConfig {};

/// An entry of the module before its kind is known. It reads the entry again as a config of that kind.
class BossRewardTempConfig : public NSConfigObject {
public:
    BossRewardType type = BossRewardType::None;
    Ref<BossRewardConfig> config;

    void initializeByParameters(const Dictionary& parameters) override;
};

void BossRewardTempConfig::initializeByParameters(const Dictionary& parameters) {
    using Table = ClassTable<BossRewardConfig>;
    // A key must be "BossRewardConfig_" followed by the enum name, so a new type needs a class and
    // a row here, even if the class is empty.
    static const Table table{
        Table::row<BossRewardConfig_AddMaxHealthByRate>("BossRewardConfig_AddMaxHealthByRate"),
        Table::row<BossRewardConfig_CureHealthByRate>("BossRewardConfig_CureHealthByRate"),
        Table::row<BossRewardConfig_ReduceHurtRate>("BossRewardConfig_ReduceHurtRate"),
        Table::row<BossRewardConfig_DeleteCardFromPool>("BossRewardConfig_DeleteCardFromPool"),
        Table::row<BossRewardConfig_UnlockLattice>("BossRewardConfig_UnlockLattice"),
        Table::row<BossRewardConfig_AddCardGroup>("BossRewardConfig_AddCardGroup"),
        Table::row<BossRewardConfig_MaxHurtByMaxHpRate>("BossRewardConfig_MaxHurtByMaxHpRate"),
        Table::row<BossRewardConfig_AddEnemyHurtRate>("BossRewardConfig_AddEnemyHurtRate"),
        Table::row<BossRewardConfig_AddCritical>("BossRewardConfig_AddCritical"),
        Table::row<BossRewardConfig_CureByAtkValue>("BossRewardConfig_CureByAtkValue"),
        Table::row<BossRewardConfig_CureByAtkCount>("BossRewardConfig_CureByAtkCount"),
        Table::row<BossRewardConfig_MergeCure>("BossRewardConfig_MergeCure"),
        Table::row<BossRewardConfig_ReduceEnemyAtkRate>("BossRewardConfig_ReduceEnemyAtkRate"),
    };
    type = DictionaryConvert::enumValue<BossRewardType>(parameters, "type");
    config = table.make("BossRewardConfig_" + enumName(type));
    // The inner config takes over the temporary one's id, so it is known by the key of the entry.
    // This call also fills its fields, the type included.
    config->initialize(id, parameters);
}

} // namespace

Ref<BossRewardConfig> BossRewardConfig::make(const Value& key, const Dictionary& parameters) {
    // Only the inner config is returned; its Ref keeps it alive when the temporary one goes.
    return DictionaryConvert::makeConfig<BossRewardTempConfig>(key, parameters)->config;
}

void BossRewardConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    type = enumValue<BossRewardType>(parameters, "type");
    desc = stringValue(parameters, "desc");
    url = stringValue(parameters, "url");
    value1 = floatValue(parameters, "value1");
    value2 = floatValue(parameters, "value2");
    // Kept between 1 and 6: a written 0 becomes 1, 3 stays 3 and 9 becomes 6.
    maxLv = std::clamp(intValue(parameters, "maxLv"), 1, HighestRewardLevel);
    // Shown unless the entry says otherwise.
    showInNode = boolValue(parameters, "showInNode", true);
    unlockBattleCount = intValue(parameters, "unlockBattleCount");
}

Ref<BossRewardData> BossRewardConfig::getBossRewradData(const Dictionary& saved) {
    return SavedRecord::makeRecord<BossRewardData>(saved, this);
}

void BossRewardConfigRoot::initializeByParameters(const Dictionary& parameters) {
    // make is handed over as the factory because the class differs from entry to entry;
    // BossRewardConfig itself would lack the behaviour of its kind.
    configs = DictionaryConvert::objectDictValueByKind<BossRewardConfig>(parameters, "config", BossRewardConfig::make);
    // Derived from configs, so it must be rebuilt whenever they are read; sorting by id gives the
    // list a fixed order.
    configList = sortedById(configs);
}
