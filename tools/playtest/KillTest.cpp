/*
 * Forks processes that play on the same saves and kills them one by one, with a journal in shared
 * memory as the link between them. The parent sets the stage back, forks, waits for the stage that
 * the child reports, and kills it after a random delay. The child compares the save it opens with
 * the journal, then plays and notes each save as it is written. A child that ends in any other way
 * than by the kill makes the test fail.
 */
#include "playtest/KillTest.h"

#include "data/FileUtils.h"
#include "data/StreamingAccess.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "playtest/Runs.h"
#include "playtest/ScratchFolder.h"
#include "playtest/Staging.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"

#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <random>
#include <thread>

namespace {

/// Real time in which a victim plays through several stops, and so through many saves.
constexpr int LongestLifeMicroseconds = 300'000;
/// One kill in this many does not wait for the game to start.
constexpr int EarlyKillOdds = 5;

/// What a victim leaves behind for the next, in memory that outlives it.
struct Journal {
    // The order counts: the parent waits with `<`, so a later stage also ends the wait for an
    // earlier one.
    enum class Stage { Born, Starting, Playing };

    std::atomic<Stage> stage = Stage::Born;
    KillReport report;

    /// Safe against a kill at any instant: an entry counts only once it is whole.
    void note(std::size_t digest) {
        // Three slots keep the last two entries intact while a third is written. With a count of 4
        // they are in slots 1 and 0, and the new one goes to slot 2. A kill before the count moves
        // leaves the old pair in force.
        digests[(count + 1) % digests.size()] = digest;
        ++count;
    }
    std::size_t last() const { return digests[count % digests.size()]; }
    // Adding the size less one steps back without wrapping below zero.
    std::size_t lastButOne() const { return digests[(count + digests.size() - 1) % digests.size()]; }
    bool isEmpty() const { return count == 0; }

private:
    std::array<std::size_t, 3> digests{};
    std::atomic<std::size_t> count = 0;
};

std::shared_ptr<Journal> makeSharedJournal() {
    // The mapping has to be shared: with a private one, a child's notes would stay in its own copy
    // and be lost with it.
    void* memory = mmap(nullptr, sizeof(Journal), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED)
        throw PlaytestFailure("Cannot share memory between processes");
    return {new (memory) Journal, [](Journal* journal) { munmap(journal, sizeof(Journal)); }};
}

std::size_t digestOf(const Value& slot) {
    // `std::hash` promises equal results only within one run of a program, which is enough here,
    // as the processes are forks of one another.
    return std::hash<std::string>{}(Json::write(slot));
}

void checkOpenedSave(Journal& journal) {
    const auto store = create<StreamingAccess>();
    store->openDBAsync([] {});
    const std::size_t opened = digestOf(store->exportDB());
    if (store->loadBackUpFile)
        throw PlaytestFailure("The kill left the slot unreadable");
    if (!journal.isEmpty() && opened != journal.last()) {
        if (opened != journal.lastButOne())
            throw PlaytestFailure("The save that opened is neither the last nor the last but one");
        ++journal.report.openedLastButOne;
    }
    // What opened is now the base for the next comparison. Say A and B were noted and A opened: if
    // C is then noted but killed before it takes A's place, A opens again, and it passes as the
    // last but one only because it was noted here.
    journal.note(opened);
}

void noteEverySave(Journal& journal) {
    Files::setWriteFault([&journal](Files::WriteStep step, const std::filesystem::path& file) {
        // At this step the new save is still in its temporary file, so it is noted before it can
        // be the one that opens.
        if (step == Files::WriteStep::Sync && file.extension() == ".save")
            journal.note(digestOf(Json::parse(FileUtils::readFileStrByStream(file.string() + ".tmp"))));
        return false;
    });
}

void continueSavedRun(Driver& driver, Journal& journal) {
    EducationNode* game = EducationNode::Instance();
    if (!game->mainData->chapterDataRoot()->datas.get(Staging::FirstRoadChapter)->isStay)
        return;
    Staging::openMenu(driver);
    driver.click("continueNormalBtn");
    driver.waitUntil("the saved run", [game] { return game->battleObject; });
    ++journal.report.continued;
}

[[noreturn]] void playUntilKilled(const Driver::Options& options, Journal& journal) {
    try {
        Driver driver(options);
        // The parent kills no earlier than `Starting`, so this check is complete in every life.
        // The hook goes in before `boot`, so that saves made during the start are noted too.
        checkOpenedSave(journal);
        noteEverySave(journal);
        journal.stage = Journal::Stage::Starting;
        driver.boot();
        continueSavedRun(driver, journal);

        // The seed rises by one with each life, so every other process skips animations.
        RunOptions run{.skipAnimations = options.seed % 2 == 0};
        run.afterFrame = [&] {
            if (!driver.log.errors.empty())
                throw PlaytestFailure("An error was logged");
            journal.stage = Journal::Stage::Playing;
        };
        while (playRun(driver, run).isClean()) {
        }
    } catch (const std::exception& problem) {
        Log::error("{}", problem.what());
    }
    // Reaching this point is a failure, since a victim is meant to play until it is killed.
    // `_exit` also skips the exit handlers inherited from the parent.
    _exit(EXIT_FAILURE);
}

/// False when the process had already ended by itself.
bool killOnceReached(pid_t victim, const Journal& journal, Journal::Stage stage, std::chrono::microseconds delay) {
    int status = 0;
    while (journal.stage < stage) {
        // With `WNOHANG`, zero means that the child is still running.
        if (waitpid(victim, &status, WNOHANG) != 0)
            return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    std::this_thread::sleep_for(delay);
    kill(victim, SIGKILL);
    // The child may have ended by itself during the delay. The signal then changes nothing, and
    // the status shows its own end instead of SIGKILL.
    return waitpid(victim, &status, 0) == victim && WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL;
}

} // namespace

std::string KillReport::json() const {
    return Json::write(Dictionary{{"kills", kills}, {"openedLastButOne", openedLastButOne}, {"continued", continued}});
}

KillReport runKillTest(Driver::Options options, int kills) {
    const ScratchFolder scratch;
    if (options.dataDir.empty())
        options.dataDir = scratch.path / "saves";
    const auto journal = makeSharedJournal();
    std::mt19937 random(static_cast<unsigned>(options.seed));

    // One more process than kills, since it takes a start to judge the kill before it.
    for (int life = 0; life <= kills; ++life, ++options.seed) {
        // Must come before the fork: the stage left by the previous process would otherwise end
        // the wait at once.
        journal->stage = Journal::Stage::Born;
        const pid_t victim = fork();
        if (victim < 0)
            throw PlaytestFailure("Cannot start another process");
        if (victim == 0) {
            // Ends the child along with the parent, so that no game plays on if the test itself
            // dies.
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            // A killed process cannot remove its temporary files.
            setenv("TMPDIR", scratch.path.c_str(), 1);
            playUntilKilled(options, *journal);
        }
        // The last process always has to get as far as playing, which proves the kill before it
        // harmless up to that point.
        const bool early = life < kills && random() % EarlyKillOdds == 0;
        const std::chrono::microseconds delay(random() % LongestLifeMicroseconds);
        if (!killOnceReached(victim, *journal, early ? Journal::Stage::Starting : Journal::Stage::Playing, delay))
            throw PlaytestFailure(fmt::format("The game failed after {} kills", life));
    }
    // The last process is killed as well, but no start follows to judge that kill, so it is not
    // counted.
    journal->report.kills = kills;
    return journal->report;
}
