/*
 * Runs an Endless game through playRun and hooks a guardian into its frames. The guardian opens a
 * sample when a fight has its units, completes it once the run is back at choosing a stop, and
 * hands it to the caller. Meanwhile it keeps the hero alive, ends long fights and collects
 * unreadable labels.
 */
#include "playtest/Endurance.h"

#include "battle/TripObject_Battle.h"
#include "engine/draw/Text.h"
#include "engine/scene/Node.h"
#include "playtest/Targets.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData_Endless.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActiveData.h"

#include <unistd.h>

#include <fstream>

namespace {

constexpr int RoundsBeforeHelp = 4;
constexpr int FramesPerReading = 20;
constexpr int MostDigits = 7;

double residentMegabytes() {
    // The counts in statm are in pages: 25600 resident pages of 4096 bytes make 100 MB. If the
    // file cannot be read, both stay 0 and so does the result.
    double totalPages = 0, residentPages = 0;
    std::ifstream("/proc/self/statm") >> totalPages >> residentPages;
    return residentPages * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1024 * 1024);
}

int longestRunOfDigits(const std::string& text) {
    int longest = 0, run = 0;
    // Unsigned, because isdigit is undefined for the negative values that bytes of non-ASCII text
    // can have as plain char.
    for (const unsigned char each : text) {
        // Any other character ends a run, so "12,345" counts 3, not 5.
        run = std::isdigit(each) ? run + 1 : 0;
        longest = std::max(longest, run);
    }
    return longest;
}

bool isUnreadable(const Text& label) {
    const std::string text = label.plainText();
    const auto holds = [&text](const char* word) { return text.find(word) != std::string::npos; };
    const int digits = longestRunOfDigits(text);
    // Seven digits in a row still pass and eight do not. Overflow matters only for labels that
    // contain a digit.
    return holds("NaN") || holds("Infinity") || holds("E+") || holds("e+") || digits > MostDigits ||
           (digits > 0 && label.overflows());
}

class Guardian {
public:
    explicit Guardian(std::function<void(const EnduranceSample&)> afterFight) : afterFight(std::move(afterFight)) {}

    void afterFrame() {
        const BattleObject* run = EducationNode::Instance()->battleObject;
        if (!run)
            return;
        // The sample stays open while a fight exists, and is finished only after it is gone and a
        // stop can be chosen.
        if (const TripObject_Battle* fight = TripObject_Battle::Instance())
            watch(*fight);
        else if (run->isSelectTripState() && sample)
            finishSample(*run);
        if (++frames % FramesPerReading == 0)
            readLabels();
    }

    std::set<std::string> unreadable;

private:
    void watch(const TripObject_Battle& fight) {
        // The fight object can be there before its hero and enemies are.
        if (!fight.hero || fight.enemyList.empty())
            return;
        // An open sample marks this fight as prepared, so the death hook is added once and the
        // enemy is measured before the fight wears it down.
        if (!sample) {
            const AbilityUnit* enemy = fight.enemyList.front();
            sample = {.enemyHealth = enemy->maxHp(), .enemyAttack = enemy->atkValue()};
            fight.hero->onPrepareDeathAction.add(
                unowned([](AbilityUnit::PrepareDeathParameter* death) { death->setCanReview(true); }));
        }
        // Help starts in round 5. The loop walks a copy, so it stays valid if a death changes
        // enemyList.
        if (fight.currentRound() > RoundsBeforeHelp && fight.isInSoldierActState())
            for (AbilityUnit* enemy : snapshot(fight.enemyList))
                enemy->activeData->setLife(0);
    }

    void finishSample(const BattleObject& run) {
        // The cast counts on runEndurance having set the chapter to Endless.
        sample->floor = as<ChapterData_Endless>(run.chapterData)->level();
        sample->liveObjects = Object::liveCount();
        sample->pieces = static_cast<int>(run.heroActiveData()->getAllOwnCardData(/*containAttach=*/true).size());
        sample->residentMb = residentMegabytes();
        // Empties `sample` before the callback runs, which lets the next fight open a new one.
        afterFight(*std::exchange(sample, std::nullopt));
    }

    void readLabels() {
        for (const Text* label : Targets::visibleTexts())
            if (isUnreadable(*label))
                unreadable.insert(label->node->name + ": " + label->plainText());
    }

    std::function<void(const EnduranceSample&)> afterFight;
    std::optional<EnduranceSample> sample;
    int frames = 0;
};

} // namespace

std::string EnduranceSample::json() const {
    return fmt::format(R"({{"floor":{},"liveObjects":{},"pieces":{},"residentMb":{:.1f},"enemyHealth":{:.3g},)"
                       R"("enemyAttack":{:.3g}}})",
                       floor, liveObjects, pieces, residentMb, enemyHealth, enemyAttack);
}

EnduranceReport runEndurance(Driver& driver, RunOptions options,
                             const std::function<void(const EnduranceSample&)>& afterFight) {
    Guardian guardian(afterFight);
    // Replaces whatever chapter and frame hook the caller had put into the options.
    options.chapter = ChapterType::Endless;
    options.afterFrame = [&guardian] { guardian.afterFrame(); };
    const RunReport run = playRun(driver, options);
    return {run, guardian.unreadable};
}
