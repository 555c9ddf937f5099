#include "playtest/Runs.h"

#include "app/EducationNode.h"
#include "battle/TripObject_Battle.h"
#include "data/EducationData.h"
#include "playtest/Staging.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterData_Endless.h"
#include "runs/TripData.h"

#include <chrono>

namespace {

/// No round and no stop on the map takes this many game seconds.
constexpr double StallSeconds = 900;

class RunPlayer {
public:
    RunPlayer(Driver& driver, const RunOptions& options) : driver(driver), options(options) {}

    RunReport play() {
        const auto began = std::chrono::steady_clock::now();
        const auto earlierErrors = driver.log.errors.size();
        enter();
        report.result = playToEnd();
        game->setAuto(false);

        report.seed = driver.options.seed;
        report.wallSeconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - began).count();
        report.errors = static_cast<int>(driver.log.errors.size() - earlierErrors);
        return report;
    }

private:
    void enter() {
        Staging::openMenu(driver);
        ChapterData* chapter = firstWhere(game->mainData->chapterDataRoot()->dataList,
                                          [this](ChapterData* each) { return each->config->type == options.chapter; });
        if (!chapter)
            throw PlaytestFailure("The content has no chapter of that type");
        game->tryContinueBattle(chapter);
        run = game->battleObject;
        run->setSkipAnimation(options.skipAnimations);
        game->setAuto(true);
    }

    RunReport::Result playToEnd() {
        while (game->battleObject == run) {
            if (options.maxFloor > 0 && report.floor >= options.maxFloor)
                return RunReport::Result::Capped;
            if (report.gameSeconds - lastProgress > StallSeconds) {
                Log::error("Stalled on floor {} under {}", report.floor,
                           UIManager::Instance()->uiList.back()->className());
                return RunReport::Result::Stalled;
            }
            driver.step();
            report.gameSeconds += Driver::kFrame;
            noteProgress();
        }
        return run->battleResult() == BattleObject::BattleResult::Success ? RunReport::Result::Won
                                                                          : RunReport::Result::Lost;
    }

    void noteProgress() {
        if (run->currentTripData() && run->currentTripData() != lastTrip) {
            lastTrip = run->currentTripData();
            report.floor = std::max(report.floor, floorOf(*run->chapterData));
            lastProgress = report.gameSeconds;
        }
        TripObject_Battle* now = TripObject_Battle::Instance();
        if (now && now != fight) {
            fight = now;
            round = 0;
            ++report.fights;
        }
        // A fight counts the round after its last as it finds that no enemy is left.
        if (now && now->isInSoldierActState() && now->currentRound() > round) {
            round = now->currentRound();
            ++report.rounds;
            lastProgress = report.gameSeconds;
        }
    }

    static int floorOf(const ChapterData& chapter) {
        if (const auto* endless = dynamic_cast<const ChapterData_Endless*>(&chapter))
            return endless->level();
        const auto holdsCurrent = [&](const TripLayer& layer) { return contains(layer, chapter.currentTripData); };
        return static_cast<int>(std::ranges::find_if(chapter.tripDataList, holdsCurrent) -
                                chapter.tripDataList.begin());
    }

    Driver& driver;
    const RunOptions& options;
    EducationNode* game = EducationNode::Instance();
    Ref<BattleObject> run;
    Ref<TripData> lastTrip;
    Handle<TripObject_Battle> fight;
    int round = 0;
    double lastProgress = 0;
    RunReport report;
};

} // namespace

std::string RunReport::json() const {
    constexpr std::array Names{"won", "lost", "capped", "stalled"};
    return fmt::format(R"({{"seed":{},"result":"{}","floor":{},"fights":{},"rounds":{},"gameSeconds":{:.1f},)"
                       R"("wallSeconds":{:.2f},"errors":{}}})",
                       seed, Names.at(static_cast<std::size_t>(result)), floor, fights, rounds, gameSeconds,
                       wallSeconds, errors);
}

RunReport playRun(Driver& driver, const RunOptions& options) {
    return RunPlayer(driver, options).play();
}
