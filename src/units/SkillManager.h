#pragma once

#include "data/NSObject.h"

#include <string>

class EducationData;
class EducationNode;
class Unit;
class UnitHurtParameters;
class UnitManager;

/// A behaviour that can be laid on any unit and hears of its damage and healing. It ends itself by
/// setting `isOver`.
/// Dormant: the shipped game never makes one.
class Skill : public NSObject {
public:
    static constexpr const char* None = "none";

    Dictionary currentConfig;
    std::string name;
    std::size_t nameHashCode = 0;
    Handle<Unit> unit;
    bool isOver = false;

    using NSObject::initialize;
    void initialize(const Dictionary& parameters) override;
    virtual void hurt(UnitHurtParameters* /*parameters*/, Unit* /*sourceUnit*/) {}
    virtual void cure(float /*count*/) {}
    virtual std::string tag() const { return None; }
    virtual void startWithUnit(Unit* owner);
    virtual void update(float /*dt*/) {}
    virtual void stop() { unit = nullptr; }

    UnitManager* unitMgr() const;
    EducationData* mainData() const;
    EducationNode* mainNode() const;
};

/// The skills of one unit.
class SkillManager : public Object {
public:
    explicit SkillManager(Unit* unit) : unit(unit) {}

    /// The owner.
    Unit* unit;

    void update(float dt);
    void stop() { removeAllSkills(); } // Dormant.
    void hurt(UnitHurtParameters* parameters, Unit* sourceUnit);
    void cure(float count);

    void addSkill(Skill* skill); // Dormant.
    void removeSkill(Skill* skill);
    void removeSkillByTag(const std::string& tag); // Dormant.
    void removeAllSkills();
    Refs<Skill> getAllSkills() const { return _skills; }
    Refs<Skill> getAllSkillsByTag(const std::string& tag) const; // Dormant.

private:
    Refs<Skill> _skills;
};
