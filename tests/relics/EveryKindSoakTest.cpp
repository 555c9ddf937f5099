/*
 * Plays seeded random fights that mix piece effects and relics of every kind on any trigger, and
 * checks that none throws, hangs or loses or doubles a piece. For each seed the hero's pieces and
 * relics are replaced, up to three rounds are played with an account of all pieces after each, and
 * the fight is brought to its end. On a failure describeFight() lists the mix that caused it. The
 * relics field is shared by the methods that build, count and describe them.
 */
#include "relics/RelicTest.h"

#include "foundation/RandomSync.h"
#include "relics/RelicConditionConfig.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "support/RandomContent.h"
#include "units/UnitManager.h"

#include <set>

namespace {

// The macro turns every entry of the .def file into a string, so a kind added there joins the
// fights without a change here.
const std::vector<std::string> RelicKindNames{
#define RELIC_KIND(Name) #Name,
#include "relics/RelicKinds.def"
};

const std::vector<std::string> RelicTriggerNames{
#define RELIC_TRIGGER(Name) #Name,
#include "relics/RelicTriggers.def"
};

/// On the wrong trigger these set themselves off again for ever, so they always wear out.
const std::set<std::string> SelfFeedingRelics{"AddUnit", "AddTargetValue"};

// Also the step between the seeds of a batch: batch 3 plays seeds 3, 11 and 19 when there are 24
// fights.
constexpr int SoakBatches = 8;

/// Whole fights in which every kind of piece effect may meet every kind of relic, each on any trigger. The odd
/// batches skip the animations. TRIFOLD_FIGHTS sets the number of fights over all batches.
class EveryKindSoakTest : public RelicTest, public testing::WithParamInterface<int> {
protected:
    static constexpr int Rounds = 3;

    void giveRandomPieces() {
        using RandomContent::anyOf;
        heroData->cardDataList.clear();
        // These six are always present, and the types below add six to eighteen more. Level 1 is
        // listed twice to make it more likely than level 2.
        for (int cardId : {Sword, Sword, Sword, Shield, Wolf, 3})
            give(cardId, anyOf<int>({1, 1, 2}));
        for (int type = 0; type < 6; ++type) {
            const int cardId = definePiece(RandomContent::pieceRecord());
            for (int copies = anyOf<int>({1, 2, 3}); copies > 0; --copies)
                give(cardId, anyOf<int>({1, 1, 2}));
        }
    }

    void giveRandomRelics() {
        using RandomContent::anyOf;
        // Holds the keys of many kinds at once, since the kind is drawn at random and each must
        // find the ones it reads.
        constexpr auto Keys = R"("targetTag": "wolf", "targetType": "chest", "cardId": 1, "coin": 5, "count": 2,
                                 "card1": 1, "card2": 2, "targetCard": 3)";
        heroData->relicDataList.clear();
        heroData->tempRelicDataList.clear();
        // Relics of the previous seed would otherwise still be counted as merges and listed in the
        // description.
        relics.clear();
        for (int i = 0; i < 12; ++i) {
            const std::string kind = anyOf(RelicKindNames);
            const float value = anyOf<float>({0, 1, 2, 2, 30});
            // AddUnit is held at 1, so it never draws the 30 that other kinds may get.
            RelicConfig* config = defineRelic(kind, kind == "AddUnit" ? 1 : value, anyOf(RelicTriggerNames), Keys,
                                              R"("targetType": "chest", "count": 2)");
            // These settings are made before getTempRelicData() below, so that the relic is
            // created from the finished config.
            config->add = RandomContent::oneIn(2);
            config->useCount = anyOf<int>({1, 2, 5});
            // The random draw stands first, so it happens for every kind and the sequence of
            // random numbers does not depend on the set.
            const bool wearsOut = RandomContent::oneIn(2) || SelfFeedingRelics.contains(kind);
            config->tempRelicType = wearsOut ? TempRelicType::Use : TempRelicType::Forever;
            relics.push_back(config->getTempRelicData());
            heroData->addTempRelic(relics.back());
        }
    }

    std::string describeFight() const {
        std::string text = RandomContent::describeEffects(*fight) + "\nrelics:";
        for (const RelicData* relic : relics)
            text += fmt::format(" {}/{} x{}", relic->config->eftType, relic->config->condition->conditionType,
                                relic->useCount);
        return text;
    }

    // Adds up the uses of all Merge relics. The total keeps growing during a fight, so callers
    // compare two readings.
    int mergesByRelics() const {
        int merges = 0;
        for (const RelicData* relic : relics)
            merges += relic->config->eftType == "Merge" ? relic->useCount : 0;
        return merges;
    }

    /// A piece leaves the hero only by dying or in a relic's merge, and none is owned twice.
    void playRoundAndAccountForEveryPiece() {
        const Refs<CardData> before = heroData->getAllOwnCardData();
        const int mergesBefore = mergesByRelics();
        playUntil(Status::RoundClearData);
        // Waits until the clearing step is over, because pieces may still be changing hands during
        // it.
        waitUntil([this] { return fight->baseState() != Status::RoundClearData; });

        const Refs<CardData> owned = heroData->getAllOwnCardData(true);
        // Health is read after the round, so a piece that died is not counted as lost, and neither
        // is a temporary one.
        const auto gone = filtered(before, [&](const CardData* piece) {
            return piece->currentHealth > 0 && !piece->isTemp && !contains(owned, piece);
        });
        // Each merge may use up three pieces, so two merges in a round excuse up to six missing
        // ones.
        EXPECT_LE(countOf(gone), 3 * (mergesByRelics() - mergesBefore)) << "A piece was lost" << describeFight();
        EXPECT_EQ(std::set<CardData*>(owned.begin(), owned.end()).size(), owned.size())
            << "A piece was doubled" << describeFight();
    }

    void playFight() {
        startFight({.health = RandomContent::anyOf<double>({20, 200, 1e6}),
                    .attack = 9,
                    .count = 3,
                    .acts = AttacksEveryRound});
        // Weak enemies may fall early, while those with a million health outlast the rounds. For
        // these, tryBattleOver() below ends the fight.
        while (fight->currentRound() <= Rounds && !fight->enemyList.empty())
            playRoundAndAccountForEveryPiece();
        fight->tryBattleOver();
        playToEnd();
    }

    Refs<TempRelicData> relics;
};

TEST_P(EveryKindSoakTest, NoMixStallsAFightOrLosesAPiece) {
    run->setSkipAnimation(GetParam() % 2 == 1);
    EducationData::Instance()->chapterDataRoot()->setBattleSpeed(2);
    const int fights = RandomContent::soakLength("TRIFOLD_FIGHTS", 3 * SoakBatches);
    // Stops at the first seed that fails, since the same hero and run are used for the next one.
    for (int seed = GetParam(); seed < fights && !HasFailure(); seed += SoakBatches) {
        SCOPED_TRACE("seed " + std::to_string(seed));
        // Comes before the content is drawn, so that a seed named in a failure brings back the
        // same mix.
        RandomSync::seed(seed);
        // The hero is carried from fight to fight, so the life lost in the last one is restored
        // here.
        heroData->setLife(1000);
        giveRandomPieces();
        giveRandomRelics();
        ASSERT_NO_THROW(playFight()) << describeFight();
        EXPECT_FALSE(fight->isBusy());
        EXPECT_FALSE(EducationNode::Instance()->unitManager->hasActiveUnit());
        expectFightIsFreed();
    }
}

INSTANTIATE_TEST_SUITE_P(Batches, EveryKindSoakTest, testing::Range(0, SoakBatches));

} // namespace
