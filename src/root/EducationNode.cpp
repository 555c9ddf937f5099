/*
 * Runs the life cycle and the frame loop of the game root. onCreate makes the data service and the
 * time objects, which start and the updates then rely on. Each frame, update and laterUpdate
 * stretch the elapsed time by timeScale() and pass it on to the parts, while stop takes them down
 * again. Speed, slow motion and animation skipping are kept under string keys, so several callers
 * can hold a setting at once without overwriting each other. Auto-play runs last in the frame and
 * triggers one participant at a time.
 */
#include "root/EducationNode.h"

#include "data/CacheManager.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tweens.h"
#include "root/EducationData.h"
#include "root/GameCtrl.h"
#include "ui/IAutoAct.h"
#include "ui/UIManager.h"
#include "units/UnitManager.h"

namespace {

// The floor that keeps scaled time moving: a product of 0 becomes 0.01, so a frame of 0.02 seconds
// still counts as 0.0002.
constexpr float SlowestTimeScale = 0.01f;

Handle<EducationNode> liveGameRoot;

} // namespace

EducationNode* EducationNode::Instance() {
    return liveGameRoot;
}

void EducationNode::onCreate() {
    liveGameRoot = this;
    // Speed keys add up and slow-motion factors multiply, while for skipping one true key is
    // enough.
    timeScaleObj = create<MultiplyObjectByFloat>(1.f, UnitCalculate::Add);
    slowMotionObj = create<MultiplyObjectByFloat>(1.f, UnitCalculate::Mul);
    skipAniObj = create<MultiplyObjectByBool>(false, UnitCalculate::Or);
    mainData = create<EducationData>(this);
}

void EducationNode::start() {
    mainCamera = Camera::main();
    startInputSystem();
    startData();
    startAds();
    startUnit();
    startBattle();
    // Does not stop time: 0 takes out the key of this class, and the call also hands the current
    // scale to Tweens.
    setTimeScale(className(), 0);
    startPlayerRank();
}

void EducationNode::update(float dt) {
    const float scaled = timeScale() * dt;
    // Input gets the real frame time, so slow motion does not slow it down.
    updateInputSystem(dt);
    updateStack(scaled);
    updateData(scaled);
    updateUnit(scaled);
    updateBattle(scaled);
    updatePlayerRank(scaled);
}

void EducationNode::laterUpdate(float dt) {
    const float scaled = timeScale() * dt;
    laterUpdateUnit(scaled);
    updateAuto(scaled);
}

void EducationNode::stop() {
    stopPlayerRank();
    // Being cut short by a restart is not the same as having heard the narration.
    if (_educationState == EducationState::NpcGuide)
        _educationState = EducationState::None;
    stopBattle();
    // Whatever the run opened as it stopped goes while there is still a game to stop against.
    UIManager::Instance()->clear();
    stopUnit();
    stopAds();
    stopData();
    clearStackNode();
    stopInputSystem();
    CacheManager::Instance()->clear();
    // Cleared last, so that Instance() still answers while the parts above are stopping.
    liveGameRoot = nullptr;
}

void EducationNode::startData() {
    mainData->start();
}

void EducationNode::updateData(float dt) {
    mainData->update(dt);
}

void EducationNode::stopData() {
    mainData->stop();
}

void EducationNode::startUnit() {
    unitManager = create<UnitManager>();
    unitManager->start();
}

void EducationNode::updateUnit(float dt) {
    unitManager->update(dt);
}

void EducationNode::laterUpdateUnit(float dt) {
    unitManager->laterUpdate(dt);
}

void EducationNode::stopUnit() {
    unitManager->stop();
}

float EducationNode::timeScale() const {
    // A speed of 2 with a slow-motion factor of 0.25 gives 0.5.
    return std::max(timeScaleObj->result() * slowMotionObj->result(), SlowestTimeScale);
}

void EducationNode::setTimeScale(const std::string& key, float value) {
    if (value == 0)
        timeScaleObj->removeKey(key);
    else
        timeScaleObj->set(key, value);
    // Tweens are handed the scale on each change, so a new way to change it must do the same.
    Tweens::setTimeScale(timeScale());
}

void EducationNode::setSlowMotion(const std::string& key, float factor) {
    if (factor == 1)
        slowMotionObj->removeKey(key);
    else
        slowMotionObj->set(key, factor);
    Tweens::setTimeScale(timeScale());
}

bool EducationNode::skipAni() const {
    // GameCtrl may not exist yet, hence the null test before its count is read.
    return skipAniObj->result() || (GameCtrl::instance && GameCtrl::instance->updateCountObject->result() > 1);
}

void EducationNode::setSkipAniObj(const std::string& key, bool skip) {
    skipAniObj->set(key, skip);
}

void EducationNode::addAuto(IAutoAct* participant) {
    _autoActs.emplace_back(participant);
    // Restarts the wait, so a newcomer gets the full delay before it acts.
    currentAutoDelay = 0;
}

void EducationNode::removeAuto(IAutoAct* participant) {
    removeFirst(_autoActs, participant);
    currentAutoDelay = 0;
}

void EducationNode::updateAuto(float dt) {
    // The time gathered so far is kept while auto-play is off.
    if (!isAuto || _autoActs.empty())
        return;
    currentAutoDelay += dt;
    if (currentAutoDelay >= autoDelay) {
        currentAutoDelay = 0;
        // The participant that joined last acts alone. The call comes after the reset and ends the
        // method, so it may join or leave the list itself.
        _autoActs.back()->tryTriggerAuto();
    }
}
