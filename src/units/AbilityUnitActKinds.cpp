/*
 * Carries out every act kind except the attack, and holds the table that makes all of them. A
 * trigger or the fight's queue starts an act, and its tryAct does the work. Acts on the unit
 * itself change it at once, while most of those aimed at the other side send an icon or a piece
 * flying and take effect only when it lands. Since the fight goes on during the flight, the
 * landing code checks its victim again. Values set on shared objects are filed under the act's
 * key.
 */
#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Numbers.h"
#include "foundation/NodeAction.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActNode.h"
#include "units/AbilityUnitActObject_Atk.h"
#include "units/UnitManager.h"

// The skills of enemies, but for the attack: what they do to themselves, and their curses on the hunter.
namespace {

/// Adds the configured value to one of the unit's own parameters with every run.
template <class Config, UnitParameterType Grown>
class GrowingAct : public AbilityUnitActObject {
public:
    using AbilityUnitActObject::AbilityUnitActObject;

protected:
    void tryAct(Object* /*argument*/) override {
        node->playShakeAni();
        // The cast lets one template serve both the whole-number configs and AddAtkRate, whose
        // value is a fraction.
        abilityUnit->activeData->addValue(Grown, static_cast<float>(config<Config>().value), key);
        playBuffAni();
    }
};

using AbilityUnitActObject_AddAtkValue = GrowingAct<AbilityUnitActConfig_AddAtkValue, UnitParameterType::Atk>;
using AbilityUnitActObject_AddAtkRate = GrowingAct<AbilityUnitActConfig_AddAtkRate, UnitParameterType::AddAtkRate>;
using AbilityUnitActObject_AddAtkCount =
    GrowingAct<AbilityUnitActConfig_AddAtkCount, UnitParameterType::ExtraAtkCountTemp>;

class AbilityUnitActObject_AddDefence : public AbilityUnitActObject {
public:
    using AbilityUnitActObject::AbilityUnitActObject;

protected:
    void tryAct(Object* /*argument*/) override { raiseShield(value()); }

    // Read through the shared base config, so that AddDefenceByHealthRate can inherit it and take
    // the same number as a percentage.
    float value() const { return static_cast<float>(config<AbilityUnitValueActConfig>().value); }

