/*
 * Turns the command line into one call of a playtest command. The options are bound to fields of a
 * PlaytestArguments, and the callback of each subcommand only notes which function was asked for.
 * main calls that function once parsing is over, with the log captured around it. The exit code
 * reports success only if the command returns true and no error was logged.
 */
#include "playtest/Commands.h"

#include <CLI/CLI.hpp>

namespace {

using Command = bool (*)(const PlaytestArguments&);

// The keys are the names accepted by --language, in upper or lower case; the parser swaps them for
// the values.
const std::map<std::string, SystemLanguage> Languages{{"ChineseSimplified", SystemLanguage::ChineseSimplified},
                                                      {"ChineseTraditional", SystemLanguage::ChineseTraditional},
                                                      {"English", SystemLanguage::English},
                                                      {"Japanese", SystemLanguage::Japanese},
                                                      {"German", SystemLanguage::German}};

// The parser keeps references to these fields, so `options` has to live until parsing is done.
void addSharedOptions(CLI::App& app, Driver::Options& options) {
    app.add_option("--seed", options.seed, "Seed of the game's random source");
    app.add_option("--data-dir", options.dataDir, "Folder for saves and preferences; a temporary one by default");
    app.add_option("--language", options.language, "English by default")
        ->transform(CLI::CheckedTransformer(Languages, CLI::ignore_case).description("NAME"));
    app.add_option_function<std::string>(
        "--size",
        [&options](const std::string& size) {
            // Both numbers must be read and be above zero: 1280 alone yields one number and is
            // refused, and so is 0x720. At most five digits are taken for each, which keeps them
            // within an int.
            if (std::sscanf(size.c_str(), "%5dx%5d", &options.width, &options.height) != 2 || options.width <= 0 ||
                options.height <= 0)
                throw CLI::ValidationError("--size", "is written like 1280x720");
        },
        "WIDTHxHEIGHT in pixels; 1920x1080 by default");
    app.add_flag("--window", options.window, "Play in a real window");
    // Takes effect during parsing, and so overrides the Warning level that main sets beforehand.
    app.add_flag_callback(
        "--verbose", [] { Log::setConsoleLevel(Log::Level::Info); }, "Print the whole log");
}

void addRunOptions(CLI::App& command, PlaytestArguments& arguments) {
    // The transformer keeps its own copy of the map, so this one may be local. Without
    // ignore_case, unlike --language, Hades with a capital is not recognised.
    const std::map<std::string, ChapterType> chapters{{"hades", ChapterType::Hades},
                                                      {"endless", ChapterType::Endless},
                                                      {"normal", ChapterType::Normal},
                                                      {"alina", ChapterType::Alina},
                                                      {"spire", ChapterType::Spire}};
    const std::map<std::string, RunOptions::Policy> policies{{"auto", RunOptions::Policy::Auto},
                                                             {"greedy", RunOptions::Policy::Greedy}};
    command.add_option("--chapter", arguments.run.chapter, "hades, endless, normal, alina or spire")
        ->required()
        ->transform(CLI::CheckedTransformer(chapters).description("NAME"));
    command.add_option("--runs", arguments.runs, "How many, each with the next seed");
    command.add_option("--policy", arguments.run.policy, "auto (the game's auto-play) or greedy (a sensible player)")
        ->transform(CLI::CheckedTransformer(policies).description("NAME"));
    command.add_option("--max-floor", arguments.run.maxFloor, "Break a run off on this floor");
    // A step of zero would never move the game's time on, so zero and negative values are refused.
    command.add_option("--step", arguments.run.step, "Game seconds a frame; 1/60 by default")
        ->check(CLI::PositiveNumber);
    command.add_flag("--all-talents", arguments.run.allTalents, "Buy every talent first");
    command.add_option("--build", arguments.run.build, "Deal the build of this id, and let greedy lean towards it");
    command.add_flag("--skip-animations", arguments.run.skipAnimations, "Switch on the game's skipping of animations");
}

/// Parsing leaves the command that was asked for in `chosen`.
void addCommands(CLI::App& app, PlaytestArguments& arguments, Command& chosen) {
    // The callback stores the function and does not call it, so the command starts after all
    // options are read and inside main's error handling. `command` is copied because it ends with
    // this call; `chosen` is a reference and must outlive the parsing.
    const auto addCommand = [&](const char* name, const char* description, Command command) {
        return app.add_subcommand(name, description)->callback([&chosen, command] { chosen = command; });
    };

    // Several subcommands write to the same fields, such as `file`, `output` and `seconds`. They
    // cannot collide, because main demands exactly one subcommand.
    CLI::App* script = addCommand("script", "Play a script of clicks, keys and expectations", scriptCommand);
    script->add_option("FILE", arguments.file, "The script, or - for standard input")->required();

    CLI::App* gallery = addCommand("gallery", "Photograph and inspect every window", galleryCommand);
    gallery->add_option("DIR", arguments.output, "Where the pictures go")->required();
    gallery->add_option("--only", arguments.only, "Just these window classes or entries");

    CLI::App* alone = addCommand("template", "Photograph one template", templateCommand);
    alone->add_option("PATH", arguments.file, "A path below Prefabs/, a window's class or an .xml file")->required();
    alone->add_option("PNG", arguments.output, "The picture")->required();
    alone->add_option("--seconds", arguments.seconds, "Game seconds to play before the picture");
    alone->add_flag("--boot", arguments.boot, "Start the game first, for components that need it");
    alone->add_flag("--tree", arguments.tree, "Print the nodes");

    addCommand("content", "Check the shipped content and count it", contentCommand);

    // The run options live in a function of their own, bound to this subcommand, so they are not
    // offered to the others.
    addRunOptions(*addCommand("run", "Play whole runs with no drawing", runCommand), arguments);

    CLI::App* monkey = addCommand("monkey", "Play at random from the first start on", monkeyCommand);
    monkey->add_option("--seconds", arguments.seconds, "Game seconds to play")->required();

    CLI::App* kill = addCommand("kill", "Kill the game at random moments and check each next start", killCommand);
    kill->add_option("--kills", arguments.kills, "How often")->required();

    CLI::App* endure = addCommand("endure", "Follow memory and numbers through a long Endless run", endureCommand);
    // Bound to the same field as in the run command, but required here, since the climb needs a
    // floor to end on.
    endure->add_option("--max-floor", arguments.run.maxFloor, "The floor to reach")->required();
    endure->add_flag("--skip-animations", arguments.run.skipAnimations, "Switch on the game's skipping of animations");

    CLI::App* bench = addCommand("bench", "Time a late fight on a full board", benchCommand);
    bench->add_option("--seconds", arguments.seconds, "Game seconds to time; 30 by default");
    bench->add_option("--shot", arguments.output, "A picture of the last frame");
}

} // namespace

