/*
 * Loads pieces from short JSON texts and checks what the configs make of them: tags, effects,
 * combined pieces, descriptions, draft weights and level-up goals. The fixture supplies loadCards,
 * which replaces or adds piece configs, and type, which finds one by id. Pieces 1, 2 and 3 are
 * named Sword, Clock and Giant in the expected texts. The last test calls the text filling
 * directly and needs no fixture.
 */
#include "PieceTest.h"
#include "pieces/CardBaseConditionActConfig.h"
#include "pieces/EffectText.h"
#include "pieces/RelateWeightConfig.h"
#include "pieces/dormant/CardAutoUpgradeLevelConfig.h"

using testing::ElementsAre;
using testing::HasSubstr;

using CardConfigTest = PieceTest;

namespace {

// Reduces the loaded effects to their type names in order, so that a dropped or misplaced effect
// shows in one comparison.
std::vector<std::string> effectTypesOf(const CardConfig* config) {
    std::vector<std::string> types;
    for (const auto& action : config->actionConfigList)
        types.push_back(action->type);
    return types;
}

} // namespace

TEST_F(CardConfigTest, APieceWithoutTagsCarriesItsOwnId) {
    EXPECT_THAT(type(1)->tagList, ElementsAre(TagType::soldier));
    // Piece 2 has no tags of its own, so its id 2, cast to TagType, takes their place.
    EXPECT_THAT(type(2)->tagList, ElementsAre(static_cast<TagType>(2)));
}

TEST_F(CardConfigTest, AMalformedEffectIsReportedAndTheRestOfThePieceLoads) {
    // Seven entries, of which the last is sound. The others have an unknown type, no condition, an
    // unknown condition, an unknown tag, an unknown sub effect and no object at all.
    loadCards(R"({"config": {"5": {"action": [
        {"type": "Juggle", "condition": {"type": "Order"}},
        {"type": "Cure"},
        {"type": "Fire", "condition": {"type": "Eclipse"}},
        {"type": "DeleteTarget", "tag": ["dragon"], "condition": {"type": "Order"}},
        {"type": "AddCoin", "condition": {"type": "Order"}, "sub": {"type": "Juggle"}},
        "no effect at all",
        {"type": "Atk", "condition": {"type": "Order"}}]}}})");

    EXPECT_THAT(effectTypesOf(type(5)), ElementsAre("Atk"));
    // Each message names the effect type and the piece. AddCoin is reported under its own name
    // although the unknown type sits in its sub effect. The bare string has no type to look for
    // and is not checked here.
    for (const std::string kind : {"Juggle", "Cure", "Fire", "DeleteTarget", "AddCoin"})
        EXPECT_TRUE(takeError("CardBaseActConfig Error, type : " + kind + " (card 5")) << kind;
}

TEST_F(CardConfigTest, CombinedPiecesGatherTheirSourcesByAscendingId) {
    // Listed out of order on purpose, since the result has to follow the ids and not the file.
    // Piece 99 does not exist and adds nothing.
    loadCards(R"({"config": {
        "30": {"sourceCards": [1], "action": [{"type": "Cure", "condition": {"type": "Order"}}]},
        "40": {"sourceCards": [30, 1, 99]},
        "20": {"sourceCards": [30]},
        "1": {"tag": ["wolf"], "action": [{"type": "Atk", "condition": {"type": "Order"}}]}}})");

    // Piece 20 is handled before 30 has taken Atk from piece 1, so it receives only Cure.
    EXPECT_THAT(effectTypesOf(type(20)), ElementsAre("Cure"));
    EXPECT_THAT(effectTypesOf(type(40)), ElementsAre("Cure", "Atk"));
    // Compares pointers: the combined piece shares the effect of its source and holds no copy.
    EXPECT_EQ(type(40)->actionConfigList[1], type(1)->actionConfigList[0]);
    EXPECT_TRUE(type(40)->hasTag(TagType::wolf));
}

