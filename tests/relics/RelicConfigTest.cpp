/*
 * Checks how relics are read from their configuration and how they behave as data: reported
 * errors, descriptions, level limits, wear and the rule for being offered. The configs come from
 * short JSON texts, mostly through defineRelic(), which lets each case state only the keys it is
 * about.
 */
#include "relics/RelicTest.h"

#include "relics/RelicConfigRoot.h"
#include "relics/RelicMissionConfig.h"
#include "relics/RelicUnlockConfig.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"

using RelicConfigTest = RelicTest;

TEST_F(RelicConfigTest, BadRelicsAndMissionsAreReportedAndTheRestLoads) {
    // The relics fail for an unknown kind, an unknown trigger and a missing condition, and the
    // missions for an unknown type and for None. One relic and one mission are left. The range has
    // the same number at both ends, so both ends must count as inside it.
    const auto root = DictionaryConvert::makeConfig<RelicConfigRoot>(json(R"({"tempRelicRange": [10307, 10307],
        "config": {"1": {"eftType": "Wish", "condition": {"type": "Merge"}},
                   "2": {"eftType": "Cure", "condition": {"type": "Sunrise"}},
                   "3": {"eftType": "AddCoin"},
                   "10307": {"eftType": "Cure", "condition": {"type": "Merge"}}},
        "mission": {"1": {"type": "Dance"}, "2": {"type": "None"}, "3": {"type": "Merge"}}})"));
    for (const char* culprit : {"Wish", "Sunrise", "AddCoin", "Dance", "None"})
        EXPECT_TRUE(takeError(culprit)) << culprit;
    root->resetRelicConfigByType(EducationData::Instance());
    ASSERT_EQ(countOf(root->tempRelicConfigList), 1);
    // The group is the id without its last two digits: 10307 gives 103.
    EXPECT_EQ(root->configList.at(0)->group, 103);
    EXPECT_EQ(countOf(root->missionConfigList), 1);
}

TEST_F(RelicConfigTest, DescriptionsFillThePlaceholdersOfKindAndTrigger) {
    // The keys column belongs to the kind and the when column to the trigger. Wolf and pig differ
    // so that a tag taken from the wrong side shows up.
    const struct {
        std::string kind, trigger, keys, when, expected;
    } cases[] = {
        {"AddAtkByCard", "Kill", R"("desc": "{targetTag} {count2} {targetName}", "targetTag": "wolf")",
         R"("targetTag": "pig")", CardConfig::getTagName(TagType::wolf) + " 4 " + CardConfig::getTagName(TagType::pig)},
        {"SaveDefence", "HurtTarget", R"("desc": "{value100} {hurtCount}")", R"("count": 3)", "25 3"},
        {"AddUnit", "Merge", R"("desc": "{count}[{cardName}]", "count": 2, "cardId": 99999)", "", "2[]"},
        {"AddAtkToCard", "Merge", R"("desc": "{cardName}!", "cardId": 99999)", "", ""},
        {"AddAtkRateByGift", "Merge", R"("desc": "{count} {currentValue}")", "", "0 0"},
    };
    for (const auto& each : cases)
        EXPECT_EQ(defineRelic(each.kind, 0.25f, each.trigger, each.keys, each.when)->getDesc(1), each.expected);
}

TEST_F(RelicConfigTest, LevelsStayWithinTheRelicsRange) {
    RelicConfig* kind = defineRelic("Cure", 0, "Merge", R"("lv": 2)");
    const auto relic = kind->getRelicData();
    // Starting at its own lowest level of 2, the relic is stopped at 3 from above and at 2 from
    // below.
    relic->addLevel(5);
    EXPECT_EQ(relic->level, 3);
    relic->setLevel(0);
    EXPECT_EQ(relic->level, 2);

    RelicConfig* recipe = defineRelic("AddMergeUnit", 0, "EveryBattle");
    // The values are piece levels here. The third entry asks for level 7, so the recipe ends at
    // its second level.
    recipe->value = {2, 3, 7};
    EXPECT_EQ(recipe->getMaxLevel(), 2) << "no piece can reach level 7 yet";
}

TEST_F(RelicConfigTest, ATemporaryRelicWearsOutAndItsCopyRemembersHowFar) {
    const auto relic = defineRelic("Cure", 0, "Merge")->getTempRelicData();
    relic->addBattleCount(1);
    // Nine uses do not wear it out, because this relic counts battles. One battle of two gives the
    // fill of 0.5, and the second ends it.
    relic->addUseCount(9);
    EXPECT_FALSE(relic->isOver());
    EXPECT_EQ(relic->copy()->bgFillAmount(), 0.5f);
    relic->addBattleCount(1);
    EXPECT_TRUE(relic->copy()->isOver());
}

TEST_F(RelicConfigTest, ARelicIsOfferedOnlyOnceTheRunMeetsItsRule) {
    // Takes the inside of the unlockCondition object without its braces, and defines a new relic
    // for each question.
    const auto isOffered = [this](const std::string& kind, const std::string& rule) {
        const RelicConfig* relic = defineRelic(kind, 0, "Merge", R"("unlockCondition": {)" + rule + "}");
        return relic->unlockConfig->checkIsUnlock(relic, run->chapterData);
    };
    // Piece 2001 is owned only as an attachment to the Sword, which is why asking for it by id
    // fails below.
    give(Sword)->addAttachCardData(Staging::piece(2001));
    EXPECT_TRUE(isOffered("Cure", R"("cards": [1], "unlockBattle": 1, "needAdvanceCard": true)"));
    EXPECT_FALSE(isOffered("Cure", R"("unlockBattle": 2)"));
    EXPECT_FALSE(isOffered("Cure", R"("cards": [1, 2001])")) << "attached pieces do not count here";
    // The rule is empty, so this refusal comes from the kind of relic and not from a condition.
    EXPECT_FALSE(isOffered("AddMergeUnit", "")) << "legendary recipes belong to endless runs";
}
