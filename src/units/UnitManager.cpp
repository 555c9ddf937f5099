/*
 * Creates units by class name, keeps them in one list per group and drives them from there. The
 * other create methods pack their arguments into a dictionary and go through createUnit, which
 * files the unit and starts it. A unit leaves in steps: deleteDirty marks it, update stops it, and
 * its group then drops it. stopAll takes all these steps at once.
 */
#include "units/UnitManager.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/ClassTable.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "units/EffectBullet.h"
#include "units/Enemy.h"
#include "units/FlyIconUnit.h"
#include "units/Hero.h"
#include "units/NumberBullet.h"
#include "units/dormant/Soldier.h"

namespace {

/// Beyond so many floating icons or effect bullets, new ones are left out.
constexpr int CrowdLimit = 60;

Ref<Unit> makeUnit(const std::string& className) {
    using Table = ClassTable<Unit>;
    // AbilityUnit has no row here, so units of that group need their class named by the caller.
    static const Table classes{
        Table::row<Hero>("Hero"),
        Table::row<Enemy>("Enemy"),
        Table::row<Soldier>("Soldier"),
        Table::row<NumberBullet>("NumberBullet"),
        Table::row<EffectBullet>("EffectBullet"),
        Table::row<FlyIconUnit>("FlyIconUnit"),
        Table::row<TestUnit>("TestUnit"),
    };
    return classes.make(className);
}

void dropStoppedUnits(Refs<Unit>& group) {
    std::erase_if(group, [](Unit* unit) { return unit->isOver; });
}

} // namespace

std::string UnitGroup::getUnitClassName(int group) {
    // The order must match the UnitGroup constants, which serve as the index.
    static constexpr std::array<const char*, Max> UnitClassNames = {
        "", "TestUnit", "NumberBullet", "AbilityUnit", "FlyIconUnit", "EffectBullet"};
    return group >= 0 && group < Max ? UnitClassNames[group] : "";
}

UnitManager::UnitManager() {
    UnitIgnoreLayer::IgnoreLayer();
}

// The lists are emptied without stopping what is in them, so units of an earlier fight must have
// been stopped before.
void UnitManager::start() {
    units = {};
}

void UnitManager::update(float dt) {
    for (auto& group : units) {
        // An update may create units, so walk a copy.
        tempUnitList = group;
        // A newcomer's first update depends on its group. An effect bullet (group 5) made by an
        // ability unit (group 3) is updated in this same call, while a number bullet (group 2)
        // waits for the next.
        for (Unit* unit : tempUnitList) {
            if (!unit->isOver)
                unit->update(dt);
            // The mark is read after the update, so a unit that marks itself there stops in the
            // same call. The isOver test keeps a unit from being stopped twice.
            if (unit->deleteLater && !unit->isOver)
                unit->stop();
        }
        // The live list is cleaned, not the copy, so units added during the walk stay.
        dropStoppedUnits(group);
    }
    // Otherwise the copy would keep the last group's stopped units alive until the next update.
    tempUnitList.clear();
}

// An index stays good when the list grows, and the size is read anew each time, so units added to
// the group on the way get their turn as well.
void UnitManager::laterUpdate(float dt) {
    // The live list is walked, since a unit may add others.
    for (const auto& group : units)
        for (size_t i = 0; i < group.size(); ++i)
            group[i]->laterUpdate(dt);
}

bool UnitManager::hasActiveUnit() const {
    return std::ranges::any_of(units, [](const auto& group) { return !group.empty(); });
}

Refs<Unit> UnitManager::getActiveUnit(int group) const {
    return filtered(units.at(group), [](Unit* unit) { return !unit->isOver; });
}

void UnitManager::deleteAll() {
    for (const auto& group : units)
        for (Unit* unit : group)
            unit->deleteDirty();
}

void UnitManager::stopAll() {
    deleteAll();
    for (int group = 0; group < UnitGroup::Max; ++group) {
        // getActiveUnit returns a new list, so a unit that stops may change the group during the
        // walk.
        for (Unit* unit : getActiveUnit(group))
            unit->stop();
        dropStoppedUnits(units[group]);
    }
}

Unit* UnitManager::createUnit(int unitGroup, const Dictionary& creationValues, const std::string& className) {
    const Ref<Unit> unit = makeUnit(className.empty() ? UnitGroup::getUnitClassName(unitGroup) : className);
    // The unit joins its group before it starts, so code run by start already finds it there. A
    // group outside the range throws.
    units.at(unitGroup).push_back(unit);
    unit->start(creationValues);
    return unit;
}

AbilityUnit* UnitManager::createAbilityUnit(AbilityUnitActiveData* activeData, const std::string& className,
                                            AbilityUnit* sourceUnit) {
    const Dictionary values{{"activeData", Value(activeData)}, {"sourceUnit", Value(sourceUnit)}};
    auto* unit = as<AbilityUnit>(createUnit(UnitGroup::AbilityUnit, values, className));
    // Listeners hear of the unit only after start has finished, with its view and skills in place.
    onCreateAbilityUnitAction(unit);
    return unit;
}

NumberBullet* UnitManager::createBullet(Vec3 startPos, AbilityUnit* targetUnit, float count, AbilityUnit* source) {
    const Dictionary values{
        {"startPos", startPos}, {"targetUnit", Value(targetUnit)}, {"count", count}, {"source", Value(source)}};
    return as<NumberBullet>(createUnit(UnitGroup::NumberBullet, values));
}

void UnitManager::createFlyIconUnit(Vec3 startPos, const std::string& url, float count, bool percentage) {
    if (!isCrowded(UnitGroup::FlyIconUnit))
        createUnit(UnitGroup::FlyIconUnit,
                   {{"url", url}, {"startPos", startPos}, {"count", count}, {"percentage", percentage}});
}

void UnitManager::createEffectBullet(TripObject_Battle* tripObject, Vec3 startPos, Vec3 stopPos, const std::string& url,
                                     Callback<> callBack, EffectBulletLocusType locusType) {
    // The callback runs here as well, so whatever waits for the arrival goes on without a bullet.
    if (EducationNode::Instance()->skipAni() || isCrowded(UnitGroup::EffectBullet)) {
        callBack();
        return;
    }
    // The bullet gets both ends in the space of eftTr, not in world space.
    const Node& layer = *tripObject->battleUI->eftTr;
    const Dictionary values{{"startPos", layer.toLocal(startPos)},
                            {"stopPos", layer.toLocal(stopPos)},
                            {"url", url},
                            {"tripObject", Value(tripObject)},
                            {"locusType", locusType}};
    // The callback is set only after start has returned, so a bullet cannot use it while starting.
    as<EffectBullet>(createUnit(UnitGroup::EffectBullet, values))->callBack = std::move(callBack);
}

bool UnitManager::isCrowded(int group) const {
    // The test is strict: with 60 in the group one more still gets in, and from 61 on new ones are
    // refused. Stopped units count until update drops them.
    return countOf(units[group]) > CrowdLimit;
}
