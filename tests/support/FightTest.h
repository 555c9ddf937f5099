#pragma once

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "playtest/Staging.h"
#include "runs/BattleObject.h"
#include "support/GameTest.h"
#include "units/AbilityUnit.h"

/// A test inside a real fight. The hero has 100 health and nothing else; the enemy just stands there.
///
///     startFight({.health = 500});
///     place(Sword, 0, 0);
///     place(definePiece(R"({"action": [...]})"), 1, 0);
///     playPieces();
///     EXPECT_EQ(damageDealt(), 4);
///
/// The open cells run from -2 to 2. Every hit loses 5 % before it is rounded, so up to 10 arrives whole.
class FightTest : public GameTest {
protected:
    using Status = TripObject_Battle::TripBattleStatus;

    /// Shipped pieces: 4 damage, and 2 shield.
    static constexpr int Sword = 1;
    static constexpr int Shield = 2;
    /// An enemy's act list: one plain attack every round.
    static constexpr auto AttacksEveryRound = R"([{"type": "Atk", "condition": {"type": "Round"}}])";

    struct Enemies {
        double health = 1000000;
        float attack = 1;
        int count = 1;
        /// The kind's "act" list, as JSON.
        std::string acts = "[]";
        /// More members of the trip's record, as JSON.
        std::string trip = "{}";
    };

    void SetUp() override;
    void TearDown() override;

    /// Enters a fight and waits for the roll. Relics and boss rewards go on `heroData` before this.
    void startFight(const Enemies& enemies);
    void startFight() { startFight({}); }

    /// Adds a piece type, given as its JSON record, to the card module and returns its id.
    int definePiece(std::string_view json);
    /// Gives the hero a piece that is dealt onto this cell in every round.
    CardData* place(int cardId, int x, int y, int level = 1);
    CardData* place(CardData* card, int x, int y);
    /// Gives the hero a piece that is dealt at random.
    CardData* give(int cardId, int level = 1);
    /// Takes every piece off the board and out of the bag, and starts the hero afresh.
    void clearPieces();

    /// Plays until the fight next enters the state, rolling if need be.
    void playUntil(int state);
    /// Until the pieces have been dealt and stand ready.
    void playDeal() { playUntil(Status::CardDialog); }
    /// Until the pieces have merged and acted. They and this round's bonuses are still there.
    void playPieces() { playUntil(Status::SoldierBulletAtk); }
    /// Until the enemy has acted too, so many times.
    void playRounds(int rounds = 1);
    /// Until the trip has ended, closing the windows on the way.
    void playToEnd();

    /// Lets go of an ended fight, and fails when anything else still holds it or its units.
    void expectFightIsFreed();

    AbilityUnit* hero() const { return fight->hero; }
    /// Counted from the front of the line as the fight began.
    AbilityUnit* enemy(int index = 0) const { return enemyLine.at(index); }
    LatticeObject* cell(int x, int y) const { return fight->getLattice(x, y); }
    /// The living piece on the cell, or null.
    CardUnit* pieceAt(int x, int y) const;
    /// What pieces have dealt to enemies in the whole fight.
    float damageDealt() const;

    static Dictionary json(std::string_view text);

    Ref<BattleObject> run;
    Ref<AbilityUnitActiveData> heroData;
    Ref<TripObject_Battle> fight;
    /// Whether the piece choice at the end of a round is closed unseen.
    bool declineChoices = true;

private:
    struct Placement {
        Ref<CardData> card;
        Vec2i cell;
    };

    Ref<TripData> makeTrip(const Enemies& enemies);
    void dealPlacements();

    std::vector<Placement> placements;
    Refs<AbilityUnit> enemyLine;
    int nextConfigId = 900000;
};
