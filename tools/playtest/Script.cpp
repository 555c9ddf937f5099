/*
 * Runs a text script against a game, one command a line. `playScript` trims each line, skips blank
 * lines and those that start with #, and hands the rest to `playLine`, which looks up the first
 * word in `ScriptCommands` and passes on what follows as a single argument. Each command takes its
 * own argument apart and acts through the `Driver` or reads the screen through `Targets`. A
 * `PlaytestFailure` thrown on the way ends the script, and `playScript` puts the script's name and
 * the line number in front of its message.
 */
#include "playtest/Script.h"

#include "playtest/Driver.h"
#include "playtest/Inspection.h"
#include "playtest/Targets.h"

#include <charconv>
#include <map>
#include <regex>
#include <sstream>

namespace {

using Argument = const std::string&;

constexpr float ExpectPatience = 5;
constexpr float LoopPause = 1;
constexpr float LoopPatience = 900;

std::string trimmed(std::string_view text) {
    const auto first = text.find_first_not_of(" \t\r");
    // Text of blanks alone has to be caught here, as substr would throw on npos.
    return first == std::string_view::npos
               ? ""
               : std::string(text.substr(first, text.find_last_not_of(" \t\r") + 1 - first));
}

// The number must take up the whole text: "1.5" is one, "2s" is not. Empty text is ruled out
// separately, because from_chars would stop at its end as well.
std::optional<float> numberIn(Argument text) {
    float number = 0;
    const char* end = text.data() + text.size();
    return !text.empty() && std::from_chars(text.data(), end, number).ptr == end ? std::optional(number) : std::nullopt;
}

// Whatever is not wholly a number counts as a window's name, so "wait 2" lets time pass and "wait
// StartUI2" waits for that window.
void waitCommand(Driver& driver, Argument what) {
    if (const auto seconds = numberIn(what))
        driver.wait(*seconds);
    else
        driver.waitForWindow(what, 120);
}

void dragCommand(Driver& driver, Argument targets, bool touch) {
    const auto arrow = targets.find("->");
    if (arrow == std::string::npos)
        throw PlaytestFailure("A drag is written FROM -> TO");
    // The text is split at the first arrow, whose two characters the + 2 below skips: "tile1 ->
    // tile9" gives "tile1" and "tile9".
    const Vec2 from = driver.locate(trimmed(targets.substr(0, arrow)));
    driver.drag(from, driver.locate(trimmed(targets.substr(arrow + 2))), touch);
}

void wheelCommand(Driver& driver, Argument notches) {
    if (!numberIn(notches))
        throw PlaytestFailure("The wheel turns by a number of notches");
    driver.wheel(*numberIn(notches));
}

// `Targets::find` sees active nodes only, so a node that is merely switched off counts as gone,
// and one that was never there passes at once.
void goneCommand(Driver& driver, Argument target) {
    driver.waitUntil("\"" + target + "\" to go", [&] { return Targets::find(target).empty(); });
}

void expectCommand(Driver& driver, Argument text) {
    driver.waitUntil(
        "the text \"" + text + "\"", [&] { return Targets::shows(text); }, ExpectPatience);
}

void inspectCommand(Driver& driver, Argument window) {
    // Flaws are logged, not thrown, so the script goes on to its next line.
    for (const std::string& flaw : inspect(driver.waitForWindow(window)->node, driver.options.language))
        Log::error("{}", flaw);
}

std::vector<std::string> piecesOf(Argument text, char separator) {
    std::vector<std::string> pieces;
    std::istringstream stream(text);
    for (std::string piece; std::getline(stream, piece, separator);)
        pieces.push_back(trimmed(piece));
    return pieces;
}

// The order of the targets is their priority. If none is usable, nothing happens and
// `untilCommand` tries again after its pause.
void useFirstOnOffer(Driver& driver, Argument verb, const std::vector<std::string>& targets) {
    const auto target = std::ranges::find_if(targets, Targets::usable);
    if (target == targets.end())
        return;
    if (verb == "choose")
        return driver.choose(*target);
    // Neither dereference can meet an empty value: `usable` has just accepted this target, which
    // takes a reachable point, and no frame has been played since.
    const Vec2 point = *Targets::reach(Targets::usable(*target));
    verb == "tap" ? driver.tapAt(point) : driver.clickAt(point);
}

void untilCommand(Driver& driver, Argument rule) {
    // "BattleUI: click rollBtn, btn1" yields the window "BattleUI", the verb "click" and the list
    // "rollBtn, btn1". The whole rule has to match.
    static const std::regex form(R"((\w+): (click|tap|choose) (.+))");
    std::smatch parts;
    if (!std::regex_match(rule, parts, form))
        throw PlaytestFailure("A loop is written WINDOW: click|tap|choose TARGET, TARGET...");
    const std::string window = parts[1];
    // The window is looked for before each round, so one that is already open ends the loop with
    // nothing pressed. `waited` adds up the pauses alone, not the time that the presses take.
    for (float waited = 0; !Driver::window(window); waited += LoopPause) {
        if (waited > LoopPatience)
            throw PlaytestFailure("Gave up playing for " + window);
        useFirstOnOffer(driver, parts[2], piecesOf(parts[3], ','));
        driver.wait(LoopPause);
    }
}

const std::map<std::string, void (*)(Driver&, Argument)> ScriptCommands{
    {"click", [](Driver& driver, Argument target) { driver.click(target); }},
    {"tap", [](Driver& driver, Argument target) { driver.tap(target); }},
    {"choose", [](Driver& driver, Argument target) { driver.choose(target); }},
    {"until", untilCommand},
    {"hover", [](Driver& driver, Argument target) { driver.hover(target); }},
    {"drag", [](Driver& driver, Argument targets) { dragCommand(driver, targets, /*touch=*/false); }},
    {"swipe", [](Driver& driver, Argument targets) { dragCommand(driver, targets, /*touch=*/true); }},
    {"wheel", wheelCommand},
    {"key", [](Driver& driver, Argument name) { driver.key(name); }},
    {"pad", [](Driver& driver, Argument name) { driver.pad(name); }},
    {"wait", waitCommand},
    {"expect", expectCommand},
    {"gone", goneCommand},
    {"inspect", inspectCommand},
    {"shot", [](Driver& driver, Argument file) { driver.screenshot(file); }},
    {"tree", [](Driver&, Argument) { fmt::print("{}", Targets::tree()); }},
};

void playLine(Driver& driver, const std::string& line) {
    // Without a space, find gives npos, the whole line is the word and the argument comes out
    // empty.
    const std::string word = line.substr(0, line.find(' '));
    const auto command = ScriptCommands.find(word);
    if (command == ScriptCommands.end())
        throw PlaytestFailure("There is no command \"" + word + "\"");
    std::string argument = trimmed(line.substr(word.size()));
    // Quotes come off after the trimming, so they can keep blanks at the ends of a text. The size
    // check leaves a lone quote mark as it is.
    if (argument.size() >= 2 && argument.front() == '"' && argument.back() == '"')
        argument = argument.substr(1, argument.size() - 2);
    command->second(driver, argument);
}

} // namespace

void playScript(Driver& driver, std::string_view script, const std::string& name) {
    std::istringstream lines{std::string(script)};
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // Counted before anything is skipped, so that the number agrees with the line in the
        // script's source.
        ++number;
        line = trimmed(line);
        try {
            if (!line.empty() && line.front() != '#')
                playLine(driver, line);
        } catch (const PlaytestFailure& failure) {
            throw PlaytestFailure(fmt::format("{}:{}: {}", name, number, failure.what()));
        }
    }
}
