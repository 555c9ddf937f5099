/*
 * Sets a fight up, takes it down, creates its hero and enemies, and keeps its statistics. start()
 * publishes the running fight, gathers the possible enemies and opens the screen before the board
 * and the states begin; stop() undoes this and withdraws the published pointer near the end.
 * Damage reports pass through abilityUnitHurtAction(), which updates a record per card and then
 * raises the event that feeds the fight's total. Those records are turned into achievement
 * progress when the statistics stop.
 */
#include "battle/TripObject_Battle.h"

#include "board/CardUnit.h"
#include "engine/core/Numbers.h"
#include "foundation/NodeAction.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData_Endless.h"
#include "runs/ChapterFoodUseData.h"
#include "runs/TripData_Battle.h"
#include "screens/battle/BattleUI.h"
#include "ui/UIManager.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/AbilityUnitNode.h"
#include "units/UnitManager.h"

namespace {

Handle<TripObject_Battle> runningFight;

struct HealthAndLives {
    double health;
    double lives;
};

/// Health beyond what a bar can sensibly count is traded for lives.
HealthAndLives splitIntoLives(double totalHealth) {
    constexpr double MostHealthPerLife = 200 * 4294967296.0;
    constexpr double LeastHealth = 3;

    // The cap matters for the loop below: an infinite total would stay infinite however often it
    // was halved.
    HealthAndLives split{std::fmin(totalHealth, std::numeric_limits<float>::max()), 1};
    // Health times lives stays equal to the capped total until the rounding. A total of four times
    // the limit is halved three times, since the limit itself is still too much, and gives 8 lives
    // of half the limit each.
    while (split.health >= MostHealthPerLife) {
        split.health *= 0.5;
        split.lives *= 2;
    }
    split.health = roundHalfEven(std::fmax(split.health, LeastHealth));
    return split;
}

/// Deep in an endless run every enemy gains a life each 50 levels.
int extraLivesOfRun(ChapterData* run) {
    constexpr double LastPlainLevel = 159;
    const auto* endless = as<ChapterData_Endless>(run);
    // Level 159 gives 0, level 160 gives ceil(0.02) = 1, level 209 still gives 1 and level 210
    // gives 2. The max keeps lower levels from giving a negative number.
    return endless ? std::max(0, ceilToInt((endless->level() - LastPlainLevel) / 50)) : 0;
}

} // namespace

TripObject_Battle::CardDamageData::CardDamageData(CardData* cardData) : cardData(cardData) {}

TripObject_Battle* TripObject_Battle::Instance() {
    return runningFight;
}

void TripObject_Battle::init() {
    TripBaseObject::init();
    currentRoundObj = create<MultiplyObjectByInt>(0, UnitCalculate::Add);
    // Combined with Or, so the fight stays busy until the last raised key is lowered.
    hasCardActObj = create<MultiplyObjectByBool>(false, UnitCalculate::Or);
}

void TripObject_Battle::start() {
    TripBaseObject::start();
    runningFight = this;
    // createEnemies() draws from this list, so it is filled before the states start.
    collectEnemyConfigs();
    battleUI = UIManager::Instance()->OpenUI<BattleUI>(create<BattleUIData>(this));
    battleUI->setCoinPackageNodeState(false);
    mainNode()->addAuto(this);
    startLattice();
    startState();
    startStatistics();
    chapterData()->foodUseData->refresh();
}

void TripObject_Battle::update(float dt) {
    TripBaseObject::update(dt);
    updateLattice(dt);
}

void TripObject_Battle::stop() {
    // A run that is left in mid-fight has not cleared its units away.
    unitManager()->stopAll();
    // Cancels the delays of afterTweenTime(), whose callbacks would otherwise reach a fight that
    // is being taken down.
    NodeAction::stopAllActions(this);
    stopStatistics();
    stopState();
    stopLattice();
    heroActiveData()->removeAllTempCard();
    stopMergeUnit();
    _battleCardActObjects.clear();
    _battleCardActObjectsOnce.clear();
    mainNode()->removeAuto(this);
    mainNode()->clearStackNode();
    // The member is emptied before the screen closes, so code that runs during the closing already
    // finds null.
    if (BattleUI* screen = std::exchange(battleUI, nullptr))
        screen->closeUI();
    // Cleared this late so that the steps above can still reach the fight through Instance().
    runningFight = nullptr;
    TripBaseObject::stop();
}

