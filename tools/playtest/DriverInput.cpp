/*
 * Turns requests to point, click, drag, type or choose into injected input, with a step after each
 * change so that a press and its release never share one. Pointer targets are polled until they
 * stop moving, while a pad walks the pointer to its control with the d-pad. The virtual pad is
 * plugged in by the first pad input and stays until it is unplugged. Names and controls that
 * cannot be worked end in a PlaytestFailure.
 */
#include "playtest/Driver.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Node.h"
#include "playtest/Targets.h"
#include "root/EducationNode.h"
#include "ui/CustomUIDragObject.h"

#include <algorithm>
#include <map>

namespace {

constexpr float ReachPatience = 5;
constexpr int SettleFrames = 30;
constexpr int DragFrames = 10;
constexpr int MostSteeringPresses = 60;

/// Named as on an Xbox pad.
const std::vector<std::pair<std::string, PadButton>> PadButtons{
    {"A", PadButton::South},      {"B", PadButton::East},          {"X", PadButton::West},
    {"Y", PadButton::North},      {"LB", PadButton::LeftShoulder}, {"RB", PadButton::RightShoulder},
    {"L3", PadButton::LeftStick}, {"R3", PadButton::RightStick},   {"Select", PadButton::Select},
    {"Start", PadButton::Start},  {"Up", PadButton::Up},           {"Down", PadButton::Down},
    {"Left", PadButton::Left},    {"Right", PadButton::Right}};

/// The four ways of the d-pad, the one that points most nearly along `offset` first.
std::vector<std::string> directionsAlong(Vec2 offset) {
    // Positive y counts as up. An offset of (-30, 10) turns `across` into Left, Right and leaves
    // `upright` alone, which gives Left, Up, Down, Right.
    std::vector<std::string> across{"Right", "Left"}, upright{"Up", "Down"};
    if (offset.x < 0)
        std::ranges::reverse(across);
    if (offset.y < 0)
        std::ranges::reverse(upright);
    if (std::abs(offset.y) > std::abs(offset.x))
        std::swap(across, upright);
    // The way that leads straight back comes last, after both ways of the other axis. On a tie the
    // horizontal axis leads.
    return {across[0], upright[0], upright[1], across[1]};
}

} // namespace

Vec2 Driver::locate(const std::string& target) {
    // The search runs anew on each poll, so a node that appears during the wait counts too. Among
    // several matches the first with a reachable point wins.
    return waitForReach("\"" + target + "\"", [&]() -> std::optional<Vec2> {
        for (const Node* node : Targets::find(target))
            if (auto point = Targets::reach(node))
                return point;
        return std::nullopt;
    });
}

Vec2 Driver::locate(const Node* target) {
    // Held for the whole wait, because the lambda asks about the node again on each poll.
    const Ref<const Node> kept = target;
    return waitForReach(kept->fullPath(), [&] { return Targets::reach(kept); });
}

// A target that is sliding into place would be gone by the time of the press, so it gets a moment to come to rest.
Vec2 Driver::waitForReach(const std::string& what, const std::function<std::optional<Vec2>()>& reach) {
    std::optional<Vec2> point;
    int movingFrames = 0;
    const auto settled = [&] {
        // Stores the new reading and compares it with the one before. The first reading has no
        // predecessor, so a resting target takes at least two polls. One that keeps moving is
        // accepted at its 31st differing reading, and polls without a reachable point are not
        // counted.
        const auto before = std::exchange(point, reach());
        return point && (point == before || ++movingFrames > SettleFrames);
    };
    waitUntil(what + " to come within the pointer's reach", settled, ReachPatience);
    // Relies on waitUntil returning only once `settled` was true, which implies that a point is
    // there.
    return *point;
}

void Driver::choose(const std::string& target) {
    waitUntil(
        "\"" + target + "\" to be on offer", [&] { return Targets::usable(target); }, ReachPatience);
    const Ref<Node> node = Targets::usable(target);
    // Called for its wait alone: the pad needs the control at rest, not the point.
    locate(node.get());
    const auto* control = node->getComponentInParent<CustomUIDragObject>();
    if (!control)
        throw PlaytestFailure("A pad cannot work \"" + target + "\"");
    // A control bound to None is steered to and pressed with A, and one bound to AnyCode gets A
    // without steering. Any other code is pressed by its enum name, which pad() has to know.
    const PlayerInputKeyCode bound = control->getInputKeyCode();
    if (bound == PlayerInputKeyCode::None)
        steerTo(control->node);
    const bool hasOwnButton = bound != PlayerInputKeyCode::None && bound != PlayerInputKeyCode::AnyCode;
    pad(hasOwnButton ? std::string(enumName(bound)) : "A");
}

