/*
 * Builds the player's input map from a text and passes its events on to listeners. The constructor
 * creates the map and looks up each action by name; `onCreate` then ties each action to the
 * listener method at the same position in `PlayerHandlers`. From there an event goes through a
 * forwarding function to the listeners in `m_PlayerActionsCallbackInterfaces`, a list that can
 * change without touching the actions.
 */
#include "ui/CustomInputActions.h"

#include "foundation/ListConvert.h"

namespace {

// The order of the actions counts: the seventh, RB, is served by the seventh entry of
// `PlayerHandlers`, so a new action needs its handler at the same place there. A, B, X and Y
// follow the letter on the pad, not the position: A is the south button on an Xbox pad and the
// east one on a Switch pad.
constexpr std::string_view PlayerMapText = R"(
action Move vector
action Look vector
action A button
action X button
action B button
action Y button
action RB button
action RT button
action LB button
action LT button
action KeyCodeO button
action KeyCodeK button
action KeyCodeJ button
action Click button
action Select button
action Start button
action R3 button
action L3 button

bind Move <Gamepad>/leftStick
bind Move <Gamepad>/dpad
composite Move WSAD
bind Move <Keyboard>/w part=up group=Keyboard&Mouse
bind Move <Keyboard>/s part=down group=Keyboard&Mouse
bind Move <Keyboard>/a part=left group=Keyboard&Mouse
bind Move <Keyboard>/d part=right group=Keyboard&Mouse
bind Look <Gamepad>/rightStick
composite Look Arrow
bind Look <Keyboard>/upArrow part=up group=Keyboard&Mouse
bind Look <Keyboard>/downArrow part=down group=Keyboard&Mouse
bind Look <Keyboard>/leftArrow part=left group=Keyboard&Mouse
bind Look <Keyboard>/rightArrow part=right group=Keyboard&Mouse
bind A <XInputController>/buttonSouth group=Xbox&Switch
bind A <SwitchProControllerHID>/buttonEast group=Xbox&Switch
bind A <Gamepad>/buttonSouth group=OtherGamePad
bind X <SwitchProControllerHID>/buttonNorth group=Xbox&Switch
bind X <XInputController>/buttonWest group=Xbox&Switch
bind X <Gamepad>/buttonWest group=OtherGamePad
bind B <XInputController>/buttonEast group=Xbox&Switch
bind B <SwitchProControllerHID>/buttonSouth group=Xbox&Switch
bind B <Gamepad>/buttonEast group=OtherGamePad
bind Y <SwitchProControllerHID>/buttonWest group=Xbox&Switch
bind Y <XInputController>/buttonNorth group=Xbox&Switch
bind Y <Gamepad>/buttonNorth group=OtherGamePad
bind LB <Gamepad>/leftShoulder group=Xbox&Switch
bind LB <Gamepad>/leftShoulder group=OtherGamePad
bind LT <Gamepad>/leftTrigger press=0.1
bind RT <Gamepad>/rightTrigger press=0.1
bind RB <Gamepad>/rightShoulder group=Xbox&Switch
bind RB <Gamepad>/rightShoulder group=OtherGamePad
bind KeyCodeO <Keyboard>/o
bind KeyCodeK <Keyboard>/k
bind KeyCodeJ <Keyboard>/j
bind Click <Mouse>/leftButton
bind Click <Touchscreen>/Press
bind Select <Gamepad>/select
bind Start <Gamepad>/start
bind R3 <Gamepad>/rightStickPress
bind L3 <Gamepad>/leftStickPress

scheme Xbox&Switch Gamepad
scheme Keyboard&Mouse Keyboard Mouse
scheme OtherGamePad Gamepad
)";

using PlayerActions = CustomInputActions::IPlayerActions;

/// In the order of the map's actions.
constexpr std::array PlayerHandlers{&PlayerActions::OnMove,     &PlayerActions::OnLook,     &PlayerActions::OnA,
                                    &PlayerActions::OnX,        &PlayerActions::OnB,        &PlayerActions::OnY,
                                    &PlayerActions::OnRB,       &PlayerActions::OnRT,       &PlayerActions::OnLB,
                                    &PlayerActions::OnLT,       &PlayerActions::OnKeyCodeO, &PlayerActions::OnKeyCodeK,
                                    &PlayerActions::OnKeyCodeJ, &PlayerActions::OnClick,    &PlayerActions::OnSelect,
                                    &PlayerActions::OnStart,    &PlayerActions::OnR3,       &PlayerActions::OnL3};

} // namespace

