/*
 * Makes random piece records for soak tests and prints the effects of a running fight. A record is
 * built as a dictionary with two random effects, either of which may carry one more below it, and
 * is then written out as JSON. The choices share one random stream, so adding, removing or
 * reordering a draw changes what a known seed produces from there on.
 */
#include "support/RandomContent.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardBaseActObject.h"
#include "board/CardUnit.h"
#include "engine/io/Json.h"
#include "foundation/IntConvert.h"
#include "pieces/CardBaseConditionActConfig.h"

#include <cstdlib>
#include <fmt/format.h>
#include <set>

namespace RandomContent {
namespace {

// The list is included with KIND defined to turn an entry into its text, so an entry added to the
// .def file joins the draw without a change here.
const std::vector<std::string> EffectKindNames = {
#define KIND(Kind) #Kind,
#include "pieces/EffectKinds.def"
#undef KIND
};

const std::vector<std::string> TriggerKindNames = {
#define KIND(Kind) #Kind,
#include "pieces/TriggerKinds.def"
#undef KIND
};

/// These can set themselves off again. They get a low chance, so that every chain dies out.
const std::set<std::string> SelfFeedingKinds = {"Copy",
                                                "AddUnit",
                                                "AddUnitByOwn",
                                                "AddUnitByAtkObj",
                                                "AddUnitByNoAtkObj",
                                                "AddLastDisappearUnit",
                                                "ConvertTarget",
                                                "ConvertTargetById",
                                                "Decompose",
                                                "Mix",
                                                "Move",
                                                "Atk",
                                                "Fire"};

// Fills the same set of keys whatever the kind. With mayChain false the effect gets no effect of
// its own, which ends the recursion after one level.
Dictionary randomEffect(bool mayChain) {
    const std::string kind = anyOf(EffectKindNames);
    const bool isSelfFeeding = SelfFeedingKinds.contains(kind);
    // A trigger is "Order" in at least half of the draws. The rate is 0.15 for a kind that can set
    // itself off, otherwise 1 in two cases out of three and 0.5 in the third.
    const Dictionary condition{{"type", oneIn(2) ? "Order" : anyOf(TriggerKindNames)},
                               {"rate", isSelfFeeding ? 0.15 : anyOf<double>({1, 1, 0.5})},
                               {"triggerRound", anyOf<int>({-1, -1, 2})},
                               {"count", 2},
                               {"target", "chest"},
                               {"targetCard", "chest"}};
    // Self-feeding kinds other than Mix have their value held at 1, the rest draw it from 0 to 3.
    Dictionary effect{{"type", kind},
                      {"value", std::vector{isSelfFeeding && kind != "Mix" ? 1 : anyOf<int>({0, 1, 2, 3})}},
                      {"targetType", anyOf<std::string>({"Self", "Range", "Range", "All", "Left", "UpList", "UpTop"})},
                      {"death", oneIn(5)},
                      {"condition", condition},
                      {"targetTag", "chest"},
                      {"tag", std::vector{"chest", "soldier"}},
                      {"rate", std::vector{20}},
                      {"sourceList", std::vector{1, 3}},
                      {"targetList", std::vector{2, 6}},
                      {"card1", 1},
                      {"card2", 3},
                      {"card3", 6}};
    const bool countsByLevel =
        kind.starts_with("AddUnit") || kind == "HurtCard" || kind == "AddPackageCardByEmptyLattice";
    // These kinds take their count as a list, the others as a plain number, so the JSON type has
    // to change with the kind.
    effect["count"] = countsByLevel ? Value(std::vector{anyOf<int>({0, 1, 2})}) : Value(anyOf<int>({-1, 0, 1, 2}));
    effect["targetCard"] = oneIn(2) ? "chest" : "3";
    // mayChain is tested first, so no random number is used up when chaining is off.
    if (mayChain && oneIn(5))
        effect["sub"] = randomEffect(false);
    return effect;
}

} // namespace

bool oneIn(int odds) {
    return IntConvert::toCCRandomIndex(odds) == 0;
}

std::string pieceRecord() {
    return Json::write(Dictionary{{"tag", std::vector{anyOf<std::string>({"chest", "soldier", "wolf"})}},
                                  {"value", 3},
                                  {"action", List{randomEffect(true), randomEffect(true)}}});
}

int soakLength(const char* variable, int usual) {
    const char* asked = std::getenv(variable);
    // A variable that is set but does not start with a number gives 0, not the usual length.
    return asked ? std::atoi(asked) : usual;
}

std::string describeEffects(const TripObject_Battle& fight) {
    std::string text;
    for (const auto& square : fight.getAllLattices(true)) {
        for (const auto& piece : square->cardUnitList) {
            text += piece->hasActObject->result() ? "\nacting:" : "\nresting:";
            // Starts at each of the piece's effects and follows subActObj until it is null, so
            // chained effects are printed right after the one that holds them.
            for (const auto& first : piece->actObjectList)
                for (const CardBaseActObject* effect = first; effect; effect = effect->subActObj)
                    text += fmt::format(" {}/{} x{}", effect->actConfig()->type, effect->conditionConfig()->type,
                                        effect->actCount);
        }
    }
    return text;
}

} // namespace RandomContent
