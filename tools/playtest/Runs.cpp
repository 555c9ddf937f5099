/*
 * Plays one run from the menu to its end and records what happened on the way. After entering a
 * chapter it advances frame by frame, with the greedy player or the game's auto-play making the
 * choices. After each frame it compares the game's state with what it saw before, and so notices
 * new stops, fights, rounds and shops without any call from the game. The same observations feed
 * the stall check. Belongings are read once, when the run is over.
 */
#include "playtest/Runs.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/Numbers.h"
#include "playtest/GreedyPlayer.h"
#include "playtest/Staging.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterData_Endless.h"
#include "runs/TripData.h"
#include "screens/choices/CardShopUI.h"
#include "screens/pieces/CardDataUpgradeSelectUI.h"
#include "screens/widgets/SelectCardNode.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActiveData.h"

#include <chrono>
#include <fmt/format.h>

namespace {

/// No round and no stop on the map takes this many game seconds.
constexpr double StallSeconds = 900;

// Good for a single run: the report and the marks of what was last seen are never reset.
class RunPlayer {
public:
    RunPlayer(Driver& driver, const RunOptions& options) : driver(driver), options(options) {}

    RunReport play() {
        const auto began = std::chrono::steady_clock::now();
        // The driver's log may hold errors from earlier runs. With 3 before and 5 after, this run
        // is charged with 2.
        const auto earlierErrors = driver.log.errors.size();
        enter();
        report.result = playToEnd();
        // The last frame may have left auto-play on, and it would carry over into whatever comes
        // next.
        game->setAuto(false);
        noteBelongings();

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
        if (options.allTalents)
            Staging::buyEveryTalent();
        // Zero or less means no build, and the greedy player then gets null and leans towards
        // none.
        const CardGroupConfig* build = options.build > 0 ? Staging::chooseBuild(options.build) : nullptr;
        game->tryContinueBattle(chapter);
        run = game->battleObject;
        run->setSkipAnimation(options.skipAnimations);
        // Under any other policy `player` stays empty, and auto-play decides everything.
        if (options.policy == RunOptions::Policy::Greedy)
            player.emplace(run, build);
    }

    RunReport::Result playToEnd() {
        // The run is over once the game no longer holds this very object, which is why the result
        // is read through `run` and not through `game`.
        while (game->battleObject == run) {
            if (options.maxFloor > 0 && report.floor >= options.maxFloor)
                return RunReport::Result::Capped;
            // Measured from the last new stop or round, not from the start: with progress at 100
            // seconds, the run counts as stalled once it passes 1000.
            if (report.gameSeconds - lastProgress > StallSeconds) {
                Log::error("Stalled on floor {} under {}", report.floor,
                           UIManager::Instance()->uiList.back()->className());
                return RunReport::Result::Stalled;
            }
            // Decided anew in each frame: auto-play is off when the player has just acted, and on
            // when it had no opinion or there is no player.
            game->setAuto(!player || !player->act());
            driver.step(1, options.step);
            report.gameSeconds += options.step;
            noteProgress();
            if (options.afterFrame)
                options.afterFrame();
        }
        return run->battleResult() == BattleObject::BattleResult::Success ? RunReport::Result::Won
                                                                          : RunReport::Result::Lost;
    }

    void noteProgress() {
        // The current stop may be null for a while. `lastTrip` keeps its value then, so coming
        // back to the same stop is not taken for progress.
        if (run->currentTripData() && run->currentTripData() != lastTrip) {
            lastTrip = run->currentTripData();
            report.floor = std::max(report.floor, floorOf(*run->chapterData));
            lastProgress = report.gameSeconds;
        }
        if (TripObject_Battle* now = TripObject_Battle::Instance())
            noteFight(*now);
        // `noteVisit` makes the two equal, so a stop yields one visit at most. Until wares turn
        // up, the search is repeated in each frame.
        if (lastTrip != lastVisited)
            lookForWares();
    }

    void lookForWares() {
        std::vector<int> prices;
        if (const auto* shop = UIManager::Instance()->GetUI<CardShopUI>(); shop && !shop->isClosing()) {
            for (const SelectCardNode* cell : shop->selectCardNodes)
                prices.push_back(cell->data->cost());
            noteVisit("Shop", prices);
        } else if (const auto* yard = UIManager::Instance()->GetUI<CardDataUpgradeSelectUI>();
                   yard && !yard->isClosing()) {
            // An upgrade's price depends on the piece's present level, and pieces at the highest
            // level have none. If all are there, the list stays empty and the visit counts as one
            // where nothing could be bought.
            for (const CardData* piece : run->chapterData->getAllOwnCardData(/*containAttach=*/false))
                if (piece->level() < yard->cardMaxLevel())
                    prices.push_back(CardDataUpgradeSelectUI::getCardCost(piece->level()));
            noteVisit("Upgrade", prices);
        }
    }

