/*
 * Walks through every adventure event in the loaded configuration and checks that its texts name
 * the effects they bring. An option's effects are looked up in getDesc2(), those of its possible
 * results in each result's getDesc().
 */
#include "support/GameTest.h"

#include "pieces/CardConfigRoot.h"
#include "root/EducationData.h"
#include "runs/AdventureConfigRoot.h"

namespace {

using ShippedEvents = GameTest;

/// What an English text must hold to have told of the effect.
std::string mentionOf(const AdventureEftConfig& effect) {
    // The default case looks for the number right before a tag. A value of 5 is searched as "5<",
    // so a text with "50<" does not pass for it.
    switch (effect.eftType) {
    case AdventureEftType::AddCard:
    case AdventureEftType::GetCard:
        return CardConfigRoot::loaded()->getConfig(effect.value)->name();
    case AdventureEftType::DeleteCard:
        return "random piece";
    case AdventureEftType::GetRelic:
        return "random relic";
    default:
        return std::to_string(effect.value) + "<";
    }
}

// The text is attached to the second check only, because HasSubstr already prints it when it
// fails.
void expectToldOf(const Refs<AdventureEftConfig>& effects, const std::string& text) {
    constexpr int Rubble = 91, Thorn = 92, Cobweb = 93;
    for (const AdventureEftConfig* effect : effects) {
        EXPECT_THAT(text, testing::HasSubstr(mentionOf(*effect)));
        // Junk that is kept can be sold from the bag, so it is no price.
        if (effect->eftType == AdventureEftType::GetCard)
            EXPECT_THAT(effect->value, testing::Not(testing::AnyOf(Rubble, Thorn, Cobweb))) << text;
    }
}

} // namespace

TEST_F(ShippedEvents, TellOfEverythingTheyGiveAndTake) {
    for (const AdventureConfig* event : EducationData::Instance()->adventureConfigRoot()->configList)
        for (const AdventureSelectConfig* option : event->selectList) {
            expectToldOf(option->eftConfigs, option->getDesc2());
            for (const AdventureSelectResultConfig* result : option->resultList)
                expectToldOf(result->eftConfigs, result->getDesc());
        }
}
