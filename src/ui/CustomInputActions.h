#pragma once

#include "engine/input/InputActionMap.h"

#include <array>

/// The game's action map "Player". The buttons are named after their labels, not their places: A is
/// the south button of an Xbox pad and the east button of a Switch Pro pad.
class CustomInputActions : public Object {
public:
    /// Hears every notification of every action.
    class IPlayerActions {
    public:
        virtual ~IPlayerActions() = default;
        virtual void OnMove(const InputContext& context) = 0;
        virtual void OnLook(const InputContext& context) = 0;
        virtual void OnA(const InputContext& context) = 0;
        virtual void OnX(const InputContext& context) = 0;
        virtual void OnB(const InputContext& context) = 0;
        virtual void OnY(const InputContext& context) = 0;
        virtual void OnRB(const InputContext& context) = 0;
        virtual void OnRT(const InputContext& context) = 0;
        virtual void OnLB(const InputContext& context) = 0;
        virtual void OnLT(const InputContext& context) = 0;
        virtual void OnKeyCodeO(const InputContext& context) = 0;
        virtual void OnKeyCodeK(const InputContext& context) = 0;
        virtual void OnKeyCodeJ(const InputContext& context) = 0;
        virtual void OnClick(const InputContext& context) = 0;
        virtual void OnSelect(const InputContext& context) = 0;
        virtual void OnStart(const InputContext& context) = 0;
        virtual void OnR3(const InputContext& context) = 0;
        virtual void OnL3(const InputContext& context) = 0;
    };

    CustomInputActions();

    /// The map, with its bindings, schemes, binding mask and device filter.
    const Ref<InputActionMap> Player;
    const Ref<InputAction> Move, Look, A, X, B, Y, RB, RT, LB, LT, KeyCodeO, KeyCodeK, KeyCodeJ, Click, Select, Start,
        R3, L3;

    void Enable() { Player->enable(); }
    void Disable() { Player->disable(); } // Dormant.
    /// Switches the map off and lets go of its listeners.
    void Dispose(); // Dormant.

    InputAction* FindAction(std::string_view name, bool throwIfNotFound = false) const;
    /// The index of the first binding with this path, or -1; `action` receives its action.
    int FindBinding(std::string_view path, InputAction*& action) const; // Dormant.
    bool Contains(const InputAction* action) const;                     // Dormant.

    const InputControlScheme& XboxSwitchScheme() const { return scheme("Xbox&Switch"); }       // Dormant.
    const InputControlScheme& KeyboardMouseScheme() const { return scheme("Keyboard&Mouse"); } // Dormant.
    const InputControlScheme& OtherGamePadScheme() const { return scheme("OtherGamePad"); }    // Dormant.

    void AddCallbacks(IPlayerActions* listener);    // Dormant.
    void RemoveCallbacks(IPlayerActions* listener); // Dormant.
    /// Makes `listener` the only one; null leaves none.
    void SetCallbacks(IPlayerActions* listener); // Dormant.

protected:
    void onCreate() override;

private:
    InputAction* requireAction(std::string_view name) const;
    const InputControlScheme& scheme(std::string_view name) const; // Dormant.

    std::vector<Handle<IPlayerActions>> m_PlayerActionsCallbackInterfaces;
};
