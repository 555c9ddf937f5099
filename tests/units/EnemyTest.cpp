/*
 * Plays fights against enemies built from small act lists and compares health, pieces, icons and
 * texts with numbers reckoned by hand. act and acts write the JSON, startFight sets up the fight,
 * and the play calls carry it on to the moment a test looks at. These calls change one shared
 * fight, so the order of steps and expectations matters: health lost, for instance, adds up over
 * the rounds.
 */
#include "support/FightTest.h"

#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "units/AbilityUnitActConditionConfig.h"
#include "units/AbilityUnitActInfoNode.h"
#include "units/AbilityUnitActNode.h"
#include "units/AbilityUnitActObject.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/AbilityUnitNode.h"
#include "units/Enemy.h"

#include <fmt/format.h>

namespace {

class EnemyTest : public FightTest {
protected:
    // Writes one act as JSON. With "Atk", the member "atkCount": 2, "Round" and 2 it gives the
    // type Atk, the url actAtk, that member, and a condition Round with triggerRound 2. The comma
    // after the members is left out when there are none, since it would break the JSON.
    static std::string act(std::string_view type, std::string_view members = {}, std::string_view trigger = "Round",
                           int every = 1) {
        return fmt::format(
            R"({{"type": "{0}", "url": "act{0}", {1}{2} "condition": {{"type": "{3}", "triggerRound": {4}}}}})", type,
            members, members.empty() ? "" : ",", trigger, every);
    }

    template <class... Acts>
    static std::string acts(const Acts&... each) {
        return fmt::format("[{}]", fmt::join(std::vector<std::string>{each...}, ","));
    }

