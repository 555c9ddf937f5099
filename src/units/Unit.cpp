/*
 * Runs a unit's life from start to stop and turns and moves its view. start fetches the shared
 * managers and then calls the pop hooks, in which subclasses read the creation values and take a
 * view; stop calls the push hooks and marks the unit as over. In between, update drives the status
 * object, the state machine and the skills, in that order.
 */
#include "units/Unit.h"

#include "engine/core/Log.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Node.h"
#include "foundation/IC.h"
#include "foundation/IntConvert.h"
#include "root/EducationNode.h"
#include "units/SkeletalAnimationPlayer.h"
#include "units/SkillManager.h"
#include "units/dormant/StateMachine.h"

#include <cmath>
#include <limits>

void Unit::start(const Dictionary& creationValues) {
    // The random tail tells units of the same class apart.
    key = className() + std::to_string(IntConvert::toCCRandomIndex(std::numeric_limits<int>::max()));
    _config = creationValues;
    mainNode = EducationNode::Instance();
    mainData = mainNode->mainData;
    unitMgr = mainNode->unitManager;
    if (needStatusObject())
        _statusObject = create<StatusObject>();
    popPrepare();
    popObject();
    popExtra();
}

void Unit::popExtra() {
    // The body sits on the view, so a unit that asks for one must have set viewObject in
    // popObject.
    if (needRigidBody())
        rigidbody = viewObject->addComponent<RigidBody>();
    setCurrentLayer(originLayer());
    // update, hurt and cure use the skill manager without a null check, so an override of popExtra
    // has to call this one.
    skillManager = create<SkillManager>(this);
    if (needStateMachine())
        stateMachine = create<StateMachine>(this);
}

void Unit::update(float dt) {
    if (_statusObject)
        _statusObject->update(dt);
    if (stateMachine)
        stateMachine->Update(dt);
    skillManager->update(dt);
}

void Unit::laterUpdate(float dt) {
    if (stateMachine)
        stateMachine->LaterUpdate(dt);
}

void Unit::stop() {
    onDestroyAction(this);
    // The body is destroyed here, before pushObject gives up the view it sits on.
    pushExtra();
    pushObject();
    pushOver();
    if (_statusObject) {
        _statusObject->clearStatus();
        _statusObject->clearAction();
        // From here on baseState gives IC::NotFound and setBaseState only logs.
        _statusObject = nullptr;
    }
    // The creation values may hold the fight, which holds its units.
    _config = nullptr;
    isOver = true;
}

void Unit::pushExtra() {
    if (stateMachine)
        stateMachine->End(/*disposed=*/true);
    skillManager->removeAllSkills();
    _contactDelegates.clear();
    if (rigidbody)
        std::exchange(rigidbody, nullptr)->destroy();
}

void Unit::hurt(UnitHurtParameters* parameters, Unit* sourceUnit) {
    skillManager->hurt(parameters, sourceUnit);
}

void Unit::cure(float count) {
    skillManager->cure(count);
}

float Unit::playAnime(const std::string& anime, bool loop) {
    return SkeletalAnimationPlayer::playAnimation(sa, anime, loop);
}

int Unit::baseState() const {
    return _statusObject ? _statusObject->status() : IC::NotFound;
}

void Unit::setBaseState(int state) {
    if (_statusObject)
        _statusObject->setStatus(state);
    else
        Log::error("status赋值时已被释放{}", className());
}

Vec3 Unit::localPosition() const {
    return viewObject->localPosition();
}

void Unit::setLocalPosition(Vec3 position) {
    viewObject->setLocalPosition(position);
}

float Unit::rotation() const {
    return viewObject->worldAngle();
}

void Unit::setRotation(float degrees) {
    // rotation() is the world angle while setAngle takes the local one, so the missing turn is
    // added to the local angle. With local 10, world 40 and a wanted 90, the local angle becomes
    // 60, and the parent's 30 makes up the 90.
    viewObject->setAngle(viewObject->angle() + degrees - rotation());
}

Vec3 Unit::forward() const {
    const float turn = glm::radians(viewObject->localEulerAngles().y);
    return {std::sin(turn), 0, std::cos(turn)};
}

void Unit::setForward(Vec3 direction) {
    // Only the turn about y follows the direction; the angle about z is kept and any tilt about x
    // is reset to 0.
    viewObject->setLocalEulerAngles({0, glm::degrees(std::atan2(direction.x, direction.z)), viewObject->angle()});
}

Vec3 Unit::up() const {
    const float turn = glm::radians(rotation());
    return {-std::sin(turn), std::cos(turn), 0};
}

void Unit::setUp(Vec3 direction) {
    // This is the inverse of up(): the direction (-1, 0) gives atan2(1, 0), which is 90 degrees,
    // and up() at 90 degrees is (-1, 0) again.
    setRotation(glm::degrees(std::atan2(-direction.x, direction.y)));
}

Vec3 Unit::localScale() const {
    return viewObject->localScale();
}

void Unit::setLocalScale(Vec3 scale) {
    viewObject->setLocalScale(scale);
}