TEST_F(CardConfigTest, EffectTextsFillTheirPlaceholders) {
    // Each row gives an effect without its outer braces, the level to describe and the expected
    // text. Rows without a condition get one in the loop below.
    const struct {
        // Where effect and condition both have a count, the condition's is shown: 5, not 2.
        // AddUnit names a piece once and drops unknown ids, so 1, 1, 1.5 and 99 give Sword/Clock,
        // while AddUnitByNoAtkObj repeats Sword/Sword.
        const char* effect;
        // Picks the entry of a list, starting at 1 and held within its ends: [2.5, 20] gives 2.5
        // at level 0 and 20 at level 6, and [10, 30] gives 30 at level 2.
        int level;
        // A condition's rate is a fraction, so 0.25 reads 25%, but the rate list of AbsorbBaseAtk
        // is shown as it stands. An unknown target piece empties the whole text. A sub effect's
        // text follows on a new line, or stands alone where the outer effect has none.
        const char* text;
    } cases[] = {
        {R"("type": "Atk", "value": [2.5, 20], "desc": "{value} at {level}")", 0, "2.5 at 0"},
        {R"("type": "Atk", "value": [2.5, 20], "desc": "{value} at {level}")", 6, "20 at 6"},
        {R"("type": "Atk", "desc": "{rate}% every {triggerRound}", "condition": {"type": "Order", "rate": 0.25, "triggerRound": 2})",
         1, "25% every 2"},
        {R"("type": "AbsorbBaseAtk", "rate": [10, 30], "desc": "+{rate}%")", 2, "+30%"},
        {R"("type": "AddAtkCount", "count": 2, "desc": "{count}", "condition": {"type": "TargetHurt", "count": 5})", 1,
         "5"},
        {R"("type": "AddUnit", "value": [1, 1, 1.5, 99], "count": [1, 2], "desc": "{count} {unitName} {unitLevel}")", 4,
         "2 Sword/Clock 4"},
        {R"("type": "AddUnitByNoAtkObj", "value": [1, 1], "unitLevel": 2, "desc": "{count} {unitName} {unitLevel}")", 4,
         "0 Sword/Sword 2"},
        {R"("type": "ConvertTargetById", "sourceList": [1], "targetList": [2, 3], "desc": "{sourceName}>{targetName}")",
         1, "Sword>Clock/Giant"},
        {R"("type": "MergeUnitToOthers", "card1": 1, "card2": 2, "card3": 3, "desc": "{card1}+{card2}={card3}")", 1,
         "Sword+Clock=Giant"},
        {R"("type": "MergeUnitToOthers", "card1": "none", "card2": 2, "desc": "{card1}+{card2}={card3}")", 1, "+="},
        {R"("type": "ReduceEnemyByTargetCount", "targetCard": 1, "desc": "{count} {targetCard}")", 1, "1 Sword"},
        {R"("type": "ReduceEnemyByTargetCount", "targetCard": 99, "desc": "{count} {targetCard}")", 1, ""},
        {R"("type": "Atk", "desc": "A", "sub": {"type": "Cure", "desc": "B", "condition": {"type": "None"}})", 1,
         "A\nB"},
        {R"("type": "Atk", "death": true, "sub": {"type": "Cure", "desc": "B", "condition": {"type": "None"}})", 1,
         "B"},
    };
    for (const auto& each : cases) {
        Dictionary effect = json(std::string("{") + each.effect + "}");
        // An effect without a condition is refused, as the malformed Cure above shows, so the rows
        // that do not care about it get a plain one.
        if (!effect.contains("condition"))
            effect["condition"] = json(R"({"type": "Order"})");
        EXPECT_EQ(CardBaseActConfig::build(effect)->getDesc(each.level), each.text) << each.effect;
    }
}

TEST_F(CardConfigTest, AGroupListsItsKnownPiecesWithTheHeroLast) {
    // Piece 99 is unknown. The random group that held only it and the empty group both vanish,
    // which leaves one.
    const auto group = DictionaryConvert::makeConfig<CardGroupConfig>(
        json(R"({"hero": 3, "cards": [1, 99], "random": [[2, 1], [99], []], "baseCard": [2]})"));
    EXPECT_EQ(group->randomCardList.size(), 1u);
    // Fixed pieces come first, then the random ones, then the hero. Piece 1 appears twice because
    // repeats are kept, and baseCard adds no second entry for piece 2.
    EXPECT_THAT(group->getAllCards(), ElementsAre(type(1), type(2), type(1), type(3)));
}

TEST_F(CardConfigTest, ARecipeAddsToDraftWeightsThatDidNotExist) {
    RelicAndCardRelateWeightConfig* weights = type(1)->relateWeightConfig;
    // The first call creates the entry and the second adds to it: 30 + 30 = 60. The new entry's
    // max is INT_MAX, so it sets no practical limit.
    weights->addCardWeight(2, 30);
    weights->addCardWeight(2, 30);
    EXPECT_EQ(weights->card[2]->value, 60);
    EXPECT_EQ(weights->card[2]->max, INT_MAX);
}

TEST_F(CardConfigTest, ALevelUpGoalShowsItsProgress) {
    const auto goal = DictionaryConvert::makeConfig<CardTempAutoUpgradeLevelConfig>(
        json(R"({"type": "DealTargetCardCount", "targetCard": 1, "exp": [10, 20]})"));
    // 7 is the progress. Level 5 lies past the two exp entries, so the last one, 20, is the goal.
    EXPECT_THAT(goal->config->getDesc(5, 7), AllOf(HasSubstr("7/20"), HasSubstr("Sword")));
}

TEST(EffectText, ANumberChoosesTheWordsThatGoWithIt) {
    // Within {value|…|…} the first wording is for 1 and the second for other numbers. Either may
    // be empty, and the second may contain {value} itself.
    const std::string text = "Eats {value|a Pig|{value} Pigs}{value||, one by one} for {count} {count|coin|coins}";
    // Only the placeholder asked for is filled. Both forms of {count} stay as they are, ready for
    // a later call.
    EXPECT_EQ(EffectText::fill(text, "{value}", 1), "Eats a Pig for {count} {count|coin|coins}");
    EXPECT_EQ(EffectText::fill(text, "{value}", 3), "Eats 3 Pigs, one by one for {count} {count|coin|coins}");
    // Without a closing brace there is no choice to make, so the text comes back unchanged.
    EXPECT_EQ(EffectText::fill("{value|unclosed", "{value}", 1), "{value|unclosed");
}
