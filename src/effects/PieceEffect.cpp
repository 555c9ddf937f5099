/*
 * Supplies the steps piece effects are built from. A trigger runs the base class's part, then the
 * kind's own act, which picks targets and hands them with a step to perform or performOnEach;
 * these trigger the effect, play its animations, apply the step and end with stateOver. Amounts
 * can also travel by projectile and land after the effect has ended. The rest makes cards and
 * passes state between them.
 */
#include "effects/PieceEffect.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "engine/core/Numbers.h"
#include "screens/widgets/CardNode.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"
#include "units/AbilityUnit.h"
#include "units/UnitManager.h"

void PieceEffect::triggerAct(const TriggerArgument& argument) {
    CardBaseActObject::triggerAct(argument);
    act(argument);
}

int PieceEffect::wholeValue() const {
    return roundToInt(value());
}

// Key "a" at actCount 2 gives "a#2", so a value stored under it is kept apart from those of other
// counts.
std::string PieceEffect::firingKey() const {
    return key + '#' + std::to_string(actCount);
}

AbilityUnitActiveData* PieceEffect::heroData() const {
    return hero()->activeData;
}

// ---- Choosing pieces

PieceEffect::Pieces PieceEffect::attackingTargets() const {
    return targetsWhere([](CardUnit* piece) { return piece->hasAtkObj(); });
}

PieceEffect::Pieces PieceEffect::targetsWithTag(TagType tag) const {
    return targetsWhere([tag](CardUnit* piece) { return piece->hasTag(tag); });
}

// Ordered by tag first, then by target; a piece with several of the tags is taken once, at its
// first match.
PieceEffect::Pieces PieceEffect::targetsWithAnyTag(const std::vector<TagType>& tags) const {
    Pieces pieces;
    for (TagType tag : tags)
        for (const auto& piece : targetsWithTag(tag))
            if (!contains(pieces, piece))
                pieces.push_back(piece);
    return pieces;
}

PieceEffect::Pieces PieceEffect::attackersOnBoard() const {
    return filtered(battle()->getAllCardUnits(), [](CardUnit* piece) { return piece->hasAtkObj(); });
}

PieceEffect::Pieces PieceEffect::lastingAsLong(const Pieces& pieces) const {
    return filtered(pieces, [this](CardUnit* piece) { return piece->cardData->lastsAsLongAs(*ownData()); });
}

PieceEffect::Pieces PieceEffect::piecesOn(const Refs<LatticeObject>& cells) {
    Pieces pieces;
    for (const auto& cell : cells)
        appendAll(pieces, cell->cardUnitList);
    return pieces;
}

// Drops random pieces until the limit holds: four pieces under a limit of 2.5 shrink to two. A
// negative limit empties the list, and the empty check then ends the loop.
PieceEffect::Pieces PieceEffect::atMost(Pieces pieces, double limit) {
    while (!pieces.empty() && countOf(pieces) > limit)
        ListConvert::getRandomOneByRemove(pieces);
    return pieces;
}

PieceEffect::Pieces PieceEffect::stillStanding(const Pieces& pieces) {
    return filtered(pieces, [](CardUnit* piece) { return piece->isTargetable(); });
}

// Asks each piece right before its turn, so one that an earlier step made untargetable is skipped;
// stillStanding filters them all beforehand.
void PieceEffect::forEachStanding(const Pieces& pieces, const PieceStep& step) {
    for (const auto& piece : pieces)
        if (piece->isTargetable())
            step(piece);
}

// ---- Acting

void PieceEffect::play(const Pieces& targets, Badge badge, Step apply, Step finish) {
    if (badge == Badge::ToTargets)
        playBuffAni(targets);
    else if (badge == Badge::FromTargets)
        playReverseBuffAni(targets);
    triggerEftAni(targets, std::move(apply), [this, finish] {
        if (finish)
            finish();
        stateOver();
    });
}

