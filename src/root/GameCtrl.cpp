/*
 * Runs the program from start to shutdown as a status machine. awake prepares the canvases, the
 * shared objects and the handlers for each status; onStart enters Loading, which works through the
 * loading steps behind a progress window. Once they are done and the full bar has been shown,
 * onUpdate moves on to Stay, where the game root is started and updated each frame. Shutting down
 * sets the status to None, so the leave handler of the current status does the cleaning up.
 */
#include "root/GameCtrl.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizationHandler.h"
#include "data/SystemData.h"
#include "engine/core/Log.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/input/UIInputModule.h"
#include "engine/platform/Application.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tweens.h"
#include "menus/system/EducationWindow.h"
#include "menus/system/LoadingWindow.h"
#include "root/DataBaseManager.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/LoadingSteps.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"
#include "ui/UIManager.h"

namespace {

constexpr int SortingOrderPerLayer = 10;
// Screens narrower than this are laid out as if they were 16:9.
constexpr float NarrowestAspect = 16.f / 9;
/// The full bar stays up this long.
constexpr float SecondsAfterLoading = 1;

} // namespace

void GameCtrl::describe(Fields& fields) {
    Component::describe(fields);
    fields("noneCanvas", noneCanvas);
    fields("mainCanvas", mainCanvas);
    fields("systemCanvas", systemCanvas);
    fields("popupCanvas", popupCanvas);
    fields("debugCanvas", debugCanvas);
    fields("tipCanvas", tipCanvas);
    fields("screenCanvas", screenCanvas);
    fields("uiInputModule", uiInputModule);
    fields("eventSystem", eventSystem);
    fields("virtualMouse", virtualMouse);
    fields("sprites", sprites);
}

void GameCtrl::awake() {
    updateCountObject = create<MultiplyObjectByInt>(1, UnitCalculate::Add);
    canvasMap[UICanvasType::None] = noneCanvas;
    canvasMap[UICanvasType::Main] = mainCanvas;
    canvasMap[UICanvasType::Popup] = popupCanvas;
    canvasMap[UICanvasType::System] = systemCanvas;
    canvasMap[UICanvasType::Debug] = debugCanvas;
    canvasMap[UICanvasType::Tip] = tipCanvas;
    canvasMap[UICanvasType::Screen] = screenCanvas;
    // Each canvas is used without a null check, so the template must fill all seven fields. Orders
    // are ten apart, which leaves nine free values between neighbouring layers.
    for (const auto& [type, canvas] : canvasMap) {
        canvas->sortingOrder = SortingOrderPerLayer * static_cast<int>(type);
        canvas->overrideSorting = true;
    }
    systemData = create<SystemData>();
    systemData->setIsPortrait(false);
    educationNode = create<EducationNode>();
    Application::setRunInBackground(true);
    // Published once the canvases, system data and game root exist, so code that reaches them
    // through instance finds them ready. The constructor of EducationNode therefore cannot rely on
    // it.
    instance = this;

    _statusObject = create<StatusObject>();
    _statusObject->onEnter(GameCtrlStatus::Loading, this, &GameCtrl::runLoading);
    _statusObject->onTick(GameCtrlStatus::Loading, this, &GameCtrl::updateLoading);
    _statusObject->onLeave(GameCtrlStatus::Loading, this, &GameCtrl::leaveLoading);
    _statusObject->onEnter(GameCtrlStatus::Stay, this, &GameCtrl::runStay);
    _statusObject->onTick(GameCtrlStatus::Stay, this, &GameCtrl::updateStay);
    _statusObject->onLeave(GameCtrlStatus::Stay, this, &GameCtrl::leaveStay);
}

void GameCtrl::onStart() {
    LocalizationHandler::Instance()->load();
    setBaseState(GameCtrlStatus::Loading);
}

void GameCtrl::onUpdate(float dt) {
    _statusObject->update(dt);
    // The flag is taken after the status has finished its tick, so a status is not left in the
    // middle of its own update. Adding one relies on the statuses being numbered in running order,
    // with Stay right after Loading.
    if (std::exchange(isStepComplete, false))
        setBaseState(baseState() + 1);
    UIManager::Instance()->update(dt);
    AudioManager::Instance()->update(dt);
}

void GameCtrl::onDestroy() {
    // Another GameCtrl may have taken over instance by now, and must not be unset by the one that
    // goes.
    if (instance == this)
        instance = nullptr;
}

int GameCtrl::baseState() const {
    return _statusObject->status();
}

void GameCtrl::setBaseState(int state) {
    _statusObject->setStatus(state);
}

Canvas* GameCtrl::getCanvas(UICanvasType type) const {
    return canvasMap.get(type);
}

std::vector<Canvas*> GameCtrl::getAllCanvas() const {
    std::vector<Canvas*> all;
    for (const auto& entry : canvasMap)
        all.push_back(entry.second);
    return all;
}

// Gives the first sprite of that name, or null if none has it. It needs a live instance and
// searches the whole list on each call.
Sprite* GameCtrl::getSprite(const std::string& name) {
    return firstWhere(instance->sprites, [&name](const Sprite* sprite) { return sprite->name == name; });
}