    void raiseShield(float amount) {
        node->playShakeAni();
        abilityUnit->addDefence(amount, /*statAddByBattle=*/true);
        playBuffAni();
    }
};

class AbilityUnitActObject_AddDefenceByHealthRate : public AbilityUnitActObject_AddDefence {
public:
    using AbilityUnitActObject_AddDefence::AbilityUnitActObject_AddDefence;

protected:
    void tryAct(Object* /*argument*/) override {
        // The percentage is of the current health, not the full health. Halves go to the even
        // number: 25 percent of 10 is 2.5 and gives 2, and 25 percent of 2 is 0.5 and gives 0, in
        // which case the act does not even shake.
        const float amount = roundHalfEven(value() / 100 * abilityUnit->activeData->currentHp());
        if (amount > 0)
            raiseShield(amount);
    }
};

class AbilityUnitActObject_Revive : public AbilityUnitActObject {
public:
    using AbilityUnitActObject::AbilityUnitActObject;

protected:
    void tryAct(Object* argument) override {
        // The act needs the death that the PrepareDeath trigger passes along; without one it does
        // nothing and uses up no revival.
        auto* death = as<AbilityUnit::PrepareDeathParameter>(argument);
        // The configured value limits the revivals of this act object: with 1, the first death is
        // answered and the second goes ahead.
        if (!death || triggerCount >= config<AbilityUnitActConfig_Revive>().value)
            return;
        ++triggerCount;
        // The act does not revive the unit itself; it only leaves its answer in the parameter for
        // whoever raised the event.
        death->canRevive = true;
        node->playShakeAni();
        playBuffAni();
    }

private:
    int triggerCount = 0;
};

class AbilityUnitActObject_ReduceShieldRate : public AbilityUnitActObject {
public:
    using AbilityUnitActObject::AbilityUnitActObject;

protected:
    void tryAct(Object* /*argument*/) override {
        for (const Ref<AbilityUnit>& victim : abilityUnit->getOppositeUnit()) {
            // The amount is fixed when the icon leaves, separately for each opposing unit. A
            // shield of 30 at a value of 0.5 gives 15; a unit without a shield gets no icon.
            const float amount =
                roundHalfEven(victim->defence() * config<AbilityUnitActConfig_ReduceShieldRate>().value);
            if (amount > 0)
                playBuffAni(victim->healthBar()->getDefenceWorldPos(), 0,
                            unowned([victim, amount] { cutShield(*victim, amount); }));
        }
    }

private:
    static void cutShield(AbilityUnit& victim, float amount) {
        // The shield may have shrunk while the icon was on its way.
        const float cut = std::min(amount, victim.defence());
        if (victim.isOver || cut <= 0)
            return;
        unitManager()->createFlyIconUnit(victim.viewObject->position(), "shieldIcon", -cut);
        victim.reduceDefence(cut);
    }
};

class AbilityUnitActObject_ReduceAllCardAtkRate : public AbilityUnitActObject {
public:
    using AbilityUnitActObject::AbilityUnitActObject;

protected:
    void tryAct(Object* /*argument*/) override {
        constexpr float BoardWideScale = 10;
        node->playShakeAni();
        // One icon flies to the middle of the board, and the cut reaches all cells together when
        // it arrives. A value of 20 lowers each cell's rate by 0.2, and locked cells are included.
        playBuffAni(tripObject()->battleUI->latticeCenterTr->position(), BoardWideScale, whileAlive(this, [this] {
                        const float cut = static_cast<float>(config<AbilityUnitValueActConfig>().value) / 100;
                        for (LatticeObject* cell : tripObject()->getAllLattices(/*containLock=*/true))
                            cell->atkRateObj->set(key, -cut, /*byAdd=*/true);
                    }));
    }
};

/// A curse whose icon flies to pieces of the unit's target.
class PieceCurse : public AbilityUnitActObject {
public:
    using AbilityUnitActObject::AbilityUnitActObject;

protected:
    // Gathers the pieces of the first opposing unit only, cell by cell and locked cells too. The
    // result is a list of its own, so callers may sort it or remove from it without touching the
    // board.
    Refs<CardUnit> victimPieces() const {
        const AbilityUnit* victim = abilityUnit->firstOppositeUnit();
        Refs<CardUnit> pieces;
        for (LatticeObject* cell : tripObject()->getAllLattices(/*containLock=*/true))
            appendAll(pieces,
                      filtered(cell->cardUnitList, [&](CardUnit* each) { return each->abilityUnit == victim; }));
        return pieces;
    }

    static void sortByLevel(Refs<CardUnit>& pieces) {
        // Lowest level first; pieces of equal level stay in board order, because the sort is
        // stable.
        std::ranges::stable_sort(pieces, {}, [](const Ref<CardUnit>& piece) { return piece->cardData->level(); });
    }

    // Sends the icon to where the piece is now and strikes on arrival. The piece may be gone by
    // then, so isOver is checked at the landing and strike can count on a piece still in play. If
    // the act itself is gone, nothing happens.
    void castOn(const Ref<CardUnit>& piece) {
        playBuffAni(piece->viewPosition(), 0, whileAlive(this, [this, piece] {
                        if (!piece->isOver)
                            strike(*piece);
                    }));
    }

    virtual void strike(CardUnit& piece) = 0;
};

/// Destroys the lowest piece that the hunter could get again.
class AbilityUnitActObject_RemoveOppositeCard : public PieceCurse {
public:
    using PieceCurse::PieceCurse;

protected:
    void tryAct(Object* /*argument*/) override {
        // Pieces marked selectOnlyOne are spared. If no others are left, the act ends without a
        // shake.
        auto pieces = filtered(victimPieces(), [](CardUnit* piece) { return !piece->cardConfig()->selectOnlyOne(); });
        if (pieces.empty())
            return;
        sortByLevel(pieces);
        node->playShakeAni();
        castOn(pieces.front());
    }

