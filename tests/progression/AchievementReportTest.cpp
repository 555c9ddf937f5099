/*
 * Plays real fights, shops and roads and checks what they report to the achievements. A test first
 * registers its goals, then plays, and TearDown compares each goal with what was expected of it.
 * Goals have to come before the play because they count only what is reported after they exist. An
 * exact count is checked with two goals, one that must be reached and one just above it that must
 * not.
 */
#include "pieces/CardData.h"
#include "progression/AchievementDataRoot.h"
#include "relics/RelicData.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/choices/CardShopUI.h"
#include "screens/widgets/SelectCardNode.h"
#include "support/FightTest.h"
#include "units/AbilityUnitActiveData.h"

namespace {

/// What real fights and stops report to the achievements. Each test says first what it expects to have
/// been reported by its end.
class AchievementReports : public FightTest {
protected:
    using enum AchievementType;
    static constexpr int Wolf = 101, Zombie = 501, Gravedigger = 503;
    static constexpr int WarmSoup = 304, TollMoney = 503, GuardianAngel = 9004;

    // The goals are judged before the base class takes the game down, while the records are still
    // in use.
    void TearDown() override {
        for (const auto& [record, reached] : _goals)
            EXPECT_EQ(record->isComplete(), reached) << enumName(record->achievementType()) << " with a target of "
                                                     << record->config->value << " is at " << record->currentValue();
        _goals.clear();
        FightTest::TearDown();
    }

    /// Adds an achievement; `members` are more of its config, as JSON.
    void expectGoal(AchievementType type, int target, bool reached, std::string_view members = "{}") {
        Dictionary config = json(members);
        config["type"] = enumName(type);
        config["value"] = target;
        const Ref<AchievementData> record = AchievementData::createOfType(type);
        // No saved progress is passed in, so the record starts from nothing.
        record->reloadData(nullptr, DictionaryConvert::makeConfig<AchievementConfig>(config));
        // Reports find their records through this list. The second reference in _goals lets
        // TearDown find this one again.
        EducationData::Instance()->achievementDataRoot()->datasByType[type].push_back(record);
        _goals.emplace_back(record, reached);
    }

    // For a count of 3 the target 3 must be reached and the target 4 must not. For 0 there is only
    // the target 1, which must stay open.
    void expectExactly(AchievementType type, int count, std::string_view members = "{}") {
        if (count > 0)
            expectGoal(type, count, true, members);
        expectGoal(type, count + 1, false, members);
    }

private:
    std::vector<std::pair<Ref<AchievementData>, bool>> _goals;
};

} // namespace

// The three fights have 3 ordinary enemies, 2 elite ones and 1 boss. The first goal stays at 3, so
// elites and bosses do not count as ordinary kills.
TEST_F(AchievementReports, EachFallenEnemyCountsForItsSortOfFight) {
    expectExactly(KillEnemy, 3);
    expectExactly(KillEliteEnemy, 2);
    expectExactly(KillBoss, 1);
    expectExactly(EnemyUnAtkCount, 3);
    expectExactly(CardCountByBattleStart, 1);
    expectExactly(OwnCards, 1, R"({"cards": [1]})");
    expectGoal(KillBossByOnlyCardGroup, 1, true);
    // Placed before the first fight, so the piece is already on the board when each battle starts.
    place(Sword, 0, 0);
    for (const Enemies& enemies :
         {Enemies{.health = 1, .count = 3}, Enemies{.health = 1, .count = 2, .trip = R"({"battleType": "Elite"})"},
          Enemies{.health = 1, .trip = R"({"battleType": "Boss"})"}}) {
        startFight(enemies);
        playToEnd();
        // The next fight can start only when the run is back at choosing a stop.
        waitUntil([this] { return run->isSelectTripState(); });
    }
}

// Two added attacks make three hits of 4, which is 12 in a round. The enemy's 24 health lasts two
// rounds, so the fight has 6 hits while the round's best stays at 3 hits and 12 damage.
TEST_F(AchievementReports, HitsAreCountedByRoundAndByFight) {
    const int twinBlades = definePiece(R"({"tag": ["ninja"], "action": [
        {"type": "Atk", "value": [4], "condition": {"type": "Order"}},
        {"type": "AddAtkCount", "value": [2], "condition": {"type": "Order"}}]})");
    constexpr auto Ninjas = R"({"tag": "ninja"})";
    expectExactly(SingleCardDamage, 4, Ninjas);
    expectExactly(DamageValueOneRound, 12, Ninjas);
    // The id is known only once the piece has been defined. The doubled braces come out of fmt as
    // single ones.
    expectExactly(AtkCountOnRound, 3, fmt::format(R"({{"cards": [{}]}})", twinBlades));
    expectExactly(HurtTargetCount, 6, Ninjas);
    expectExactly(CriticalCountOnRound, 0);
    startFight({.health = 24});
    place(twinBlades, 0, 0);
    playToEnd();
}

// Two pieces that always hit critically give 2 in each round and 4 over both. A counter that was
// not reset between rounds would reach the target of 3.
TEST_F(AchievementReports, CriticalHitsOfDifferentRoundsDoNotAddUp) {
    expectExactly(CriticalCountOnRound, 2);
    startFight();
    const int duellist = definePiece(R"({"action": [
        {"type": "Atk", "value": [4], "condition": {"type": "Order"}},
        {"type": "AddCriticalRate", "value": [100], "condition": {"type": "Order"}}]})");
    place(duellist, 0, 0);
    place(duellist, 2, 2);
    playRounds(2);
}

