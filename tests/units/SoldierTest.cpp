/*
 * Checks the partners that stand in for a unit, above all a Soldier in front of the hero.
 * addPartnerTo gives a leader a partner, and the tests then ask who faces whom and who takes the
 * blows.
 */
#include "support/FightTest.h"

#include "screens/battle/BattleUI.h"
#include "units/AbilityUnitConfig.h"
#include "units/dormant/Soldier.h"

namespace {

class SoldierTest : public FightTest {
protected:
    AbilityUnit* addPartnerTo(AbilityUnit* leader) const {
        // The body borrows the first enemy's config, so the fight must have started, even when the
        // leader is the hero.
        const auto body = SavedRecord::makeRecord<AbilityUnitActiveData>(nullptr, enemy()->activeData->config.get());
        body->setMaxHp(50);
        body->setCurrentHp(50);
        body->setLife(1);
        leader->addPartner(body);
        return leader->partnerUnitList.back();
    }
};

TEST_F(SoldierTest, StandsBeforeTheHeroAndFacesTheEnemiesPartnersFirst) {
    using testing::ElementsAre;
    startFight({.count = 2});
    const Ref<Soldier> soldier = as<Soldier>(addPartnerTo(hero()));
    ASSERT_TRUE(soldier);
    EXPECT_EQ(soldier->viewObject->parent(), fight->battleUI->heroTr);
    EXPECT_THAT(enemy()->getOppositeUnit(), ElementsAre(soldier));
    EXPECT_THAT(soldier->getOppositeUnit(), ElementsAre(enemy()));

    AbilityUnit* guard = addPartnerTo(enemy());
    EXPECT_THAT(soldier->getOppositeUnit(), ElementsAre(guard));
    EXPECT_THAT(soldier->getAllOppositeUnit(), ElementsAre(guard, enemy(0), enemy(1)));
    EXPECT_TRUE(soldier->isOppositeUnit(guard));
    EXPECT_FALSE(soldier->isOppositeUnit(hero()));
}

TEST_F(SoldierTest, TakesTheBlowsMeantForTheHeroUntilHeFalls) {
    startFight({.attack = 60, .acts = AttacksEveryRound});
    addPartnerTo(hero());
    playRounds();
    waitUntil([this] { return hero()->partnerUnitList.empty(); });
    // An attack of 60 beats the soldier's 50 health, and the 10 left over do not pass on to the
    // hero.
    EXPECT_EQ(heroData->currentHp(), 100);
    EXPECT_THAT(enemy()->getOppositeUnit(), testing::ElementsAre(hero()));
}

} // namespace
