/*
 * Times the game under a heavy load and gives the figures as one line of JSON. stageLateFight
 * fills the board and gives both sides health enough to last, then runBench drives that fight,
 * taking a sample of the update and one of the whole frame each time round. Percentiles are worked
 * out after the loop, and saving is timed last, on the run as the fight has left it.
 */
#include "playtest/Bench.h"

#include "battle/TripObject_Battle.h"
#include "engine/draw/Renderer.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "playtest/Staging.h"
#include "relics/RelicData.h"
#include "root/DataBaseManager.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "units/AbilityUnit.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <sys/resource.h>

namespace {

/// Enough that nobody falls while the clock runs.
constexpr int BenchHealth = 50'000'000;
constexpr int BenchRelics[] = {101, 102, 201, 202, 301, 302, 401, 402};
/// The pieces of a build are numbered from its hundred plus one.
constexpr int BenchBuilds = 12;
constexpr int SaveRepeats = 15;

// Takes a copy, so sorting leaves the caller's samples in their order. Of 15 samples the median is
// at index 15 * 50 / 100 = 7, the eighth. An empty list makes at() throw.
double percentile(std::vector<double> samples, std::size_t percent) {
    std::ranges::stable_sort(samples);
    return samples.at(samples.size() * percent / 100);
}

double millisecondsOf(const std::function<void()>& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Counts only what this thread spends on the processor, so time asleep or waiting for the disk is
// left out.
double threadMilliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

// cacheChapter runs before each clock starts, so only the update is measured.
double timeSaving() {
    std::vector<double> saves;
    for (int i = 0; i < SaveRepeats; ++i) {
        EducationData::Instance()->cacheChapter();
        const double start = threadMilliseconds();
        DataBaseManager::Instance()->update(Driver::FrameSeconds);
        saves.push_back(threadMilliseconds() - start);
    }
    return percentile(saves, 50);
}

double peakMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    // Linux gives ru_maxrss in kilobytes.
    return static_cast<double>(usage.ru_maxrss) / 1024;
}

} // namespace

std::string BenchReport::json() const {
    return fmt::format(
        R"({{"frameMs":{:.2f},"frameMsP99":{:.2f},"updateMs":{:.3f},"drawCalls":{},"saveMs":{:.2f},"peakRssMb":{:.0f}}})",
        frameMs, frameMsP99, updateMs, drawCalls, saveMs, peakRssMb);
}

// Cell 13, for example, gets piece (1 + 1) * 100 + 1 + 1 = 202, with 1 + 13 % 4 = 2 as the second
// argument.
TripObject_Battle* stageLateFight(Driver& driver) {
    ChapterData* run = Staging::startRun(driver)->chapterData;
    run->unlockLattices(ChapterData::totalLatticeCount);
    AbilityUnitActiveData* hero = run->heroActiveData;
    hero->addMaxHealth(BenchHealth);
    for (const int id : BenchRelics)
        hero->addRelicData(Staging::relic(id));
    // No three are alike, so the board stays full.
    for (int i = 0; i < ChapterData::totalLatticeCount; ++i)
        hero->addCard(Staging::piece((1 + i % BenchBuilds) * 100 + 1 + i / BenchBuilds, 1 + i % 4));

    TripObject_Battle* fight = Staging::startFight(driver);
    for (AbilityUnit* enemy : fight->enemyList)
        enemy->activeData->addMaxHealth(BenchHealth);
    return fight;
}

BenchReport runBench(Driver& driver, int frames) {
    const Ref<TripObject_Battle> fight = stageLateFight(driver);
    Application& application = driver.application();
    // Draws once before any clock starts, to keep the cost of the first picture out of the
    // samples.
    application.draw();
    EducationNode::Instance()->setAuto(true);
    fight->tryLeaveWaitToRollState();

    BenchReport report;
    std::vector<double> updates;
    std::vector<double> wholeFrames;
    for (int frame = 0; frame < frames; ++frame) {
        updates.push_back(millisecondsOf([&] { application.step(Driver::FrameSeconds); }));
        wholeFrames.push_back(updates.back() + millisecondsOf([&] {
                                  report.drawCalls = std::max(report.drawCalls, application.draw());
                                  Display::current().renderer().finish();
                              }));
    }
    // If the fight is over, some samples timed something else, so no report is made.
    if (TripObject_Battle::Instance() != fight)
        throw PlaytestFailure("The fight ended before the measurement did");

    report.frameMs = percentile(wholeFrames, 50);
    report.frameMsP99 = percentile(wholeFrames, 99);
    report.updateMs = percentile(updates, 50);
    report.saveMs = timeSaving();
    report.peakRssMb = peakMegabytes();
    return report;
}
