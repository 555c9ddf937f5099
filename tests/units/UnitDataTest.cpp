/*
 * Checks the numbers kept for a unit and the things the hero owns. The first tests set values on
 * bare data objects and read the derived ones back. The inventory tests use the hero of a running
 * chapter, and some turn his data into JSON text and load it into a second object that must hold
 * the same.
 */
#include "support/FightTest.h"

#include "engine/io/Json.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/EnemyRegionData.h"

namespace {

Ref<AbilityUnitActiveData> bodyWith(float health, float maxHealth, float lives) {
    const auto data = create<AbilityUnitActiveData>();
    data->setMaxHp(maxHealth);
    data->setValue(UnitParameterType::CurrentHealth, health);
    data->setLife(lives);
    return data;
}

TEST(UnitNumbers, DamageBeyondZeroCarriesIntoTheNextLife) {
    struct Case {
        float maxHealth, lives, setTo, health, livesLeft;
    };
    // A lost life refills the health: -20 of 100 takes one life and leaves 80, and exactly 0 costs
    // a life too. Health above the maximum is cut to it, and 2.5 becomes 2. A maximum of 0 has
    // nothing to refill, so even 1e30 lives end at once. In the last case 2^70 / 128 = 2^63 lives
    // are lost, too few to change 1e30 as a float; counting them off one by one would take far too
    // long.
    for (const Case& each : {
             Case{100, 2, -20, 80, 1},
             Case{100, 1, -20, 0, 0},
             Case{100, 3, 0, 100, 2},
             Case{100, 3, -100, 100, 1},
             Case{100, 2, -100, 0, 0},
             Case{100, 1, 250, 100, 1},
             Case{100, 1, 2.5f, 2, 1},
             Case{0, 1e30f, -5, 0, 0},
             Case{128, 1e30f, -0x1p70f, 128, 1e30f},
         }) {
        SCOPED_TRACE(testing::Message() << each.lives << " lives, set to " << each.setTo);
        const auto data = bodyWith(30, each.maxHealth, each.lives);
        data->setCurrentHp(each.setTo);
        EXPECT_EQ(data->currentHp(), each.health);
        EXPECT_EQ(data->life(), each.livesLeft);
    }
}

TEST(UnitNumbers, TemporaryMaximumHealthStaysTemporary) {
    const auto data = bodyWith(100, 100, 1);
    data->setMaxHpTemp(10);
    data->setCurrentHp(110);
    data->addMaxHealth(5);
    EXPECT_EQ(data->maxHp(), 115);
    EXPECT_EQ(data->currentHp(), 115);

    // The temporary 10 go from both numbers, while the added 5 stay: 100 + 5 = 105.
    data->resetByStart();
    EXPECT_EQ(data->maxHp(), 105);
    EXPECT_EQ(data->currentHp(), 105);
}

TEST(UnitNumbers, ARoundClearKeepsOnlyWhatLasts) {
    const auto data = bodyWith(100, 100, 1);
    data->setValue(UnitParameterType::Atk, 100);
    data->setValue(UnitParameterType::AddAtkRate, 0.5f, "act");
    data->setValue(UnitParameterType::ReduceAtkTemp, 20, "piece");
    data->setReduceAtkRateTempByMul("a", 0.5f);
    data->setReduceAtkRateTempByMul("b", 0.5f);
    data->canActObject->set("stun", false);
    data->addExtraShieldByRoundStart(3);
    // (100 - 20) * 1.5 * 0.5 * 0.5 = 30, so the two cuts by rate multiply. After the clear 100 *
    // 1.5 = 150 is left, and the listener must already see that value.
    EXPECT_EQ(data->atkValue(), 30);

    float shown = 0;
    data->onAtkValueChangeAction.add(data.get(), [&] { shown = data->atkValue(); });
    data->clearByRound();
    EXPECT_EQ(shown, 150);
    EXPECT_EQ(data->defence(), 3);
    EXPECT_TRUE(data->canActObject->result());
}

class InventoryTest : public FightTest {
protected:
    Ref<AbilityUnitActiveData> reloaded() {
        const auto copy = create<AbilityUnitActiveData>(run->chapterData);
        // Writing text and parsing it again shows what a stored save would hold, which handing
        // over the cache object would not.
        copy->reloadData(json(Json::write(heroData->toCache())), heroData->config);
        return copy;
    }
};

TEST_F(InventoryTest, SavesAndLoadsToTheSameText) {
    CardData* sword = give(Sword, 2);
    heroData->addRelicData(Staging::relic(101));
    heroData->addCardAffixesConfig(sword->config, EducationData::Instance()->cardAffixesConfigRoot()->configList[0],
                                   true);
    heroData->setLastDisappearCard(sword);
    heroData->getBossRewardData(BossRewardType::MergeCure)->addLevel(heroData);
    heroData->addActConfig(EducationData::Instance()->abilityUnitConfigRoot()->actConfigList[0]);
    heroData->addCoin(77);
    heroData->reviveByAds();

    const auto copy = reloaded();
    EXPECT_EQ(Json::write(copy->toCache()), Json::write(heroData->toCache()));
    // The texts would also be equal if a value were missing from both, so some values are read
    // from the copy itself.
    EXPECT_EQ(copy->getBossRewardData(BossRewardType::MergeCure)->level, 1);
    EXPECT_EQ(copy->getAffixesByCardConfig(sword->config).size(), 1u);
    EXPECT_EQ(copy->atkRate(), 1);
    EXPECT_FALSE(copy->canReviveByAds());
}

TEST_F(InventoryTest, ASaveInMidFightHoldsThePiecesOnTheBoard) {
    startFight();
    place(Sword, 0, 0);
    place(Shield, 2, 2);
    playDeal();
    ASSERT_TRUE(heroData->cardDataList.empty());
    // The bag is empty during the fight, so the save has to gather the pieces from the board, and
    // it must leave out the killed one.
    pieceAt(2, 2)->beKill();

    const auto copy = reloaded();
    ASSERT_EQ(copy->cardDataList.size(), 1u);
    EXPECT_EQ(copy->cardDataList[0]->id, Sword);
}

TEST_F(InventoryTest, AOnceOnlyPieceLeavesThePoolWhileItIsOwned) {
    const Ref<CardData> unique = Staging::piece(definePiece(R"({"selectOnlyOne": true})"));
    const size_t before = heroData->cardDealPool.size();
    heroData->addCardConfigToCardDealPool(unique->config);
    heroData->addCardConfigToCardDealPool(unique->config);
    EXPECT_EQ(heroData->cardDealPool.size(), before + 1);

    heroData->addNewCard(unique);
    heroData->addCardConfigToCardDealPool(unique->config);
    // Owning the piece takes its type out of the pool, and a further attempt to add it has no
    // effect.
    EXPECT_EQ(heroData->cardDealPool.size(), before);
}

TEST_F(InventoryTest, ARegionDrawsEachEnemyOfAGroupBeforeItRepeats) {
    AbilityUnitConfigRoot* root = EducationData::Instance()->abilityUnitConfigRoot();
    root->enemyGroupConfigs[77] =
        DictionaryConvert::makeConfig<EnemyGroupConfig>(77, json(R"({"enemy": [1, 2], "boss": [9]})"));
    const auto config = DictionaryConvert::makeConfig<EnemyRegionConfig>(7, json(R"({"enemyGroup": [77, 404]})"));
    const auto region = config->getRegionData();
    const int first = region->getEnemy();

    const auto loaded = SavedRecord::makeRecord<EnemyRegionData>(region->toCache(), config.get());
    // Whichever enemy comes first, 1 or 2, the reloaded region must give the other, so the sum is
    // 3 in either order.
    EXPECT_EQ(first + loaded->getEnemy(), 3);
    EXPECT_EQ(loaded->getBoss(), 9);
    EXPECT_TRUE(loaded->groupDataList.empty());
}

TEST_F(InventoryTest, AnActOfAnUnknownKindIsReportedAndLeftOut) {
    const auto kind = DictionaryConvert::makeConfig<AbilityUnitConfig>(5, json(R"({"act": [
        {"type": "Juggle", "condition": {"type": "Round"}}, {"type": "Atk"}, 3,
        {"type": "Atk", "condition": {"type": "Round"}}]})"));
    // Left out are the unknown kind, the Atk without a condition and the bare 3.
    EXPECT_EQ(kind->actConfigList.size(), 1u);
    EXPECT_TRUE(takeError("Juggle"));
    EXPECT_TRUE(takeError("condition"));
}

} // namespace
