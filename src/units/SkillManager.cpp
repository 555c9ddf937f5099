/*
 * Passes a unit's updates, damage and healing on to its skills. The walks go over the copy that
 * getAllSkills returns, so a skill may add or remove skills from inside its own callback; one
 * removed that way is still visited until the walk ends.
 */
#include "units/SkillManager.h"

#include "engine/core/Lists.h"
#include "units/Unit.h"

void Skill::initialize(const Dictionary& parameters) {
    currentConfig = parameters;
    unit = nullptr;
    name = className();
    nameHashCode = std::hash<std::string>{}(name);
}

void Skill::startWithUnit(Unit* owner) {
    unit = owner;
    isOver = false;
}

UnitManager* Skill::unitMgr() const {
    return unit->unitMgr;
}

EducationData* Skill::mainData() const {
    return unit->mainData;
}

EducationNode* Skill::mainNode() const {
    return unit->mainNode;
}

void SkillManager::update(float dt) {
    for (Skill* skill : getAllSkills())
        skill->update(dt);
    // Finished skills go only after the whole pass, and a fresh copy is taken so that skills added
    // during it are checked too.
    for (Skill* skill : getAllSkills())
        if (skill->isOver)
            removeSkill(skill);
}

void SkillManager::hurt(UnitHurtParameters* parameters, Unit* sourceUnit) {
    for (Skill* skill : getAllSkills())
        skill->hurt(parameters, sourceUnit);
}

void SkillManager::cure(float count) {
    for (Skill* skill : getAllSkills())
        skill->cure(count);
}

void SkillManager::addSkill(Skill* skill) {
    // A second add must not restart the skill, since startWithUnit would clear its isOver.
    if (contains(_skills, skill))
        return;
    skill->startWithUnit(unit);
    _skills.push_back(skill);
}

void SkillManager::removeSkill(Skill* skill) {
    // The skill is stopped while the list still holds it.
    skill->stop();
    removeFirst(_skills, skill);
}

void SkillManager::removeSkillByTag(const std::string& tag) {
    for (Skill* skill : getAllSkillsByTag(tag))
        removeSkill(skill);
}

void SkillManager::removeAllSkills() {
    for (Skill* skill : getAllSkills())
        skill->stop();
    _skills.clear();
}

Refs<Skill> SkillManager::getAllSkillsByTag(const std::string& tag) const {
    return filtered(_skills, [&](Skill* skill) { return skill->tag() == tag; });
}