void TripObject_Battle::tryTriggerAuto() {
    tryLeaveWaitToRollState();
}

TripData_Battle* TripObject_Battle::tripData() const {
    return as<TripData_Battle>(TripBaseObject::tripData);
}

TripConfig_Battle* TripObject_Battle::tripConfig() const {
    return as<TripConfig_Battle>(TripBaseObject::tripConfig());
}

Refs<CardData>& TripObject_Battle::cardDataList() const {
    return heroActiveData()->cardDataList;
}

AbilityUnit* TripObject_Battle::frontEnemy() const {
    return enemyList.empty() ? nullptr : enemyList.front().get();
}

AppearType TripObject_Battle::dealCardType() const {
    return AppearType::Normal;
}

void TripObject_Battle::afterTweenTime(float seconds, Callback<> callback) {
    NodeAction::runDelay(this, seconds, std::move(callback));
}

void TripObject_Battle::collectEnemyConfigs() {
    for (int enemyId : tripData()->enemy()) {
        // An id without a config is skipped, and an id listed twice enters the list twice.
        if (AbilityUnitConfig* config = mainData()->abilityUnitConfigRoot()->getConfig(enemyId)) {
            enemyConfigList.push_back(config);
            mainData()->tryUnlockEnemy(config);
        }
    }
}

void TripObject_Battle::createEnemies() {
    // One config is drawn for the whole group, so its enemies differ only in the rates of their
    // slots. With no config to draw, no enemy is made, but the change is still announced below.
    if (AbilityUnitConfig* config = ListConvert::getRandomOne(enemyConfigList)) {
        // The smallest of the three counts, because makeEnemyData() indexes both rate lists by
        // slot. With 3 attack rates, 2 health rates and a configured count of 4, two enemies
        // appear.
        const int count =
            std::min({countOf(tripData()->atkRate()), countOf(tripData()->hpRate()), toInt(tripConfig()->count)});
        // Drawn once, outside the loop, so that each enemy of the group gets the same extra acts.
        const auto extraActs = drawExtraActs();
        for (int slot = 0; slot < count; ++slot) {
            const auto data = makeEnemyData(config, slot);
            for (AbilityUnitActConfig* act : extraActs)
                data->addActConfig(act);
            AbilityUnit* enemy = unitManager()->createAbilityUnit(data, "Enemy");
            enemyList.push_back(enemy);
        }
    }
    onEnemyChangeAction();
    resetEnemyPos();
}

Refs<AbilityUnitActConfig> TripObject_Battle::drawExtraActs() const {
    // A copy, since the draws below remove entries and the shared config list must stay whole.
    auto acts = mainData()->abilityUnitConfigRoot()->actConfigList;
    // Random acts are thrown out until the wanted number is left; a number above the list's size
    // keeps them all. Without the max, a negative number would keep the loop going on an empty
    // list.
    while (countOf(acts) > std::max(chapterData()->enemyExtraActCount(), 0))
        ListConvert::getRandomOneByRemove(acts);
    return acts;
}

Ref<AbilityUnitActiveData> TripObject_Battle::makeEnemyData(AbilityUnitConfig* config, size_t slot) const {
    const HealthAndLives split = splitIntoLives(tripData()->hpRate()[slot] * config->hp * tripConfig()->extraHpRate);
    const float health = toFinite(split.health);
    // The run's extra lives are added after the split and do not thin out the health: an enemy
    // below the limit at endless level 160 has 1 + 1 = 2 lives, each with its full health.
    const float lives = toFinite(split.lives + extraLivesOfRun(chapterData()));
    const double attack = tripData()->atkRate()[slot] * config->atk * tripConfig()->extraAtkRate;

    auto data = create<AbilityUnitActiveData>(chapterData());
    data->reloadData({{"id", config->id},
                      {"MaxHealth", health},
                      {"CurrentHealth", health},
                      {"Atk", toFinite(roundHalfEven(std::fmax(attack, 1.0)))},
                      {"Life", lives},
                      {"LifeInit", lives}},
                     config);
    return data;
}