// Like a player, it heads for the control, and tries another way when it finds itself somewhere it has been before.
void Driver::steerTo(const Node* control) {
    // Counts stays by exact pointer position. The first stay at a position tries the best
    // direction, the second the next best, and the fifth starts over, since 4 % 4 is 0. This
    // breaks loops in which the best direction leads back to the same place.
    std::map<std::pair<float, float>, std::size_t> visits;
    for (int presses = 0; presses < MostSteeringPresses; ++presses) {
        const Vec2 pointer = EducationNode::Instance()->getMousePostion();
        const Rect area = Camera::main()->screenRect(control);
        if (area.contains(pointer))
            return;
        const auto directions = directionsAlong(area.center() - pointer);
        pad(directions[visits[{pointer.x, pointer.y}]++ % directions.size()]);
    }
    throw PlaytestFailure("The d-pad does not lead to " + control->fullPath());
}

void Driver::hoverAt(Vec2 point) {
    InputInjector::moveMouse(point);
    step();
}

void Driver::clickAt(Vec2 point) {
    hoverAt(point);
    // Button down and button up get a step each, so the game has time to see the button held.
    for (const bool down : {true, false}) {
        InputInjector::mouseButton(point, down);
        step();
    }
}

void Driver::tapAt(Vec2 point) {
    for (const auto kind : {PointerStep::Kind::Press, PointerStep::Kind::Release}) {
        InputInjector::finger(kind, point);
        step();
    }
}

void Driver::drag(Vec2 from, Vec2 to, bool touch) {
    // One gesture serves both devices: a finger takes the kind as it is, while the mouse splits it
    // into moves and button changes.
    const auto act = [&](PointerStep::Kind kind, Vec2 point) {
        if (touch)
            InputInjector::finger(kind, point);
        else if (kind == PointerStep::Kind::Move)
            InputInjector::moveMouse(point);
        else
            InputInjector::mouseButton(point, kind == PointerStep::Kind::Press);
        step();
    };
    act(PointerStep::Kind::Press, from);
    // A drag from x = 0 to x = 200 moves to 20, 40 and so on up to 200, so the release happens
    // where the last move arrived. The cast keeps the fraction from being cut to 0 by integer
    // division.
    for (int frame = 1; frame <= DragFrames; ++frame)
        act(PointerStep::Kind::Move, glm::mix(from, to, static_cast<float>(frame) / DragFrames));
    act(PointerStep::Kind::Release, to);
}

void Driver::wheel(float notches) {
    InputInjector::wheel(notches);
    step();
}

void Driver::key(const std::string& name) {
    const int code = Devices::keyCode(name);
    // Code 0 stands for an unknown name and must be caught before anything is injected.
    if (code == 0)
        throw PlaytestFailure("There is no key \"" + name + "\"");
    for (const bool down : {true, false}) {
        InputInjector::key(code, down);
        step();
    }
}

std::vector<std::string> Driver::padButtons() {
    // The triggers are axes and therefore missing from PadButtons, so they are added here and
    // handled apart in pad().
    std::vector<std::string> names{"LT", "RT"};
    for (const auto& button : PadButtons)
        names.push_back(button.first);
    return names;
}

void Driver::pad(const std::string& name) {
    const auto button = std::ranges::find(PadButtons, name, [](const auto& each) { return each.first; });
    if (button == PadButtons.end() && name != "LT" && name != "RT")
        throw PlaytestFailure("There is no pad button \"" + name + "\"");
    for (const bool down : {true, false}) {
        // A trigger is pulled fully to 1 and let go to 0, which makes it behave like a button.
        if (button != PadButtons.end())
            gamepad().setButton(button->second, down);
        else
            gamepad().setAxis(name == "LT" ? PadAxis::LeftTrigger : PadAxis::RightTrigger, down ? 1 : 0);
        step();
    }
}

InputInjector::VirtualGamepad& Driver::gamepad() {
    if (!virtualPad) {
        // The two steps come between plugging in and the first input, which pad() sends only after
        // this returns.
        virtualPad.emplace();
        step(2);
    }
    return *virtualPad;
}

void Driver::unplugGamepad() {
    // A later pad() call plugs in a new pad, with the same two steps.
    virtualPad.reset();
    step();
}
