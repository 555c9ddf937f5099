/*
 * Checks the damage sums, dodging, healing by reward and the flight of bullets in a real fight.
 * Hits are mostly dealt straight from hero to enemy and the loss is read back from the hit itself.
 * Bullets need game time to arrive and keep the fight busy until then, so those tests wait before
 * they look at the result.
 */
#include "support/FightTest.h"

#include "root/EducationNode.h"
#include "runs/BossRewardData.h"
#include "units/UnitManager.h"

namespace {

class DamageTest : public FightTest {
protected:
    /// What the enemy loses to one hit of the hero's.
    float hitEnemy(float amount) {
        const auto hit = create<UnitHurtParameters>(amount, hero(), enemy());
        enemy()->hurt(hit);
        // Read after hurt, which works out the final value in the same object.
        return hit->finalHurtValue;
    }

    UnitManager& units() const { return *EducationNode::Instance()->unitManager; }
};

TEST_F(DamageTest, AHitPassesShieldRateAndArmour) {
    using enum UnitParameterType;
    struct Case {
        UnitParameterType parameter;
        float value, hit, lost;
    };
    startFight();
    // The results fit a factor of 0.95 and rounding: 100 loses 95, and 10 loses 9.5, so 10. Twice
    // the rate makes 190. A reduction of 9 stops at 95 percent: 1000 * 0.95 * 0.05 is 47.5, so 48.
    for (const Case& each : {
             Case{None, 0, 10, 10},
             Case{None, 0, 100, 95},
             Case{Armor, 50, 5, 2},
             Case{Armor, 5000, 1, 1},
             Case{Defence, 7.6f, 10, 2},
             Case{Defence, 10, 10, 0},
             Case{AddHurtRateTemp, 1, 100, 190},
             Case{ReduceHurtRate, 9, 1000, 48},
             Case{ExtraHurtValue, 3, 1, 4},
         }) {
        SCOPED_TRACE(enumName(each.parameter));
        enemy()->activeData->setValue(each.parameter, each.value);
        EXPECT_EQ(hitEnemy(each.hit), each.lost);
        // Cleared again so that the next case meets an enemy without it.
        enemy()->activeData->clearValue(each.parameter);
    }
}

TEST_F(DamageTest, TemporaryHealthTakesHitsButNotSelfDamage) {
    startFight();
    heroData->setCurrentHpTemp(5);
    hero()->hurtBySelf(3);
    EXPECT_EQ(heroData->currentHp(), 97);
    // Of the 8, temporary health takes 5 and the remaining 3 bring 97 down to 94.
    enemy()->atkAction(hero(), 8);
    EXPECT_EQ(heroData->currentHpTemp(), 0);
    EXPECT_EQ(heroData->currentHp(), 94);
}

TEST_F(DamageTest, AHitThatAHandlerCancelsLeavesNoTrace) {
    startFight();
    enemy()->onPrepareHurt2Action.add(run.get(), [](UnitHurtParameters* hit) { hit->count = 0; });
    EXPECT_EQ(hitEnemy(50), 0);
    EXPECT_EQ(hero()->hurtTargetCount, 0);
}

TEST_F(DamageTest, NoDodgeIsCertain) {
    startFight();
    enemy()->activeData->setValue(UnitParameterType::AddDodgeRateTemp, 5);
    float landed = 0;
    for (int i = 0; i < 400; ++i)
        landed += hitEnemy(1);
    // A dodge rate of 5 is held to about three in four, so some 100 of 400 hits of 1 land. The
    // margin of 35 is about four standard deviations, so chance rarely breaks the test.
    EXPECT_NEAR(landed, 100, 35);
}

TEST_F(DamageTest, ABossRewardHealsOnEveryThirdHit) {
    BossRewardData* reward = heroData->getBossRewardData(BossRewardType::CureByAtkCount);
    reward->setLevel(1);
    reward->config->value1 = 2;
    reward->config->value2 = 3;
    heroData->setCurrentHp(50);
    startFight();
    for (int i = 0; i < 7; ++i)
        hitEnemy(1);
    // Seven hits heal 2 on the third and the sixth, so 50 becomes 54.
    EXPECT_EQ(heroData->currentHp(), 54);

    reward->config->value2 = 0;
    hitEnemy(1);
    EXPECT_EQ(heroData->currentHp(), 54);
}

TEST_F(DamageTest, ASelfDamageNumberNeverKills) {
    startFight();
    heroData->setCurrentHp(10);
    // This bullet alone would take all 10 health, and both together 19, yet 1 has to remain.
    units().createBullet({}, hero(), 10, hero());
    units().createBullet({}, hero(), 9, hero());
    EXPECT_TRUE(fight->isBusy());
    waitUntil([this] { return !fight->isBusy(); }, 1);
    EXPECT_EQ(heroData->currentHp(), 1);
}

TEST_F(DamageTest, EveryFlightPathArrivesOnceAndLetsTheFightGoOn) {
    startFight();
    using enum EffectBulletLocusType;
    for (EffectBulletLocusType path : {Line, Curve, InBack}) {
        int arrivals = 0;
        Vec3 lastSeen{};
        const Vec3 target{-600, 500, 0};
        units().createEffectBullet(fight, {400, 0, 0}, target, "coinIcon", unowned([&] {
                                       ++arrivals;
                                       // One bullet flies at a time, so it is the first in its
                                       // group, and it must still be there when its handler runs.
                                       lastSeen = units().units[UnitGroup::EffectBullet][0]->viewObject->position();
                                   }),
                                   path);
        EXPECT_TRUE(fight->isBusy());
        wait(1);
        EXPECT_EQ(arrivals, 1);
        // The way is about 1118 long, so arriving within 200 means the bullet really crossed it.
        EXPECT_LT(glm::distance(lastSeen, target), 200);
        EXPECT_FALSE(fight->isBusy());
    }
}

TEST_F(DamageTest, ABulletTooManyLandsAtOnce) {
    startFight();
    int arrivals = 0;
    for (int i = 0; i < 62; ++i)
        units().createEffectBullet(fight, {}, {900, 0, 0}, "coinIcon", unowned([&] { ++arrivals; }));
    // No frame has passed, so this arrival came from inside the loop: 61 bullets fly and one more
    // lands immediately. After the wait each has arrived once.
    EXPECT_EQ(arrivals, 1);
    wait(1);
    EXPECT_EQ(arrivals, 62);
}

} // namespace