TEST_F(AchievementReports, MergesKillsAndTheBoardAreJudgedByTag) {
    expectExactly(CardMergeCount, 1, R"({"tag": "wolf"})");
    expectExactly(CardMergeCount, 0, R"({"tag": "shield"})");
    expectExactly(KillCard, 1, R"({"tag": "zomby"})");
    expectExactly(CardInField, 2, R"({"tag": "shield"})");
    expectExactly(CardInField, 0, R"({"tag": "zomby"})");
    startFight();
    // Three wolves side by side make one merge. The shields stand at opposite ends so that they
    // stay two separate pieces.
    for (const int x : {-1, 0, 1})
        place(Wolf, x, 2);
    place(Shield, -2, 0);
    place(Shield, 2, 0);
    // The zombie is expected to be killed within the round, so it counts as one kill and is no
    // longer there when the board is judged.
    place(Zombie, 0, -2);
    place(Gravedigger, 1, -2);
    playRounds();
}

// The piece on the board makes one piece with the id 101. That single event has to reach three
// kinds of achievement.
TEST_F(AchievementReports, APieceMadeInAFightCountsAsGained) {
    expectExactly(GetCardCountByUnit, 1);
    expectExactly(AddUnitByCard, 1, R"({"cards": [101]})");
    expectExactly(OwnCards, 1, R"({"cards": [101]})");
    startFight();
    place(definePiece(
              R"({"action": [{"type": "AddUnit", "value": [101], "count": [1], "condition": {"type": "Order"}}]})"),
          0, 0);
    playRounds();
}

TEST_F(AchievementReports, HealingCountsByRoundAndByRelic) {
    expectExactly(CureByRelic, 4);
    expectExactly(CureByRound, 7);
    // Leaves room for healing, as a hero at full health could not gain any.
    heroData->setCurrentHp(50);
    heroData->addRelicData(Staging::relic(WarmSoup));
    startFight();
    playDeal();
    // The relic's 4 comes in this round, before the healing piece is placed. Together they would
    // make 11 in one round and break the exact 7.
    playRounds();
    place(definePiece(R"({"action": [{"type": "Cure", "value": [7], "condition": {"type": "Order"}}]})"), 0, 0);
    // Three rounds heal 21 altogether, but the goal looks at single rounds and must stay at 7.
    playRounds(3);
}

// With 30 coins at hand exactly 10 may be spent on the hit, and the temporary relic may block just
// once, although the attack of 500 is far more than needed.
TEST_F(AchievementReports, RelicsTellWhatTheyKeptOffTheHero) {
    expectExactly(CostCoinByReduceHurt, 10);
    expectExactly(BlockHurtByRelic, 1);
    heroData->setValue(UnitParameterType::Coin, 30);
    heroData->addRelicData(Staging::relic(TollMoney));
    heroData->addTempRelic(Staging::relic(GuardianAngel)->config->getTempRelicData());
    startFight({.attack = 500, .acts = AttacksEveryRound});
    playRounds();
}

// The piece takes away all of the enemy's attack, so each of the two rounds adds one harmless
// attack to the row.
TEST_F(AchievementReports, HarmlessAttacksCountInARow) {
    expectExactly(ZeroEnemyAtk, 2);
    startFight({.acts = AttacksEveryRound});
    place(definePiece(R"({"action": [{"type": "ReduceEnemyAtk", "value": [100], "condition": {"type": "Order"}}]})"), 0,
          0);
    playRounds(2);
}

TEST_F(AchievementReports, ALostRunCountsOnceAndMayHaveBeenAThriftyOne) {
    expectExactly(GameOver, 1);
    // No exact count here: the goal is simply met by a run that ended without spending coins.
    expectGoal(UnCostCoin, 1, true);
    startFight({.attack = 500, .acts = AttacksEveryRound});
    playToEnd();
    // Leaves time for a second report of the same loss, which would reach the target of 2 and fail
    // the test.
    wait(5);
}

// Both purchases together cost 200, and the sum is reported only on leaving. Without the button
// press at the end the goal would still be at nothing.
TEST_F(AchievementReports, AShopVisitIsSummedUpAtTheDoor) {
    expectExactly(CostCoinByOnceShop, 200);
    heroData->addCoin(1000);
    Staging::visitStop(*driver, Staging::Shop);
    CardShopUI* shop = driver->waitForWindow<CardShopUI>();
    for (int bought = 0; bought < 2; ++bought)
        driver->click(shop->selectCardNodes.front()->node);
    play("pad B\n wait 2");
}

// Two of the goals are not exact, because the road may count further than the one step they ask
// for.
TEST_F(AchievementReports, TheRoadThroughTheRegionsTellsHowFarItCame) {
    expectExactly(ArriveChapter, 1);
    expectGoal(ArriveStage, 1, true);
    expectGoal(PassChapter, 1, true);
    EducationData* data = EducationData::Instance();
    // The fixture already has a run open, so its chapter is left before another is entered.
    data->leaveChapter(run->chapterData, false);
    ChapterData* road = data->chapterDataRoot()->datas.get(Staging::FirstRoadChapter);
    data->enterChapter(road, heroData);
    // Finishes the first stop in the second entry of the trip list before the road as a whole is
    // declared complete.
    data->tryCompleteTripData(road, road->tripDataList.at(1).front());
    road->forceComplete();
}
