/*
 * Carries out the commands of the playtest tool. Most of them make a Driver from the options, boot
 * the game, hand the work to another module and print its report as JSON on standard output, while
 * problems go to the log. The returned bool is the verdict, and a failure on the way leaves as an
 * exception. The Driver is local to each command, so the game is torn down when the command
 * returns.
 */
#include "playtest/Commands.h"

#include "data/LocalizationHandler.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Canvas.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/scene/Template.h"
#include "playtest/Bench.h"
#include "playtest/ContentCheck.h"
#include "playtest/Endurance.h"
#include "playtest/Gallery.h"
#include "playtest/Inspection.h"
#include "playtest/KillTest.h"
#include "playtest/Monkey.h"
#include "playtest/Script.h"
#include "playtest/Targets.h"
#include "root/GameCtrl.h"

#include <fmt/core.h>
#include <iostream>

namespace {

// A dash reads standard input to its end.
std::string readInput(const std::string& file) {
    if (file == "-")
        return {std::istreambuf_iterator<char>(std::cin), {}};
    if (auto text = Files::read(file))
        return *text;
    throw PlaytestFailure("Cannot read " + file);
}

// A name ending in .xml is a file on disk. Any other is looked for among the game's templates:
// "Shop" is tried as Prefabs/Shop, then Prefabs/UI/Shop/Shop, and at last as it stands.
Ref<Template> templateNamed(const std::string& name) {
    if (name.ends_with(".xml"))
        return Template::fromText(readInput(name), name);
    for (const std::string& path : {"Prefabs/" + name, fmt::format("Prefabs/UI/{0}/{0}", name)})
        if (Template::exists(path))
            return Template::load(path);
    return Template::load(name);
}

} // namespace

bool scriptCommand(const PlaytestArguments& arguments) {
    // Read before the engine starts, so a wrong file name fails at once.
    const std::string script = readInput(arguments.file);
    Driver driver(arguments.options);
    driver.boot();
    playScript(driver, script, arguments.file);
    return true;
}

bool galleryCommand(const PlaytestArguments& arguments) {
    return runGallery(arguments.options, arguments.output, arguments.only);
}

bool templateCommand(const PlaytestArguments& arguments) {
    Driver driver(arguments.options);
    // Without a boot nothing else here loads the texts, so they are loaded by hand before the
    // template is made.
    if (arguments.boot)
        driver.boot();
    else
        LocalizationHandler::Instance()->load();
    Node* canvas =
        arguments.boot ? GameCtrl::instance->getCanvas(UICanvasType::Popup)->node.get() : driver.makeCanvas();
    const Ref<Node> root = templateNamed(arguments.file)->instantiate(canvas);
    driver.wait(arguments.seconds);
    driver.screenshot(arguments.output);
    if (arguments.tree)
        fmt::print("{}", Targets::tree());
    // A template alone has no data, so what looks like a flaw is only worth a word.
    for (const std::string& flaw : inspect(root, arguments.options.language))
        fmt::print("{}\n", flaw);
    return true;
}

bool benchCommand(const PlaytestArguments& arguments) {
    constexpr float UsualSeconds = 30;
    Driver::Options options = arguments.options;
    options.window |= std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
    // Otherwise a window's frames would wait for the screen, and the bench would time its refresh.
    options.vsync = false;
    Driver driver(options);
    driver.boot();
    const float seconds = arguments.seconds > 0 ? arguments.seconds : UsualSeconds;
    // Rounded up, so that even a tiny time gives one frame to sample; 30 seconds make 1800.
    fmt::print("{}\n", runBench(driver, ceilToInt(seconds / Driver::FrameSeconds)).json());
    if (!arguments.output.empty())
        driver.screenshot(arguments.output);
    return true;
}

bool contentCommand(const PlaytestArguments& arguments) {
    Driver driver(arguments.options);
    driver.boot();
    const ContentReport report = checkContent();
    for (const std::string& problem : report.problems)
        Log::error("{}", problem);
    fmt::print("{}\n", Json::write(report.counts));
    return report.problems.empty();
}

// Each run has a fresh Driver and the next seed: three runs from seed 5 use 5, 6 and 7. A bad run
// spoils the verdict but does not stop the rest.
bool runCommand(const PlaytestArguments& arguments) {
    bool clean = true;
    Driver::Options options = arguments.options;
    for (int run = 0; run < arguments.runs; ++run, ++options.seed) {
        Driver driver(options);
        driver.boot();
        const RunReport report = playRun(driver, arguments.run);
        fmt::print("{}\n", report.json());
        // Sends each report out at once, so it is not lost if a later run crashes.
        std::fflush(stdout);
        clean &= report.isClean();
    }
    return clean;
}

bool monkeyCommand(const PlaytestArguments& arguments) {
    Driver driver(arguments.options);
    driver.boot();
    fmt::print("{}\n", runMonkey(driver, arguments.seconds).json());
    return true;
}

bool killCommand(const PlaytestArguments& arguments) {
    fmt::print("{}\n", runKillTest(arguments.options, arguments.kills).json());
    return true;
}

// Succeeds only when the run ends as Capped. Unreadable labels are logged but do not change the
// verdict.
bool endureCommand(const PlaytestArguments& arguments) {
    Driver driver(arguments.options);
    driver.boot();
    const EnduranceReport report = runEndurance(driver, arguments.run, [](const EnduranceSample& sample) {
        fmt::print("{}\n", sample.json());
        std::fflush(stdout);
    });
    for (const std::string& label : report.unreadable)
        Log::error("Unreadable: {}", label);
    fmt::print("{}\n", report.run.json());
    return report.run.result == RunReport::Result::Capped;
}