    float heroHealthLost() const { return heroData->maxHp() - heroData->currentHp(); }
};

TEST_F(EnemyTest, AttacksOnItsRoundsAndGrowsWithEachAttack) {
    startFight({.attack = 3, .acts = acts(act("Atk", R"("atkCount": 2)", "Round", 2))});
    std::vector<float> lost;
    for (int round = 0; round < 4; ++round) {
        playRounds();
        lost.push_back(heroHealthLost());
    }
    // The losses are running totals. Rounds 2 and 4 bring two blows each: first 2 * 3 = 6, then 2
    // * 4 = 8 because the attack has grown by 1, which makes 14.
    EXPECT_THAT(lost, testing::ElementsAre(0, 6, 6, 14));
}

TEST_F(EnemyTest, TellsHowOftenItsAttackGrows) {
    startFight({.attack = 3, .acts = acts(act("Atk", {}, "Round", 2))});
    std::string panel;
    for (const auto& row : enemy()->unitNode->node->getComponentsInChildren<AbilityUnitActInfoNode>())
        panel += row->descLabel->text;
    EXPECT_THAT(panel, testing::ContainsRegex("rising by .* every <[^>]*>2</color> rounds"));
}

TEST_F(EnemyTest, AnIconIsFullInTheRoundsOfItsActAlsoAfterSteppingUp) {
    startFight({.count = 2, .acts = acts(act("AddDefence", R"("value": 5)", "AfterDeal", 3))});
    playDeal();
    enemy(0)->activeData->setCurrentHp(0);
    // The second enemy acts in the first deal after it steps up and then in every third: due, two
    // rounds off, due.
    for (const bool isDue : {true, false, false, true}) {
        playDeal();
        EXPECT_EQ(enemy(1)->defence() > 0, isDue);
        EXPECT_EQ(enemy(1)->actObjectList.front()->node->icon->fillAmount == 1, isDue);
    }
}

TEST_F(EnemyTest, DuringTheOfferAFullIconForetellsTheNextRoundsAttack) {
    startFight({.count = 2, .acts = acts(act("Atk", {}, "Round", 2))});
    // Plays on to the next offer before it reads the icon, so a call also moves the fight forward
    // and the calls cannot be reordered.
    const auto foretellsAttack = [this](int index) {
        playUntil(Status::SelectCard);
        return enemy(index)->actObjectList.front()->node->icon->fillAmount == 1;
    };
    EXPECT_TRUE(foretellsAttack(0));
    EXPECT_EQ(heroHealthLost(), 0);
    EXPECT_FALSE(foretellsAttack(0));
    EXPECT_EQ(heroHealthLost(), 1);

    playDeal();
    enemy(0)->activeData->setCurrentHp(0);
    EXPECT_FALSE(foretellsAttack(1));
    EXPECT_TRUE(foretellsAttack(1));
    EXPECT_EQ(heroHealthLost(), 1);
    playRounds();
    EXPECT_EQ(heroHealthLost(), 2);
}

TEST_F(EnemyTest, TheOfferNoLongerCrossesOutWhatTheNextRoundFreesFromAStun) {
    startFight({.acts = AttacksEveryRound});
    const auto isCrossedOut = [this] { return enemy()->actObjectList.front()->node->cantActObj->activeSelf(); };
    playDeal();
    // The stun is set after the deal, so the present round is lost and the icon crossed out. At
    // the offer the mark is gone though no blow has fallen, because the icon then speaks of the
    // coming round.
    enemy()->activeData->canActObject->set("stun", false);
    EXPECT_TRUE(isCrossedOut());
    playUntil(Status::SelectCard);
    EXPECT_FALSE(isCrossedOut());
    EXPECT_EQ(heroHealthLost(), 0);
    playRounds();
    EXPECT_EQ(heroHealthLost(), 1);
}

TEST_F(EnemyTest, ShippedSkillsSayWhenTheyAreUsed) {
    // The description must carry the triggerRound placeholder exactly when the skill waits more
    // than one round. Another kind of condition gives a null trigger and counts as not waiting.
    // The words about stepping up belong to waiting AfterDeal skills of units that can step up.
    const auto check = [](const AbilityUnitActConfig* skill, bool canStepUp) {
        const auto* trigger = as<AbilityUnitActConditionConfig_Round>(skill->conditionConfig);
        const bool waits = trigger && trigger->triggerRound > 1;
        const std::string text = skill->getDesc();
        EXPECT_EQ(skill->desc.find("{triggerRound}") != std::string::npos, waits) << text;
        EXPECT_EQ(text.find("steps up") != std::string::npos, waits && canStepUp && trigger->type == "AfterDeal")
            << text;
    };
    const AbilityUnitConfigRoot* root = EducationData::Instance()->abilityUnitConfigRoot();
    for (const AbilityUnitActConfig* skill : root->actConfigList)
        check(skill, true);
    for (const AbilityUnitConfig* kind : root->configList)
        for (const AbilityUnitActConfig* skill : kind->actConfigList)
            check(skill, !kind->isBoss);
}

TEST_F(EnemyTest, GrowthIsCappedByTheHerosHealthAndDoublesInALongFight) {
    // With 99 rounds to wait, the act does not strike in the six rounds played, so an attack of
    // 200 cannot end the fight before the growth is read again.
    startFight({.attack = 200, .acts = acts(act("Atk", {}, "Round", 99)), .trip = R"({"baseAtkRateByRound": 50})"});
    const auto* slow = as<Enemy>(enemy());
    EXPECT_EQ(slow->addAtkByAtkOver, 20);
    playRounds(6);
    EXPECT_EQ(slow->addAtkByAtkOver, 50);
}

TEST_F(EnemyTest, CutsTheShieldAndRalliesBeforeItStrikes) {
    startFight({.attack = 2,
                .acts = acts(act("Atk"), act("AddAtkCount", R"("value": 1)"), act("AddAtkValue", R"("value": 3)"),
                             act("ReduceShieldRate", R"("value": 0.5)"))});
    place(Shield, 0, 0, 2);
    playRounds();
    // Atk comes first in the list, yet the other acts already count: two blows of 2 + 3, less the
    // 3 that remain of the halved shield.
    EXPECT_EQ(heroHealthLost(), 2 * 5 - 3);
}

TEST_F(EnemyTest, AShieldIsNeverCutBelowNothing) {
    startFight({.acts = acts(act("ReduceShieldRate", R"("value": 3)"))});
    place(Shield, 0, 0);
    playRounds();
    EXPECT_EQ(hero()->defence(), 0);
}

TEST_F(EnemyTest, AShieldRaisedAfterTheDealTakesThatRoundsHits) {
    startFight({.health = 100, .acts = acts(act("AddDefenceByHealthRate", R"("value": 3)", "AfterDeal"))});
    place(Sword, 0, 0);
    playPieces();
    // 3 percent of 100 health makes a shield of 3, so 1 point of the sword's blow of 4 gets
    // through.
    EXPECT_EQ(damageDealt(), 1);
}

TEST_F(EnemyTest, CharmedPiecesSitTheRoundOut) {
    startFight({.acts = acts(act("Charm", R"("count": 2)", "AfterDeal"), act("Charm", R"("count": -1)", "AfterDeal"))});
    for (int x : {-2, 0, 2})
        place(Sword, x, 0);
    playPieces();
    EXPECT_EQ(damageDealt(), 4);
}

TEST_F(EnemyTest, ANegativeCountCursesNothing) {
    startFight({.acts = R"([{"type": "Charm", "count": -1, "condition": {"type": "AfterDeal"}},
                            {"type": "Degenerate", "value": -1, "condition": {"type": "AfterDeal"}},
                            {"type": "AddCardToOpposite", "cardId": 91, "count": -20, "condition": {"type": "Round"}}])"});
    const CardData* sword = place(Sword, 0, 0, 2);
    playRounds();
    EXPECT_EQ(sword->level(), 2);
    EXPECT_GT(damageDealt(), 0);
    EXPECT_THAT(heroData->cardDataList, testing::IsEmpty());
}

TEST_F(EnemyTest, WeakeningTheBoardLastsOneRound) {
    startFight({.acts = acts(act("ReduceAllCardAtkRate", R"("value": 50)", "AfterDeal", 2))});
    place(Sword, 0, 0);
    playRounds(3);
    // The act comes every second round, so the middle blow alone is halved.
    EXPECT_EQ(damageDealt(), 4 + 2 + 4);
}

TEST_F(EnemyTest, DestroysTheLowestPieceAndDegradesTheHighest) {
    startFight({.acts = acts(act("RemoveOppositeCard"), act("Degenerate", R"("value": 1)"))});
    // The selectOnlyOne piece is passed over, which makes the level 2 sword the lowest that can be
    // destroyed.
    const Ref<CardData> unique = place(definePiece(R"({"selectOnlyOne": true})"), -2, -2);
    const Ref<CardData> low = place(Sword, -2, 0, 2);
    const Ref<CardData> middle = place(Sword, 0, 0, 3);
    const Ref<CardData> high = place(Sword, 2, 0, 4);
    playRounds(1);
    EXPECT_GT(unique->currentHealth, 0);
    EXPECT_EQ(low->currentHealth, 0);
    EXPECT_EQ(middle->level(), 3);
    EXPECT_EQ(high->level(), 3);
}

TEST_F(EnemyTest, JunkStaysInTheBagUntilItsFightEnds) {
    startFight({.acts = acts(act("AddCardToOpposite", R"("cardId": 92, "count": 2)"))});
    playRounds();
    ASSERT_EQ(heroData->cardDataList.size(), 2u);
    EXPECT_FALSE(heroData->cardDataList[0]->canDelete);

    playDeal();
    fight->tryBattleOver();
    playToEnd();
    step();
    EXPECT_TRUE(heroData->cardDataList.empty());
}

TEST_F(EnemyTest, RevivesOnlyAsOftenAsItsActAllows) {
    startFight({.health = 4, .acts = acts(act("Revive", R"("value": 1)", "PrepareDeath"))});
    // A sword deals 4, enough to kill in both rounds. The act answers the first death and leaves 2
    // health; the second death is final.
    place(Sword, 0, 0);
    playRounds();
    EXPECT_EQ(enemy()->activeData->currentHp(), 2);
    playRounds();
    EXPECT_TRUE(enemy()->isOver);
}

TEST_F(EnemyTest, AFightEndedInMidAttackRunsAtFullSpeedAgain) {
    startFight({.attack = 500, .acts = AttacksEveryRound});
    playUntil(Status::AbilityUnitAct);
    // An attack of 500 is deadly, and a deadly blow slows the game. Waiting for that puts the end
    // of the fight inside the slow stretch, which must not outlast it.
    waitUntil([] { return EducationNode::Instance()->timeScale() < 0.5f; });
    fight->tryBattleOver();
    playToEnd();
    EXPECT_EQ(EducationNode::Instance()->timeScale(), 1);
}

TEST_F(EnemyTest, AKillingBlowRunsAtATenthOfWhateverSpeedIsChosenMeanwhile) {
    const EducationNode* game = EducationNode::Instance();
    startFight({.attack = 500, .acts = AttacksEveryRound});
    run->setCurrentTimeScale(2);
    playUntil(Status::AbilityUnitAct);
    waitUntil([game] { return game->timeScale() < 0.5f; });
    // The number given to setCurrentTimeScale is a choice, not the factor: 2 runs at 3, slowed
    // here to 0.3, and 0 runs at 1, slowed to 0.1.
    EXPECT_NEAR(game->timeScale(), 0.3, 1e-4);
    run->setCurrentTimeScale(0);
    EXPECT_NEAR(game->timeScale(), 0.1, 1e-4);
}

TEST_F(EnemyTest, OnlyTheFrontOneTellsItsNumbers) {
    startFight({.attack = 7, .count = 2, .acts = AttacksEveryRound});
    driver->hoverAt(driver->locate(enemy(0)->viewObject));
    play("expect rising by");
    enemy(1)->showActInfoPanel();
    EXPECT_FALSE(enemy(1)->unitNode->actInfoTr->activeSelf());
}

TEST_F(EnemyTest, AViewThatWaitedInLineShowsEverythingInTheNextFight) {
    // Two of the three enemies wait in line. A view that hid parts while waiting could turn up as
    // the hero's in a later fight, so his is the one looked at.
    startFight({.count = 3});
    fight->tryBattleOver();
    playToEnd();
    for (int fights = 0; fights < 2; ++fights) {
        startFight({.count = 1 + fights});
        EXPECT_TRUE(hero()->unitNode->actNodeTr->activeSelf());
        fight->tryBattleOver();
        playToEnd();
    }
}

} // namespace
