#pragma once

#include "board/CardBaseActObject.h"
#include "board/CardUnit.h"
#include "engine/core/Lists.h"

#include <string>

class AbilityUnit;
class AbilityUnitActiveData;

/// The steps that the effect kinds share: choosing pieces, playing the effect on them, sending a projectile
/// and bringing in new pieces. A kind writes only `act`, and ends it through one of the `perform` and `play`
/// steps or through `stateOver`.
///
/// A bonus is written under `key` when a new firing should replace the last one, and under `firingKey`
/// when firings should add up.
class PieceEffect : public CardBaseActObject {
public:
    using CardBaseActObject::CardBaseActObject;

protected:
    using Pieces = Refs<CardUnit>;
    using PieceStep = std::function<void(CardUnit*)>;
    /// Which way the small icons fly between this piece and its targets.
    enum class Badge { None, ToTargets, FromTargets };

    virtual void act(const TriggerArgument& argument) = 0;

    // Numbers
    float value() const { return getCurrentValue(); }
    /// The value read as a percentage.
    float rate() const { return getCurrentValue() / 100; }
    int wholeValue() const;
    std::string firingKey() const;
    CardData* ownData() const { return cardUnit->cardData; }
    AbilityUnit* hero() const { return cardUnit->abilityUnit; }
    AbilityUnitActiveData* heroData() const;
    /// How many whole groups of `perStep`; none when that is not positive.
    static int stepsOf(int count, int perStep) { return perStep > 0 ? count / perStep : 0; }

    // Choosing pieces
    Pieces self() const { return {cardUnit.get()}; }
    template <class Test>
    Pieces targetsWhere(Test test) const {
        return filtered(getTargetCardUnits(), test);
    }
    Pieces attackingTargets() const;
    Pieces targetsWithTag(TagType tag) const;
    /// Each piece once, those with the first tag first.
    Pieces targetsWithAnyTag(const std::vector<TagType>& tags) const;
    Pieces attackersOnBoard() const;
    bool isOtherType(const CardUnit* piece) const { return piece->cardConfig() != cardUnit->cardConfig(); }
    /// Keeps junk out of what a lasting piece does for good, and lasting pieces out of what junk does.
    Pieces lastingAsLong(const Pieces& pieces) const;
    /// Here `none` lets every piece pass.
    static bool passesTagFilter(const CardUnit* piece, TagType tag) {
        return tag == TagType::none || piece->hasTag(tag);
    }
    /// Dying pieces included.
    static Pieces piecesOn(const Refs<LatticeObject>& cells);
    /// Drops pieces at random until no more than `limit` are left.
    static Pieces atMost(Pieces pieces, double limit);
    // These two pass over the pieces that something else has taken since they were chosen.
    static Pieces stillStanding(const Pieces& pieces);
    static void forEachStanding(const Pieces& pieces, const PieceStep& step);

    // Acting. Each of these ends the effect.
    /// Plays the animation with `apply` at its peak and `finish` at its end.
    void play(const Pieces& targets, Badge badge, Step apply, Step finish = {});
    /// Counts as having acted and plays, unless there is no target.
    void perform(const Pieces& targets, Badge badge, Step apply, Step finish = {});
    void performOnEach(const Pieces& targets, Badge badge, PieceStep apply);
    /// Performs on each target, with this piece's icon flying to it.
    void buff(const Pieces& targets, PieceStep apply) { performOnEach(targets, Badge::ToTargets, std::move(apply)); }
    /// The same, but finding nobody also counts as having acted.
    void buffEvenNobody(const Pieces& targets, PieceStep apply);
    void performAlone(Step apply) { perform(self(), Badge::None, std::move(apply)); }

    // Showing
    void shake() const;
    /// Sends the piece's icon on a curve. `arrive` runs when it lands, even if the effect has ended by then.
    void sendProjectile(Vec3 from, Vec3 to, Step arrive);
    void sendProjectile(Vec3 to, Step arrive) { sendProjectile(cardUnit->viewPosition(), to, std::move(arrive)); }
    static void showAmount(Vec3 position, const std::string& icon, float amount);
    static void showPercentage(Vec3 position, const std::string& icon, float percent);
    void playShieldSound() const;

    // New pieces. They all get the affixes that the run holds for their type.
    /// A fresh piece, which is junk when the piece that it comes from is.
    Ref<CardData> makeCard(CardConfig* type, int level, const CardData* origin) const;
    /// A piece of `type` with all that `original` has gathered.
    Ref<CardData> remakeCard(CardData* original, CardConfig* type, int level) const;
    /// Deals it onto the cell, or onto any free one; on a full board it joins the hand.
    void dealCard(CardData* card, Vec3 from, LatticeObject* cell = nullptr) const;
    /// Deals `count` pieces, each of a type drawn from the list, out of this piece.
    void summon(const Refs<CardConfig>& types, int count, int level) const;
    /// Gives `heir` the marks and the attached pieces of a piece that is about to leave the game.
    static void inheritFrom(CardData* departed, CardData* heir);
    /// Takes on the lasting effects and the tags of another piece for this round.
    void borrowEffectsOf(CardUnit* lender) const;

private:
    void triggerAct(const TriggerArgument& argument) final;
};