void PieceEffect::perform(const Pieces& targets, Badge badge, Step apply, Step finish) {
    // Without targets the effect ends before realTrigger, so it does not count as having acted.
    if (targets.empty())
        return stateOver();
    realTrigger();
    play(targets, badge, std::move(apply), std::move(finish));
}

void PieceEffect::performOnEach(const Pieces& targets, Badge badge, PieceStep apply) {
    // The step holds its own copy of the targets, as it may run after the caller has returned;
    // pieces no longer targetable by then are skipped.
    perform(targets, badge, [targets, apply] { forEachStanding(targets, apply); });
}

void PieceEffect::buffEvenNobody(const Pieces& targets, PieceStep apply) {
    realTrigger();
    buff(targets, std::move(apply));
}

// ---- Showing

void PieceEffect::shake() const {
    cardUnit->cardNode->playShakeAni();
}

void PieceEffect::sendProjectile(Vec3 from, Vec3 to, Step arrive) {
    // The captured piece is never read, but it keeps the card unit alive for arrive, which may use
    // cardUnit when the projectile lands.
    const auto land = keepingAlive(this, [piece = Ref<CardUnit>(cardUnit), arrive] { arrive(); });
    unitManager()->createEffectBullet(battle(), from, to, cardUnit->cardConfig()->url, land,
                                      EffectBulletLocusType::Curve);
}

void PieceEffect::showAmount(Vec3 position, const std::string& icon, float amount) {
    unitManager()->createFlyIconUnit(position, icon, roundHalfEven(amount), /*percentage=*/false);
}

// Takes percentage points, 25 for 25%, and leaves rounding to the caller, unlike showAmount.
void PieceEffect::showPercentage(Vec3 position, const std::string& icon, float percent) {
    unitManager()->createFlyIconUnit(position, icon, percent, /*percentage=*/true);
}

void PieceEffect::playShieldSound() const {
    AudioManager::Instance()->PlaySound(hero()->viewObject, AudioClips::Getshield);
}

// ---- New pieces

Ref<CardData> PieceEffect::makeCard(CardConfig* type, int level, const CardData* origin) const {
    Ref<CardData> card = type->getCardData(level, nullptr, heroData());
    card->isTemp = origin->isTemp;
    return card;
}

// Starts from the original's cached state, where makeCard passes none.
Ref<CardData> PieceEffect::remakeCard(CardData* original, CardConfig* type, int level) const {
    return type->getCardData(level, original->toCache(), heroData());
}

void PieceEffect::dealCard(CardData* card, Vec3 from, LatticeObject* cell) const {
    hero()->addNewCard(card, from, cell, AppearType::Normal, /*tryDeal=*/true);
}

// Draws a type anew for each card, so types can repeat; a count of zero or less deals none.
void PieceEffect::summon(const Refs<CardConfig>& types, int count, int level) const {
    for (int i = 0; i < count; ++i)
        dealCard(makeCard(ListConvert::getRandomOne(types), level, ownData()), cardUnit->viewPosition());
}

// As copies: the departed piece still resets what it holds when it leaves the board.
void PieceEffect::inheritFrom(CardData* departed, CardData* heir) {
    for (const auto& attached : departed->attachCardDataList)
        heir->addAttachCardData(attached->savedCopy());
    for (const auto& mark : snapshot(departed->markDataList))
        heir->addMarkAffixesData(mark->copy());
}

void PieceEffect::borrowEffectsOf(CardUnit* lender) const {
    // Temporary effects are not lent on. Each lasting one is rebuilt from its cached state, so the
    // borrower is not handed the lender's own action data.
    for (const auto& owned : lender->getAllSelfActionData(/*containTemp=*/false))
        ownData()->addTempActionData(owned.actionData->config->getActionData(owned.actionData->toCache()));
    for (TagType tag : lender->getTags())
        ownData()->addTempTag(tag);
}
