// What a run keeps count of: the figures that enemies are measured by, its counters and its redraws.

#include "runs/ChapterData.h"

#include "data/CustomGlobalConfig.h"
#include "engine/core/Numbers.h"
#include "foundation/MultiplyObject.h"

#include <cmath>

namespace {

constexpr int ShopRewardStep = 600;

// Pairs each figure with the weight at the same position and ignores the rest of the longer list.
// The sum is not divided by the weights used: one figure of 10 under a weight of 0.5 gives 5, and
// an empty history gives 0.
double weightedAverage(const std::vector<double>& figures) {
    const auto& weights = CustomGlobalConfig::EndlessEnemyGroupList;
    double sum = 0;
    for (size_t i = 0; i < std::min(figures.size(), weights.size()); ++i)
        sum += figures[i] * weights[i];
    return sum;
}

// Negative, infinite and NaN figures are replaced by one very large finite value, so they cannot
// spoil the weighted sum. The oldest figures drop out once there are more than weights.
void appendFigure(std::vector<double>& figures, double value) {
    constexpr float BeyondMeasure = CustomGlobalConfig::MaxAtkRate * CustomGlobalConfig::MaxAtkValue;
    figures.push_back(value < 0 || !std::isfinite(value) ? BeyondMeasure : value);
    while (figures.size() > CustomGlobalConfig::EndlessEnemyGroupList.size())
        figures.erase(figures.begin());
}

} // namespace

// The strength of enemies

float ChapterData::getExpectNextDefence(int /*level*/) {
    // No estimate is made here; ChapterData_Endless overrides this with a real one.
    return std::numeric_limits<float>::max();
}

double ChapterData::averageDefence() const {
    return weightedAverage(averageDefenceList);
}

double ChapterData::averageDamage() const {
    return weightedAverage(averageDamageList);
}

// Adds one figure to the history; it does not replace the average.
void ChapterData::setAverageDefence(float value) {
    appendFigure(averageDefenceList, value);
}

void ChapterData::setAverageDamage(double value) {
    appendFigure(averageDamageList, value);
}

// Counters

void ChapterData::addRewardCardCount(int count) {
    rewardCardCount = saturatingAdd(rewardCardCount, count);
}

void ChapterData::addTotalTalent(int count) {
    totalTalent = saturatingAdd(totalTalent, count);
}

void ChapterData::addTotalGift(int count) {
    totalGift = saturatingAdd(totalGift, count);
}

// Counts in a row: a single call with true starts again from 0.
void ChapterData::tryAddEnemyUnAtkCount(bool hasAtk) {
    enemyUnAtkCount = hasAtk ? 0 : enemyUnAtkCount + 1;
}

// Also a count in a row. The return value is just the argument, not a sign that some limit was
// reached.
bool ChapterData::tryAddEnemyZeroAtkCount(bool noAtkValue) {
    enemyZeroAtkCount = noAtkValue ? enemyZeroAtkCount + 1 : 0;
    return noAtkValue;
}

// The price climbs by one step with each reward earned: 600, 1200, 1800.
int ChapterData::shopRewardCoin() const {
    return saturatingMul(ShopRewardStep, saturatingAdd(std::max(shopRewardCount, 0), 1));
}

// One payment can earn several rewards, and the remainder is kept. From zero, 2000 coins pay 600
// and then 1200; the 200 left are below 1800, so the result is 2.
int ChapterData::addShopCostCoin(int coins) {
    shopCostCoin = saturatingAdd(shopCostCoin, coins);
    int earned = 0;
    for (; shopCostCoin >= shopRewardCoin(); ++earned) {
        // The price must be taken off before the count rises, because shopRewardCoin() depends on
        // the count.
        shopCostCoin -= shopRewardCoin();
        shopRewardCount = saturatingAdd(shopRewardCount, 1);
    }
    return earned;
}

int ChapterData::extraMaxLevel() const {
    return extraMaxLevelObject->result();
}

void ChapterData::setExtraMaxLevel(int levels) {
    extraMaxLevelObject->set(MultiplyObjectType::BaseKey, levels);
}

void ChapterData::addExtraMaxLevel(int levels) {
    setExtraMaxLevel(saturatingAdd(extraMaxLevel(), levels));
}

// Redraws

int ChapterData::randomCardCount() const {
    return saturatingAdd(_currentRandomCardCount, _extraRandomCardCount);
}

void ChapterData::setCurrentRandomCardCount(int value) {
    if (value == _currentRandomCardCount)
        return;
    // The lower bound is applied last, so even a negative cap gives 0. Listeners are told whenever
    // the requested value differs, even if clamping brings back the old one.
    _currentRandomCardCount = std::max(std::min(value, maxRandomCardCount()), 0);
    onRandomCardCountChangeAction();
}

void ChapterData::setExtraRandomCardCount(int value) {
    if (value == _extraRandomCardCount)
        return;
    // Unlike the current count, the extra one has no upper cap.
    _extraRandomCardCount = std::max(value, 0);
    onRandomCardCountChangeAction();
}

void ChapterData::addCurrentRandomCardCount(int count) {
    setCurrentRandomCardCount(saturatingAdd(_currentRandomCardCount, count));
}

void ChapterData::addExtraRandomCardCount(int count) {
    setExtraRandomCardCount(saturatingAdd(_extraRandomCardCount, count));
}

// Extra redraws are spent before current ones, and with none of either nothing happens.
void ChapterData::costRandomCardCount() {
    if (_extraRandomCardCount > 0)
        addExtraRandomCardCount(-1);
    else if (_currentRandomCardCount > 0)
        addCurrentRandomCardCount(-1);
}