    void strike(CardUnit& piece) override { piece.beKill(); }
};

/// Keeps random pieces from acting until the next deal.
class AbilityUnitActObject_Charm : public PieceCurse {
public:
    using PieceCurse::PieceCurse;

protected:
    void tryAct(Object* /*argument*/) override {
        Refs<CardUnit> pieces = victimPieces();
        // Random pieces are dropped until count remain, which leaves a random choice without
        // repeats: with 5 pieces and a count of 2, three are dropped. With fewer pieces than
        // count, all are struck.
        while (countOf(pieces) > config<AbilityUnitActConfig_Charm>().count)
            ListConvert::getRandomOneByRemove(pieces);
        for (const auto& piece : pieces) {
            node->playShakeAni();
            castOn(piece);
        }
    }

    void strike(CardUnit& piece) override { piece.canActObject->set(key, false); }
};

/// Takes a level from the highest pieces.
class AbilityUnitActObject_Degenerate : public PieceCurse {
public:
    using PieceCurse::PieceCurse;

protected:
    void tryAct(Object* /*argument*/) override {
        if (!abilityUnit->firstOppositeUnit())
            return;
        node->playShakeAni();
        // A piece at base level 1 has nothing to lose, so it must not use up one of the strikes.
        auto pieces = filtered(victimPieces(), [](CardUnit* piece) { return piece->cardData->baseLevel >= 2; });
        sortByLevel(pieces);
        // The clamp keeps the iterator below inside the list: a value of 4 with 3 pieces gives 3,
        // and a negative value gives 0.
        const int count = std::clamp(config<AbilityUnitValueActConfig>().value, 0, countOf(pieces));
        // The sort is ascending, so the highest pieces stand at the end: of levels 2, 3 and 5 with
        // a count of 2, those at 3 and 5 are struck.
        for (auto piece = pieces.end() - count; piece != pieces.end(); ++piece)
            castOn(*piece);
    }

    // The level may have dropped while the icon was flying, for instance through another such act,
    // so the floor of 1 is needed although tryAct picked only pieces of 2 and above.
    void strike(CardUnit& piece) override { piece.cardData->setBaseLevel(std::max(1, piece.cardData->baseLevel - 1)); }
};

/// Stuffs the hero's bag with pieces that stay for this fight and cannot be thrown away.
class AbilityUnitActObject_AddCardToOpposite : public AbilityUnitActObject {
public:
    using AbilityUnitActObject::AbilityUnitActObject;

    void stop() override {
        // The flights must end first, since a landing would return its tile as well. Pieces still
        // in the air never reach the bag, because they are added only on landing.
        NodeAction::stopAllActions(this);
        while (!cardNodeList.empty())
            returnTile(cardNodeList.front());
        // The delay that would have lifted the hold was started on this act and has just been
        // cancelled, so it is lifted here.
        tripObject()->setHasCardActObjValue(key, false);
        AbilityUnitActObject::stop();
    }

protected:
    void tryAct(Object* /*argument*/) override {
        const auto& gift = config<AbilityUnitActConfig_AddCardToOpposite>();
        CardConfig* type = gift.cardConfig();
        // Only a hero is looked for, because the pieces go into its bag; without one, or with an
        // unknown piece id, the act does nothing.
        const Ref<AbilityUnit> hero = firstWhere(abilityUnit->getOppositeUnit(), [](AbilityUnit* unit) {
            return unit->abilityUnitType() == AbilityUnitType::Hero;
        });
        if (!type || !hero)
            return;
        for (int i = 0; i < gift.count; ++i)
            throwPiece(type, hero->activeData, FirstThrowDelay + ThrowGap * static_cast<float>(i));
        // The hold outlasts the last landing by 0.7 seconds. With 3 pieces the throws start at
        // 0.5, 0.7 and 0.9, the last lands at about 1.57, and the hold ends at about 2.27.
        holdFight(ThrowGap * static_cast<float>(gift.count) + FlightTime + 1);
        node->playShakeAni();
    }

private:
    static constexpr float FirstThrowDelay = 0.5f;
    static constexpr float ThrowGap = 0.2f;
    static constexpr float FlightTime = 2.0f / 3;

