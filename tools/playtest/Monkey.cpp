#include "playtest/Monkey.h"

#include "engine/draw/Camera.h"
#include "engine/io/Json.h"
#include "engine/pointer/RaycastTargets.h"
#include "engine/scene/Time.h"
#include "playtest/Driver.h"
#include "playtest/Targets.h"
#include "root/GameCtrl.h"

#include <algorithm>
#include <random>

namespace {

/// No window opened or closed for this long, under a hail of input: the screen cannot be left.
constexpr double StuckSeconds = 900;
constexpr int OverlayOdds = 12;
constexpr int LongestPauseFrames = 30;
/// Drawing is part of what may crash, but far slower than playing.
constexpr int ActionsPerPicture = 200;

const std::vector<std::string> MonkeyKeys{"w", "a", "s", "d", "up", "down", "left", "right", "escape", "return"};

/// Has a random source of its own, so that it does not disturb the game's.
class Monkey {
public:
    explicit Monkey(Driver& driver) : driver(driver), random(static_cast<unsigned>(driver.options.seed)) {}

    void act() {
        const int roll = below(100);
        if (roll < 50)
            driver.clickAt(control());
        else if (roll < 62)
            driver.tapAt(control());
        else if (roll < 67)
            driver.clickAt(anywhere());
        else if (roll < 71)
            driver.hoverAt(control());
        else if (roll < 76)
            dragSomething();
        else if (roll < 79)
            driver.wheel(static_cast<float>(below(9) - 4));
        else if (roll < 84)
            driver.key(oneOf(MonkeyKeys));
        else if (roll < 92)
            driver.pad(below(2) == 0 ? "A" : "B");
        else if (roll < 99)
            driver.pad(oneOf(Driver::padButtons()));
        else
            driver.unplugGamepad();
        // Half of the actions follow at once, which is what finds double clicks that pay twice.
        driver.step(below(2) * below(LongestPauseFrames));
    }

private:
    int below(std::size_t limit) { return static_cast<int>(random() % limit); }

    std::string oneOf(const std::vector<std::string>& words) { return words[below(words.size())]; }

    Vec2 anywhere() { return {below(Screen::width()), below(Screen::height())}; }

    /// The centre of some control that is not covered, when there is one.
    Vec2 control() {
        const RaycastTargets targets;
        std::vector<Node*> controls = Targets::clickables();
        // The overlay is on every screen; at even odds the monkey would spend its life in the settings.
        if (const BaseUI* overlay = Driver::window("EducationWindow"); overlay && below(OverlayOdds) != 0)
            std::erase_if(controls, [&](const Node* node) { return node->isUnder(overlay->node); });
        std::ranges::shuffle(controls, random);
        for (const Node* node : controls) {
            const Vec2 point = Camera::main()->screenRect(node).center();
            const Node* hit = targets.topAt(point);
            if (hit && hit->isUnder(node) && Rect::between(Vec2(0), Screen::size()).contains(point))
                return point;
        }
        return anywhere();
    }

    void dragSomething() {
        const Vec2 from = control();
        const Vec2 to = below(2) == 0 ? control() : anywhere();
        driver.drag(from, to, below(2) == 0);
    }

    Driver& driver;
    std::mt19937 random;
};

std::vector<std::string> openWindowNames() {
    std::vector<std::string> names;
    for (const auto& window : UIManager::Instance()->uiList)
        names.push_back(window->className());
    return names;
}

} // namespace

std::string MonkeyReport::json() const {
    Dictionary visited;
    for (const auto& [name, count] : windows)
        visited[name] = count;
    return Json::write(Dictionary{{"actions", actions}, {"restarts", restarts}, {"windows", visited}});
}

MonkeyReport runMonkey(Driver& driver, float gameSeconds) {
    MonkeyReport report;
    Monkey monkey(driver);
    const double end = Time::unscaledTime() + gameSeconds;
    double lastChange = Time::unscaledTime();
    std::vector<std::string> windows;
    while (Time::unscaledTime() < end) {
        monkey.act();
        if (++report.actions % ActionsPerPicture == 0)
            driver.application().draw();
        if (!GameCtrl::instance || GameCtrl::instance->baseState() != GameCtrlStatus::Stay) {
            ++report.restarts;
            driver.waitUntilLoaded();
        }
        const std::vector<std::string> before = std::exchange(windows, openWindowNames());
        if (before != windows)
            lastChange = Time::unscaledTime();
        else if (Time::unscaledTime() - lastChange > StuckSeconds)
            throw PlaytestFailure("This screen cannot be left:\n" + Targets::tree());
        if (!windows.empty())
            ++report.windows[windows.back()];
    }
    return report;
}