int main(int argc, char** argv) {
    // Comes before parsing, so that --verbose can still change it.
    Log::setConsoleLevel(Log::Level::Warning);
    PlaytestArguments arguments;
    // Stays null until a subcommand's callback sets it.
    Command chosen = nullptr;

    CLI::App app("Drives Trifold with no player. See docs/playtest.md.", "trifold-playtest");
    // Parsing fails without a subcommand, so `chosen` is never null when it is called. Subcommands
    // inherit fallthrough when they are made, so it is set before addCommands; it lets shared
    // options follow the subcommand, as in `gallery out --seed 5`.
    app.require_subcommand(1)->fallthrough();
    addSharedOptions(app, arguments.options);
    addCommands(app, arguments, chosen);
    // Returns from main by itself on a parsing error or after printing the help.
    CLI11_PARSE(app, argc, argv);

    // Created before the command starts and alive until main returns, so it sees the errors logged
    // in between.
    const Log::Capture log;
    try {
        // The command runs first and the errors are looked at afterwards, so a command that
        // returns true but has logged one error still ends in failure.
        return chosen(arguments) && log.errors.empty() ? EXIT_SUCCESS : EXIT_FAILURE;
    } catch (const std::exception& problem) {
        // An exception that escapes a command is logged and becomes a plain failure code.
        Log::error("{}", problem.what());
        return EXIT_FAILURE;
    }
}