    void throwPiece(CardConfig* type, const Ref<AbilityUnitActiveData>& bag, float delay) {
        const Ref<CardData> card = type->getCardData();
        card->setTemp();
        card->setCanDelete(false);

        const BattleUI& screen = *tripObject()->battleUI;
        const Ref<CardNode> tile = mainNode()->popCardNode(screen.eftTr);
        // The list lets stop hand back tiles that are still waiting or flying.
        cardNodeList.push_back(tile);
        tile->refreshViewByData(static_cast<ISelectCardData*>(card.get()));
        Node* view = tile->node;
        // The tile stays hidden at the act's icon until its delay has passed, so that later pieces
        // do not show there early.
        view->setActive(false);
        view->setPosition(node->node->position());
        view->setLocalScale(0.3f);

        NodeAction::createSequence(this)
            ->appendInterval(delay)
            ->appendCallback(unowned([tile] { tile->node->setActive(true); }))
            ->append(NodeAction::scaleTo(view, Vec3(0.7f), FlightTime))
            ->join(NodeAction::moveTo(view, screen.dealCardTr()->position(), FlightTime))
            ->onComplete(whileAlive(this, [this, tile, card, bag] {
                bag->addNewCard(card);
                returnTile(tile);
            }));
    }

    void holdFight(float seconds) {
        ++runsUnderWay;
        tripObject()->setHasCardActObjValue(key, true);
        // Runs can overlap, so each one lifts only its own share. If a second run starts before
        // the first ends, the first delay counts from 2 to 1 and the hold stays; the second
        // reaches 0 and releases the fight.
        NodeAction::runDelay(
            this, seconds, whileAlive(this, [this] { tripObject()->setHasCardActObjValue(key, --runsUnderWay > 0); }));
    }

    void returnTile(CardNode* tile) {
        removeFirst(cardNodeList, tile);
        // Tiles are handed out again by popCardNode, so the hiding and the scaling done by
        // throwPiece are undone before this one goes back.
        tile->node->setActive(true);
        tile->node->setLocalScale(1);
        mainNode()->pushCardNode(tile);
    }

    Refs<CardNode> cardNodeList;
    /// A trigger that fires with every hit starts the act again before it has finished.
    int runsUnderWay = 0;
};

} // namespace

Ref<AbilityUnitActObject> AbilityUnitActObject::makeOfKind(AbilityUnit* abilityUnit, AbilityUnitActConfig* actConfig) {
    using Table = ClassTable<AbilityUnitActObject, AbilityUnit*, AbilityUnitActConfig*>;
    // The names must match those in AbilityUnitActConfig::makeOfKind, because the type chosen
    // there selects the act here, and the act then reads its settings as the config class of its
    // own kind.
    static const Table kinds{
        Table::row<AbilityUnitActObject_Atk>("Atk"),
        Table::row<AbilityUnitActObject_AddCardToOpposite>("AddCardToOpposite"),
        Table::row<AbilityUnitActObject_AddAtkValue>("AddAtkValue"),
        Table::row<AbilityUnitActObject_AddAtkRate>("AddAtkRate"),
        Table::row<AbilityUnitActObject_AddDefence>("AddDefence"),
        Table::row<AbilityUnitActObject_AddDefenceByHealthRate>("AddDefenceByHealthRate"),
        Table::row<AbilityUnitActObject_RemoveOppositeCard>("RemoveOppositeCard"),
        Table::row<AbilityUnitActObject_Charm>("Charm"),
        Table::row<AbilityUnitActObject_ReduceShieldRate>("ReduceShieldRate"),
        Table::row<AbilityUnitActObject_Degenerate>("Degenerate"),
        Table::row<AbilityUnitActObject_ReduceAllCardAtkRate>("ReduceAllCardAtkRate"),
        Table::row<AbilityUnitActObject_AddAtkCount>("AddAtkCount"),
        Table::row<AbilityUnitActObject_Revive>("Revive"),
    };
    return kinds.make(actConfig->type, abilityUnit, actConfig);
}
