#pragma once

#include "board/CardBaseActConditionObject.h"

#include <string>

/// The trigger of effects that act once a round in their turn. It does not fire the effect itself but files
/// it in the fight's queue, at the position of its kind.
class CardActConditionObject_Order final : public CardBaseActConditionObject {
public:
    enum class State { None = 0, Wait = 1, Stay = 2 };

    static constexpr const char* DefaultCardActObject = "BattleCardActObject";
    /// The class of the group that fires effects of a kind.
    static std::string groupClassName(const std::string& effectType);
    /// The position of a kind in the round; 0, first of all, for a kind that has none.
    static int orderOf(const std::string& effectType);

    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
    void stop() override;

    int order() const;
    State state() const { return _state; }

private:
    State _state = State::None;
    /// Whether the effect was filed since the last deal.
    bool hasAct = false;

    void setState(State state);
    void fileWhenDue();
};
