/*
 * Checks what talents and characters' perks change inside a run. One test buys every shipped
 * talent, relaunches and compares the next run with the sums of what it bought. The others buy
 * nothing: setTalent() and lendPerk() write straight into the current run, and then a fight is
 * played or relics are gained. Values meant for a fight are set before startFight().
 */
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/NpcCapabilityData.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterConfigRoot.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/LatticeData.h"
#include "screens/choices/SelectCardUI.h"
#include "screens/widgets/SelectCardNode.h"
#include "support/FightTest.h"
#include "units/AbilityUnitActiveData.h"

namespace {

/// What talents and the characters' perks do in a run.
class RunBonuses : public FightTest {
protected:
    // Builds the perk from the same fields a config has and adds it to the run's list, so no
    // character has to be won over first. With a value of 2 and 2 uses, for instance, it takes
    // effect twice and then stops.
    void lendPerk(const char* type, int value = 1, int uses = -1) {
        const Dictionary perk{{"type", type}, {"value", value}, {"triggerCount", uses}};
        run->chapterData->npcCapabilityDataList.push_back(
            DictionaryConvert::makeConfig<NpcCapabilityConfig>(perk)->getCapabilityData());
    }
    // Replaces the run's total for this type instead of adding to it, and leaves the profile
    // untouched.
    void setTalent(CapabilityType type, int value) { run->chapterData->parametersByCapability[type] = value; }
};

using ShippedTalents = GameTest;

} // namespace

TEST_F(ShippedTalents, CanAllBeBoughtAndAllReachTheNextRun) {
    // Some talents give an amount and others one item per purchase, so both the summed values and
    // the number of purchases are kept.
    std::map<CapabilityType, int> totals;
    std::map<CapabilityType, int> purchases;
    EducationData* data = EducationData::Instance();
    const float plainHealth = data->heroCacheData()->health();
    data->addTalet(data->heroCacheData(), 100000);
    // The list is walked once, so a talent that is opened by another has to come after it, or it
    // stays incomplete and fails below.
    for (CapabilityData* talent : data->capabilityDataRoot()->dataList) {
        while (data->tryCompleteCapabilityData(data->heroCacheData(), talent)) {
            totals[talent->capabilityType()] += talent->config->value;
            ++purchases[talent->capabilityType()];
        }
        EXPECT_TRUE(talent->isComplete()) << talent->id;
    }
    step();
    relaunch();

    using enum CapabilityType;
    // Fetches the data again, as the pointer from before the relaunch belongs to the earlier
    // start.
    data = EducationData::Instance();
    const ChapterData& run = *Staging::startRun(*driver)->chapterData;
    EXPECT_EQ(run.heroActiveData->maxHp(), plainHealth + totals[AddHealth]);
    EXPECT_EQ(run.heroActiveData->coinCount(), data->chapterConfigRoot()->initCoin + totals[InitCoin]);
    EXPECT_EQ(countOf(run.heroActiveData->relicDataList), purchases[AddRelic]);
    EXPECT_EQ(std::ranges::count_if(run.latticeDataList, [](const auto& cell) { return !cell->isLocked(); }),
              ChapterData::initLatticeUseCount + purchases[AddLattice]);
    // Here at() throws if the shipped talents hold none of a kind, while the [] used above would
    // quietly give 0.
    for (const CapabilityType type :
         {AddTripCure, AddMaxHealthByBoss, CureByBattle, AddEliteHurtRate, RandomCardCount, AddSelectCardRareRate})
        EXPECT_EQ(run.parametersByCapability.get(type), totals.at(type)) << enumName(type);
    EXPECT_EQ(countOf(data->chapterDataRoot()->unlockTrips), purchases[UnlockTrip]);
    for (const auto& group : data->chapterDataRoot()->cardGroupDataList)
        EXPECT_TRUE(group->isUnlock) << group->id;
    for (const auto& card : data->cardDataRoot()->dataList)
        EXPECT_TRUE(card->unlock) << card->id;
}

TEST_F(RunBonuses, AWonBossFightHealsStrengthensAndRaisesTheWeakestPiece) {
    constexpr int Rubble = 91;
    setTalent(CapabilityType::CureByBattle, 7);
    setTalent(CapabilityType::AddMaxHealthByBoss, 3);
    lendPerk("UpgradeCardAfterBattle");
    // Starting from 50, the hero gains 7 from the healing talent. The 3 points of extra maximum
    // are added to the current health as well, which makes 60 of 103.
    heroData->setCurrentHp(50);
    startFight({.health = 1, .trip = R"({"battleType": "Boss"})"});
    const Ref<CardData> strong = place(Sword, 0, 0, 2);
    // Placed at the lowest level, so the perk must raise this one to 2 and leave the Sword,
    // already at 2, alone.
    const Ref<CardData> weak = place(Shield, 2, 2);
    // Junk is passed over, however much of it there is.
    for (int i = 0; i < 30; ++i)
        give(Rubble)->setTemp();
    playToEnd();

    EXPECT_EQ(heroData->maxHp(), 103);
    EXPECT_EQ(heroData->currentHp(), 60);
    EXPECT_EQ(weak->level(), 2);
    EXPECT_EQ(strong->level(), 2);
}

TEST_F(RunBonuses, ElitesTakeMoreDamage) {
    setTalent(CapabilityType::AddEliteHurtRate, 100);
    startFight({.health = 100, .trip = R"({"battleType": "Elite"})"});
    place(Sword, 0, 0);
    playRounds();
    // Measures the damage as lost health. With 100 health the enemy survives the round, so no part
    // of the hit is cut off.
    EXPECT_EQ(enemy()->activeData->maxHp() - enemy()->activeData->currentHp(), 8);
}

TEST_F(RunBonuses, EachRelicGainedAddsHealthWhileThePerkLasts) {
    lendPerk("AddMaxHealthByGetRelic", 2, 2);
    // Three relics are gained but the perk lasts for two, so health grows by 2 × 2 = 4 and the
    // third adds nothing.
    for (const int relic : {101, 102, 201})
        heroData->addRelicData(Staging::relic(relic));
    EXPECT_EQ(heroData->maxHp(), 104);
    EXPECT_EQ(heroData->currentHp(), 104);
}

TEST_F(RunBonuses, PerksBringMoreChoicesAndWiderOnes) {
    lendPerk("AddSelectCardCountByEnemyDeath", 10);
    lendPerk("AddSelectCardCountByBattleOver", 100);
    lendPerk("AddSelectCardCount");
    setTalent(CapabilityType::AddSelectCardRareRate, 100);
    // Keeps the choice from being turned down automatically, since the test has to look at the
    // open window.
    declineChoices = false;
    startFight({.health = 1});
    place(Sword, 0, 0);
    playPieces();
    const SelectCardUI* choice = driver->waitForWindow<SelectCardUI>();
    wait(1);

    // The perks give 10 for the enemy's death and 100 for the end of the battle. Other income may
    // come on top, so this is a lower bound.
    EXPECT_GE(heroData->chip(), 110);
    ASSERT_EQ(choice->selectCardNodes.size(), 4u);
    const auto isRaised = [](const auto& cell) { return as<CardData>(cell->data)->level() > 1; };
    // Even a rate of 100 raises just one of the offered pieces, not all four.
    EXPECT_EQ(std::ranges::count_if(choice->selectCardNodes, isRaised), 1);
}
