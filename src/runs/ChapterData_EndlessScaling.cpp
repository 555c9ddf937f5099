/*
 * Sets the strength of a fight at the moment it is entered. The level is one above that of the
 * last completed fight, attack and health grow from the base rates it left, and both are then
 * pulled towards what the hero's average defence and damage call for. The first of the three rates
 * stored in the fight becomes the base for the next, so growth builds up from fight to fight.
 */
#include "runs/ChapterData_Endless.h"

#include "data/CustomGlobalConfig.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/IC.h"
#include "runs/TripData_Battle.h"

namespace {

constexpr int LastLevelWithoutExtraActs = 60;
constexpr int LevelsPerExtraAct = 100;
constexpr int MostExtraActs = 2;

/// Every this many enemy levels, attack grows faster and follows the hero's defence more closely.
constexpr int LevelsPerTier = 50;
/// How much of the hero's average defence one point of enemy attack stands for.
constexpr double DefencePerAttack = 1.5625;

constexpr double FirstEnemyHealth = 6;
constexpr double LeastHealthStep = 16;
/// Saves hold no infinity, so growth stops here.
constexpr double MostRate = 1e300;

/// Health grows fast at first, then by a steady 8 percent.
float healthStepRate(int lv) {
    // Level 1 gives 1, cut to 0.55; level 10 gives 0.5; from about level 70 the lower bound of
    // 0.08 holds.
    const float magnitude = std::clamp(std::log10(static_cast<float>(lv)), 0.0f, 2.0f);
    return std::clamp(1 - 0.5f * magnitude, 0.08f, 0.55f);
}

// The fixed least step carries the early levels: at level 2, 55 percent of 6 is only 3.3, so
// health goes from 6 to 22.
double grownHealth(double health, int lv) {
    return std::min(health + std::max(LeastHealthStep, health * healthStepRate(lv)), MostRate);
}

} // namespace

int ChapterData_Endless::enemyExtraActCount() const {
    if (level() <= LastLevelWithoutExtraActs)
        return 0;
    // Levels 61 to 160 give one extra act, and from 161 on there are two.
    return std::min((level() - LastLevelWithoutExtraActs - 1) / LevelsPerExtraAct + 1, MostExtraActs);
}

float ChapterData_Endless::enemyHpIncreaseByDamage() const {
    // The share starts at 0.04 and grows by 3 percent of itself with every fourth boss index, so
    // indexes 0 to 3 give the same result.
    return std::clamp(0.04f * std::pow(1.03f, std::floor(static_cast<float>(bossIndex) * 0.25f)), 0.0f, 1.0f);
}

float ChapterData_Endless::getExpectNextDefence(int lv) {
    const int round = (lv == IC::NotFound ? enemyLevel : lv) + 1;
    const auto buckets = getLevel({}, round, roundToInt(std::max(static_cast<float>(extraRound) * 0.5f, 0.0f)));
    float totalWeight = 0;
    for (const LevelObject* bucket : buckets)
        totalWeight += static_cast<float>(bucket->weight());
    float worth = 0;
    // Each level is worth MergeUnitCount times the one below. If that count were 3, weights of 3
    // for level 1 and 1 for level 2 would give 0.75 + 0.25 * 3 = 1.5.
    for (const LevelObject* bucket : buckets)
        worth +=
            static_cast<float>(bucket->weight()) / totalWeight *
            std::pow(static_cast<float>(CustomGlobalConfig::MergeUnitCount), static_cast<float>(bucket->level - 1));
    return worth;
}

void ChapterData_Endless::enterTrip(TripData* trip) {
    auto* fight = as<TripData_Battle>(trip);
    if (!fight)
        return;
    // enemyLevel itself moves only when the fight is completed, so entering does not use up a
    // level.
    const int lv = enemyLevel + 1;
    const double attack = scaledAttack(lv);
    const double health = scaledHealth(lv);
    fight->setEnemyLevel(lv);
    // The unscaled value has to stay in front, because countCompletedTrip takes the first rate as
    // the next base.
    fight->resetAtkRate({attack, attack * 1.25, attack * 1.5});
    fight->resetHpRate({health, health * 1.5, health * 2});
}

double ChapterData_Endless::attackStep(int lv) {
    // The step is at least 1.2 before tiers. A worth of 4 gives 2.4, and at level 100 two tiers
    // raise that to about 2.9.
    float step = std::max(0.75f * getExpectNextDefence(lv), 1.5f) * 4 / 5;
    for (int tier = 0; tier < lv / LevelsPerTier; ++tier)
        step *= 1.1f;
    return toFinite(step);
}

double ChapterData_Endless::scaledAttack(int lv) {
    const double base = baseEnemyAtkRate + attackStep(lv);
    // The enemy's own growth counts for 0.7 below level 50, 0.175 from 50 and about 0.04 from 100;
    // the hero's defence makes up the rest.
    const double ownShare = 0.7 * std::pow(0.25, lv / LevelsPerTier);
    const double blended = (base * DefencePerAttack * ownShare + averageDefence() * (1 - ownShare)) / DefencePerAttack;
    // A poorly defended hero does not make the enemy weaker than its base. With base 10 and
    // defence 50 in the first tier, the blend gives 16.6.
    const double attack = std::max(base, blended);
    Log::info("最终攻击力:{}, 平均护甲:{}，基础攻击:{}", attack, averageDefence(), base);
    return attack;
}

double ChapterData_Endless::scaledHealth(int lv) const {
    double base = FirstEnemyHealth;
    if (lv > 1) {
        // Nodes without a fight made the hero stronger too, so they count as further steps.
        base = baseEnemyHpRate;
        // Runs at least once; 4 nodes without a fight make it two steps.
        for (int step = 0; step <= otherLevelTemp / tempLevelGap; ++step)
            base = grownHealth(base, lv + step);
    }
    double damage = averageDamage();
    if (lv > LevelsPerTier)
        damage *= 1 + 0.02 * (lv - LevelsPerTier);
    const double pressure = enemyHpIncreaseByDamage();
    // Health is only ever pulled up, towards twice the damage: base 100, damage 200 and a share of
    // 0.04 give 96 + 16 = 112.
    const double health = base >= 2 * damage ? base : base * (1 - pressure) + 2 * damage * pressure;
    Log::info("最终血量:{},基础血量:{}, 提升比例:{}", health, base, lv > 1 ? healthStepRate(lv) : 0);
    return std::min(health, MostRate);
}

void ChapterData_Endless::testEnemyHpGrowUp() {
    constexpr int TableLength = 200;
    // The table follows base growth alone, without the hero's averages or the nodes without a
    // fight.
    double health = FirstEnemyHealth;
    double attack = 0;
    for (int lv = 1; lv <= TableLength; ++lv) {
        const double before = health;
        if (lv > 1)
            health = grownHealth(health, lv);
        attack += attackStep(lv);
        Log::error("层数:{}, 基础血量:{}, 最终血量:{}, 攻击:{}", lv, before, health, attack);
    }
}