// Fits each canvas to the screen by changing its reference width and keeping its height. With a
// reference height of 1080, a 2560 by 1080 screen gives a width of 2560, while 1024 by 768 is held
// at 16:9 and gives 1920. The size is remembered so that updateStay can notice a change.
void GameCtrl::refreshCanvasScaler() {
    scaledForScreen = Screen::size();
    const float aspect = std::max(Screen::size().x / Screen::size().y, NarrowestAspect);
    for (Canvas* canvas : getAllCanvas()) {
        Vec2& reference = canvas->node->getComponent<CanvasScaler>()->referenceResolution;
        reference.x = aspect * reference.y;
        canvas->fitToScreen();
    }
}

void GameCtrl::setUpdateCount(const std::string& key, int count) {
    updateCountObject->set(key, count);
}

// Restarts through the loading scene. Unlike saveAndShutDown it writes nothing itself, so a caller
// that wants progress kept must save before this.
void GameCtrl::loadLoadingScene() {
    shutDown();
    Scene::load("Loading");
}

void GameCtrl::saveAndShutDown() {
    // Marks wait for the next update, which would never come. Once a restart has begun they may belong to a slot that
    // was left or deleted, and what the game does as it stops is no progress.
    if (baseState() == GameCtrlStatus::Stay)
        educationNode->mainData->flush();
    else if (IDatabaseAccess* store = DataBaseManager::Instance()->databaseAccess)
        store->flush();
    shutDown();
}

// Safe to reach from inside an update, because the flag is dropped as well: a step completed in
// the same tick would otherwise advance the status from None.
void GameCtrl::shutDown() {
    UIManager::Instance()->clear();
    setBaseState(GameCtrlStatus::None);
    isStepComplete = false;
    Tweens::killAll();
}

// Starts all the steps at once, though updateLoading then updates only the front one. The count is
// stored because the list shrinks while the bar needs the original total.
void GameCtrl::runLoading() {
    loadingWindow = UIManager::Instance()->OpenUI<LoadingWindow>();
    for (const std::string& className : CustomGlobalConfig::LoadingObjectSeq) {
        _loadingObjectList.push_back(BasesLoadingObject::make(className, loadingWindow));
        _loadingObjectList.back()->start();
    }
    loadingDelay = SecondsAfterLoading;
    totalLoadingCount = static_cast<float>(_loadingObjectList.size());
}

// Updates one step per frame and fills the bar by the share already finished: with four steps it
// shows 0, 0.25, 0.5 and 0.75. An empty list is handled first, which also keeps a sequence without
// steps from dividing by zero.
void GameCtrl::updateLoading(float dt) {
    if (_loadingObjectList.empty()) {
        loadingWindow->barImg->fillAmount = 1;
        loadingDelay -= dt;
        if (loadingDelay <= 0)
            stepComplete();
        return;
    }
    BasesLoadingObject* step = _loadingObjectList.front();
    loadingWindow->descLabel->text = step->desc();
    loadingWindow->barImg->fillAmount = 1 - static_cast<float>(_loadingObjectList.size()) / totalLoadingCount;
    step->update(dt);
    // The update may have led to leaveLoading, which empties the list and stops the steps. The
    // step is then no longer found, and is not stopped twice.
    if (step->isComplete && removeFirst(_loadingObjectList, step))
        step->stop();
}

void GameCtrl::leaveLoading() {
    // Normally empty by now; steps remain when loading is cut short. The list is emptied before
    // they are stopped, so nothing they call finds them still in it.
    for (BasesLoadingObject* step : std::exchange(_loadingObjectList, {}))
        step->stop();
    loadingWindow->barImg->fillAmount = 1;
    std::exchange(loadingWindow, nullptr)->closeUI();
}

void GameCtrl::runStay() {
    Log::info("runStay");
    refreshCanvasScaler();
    educationNode->start();
    educationWindow = UIManager::Instance()->OpenUI<EducationWindow>();
}

void GameCtrl::updateStay(float dt) {
    // The player may resize the window by its edge, which no setting announces.
    if (Screen::size() != scaledForScreen)
        refreshCanvasScaler();
    // Auto-play may confirm a restart in the middle of this.
    const auto playing = [this] { return baseState() == GameCtrlStatus::Stay; };
    // The count is the game's speed: 3 runs three passes with the same dt, and 0 holds the game
    // still. It is read anew before each pass, so a change made during play counts within the same
    // frame.
    for (int pass = 0; pass < updateCountObject->result() && playing(); ++pass) {
        educationNode->update(dt);
        // The update just made may have shut the game down, and a stopped root must not get its
        // later update.
        if (playing())
            educationNode->laterUpdate(dt);
    }
    // Outside the loop, so one click sounds once at any speed, even while the game is held still.
    if (uiInputModule->leftClickPressedThisFrame())
        AudioManager::Instance()->PlaySound(AudioClips::Click);
}

void GameCtrl::leaveStay() {
    educationWindow->closeUI();
    // Windows still vote on the overlay as the game root takes them down.
    educationNode->stop();
    educationWindow = nullptr;
}