void TripObject_Battle::createHero() {
    AbilityUnitActiveData* data = heroActiveData();
    // Spends the whole balance, so chips left from earlier do not carry into this fight.
    data->costChip(data->chip());
    setCurrentRound(0);
    hero = unitManager()->createAbilityUnit(data, "Hero");
    // The flag is static and would otherwise keep its value from the previous fight.
    DPADMergeMode = false;
    data->removeAllTempCard();
}

void TripObject_Battle::startStatistics() {
    onMergeAction.add(this, &TripObject_Battle::OnMergeActionByTrip);
    onCardAtkAbilityUnitActionByTotal.add(this, &TripObject_Battle::OnCardAtkAbilityUnitActionByTrip);
    onKillAction.add(this, &TripObject_Battle::OnKillActionByTrip);
    onEnemyHurtActionByCardAction.add(this, [this](UnitHurtParameters* hit) {
        // A weighted sum: a final value of 100 with a count of 150 adds 80 + 30 = 110.
        totalDamage = toFinite(totalDamage + (hit->finalHurtValue * 0.8f + hit->count * 0.2f));
    });
    mainData()->tryAddAchievementCountByCheckData(AchievementType::CardCountByBattleStart,
                                                  countOf(heroActiveData()->getAllOwnCardData()));
}

void TripObject_Battle::stopStatistics() {
    onEnemyHurtActionByCardAction.removeAll(this);
    // Hits are reported here as one sum for each card, not one by one as they land.
    for (const CardDamageData* record : damageDataList)
        mainData()->tryAddAchievementCountByCardCheckData(AchievementType::HurtTargetCount, record->hitCount,
                                                          record->cardData);
    onMergeAction.removeAll(this);
    onCardAtkAbilityUnitActionByTotal.removeAll(this);
    onKillAction.removeAll(this);
}

void TripObject_Battle::OnMergeActionByTrip(CardData* merged) {
    if (merged)
        mainData()->tryAddAchievementCountByCardCheckData(AchievementType::CardMergeCount, 1, merged);
}

void TripObject_Battle::OnCardAtkAbilityUnitActionByTrip(UnitHurtParameters* attack) {
    if (attack->sourceCard)
        mainData()->tryAddAchievementCountByCardCheckData(AchievementType::SingleCardDamage, roundToInt(attack->count),
                                                          attack->sourceCard->cardData);
}

void TripObject_Battle::OnKillActionByTrip(CardUnit* killed) {
    mainData()->tryAddAchievementCountByCardCheckData(AchievementType::KillCard, 1, killed->cardData);
}

void TripObject_Battle::cardAtkAbilityUnitAction(UnitHurtParameters* hit) {
    if (hit->sourceCard)
        hit->sourceCard->cardAtkAbilityUnitAction(hit);
    onCardAtkAbilityUnitAction(hit);
}

void TripObject_Battle::abilityUnitHurtAction(UnitHurtParameters* hit) {
    // Only hits by a card on a unit opposed to the hero are recorded, so damage to the hero's own
    // side stays out of the statistics.
    if (!hero || !hit->sourceCard || !contains(hero->getOppositeUnit(), as<AbilityUnit>(hit->target)))
        return;
    CardData* card = hit->sourceCard->cardData;
    Ref<CardDamageData> record =
        firstWhere(damageDataList, [card](const auto& each) { return each->cardData == card; });
    if (!record)
        record = damageDataList.emplace_back(create<CardDamageData>(card));
    // At the largest int the count stays there and does not wrap to a negative number.
    record->hitCount = saturatingAdd(record->hitCount, 1);
    record->addValue(hit->finalHurtValue);
    // Raised after the record is updated, so listeners see figures that include this hit.
    onEnemyHurtActionByCardAction(hit);
}

void TripObject_Battle::addCriticalHurtEnemyContByRound(const AbilityUnit* unit) {
    if (unit != hero)
        ++criticalHurtEnemyContByRound;
}

void TripObject_Battle::addCardSelectValue(const CardConfig* config) {
    // A missing id starts at 0 in the map, so the first choice makes it 1.
    ++cardConfigSelectCounts[config->id];
}

void TripObject_Battle::addCardShowValue(const CardConfig* config) {
    ++cardConfigShowCounts[config->id];
}

void TripObject_Battle::addChipByEnemyDeath() {
    heroActiveData()->addChip(1);
}
