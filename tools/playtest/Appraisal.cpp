/*
 * Estimates what a piece is worth to a run, roughly in damage per round. The constructor takes
 * stock of the army and derives the price of shield. worth then adds up a piece's effects,
 * weighted by how often they fire, and multiplies the sum by bonuses for merging and for kin;
 * worthOfAPlace and dispensable build on it. The totals are reckoned once, so a changed army needs
 * a new Appraisal.
 */
#include "playtest/Appraisal.h"

#include "pieces/CardActionData.h"
#include "pieces/CardBaseActConfig.h"
#include "pieces/CardBaseConditionActConfig.h"
#include "pieces/CardGroupConfig.h"
#include "progression/CardGroupData.h"
#include "runs/ChapterData.h"
#include "units/AbilityUnitActiveData.h"

#include <cmath>
#include <map>

namespace {

/// What an effect's number counts.
enum class Measure { Damage, Shield, OwnPercent, ArmyPercent, Nothing };

// Percent measures are divided by 100 later, so a yield of 100 makes one point of the effect count
// as a whole attack. A negative yield, as for HurtSelf, lowers the worth.
struct EffectRating {
    Measure measure;
    /// How much of the number comes true in a round, for each piece reached.
    float yield;
    /// The effect counts its targets instead of acting on each.
    bool ignoresReach = false;
};

// Kinds that are not listed are taken to be worth a part of a plain attacker of their level.
const std::map<std::string, EffectRating, std::less<>> EffectRatings{
    {"AddAtkValue", {Measure::Damage, 0.7f}},
    {"AddAtkValueByRandom", {Measure::Damage, 0.35f}},
    {"AddAtkValueForever", {Measure::Damage, 3}},
    {"AddAtkByTarget", {Measure::Damage, 0.8f}},
    {"AddAtkValueByAll", {Measure::Damage, 15}},
    {"AddAtkValueByUnAtkUnit", {Measure::Damage, 0.3f}},
    {"AddAtkValueByHealthLack", {Measure::Damage, 1}},
    {"AddAllAtkValueByAtkObj", {Measure::Damage, 2.5f}},
    {"AddHeroDefence", {Measure::Shield, 1}},
    {"AddDefenceValue", {Measure::Shield, 0.2f}},
    {"AddHeroDefenceByTargetCount", {Measure::Shield, 2, true}},
    {"Cure", {Measure::Shield, 2.5f}},
    {"AddTempHealth", {Measure::Shield, 1}},
    {"ReduceEnemyAtk", {Measure::Shield, 1}},
    {"HurtSelf", {Measure::Shield, -2}},
    {"AddAtkRate", {Measure::OwnPercent, 0.9f}},
    {"AddAtkRateForever", {Measure::OwnPercent, 5}},
    {"AddAtkRateByHealthLack", {Measure::OwnPercent, 2}},
    {"AddCriticalRate", {Measure::OwnPercent, 0.7f}},
    {"AddAtkCountByTarget", {Measure::OwnPercent, 100}},
    {"AddEnemyHurtRate", {Measure::ArmyPercent, 1}},
    {"AddEnemyHurtRateByTargetCount", {Measure::ArmyPercent, 2, true}},
    {"AddAllAtkRateByNoAtkObj", {Measure::ArmyPercent, 1, true}},
    {"CantMerge", {Measure::Nothing, 0}},
    {"LockLattice", {Measure::Nothing, 0}},
    {"KillSelf", {Measure::Nothing, 0}},
};

constexpr float PlainAttack = 4;
constexpr float GrowthPerLevel = 3.5f;
constexpr float UnratedShare = 0.6f;
/// How often a round an effect fires that waits for something to happen.
constexpr float EventsPerRound = 0.4f;
/// The rounds over which a piece that is used up must pay for itself.
constexpr float RoundsInView = 5;
constexpr float NeighboursOnAFullBoard = 5.8f;
/// A few pieces beyond the board's cells keep merges coming.
constexpr int SparePieces = 2;

// An Order effect with triggerRound 2 and rate 1 fires 0.5 times a round. With rate 1, an event
// that uses the piece up comes to 0.4 / 5 = 0.08, whatever its triggerRound. The lower limit of 1
// keeps a triggerRound of 0 from dividing by zero.
float firingsPerRound(const CardBaseActConfig& effect) {
    const CardBaseConditionActConfig& trigger = *effect.conditionActConfig;
    const float often = trigger.type == "Order" ? 1 : EventsPerRound;
    const float wait = effect.death ? RoundsInView : static_cast<float>(std::max(trigger.triggerRound, 1));
    return often * trigger.rate / wait;
}

} // namespace

// Attached pieces stay out of the army, since ownWorth counts attachments with the piece that
// carries them. Without a favourite the list stays empty and favours nothing.
Appraisal::Appraisal(const ChapterData& run, float threat, const CardGroupConfig* favourite)
    : army(run.getAllOwnCardData(/*containAttach=*/false)), cells(run.activeLatticeCount()) {
    if (favourite)
        favourites = favourite->getAllCards();
    for (const CardGroupData* build : run.heroActiveData->getCardDealGroupDatas())
        builds.push_back(build->config->getAllCards());

    totalShield = static_cast<float>(run.heroActiveData->extraShieldByRoundStart);
    for (const CardData* piece : army) {
        totalAttack += piece->getAtkValueByData();
        totalShield += piece->getDefenceValueByData();
    }
    // Without this floor, an army that has no attack would make shield worthless.
    totalAttack = std::max(totalAttack, PlainAttack);
    // Stopping every blow is worth about as much as hitting twice as hard, and shield beyond that very little.
    threat = std::max(threat, 1.f);
    // With attack 40 and threat 20, a point of shield is worth 2 until the shield reaches half the
    // threat, 1 when it equals the threat, and never less than 0.2.
    shieldPrice = totalAttack / threat * std::clamp(1.5f - totalShield / threat, 0.1f, 1.f);
}