    void noteVisit(const std::string& type, const std::vector<int>& prices) {
        // Taken in the first frame that shows the window, before the greedy player gets a turn in
        // it. A price equal to the purse is affordable: 50 coins will do for 50, but not for 51.
        const int coins = run->heroActiveData()->coinCount();
        lastVisited = lastTrip;
        report.visits.push_back(
            {.type = type,
             .region = run->chapterData->bossIndex,
             .coins = coins,
             .couldBuy = std::ranges::any_of(prices, [coins](int price) { return price <= coins; })});
    }

    void noteFight(TripObject_Battle& now) {
        // A blow may take health below zero; the report stops at zero.
        const int health = std::max(roundToInt(run->heroActiveData()->currentHp()), 0);
        // A fight is known by its object. `fight` starts out empty, so the first call adds a
        // record, and `back` below has one to return.
        if (&now != fight) {
            fight = &now;
            report.fights.push_back({.type = now.tripConfig()->battleType,
                                     .region = run->chapterData->bossIndex,
                                     .enemy = now.frontEnemy() ? now.frontEnemy()->activeData->id : 0,
                                     .healthBefore = health,
                                     .pieces = countOf(now.getAllCards())});
        }
        FightReport& record = report.fights.back();
        // Overwritten in every frame, so what remains is the health last seen before the fight's
        // object went away.
        record.healthAfter = health;
        if (!now.damageDataList.empty())
            record.bestPiece =
                std::ranges::max(now.damageDataList, {}, [](const auto& each) { return each->value; })->cardData->id;
        // A fight counts the round after its last as it finds that no enemy is left.
        if (now.isInSoldierActState() && now.currentRound() > record.rounds) {
            // Only a higher round counts as progress, so a round that never ends still runs into
            // the stall limit.
            record.rounds = now.currentRound();
            lastProgress = report.gameSeconds;
        }
    }

    void noteBelongings() {
        report.bosses = run->chapterData->bossIndex;
        report.builds = run->heroActiveData()->dealGroupList;
        for (const RelicData* relic : run->heroActiveData()->relicDataList)
            report.relics.push_back(relic->id);
    }

    // The endless chapter keeps its own count. Elsewhere the floor is the index, from zero, of the
    // layer that holds the current stop.
    static int floorOf(const ChapterData& chapter) {
        if (const auto* endless = dynamic_cast<const ChapterData_Endless*>(&chapter))
            return endless->level();
        const auto holdsCurrent = [&](const TripLayer& layer) { return contains(layer, chapter.currentTripData); };
        return static_cast<int>(std::ranges::find_if(chapter.tripDataList, holdsCurrent) -
                                chapter.tripDataList.begin());
    }

    Driver& driver;
    // A reference, so the caller's options must outlive the call to `play`.
    const RunOptions& options;
    EducationNode* game = EducationNode::Instance();
    Ref<BattleObject> run;
    Ref<TripData> lastTrip, lastVisited;
    Handle<TripObject_Battle> fight;
    std::optional<GreedyPlayer> player;
    // In game seconds, on the same clock as `report.gameSeconds`.
    double lastProgress = 0;
    RunReport report;
};

} // namespace

std::string FightReport::json() const {
    // Doubled braces come out as single ones, since `fmt` takes a lone brace for a field.
    return fmt::format(R"({{"type":"{}","region":{},"enemy":{},"rounds":{},"healthBefore":{},"healthAfter":{},)"
                       R"("pieces":{},"bestPiece":{}}})",
                       enumName(type), region, enemy, rounds, healthBefore, healthAfter, pieces, bestPiece);
}

std::string VisitReport::json() const {
    return fmt::format(R"({{"type":"{}","region":{},"coins":{},"couldBuy":{}}})", type, region, coins, couldBuy);
}

std::string RunReport::json() const {
    // In the order of the enumerators of `Result`, which serve as indices below; a new one needs
    // its name here, or `at` throws.
    constexpr std::array Names{"won", "lost", "capped", "stalled"};
    int rounds = 0;
    std::vector<std::string> fightLog, visitLog;
    for (const FightReport& fight : fights) {
        // The total is not stored in the report but summed up from the fights here.
        rounds += fight.rounds;
        fightLog.push_back(fight.json());
    }
    for (const VisitReport& visit : visits)
        visitLog.push_back(visit.json());
    return fmt::format(R"({{"seed":{},"result":"{}","floor":{},"bosses":{},"fights":{},"rounds":{},)"
                       R"("gameSeconds":{:.1f},"wallSeconds":{:.2f},"errors":{},"builds":[{}],"relics":[{}],)"
                       R"("fightLog":[{}],"visitLog":[{}]}})",
                       seed, Names.at(static_cast<std::size_t>(result)), floor, bosses, fights.size(), rounds,
                       gameSeconds, wallSeconds, errors, fmt::join(builds, ","), fmt::join(relics, ","),
                       fmt::join(fightLog, ","), fmt::join(visitLog, ","));
}

RunReport playRun(Driver& driver, const RunOptions& options) {
    return RunPlayer(driver, options).play();
}
