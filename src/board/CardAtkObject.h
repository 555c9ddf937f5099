#pragma once

#include "board/CardBaseActObject.h"
#include "engine/core/Math.h"

class AbilityUnit;
class Node;
class SimpleCardNode;
class UnitHurtParameters;

/// An effect that attacks the enemy.
class ICardAtkObject {
public:
    virtual ~ICardAtkObject() = default;

    /// The damage of one hit before the target's reductions.
    virtual float atkValue() const = 0;
    /// The same before the piece's attack rate.
    virtual float baseAtkValue() const = 0;
};

/// One attack: its damage per hit, its target, and the hits still to deal, which may be fractional.
struct CardAtkParameter {
    float value = 0;
    Ref<AbilityUnit> target;
    float atkCount = 0;

    void addAtkCount(float hits) { atkCount += hits; }
    void costAtkCount(float hits) { atkCount -= hits; }
};

/// What the melee and the ranged attack share: their numbers, the copy of the piece's widget that does the
/// moving while the piece itself is hidden, and the dealing of hits in ever smaller bundles.
class CardAtkObject : public CardBaseActObject, public ICardAtkObject {
public:
    CardAtkObject(CardUnit* piece, CardActionData* data, CardData* source);
    ~CardAtkObject() override;

    float atkValue() const override;
    float baseAtkValue() const override;

protected:
    /// Hits dealt together, with one roll for a critical among them.
    struct Blow {
        Ref<AbilityUnit> target;
        float damage = 0;
        bool isCritical = false;
        /// A fraction counts as one more hit.
        float hits = 1;
        /// How much of the attack's count it uses up.
        float cost = 1;
        /// All remaining hits in one, against an enemy who is already beaten.
        bool isFinal = false;

        bool isWorthShowing() const;
        void showCriticalNotice(Node* layer, Vec3 position) const;
    };

    CardAtkParameter atkParameter;
    Handle<SimpleCardNode> simpleCardNode;

    void triggerAct(const TriggerArgument& argument) override;
    /// A further firing is one more hit of the running attack.
    bool repeatTrigger(const TriggerArgument& argument) override;
    void runStay() override;
    void leaveStay() override;

    /// The copy stands on the piece's cell and the target is chosen.
    virtual void beginAttack() = 0;

    bool hasHitsToDeal() const;
    /// The more hits are left, the faster every motion.
    float scaleTime(float seconds) const;
    /// The zero vector for one too short to have a direction.
    static Vec3 directionOf(Vec3 vector) { return glm::length(vector) > 1e-5f ? glm::normalize(vector) : Vec3(); }
    Node* copyNode() const;
    /// The piece's cell in the space of the copy's parent.
    Vec3 getLatticePos() const;
    Vec3 getTargetWorldPos() const;

    Blow rollBlow() const;
    /// Makes the record of one hit and tells the fight of it. The target changes the record it is hurt with,
    /// so no two hits share one.
    Ref<UnitHurtParameters> bookHit(const Blow& blow) const;
    /// Tells the fight of the blow as a whole; a final blow was told of with its one hit.
    void announceTotal(const Blow& blow) const;

private:
    void lendCopy();
    Ref<UnitHurtParameters> makeRecord(const Blow& blow) const;
};