// Both bonuses are at least 1, so they also deepen a negative worth.
float Appraisal::worth(const CardData& piece) const {
    return ownWorth(piece) * mergeBonus(piece) * kinBonus(piece);
}

// Tells what is given up for one more piece. On 9 cells that is nothing up to 10 pieces; from 11
// on it is the worth of the weakest, or 0 if no piece may be deleted.
float Appraisal::worthOfAPlace() const {
    return countOf(army) < cells + SparePieces || !weakest() ? 0 : worth(*weakest());
}

CardData* Appraisal::dispensable() const {
    CardData* piece = weakest();
    // On 9 cells the army must exceed 11 pieces before a useful one is given up, while a worthless
    // one can go at any size.
    return piece && (countOf(army) > cells + SparePieces || worth(*piece) <= 0) ? piece : nullptr;
}

CardData* Appraisal::weakest() const {
    const auto loose = filtered(army, [](const CardData* piece) { return piece->canDeleteByAi(); });
    return loose.empty() ? nullptr
                         : std::ranges::min(loose, {}, [this](const CardData* piece) { return worth(*piece); }).get();
}

float Appraisal::ownWorth(const CardData& piece) const {
    float sum = 0;
    for (const CardActionData* action : piece.getAllCardActionData({.containAttach = true}))
        sum += effectWorth(*action->config, piece) * firingsPerRound(*action->config);
    return sum;
}

float Appraisal::effectWorth(const CardBaseActConfig& effect, const CardData& piece) const {
    if (effect.isAtkConfig())
        return std::max(piece.getAtkValueByData(), effect.getCurrentValue(piece.level()));
    const auto rated = EffectRatings.find(effect.type);
    // An unlisted kind at level 3 comes to 0.6 * 4 * 3.5 * 3.5 = 29.4.
    if (rated == EffectRatings.end())
        return UnratedShare * PlainAttack * std::pow(GrowthPerLevel, static_cast<float>(piece.level() - 1));

    const EffectRating& rating = rated->second;
    const float amount = effect.getCurrentValue(piece.level()) * rating.yield * shareWith(effect.targetTag) *
                         (rating.ignoresReach ? 1 : reach(effect));
    const bool isOnItself = effect.actTargetType == CardBaseActConfig::ActTargetType::Self;
    // An effect on other pieces is measured by the average attack, as its targets are not known
    // here. The lower limit of 1 covers an empty army.
    const float meanAttack = totalAttack / static_cast<float>(std::max(countOf(army), 1));
    switch (rating.measure) {
    case Measure::Damage:
        return amount;
    case Measure::Shield:
        return amount * shieldPrice;
    case Measure::OwnPercent:
        return amount / 100 * (isOnItself ? piece.getAtkValueByData() : meanAttack);
    case Measure::ArmyPercent:
        return amount / 100 * totalAttack;
    case Measure::Nothing:
        break;
    }
    return 0;
}

// With 6 pieces on 12 cells, All reaches 6 and Range 5.8 * 6 / 12 = 2.9. Pieces beyond the number
// of cells do not count.
float Appraisal::reach(const CardBaseActConfig& effect) const {
    const auto dealt = static_cast<float>(std::min(countOf(army), cells));
    switch (effect.actTargetType) {
    case CardBaseActConfig::ActTargetType::All:
        return dealt;
    case CardBaseActConfig::ActTargetType::Range:
        return NeighboursOnAFullBoard * dealt / static_cast<float>(cells);
    default:
        return 1;
    }
}

// If 3 of 12 pieces carry the tag, a quarter of the effect counts. An empty army would mean
// dividing by zero, so the full effect is assumed.
float Appraisal::shareWith(TagType tag) const {
    if (tag == TagType::none || army.empty())
        return 1;
    const auto tagged = std::ranges::count_if(army, [tag](const CardData* piece) { return piece->hasTag(tag); });
    return static_cast<float>(tagged) / static_cast<float>(army.size());
}

// Two others of the same type and level and one of another level give 1 + 0.6 + 0.05 = 1.65. The
// piece itself is skipped, so owning it brings no bonus of its own.
float Appraisal::mergeBonus(const CardData& piece) const {
    constexpr float PerPartner = 0.3f, PerRelative = 0.05f, Most = 2;
    float bonus = 1;
    for (const CardData* owned : army)
        if (owned != &piece && owned->config == piece.config)
            bonus += owned->level() == piece.level() ? PerPartner : PerRelative;
    return std::min(bonus, Most);
}

float Appraisal::kinBonus(const CardData& piece) const {
    constexpr float ForAWholeArmyOfKin = 0.8f, ForTheFavourite = 2;
    float bonus = contains(favourites, piece.config) ? ForTheFavourite : 1;
    for (const Refs<CardConfig>& build : builds) {
        if (!contains(build, piece.config) || army.empty())
            continue;
        const auto kin =
            std::ranges::count_if(army, [&](const CardData* owned) { return contains(build, owned->config); });
        bonus += ForAWholeArmyOfKin * static_cast<float>(kin) / static_cast<float>(army.size());
    }
    return bonus;
}
