/*
 * A counter is a base class with two questions for its subclasses: which event to follow and which
 * number to show. Both are answered from activeData.
 */
#pragma once

#include "ui/CustomUIComponent.h"

class AbilityUnitActiveData;
class Text;
class TripObject_Battle;

/// A number of the hero's that stays up to date between `start` and `stop`.
class BattleCounterNode : public CustomUIComponent {
public:
    Ref<Text> countLabel;
    // Set by start and null again after stop, so changeEvent and count may be called only in
    // between.
    Ref<AbilityUnitActiveData> activeData;

    void describe(Fields& fields) override;
    void start(AbilityUnitActiveData* data);
    void stop();

protected:
    virtual Event<>& changeEvent() const = 0;
    virtual int count() const = 0;

private:
    void refreshView();
};

class BattleCoinNode : public BattleCounterNode {
protected:
    Event<>& changeEvent() const override;
    int count() const override;
};

class BattleFoodNode : public BattleCounterNode {
protected:
    Event<>& changeEvent() const override;
    int count() const override;
};

class BattleChipNode : public BattleCounterNode {
public:
    // Hides the start of the base class, which is not virtual, and passes it the hero of the
    // fight.
    void start(TripObject_Battle* tripObject);

protected:
    Event<>& changeEvent() const override;
    int count() const override;
};