// `Player` has to be declared ahead of the actions in the class, as members are initialised in
// that order and each lookup reads it. The lookups ask for a throw when the map lacks a name, so a
// mismatch shows at once.
CustomInputActions::CustomInputActions()
    : Player(create<InputActionMap>("Player", PlayerMapText)), Move(requireAction("Move")), Look(requireAction("Look")),
      A(requireAction("A")), X(requireAction("X")), B(requireAction("B")), Y(requireAction("Y")),
      RB(requireAction("RB")), RT(requireAction("RT")), LB(requireAction("LB")), LT(requireAction("LT")),
      KeyCodeO(requireAction("KeyCodeO")), KeyCodeK(requireAction("KeyCodeK")), KeyCodeJ(requireAction("KeyCodeJ")),
      Click(requireAction("Click")), Select(requireAction("Select")), Start(requireAction("Start")),
      R3(requireAction("R3")), L3(requireAction("L3")) {}

void CustomInputActions::onCreate() {
    for (std::size_t i = 0; i < PlayerHandlers.size(); ++i) {
        const auto forward = [this, handler = PlayerHandlers[i]](const InputContext& context) {
            // The loop runs over a copy, so a handler may add or remove listeners meanwhile; an
            // added one is first called for the next event.
            for (IPlayerActions* listener : std::vector(m_PlayerActionsCallbackInterfaces))
                if (listener)
                    (listener->*handler)(context);
        };
        InputAction* action = Player->actions.at(i);
        // All three phases reach the same method, so 18 actions make 54 registrations.
        for (auto* notification : {&action->started, &action->performed, &action->canceled})
            notification->add(this, forward);
    }
}

void CustomInputActions::Dispose() {
    Disable();
    // The forwarding functions stay on the actions but find nobody to call.
    m_PlayerActionsCallbackInterfaces.clear();
}

InputAction* CustomInputActions::FindAction(std::string_view name, bool throwIfNotFound) const {
    return Player->findAction(name, throwIfNotFound);
}

InputAction* CustomInputActions::requireAction(std::string_view name) const {
    return FindAction(name, /*throwIfNotFound=*/true);
}

int CustomInputActions::FindBinding(std::string_view path, InputAction*& action) const {
    const auto& bindings = Player->bindings;
    // The first match wins: the left shoulder is bound in two groups, and the index is that of the
    // earlier binding. A path without a binding, or whose action is not found, gives a null
    // `action` and `NotFound`.
    const auto found = std::ranges::find(bindings, path, &InputBinding::path);
    action = found == bindings.end() ? nullptr : FindAction(found->action);
    return action ? static_cast<int>(found - bindings.begin()) : IC::NotFound;
}

bool CustomInputActions::Contains(const InputAction* action) const {
    // The name finds the candidate and the address decides, so a namesake from another map does
    // not count.
    return action && FindAction(action->name) == action;
}

const InputControlScheme& CustomInputActions::scheme(std::string_view name) const {
    // `name` must be one of the map's schemes; there is no result for an unknown one.
    return *std::ranges::find(Player->controlSchemes, name, &InputControlScheme::name);
}

void CustomInputActions::AddCallbacks(IPlayerActions* listener) {
    // A listener added twice is kept once, or it would be called twice for each event.
    if (listener && !ListConvert::contains(m_PlayerActionsCallbackInterfaces, listener))
        m_PlayerActionsCallbackInterfaces.emplace_back(listener);
}

void CustomInputActions::RemoveCallbacks(IPlayerActions* listener) {
    ListConvert::remove(m_PlayerActionsCallbackInterfaces, listener);
}

void CustomInputActions::SetCallbacks(IPlayerActions* listener) {
    // Passing null therefore leaves no listeners at all.
    m_PlayerActionsCallbackInterfaces.clear();
    AddCallbacks(listener);
}
