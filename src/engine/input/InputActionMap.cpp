/*
 * Reads actions, control schemes and bindings from lines of text and feeds the controls to the
 * actions every frame. `updateAll` goes through the enabled maps, and each samples its actions
 * before it notifies. Sampling gives an action the strongest state among its bindings, after the
 * binding mask, the device list and narrower gamepad controls have ruled some out. Bindings that
 * are parts of a direction are added up first and compete as one.
 */
#include "engine/input/InputActionMap.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {

std::vector<Handle<InputActionMap>> enabledMaps;

// A tap that is already over has no value left, so it gets a small strength: enough to beat a
// control at rest, too little to beat one held down properly.
float strengthOf(const ControlState& state) {
    return std::max(std::hypot(state.value.x, state.value.y), state.struck ? 0.01f : 0.f);
}

void applyBindingOption(InputBinding& binding, const std::string& option) {
    static const std::map<std::string, Vec2> directions{
        {"up", {0, 1}}, {"down", {0, -1}}, {"left", {-1, 0}}, {"right", {1, 0}}};
    // Without a `=`, `find` gives `npos`, and adding 1 wraps to 0, so the value is the whole
    // option. No prefix matches then, and the option is refused.
    const std::string value = option.substr(option.find('=') + 1);
    if (option.starts_with("group="))
        binding.group = value;
    else if (option.starts_with("part=") && directions.contains(value))
        binding.part = directions.at(value);
    else if (!option.starts_with("press=") || !(std::istringstream(value) >> binding.pressPoint))
        throw std::invalid_argument("Bad binding option: " + option);
}

} // namespace

InputActionMap::InputActionMap(std::string name, std::string_view text) : name(std::move(name)) {
    std::istringstream lines{std::string(text)};
    for (std::string line; std::getline(lines, line);)
        parseLine(line);
}

void InputActionMap::parseLine(const std::string& line) {
    std::istringstream stream(line);
    const std::vector<std::string> words{std::istream_iterator<std::string>(stream), {}};
    if (words.empty())
        return;
    // A line of one or two words gets an empty verb and so ends in the error below.
    const std::string verb = words.size() >= 3 ? words[0] : "";
    if (verb == "action") {
        const auto kind = words[2] == "vector" ? InputAction::Kind::Vector : InputAction::Kind::Button;
        actions.push_back(create<InputAction>(words[1], kind));
    } else if (verb == "scheme") {
        controlSchemes.push_back({words[1], {words.begin() + 2, words.end()}});
    } else if (verb == "bind" || verb == "composite") {
        InputBinding binding;
        // The action's line must come before the lines that bind it, or this throws.
        binding.action = findAction(words[1], /*throwIfNotFound=*/true)->name;
        binding.path = words[2];
        // A composite line keeps no control and sampling passes over it. Its directions come from
        // `bind` lines with a `part=` option.
        if (verb == "bind")
            binding.control.emplace(binding.path);
        for (std::size_t i = 3; i < words.size(); ++i)
            applyBindingOption(binding, words[i]);
        bindings.push_back(std::move(binding));
    } else {
        throw std::invalid_argument("Bad line in the action map " + name + ": " + line);
    }
}

InputAction* InputActionMap::findAction(std::string_view actionName, bool throwIfNotFound) const {
    for (InputAction* action : actions)
        if (action->name == actionName)
            return action;
    if (throwIfNotFound)
        throw std::out_of_range("No action " + std::string(actionName) + " in the map " + name);
    return nullptr;
}

void InputActionMap::enable() {
    // Enabling twice does nothing, so the map is not listed and updated twice.
    if (std::exchange(isEnabled, true))
        return;
    enabledMaps.emplace_back(this);
    for (InputAction* action : actions) {
        // Sampling at once ends the wait for a button that is at rest, so a press in the very next
        // frame counts. A vector doesn't wait: a stick already tilted starts its action at the
        // next update.
        action->awaitingRest = action->kind == InputAction::Kind::Button;
        if (action->awaitingRest)
            sample(*action);
    }
}

void InputActionMap::disable() {
    isEnabled = false;
    std::erase_if(enabledMaps, [this](InputActionMap* map) { return map == this; });
    // An empty state puts every action at rest, so that none reads as held while the map is off.
    for (InputAction* action : actions)
        action->sample({}, {});
}

// Goes by index because a map enabled on the way may move the list's storage, which would break an
// iterator. The size is read again each turn, so the newcomer is updated in the same pass.
void InputActionMap::updateAll() {
    std::erase_if(enabledMaps, [](InputActionMap* map) { return !map; });
    // A notification may enable another map.
    for (std::size_t i = 0; i < enabledMaps.size(); ++i)
        enabledMaps[i]->update();
}

// Two loops, so that a listener that asks about another action of this map gets this frame's
// state.
void InputActionMap::update() {
    for (InputAction* action : actions)
        sample(*action);
    for (InputAction* action : actions)
        action->notify();
}

void InputActionMap::sample(InputAction& action) const {
    ControlState strongest;
    InputDevice source;
    const auto consider = [&](ControlState state, InputDevice device, float pressPoint) {
        // A button goes by `x` alone: with a press point of 0.5, a reading of 0.4 counts as up.
        // `struck` is kept, so a short tap still gets through.
        if (action.kind == InputAction::Kind::Button && state.value.x < pressPoint)
            state.value = {};
        // On a tie the earlier binding stays, so the order of the lines matters.
        if (strengthOf(state) > strengthOf(strongest)) {
            strongest = state;
            source = device;
        }
    };

    Vec2 keys{};
    for (const InputBinding& binding : bindings) {
        if (!binding.control || binding.action != action.name)
            continue;
        const InputControl& control = *binding.control;
        // Each pad competes on its own, so the action learns which one moved it.
        if (control.deviceKind() == InputDevice::Kind::Gamepad) {
            for (const Gamepad& pad : Devices::gamepads()) {
                const InputDevice device{InputDevice::Kind::Gamepad, pad.id};
                if (hears(binding, device) && control.fits(pad) && !isHidden(control, pad))
                    consider(control.read(pad), device, binding.pressPoint);
            }
        } else if (const InputDevice device{control.deviceKind()}; hears(binding, device)) {
            const ControlState state = control.read();
            if (!binding.part)
                consider(state, device, binding.pressPoint);
            else if (strengthOf(state) > 0)
                keys += *binding.part;
        }
    }
    // Up and right add to (1, 1), which is cut to length 1, about (0.71, 0.71), so a diagonal is
    // no stronger than one key. Opposite keys cancel out and leave nothing to consider.
    if (keys != Vec2{})
        consider({keys / std::hypot(keys.x, keys.y), false}, {InputDevice::Kind::Keyboard}, 0);
    action.sample(strongest, source);
}

// A binding without a group is heard under every mask. Without a device list all devices are
// heard; with an empty one, none.
bool InputActionMap::hears(const InputBinding& binding, InputDevice device) const {
    if (bindingMask && !binding.group.empty() && binding.group != *bindingMask)
        return false;
    return !devices || std::ranges::find(*devices, device) != devices->end();
}

// A narrower control hides the wider one even while it is at rest and whichever action of this map
// it serves, since its state isn't read here. One that this pad lacks, or that isn't heard, hides
// nothing.
bool InputActionMap::isHidden(const InputControl& control, const Gamepad& pad) const {
    return std::ranges::any_of(bindings, [&](const InputBinding& other) {
        return other.control && other.control->narrows(control) && other.control->fits(pad) &&
               hears(other, {InputDevice::Kind::Gamepad, pad.id});
    });
}
