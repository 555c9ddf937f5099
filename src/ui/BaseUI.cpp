/*
 * Runs a window from start to release. `start` starts the node's components, then sets up the key,
 * the optional state machine and the canvas group. `closeUI` only marks the window; `Release` runs
 * the closing hook, stops everything and destroys the node, in that order, so the hook still finds
 * the window whole.
 */
#include "ui/BaseUI.h"

#include "engine/draw/CanvasGroup.h"
#include "engine/scene/Fields.h"
#include "engine/tween/Tweens.h"
#include "foundation/IC.h"
#include "foundation/IntConvert.h"
#include "ui/CustomUIComponent.h"

#include <climits>

void BaseUI::describe(Fields& fields) {
    UIPart::describe(fields);
    fields.optional("UIbox", UIbox);
}

void BaseUI::start(IUIData* parameters) {
    uiData = parameters;
    CustomUIComponent::startAll(node);
    // The random number tells windows of one class apart, though it does not rule out a repeat.
    key = className() + std::to_string(IntConvert::toCCRandomIndex(INT_MAX));
    if (needStatusObject())
        _statusObject = create<StatusObject>();
    canvasGroup = node->getOrAddComponent<CanvasGroup>();
    OnPlayOpenUIAudio();
}

void BaseUI::update(float dt) {
    if (_statusObject)
        _statusObject->update(dt);
    // A state's action may have restarted the game, which releases this window.
    if (!isOver)
        OnUpdate(dt);
}

void BaseUI::closeUI() {
    deleteLater = true;
}

void BaseUI::Release() {
    // Set before the hooks run, so that they already see `isClosing` as true.
    isOver = true;
    OnRelease();
    stop();
    node->destroy();
}

void BaseUI::OnRelease() {
    OnPlayCloseUIAudio();
}

void BaseUI::stop() {
    Tweens::kill(node);
    if (_statusObject) {
        _statusObject->clearStatus();
        _statusObject->clearAction();
        _statusObject = nullptr;
    }
    // The node lasts until the end of the frame, and must neither show nor catch a click till then.
    if (canvasGroup) {
        canvasGroup->alpha = 0;
        canvasGroup->blocksRaycasts = false;
        canvasGroup->destroy();
        canvasGroup = nullptr;
    }
    CustomUIComponent::stopAll(node);
    unlistenAll();
    // Raised after the window's own subscriptions are gone. Clearing it keeps a second `stop` from
    // calling the same listeners again.
    onDestroyAction();
    onDestroyAction.clear();
}

int BaseUI::baseState() const {
    return _statusObject ? _statusObject->status() : IC::NotFound;
}

void BaseUI::setBaseState(int state) {
    if (_statusObject)
        _statusObject->setStatus(state);
}

void BaseUI::addGamePadNavigation(Node* area) {
    if (!contains(gamePadNavigationRtList, area))
        gamePadNavigationRtList.emplace_back(area);
}

void BaseUI::removeGamePadNavigation(Node* area) {
    removeFirst(gamePadNavigationRtList, area);
}
