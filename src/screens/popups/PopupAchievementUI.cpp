/*
 * Runs a stack of toasts as small state machines. A finished slide moves a toast from Appear to
 * Stay and from Disappear to Over; the step between them comes from update, which the window calls
 * on the last toast in its list alone. Once that one is over, it goes back to the pool and the
 * time of the one before it runs on.
 */
#include "screens/popups/PopupAchievementUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeAction.h"
#include "progression/AchievementData.h"
#include "screens/widgets/CardNode.h"
#include "ui/CellPool.h"

namespace {

constexpr auto ToastPool = "PopupAchievementCellNode";
constexpr float ToastSlideInSeconds = 2.f / 3;
constexpr float ToastSlideOutSeconds = 0.4f;

} // namespace

void PopupAchievementCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("panel", panel);
    fields("cardNode", cardNode);
    fields("descLabel", descLabel);
}

void PopupAchievementCellNode::start(ISelectCardData* data) {
    cardData = data;
    cardNode->startByData(data);
    descLabel->text = data->selectDesc();
    setNodeState(NodeState::Appear);
}

void PopupAchievementCellNode::stop() {
    // Cancelled before the state is cleared, so that no slide completes later and pushes a pooled
    // toast into its next state.
    NodeAction::stopAllActions(panel);
    cardNode->stopByData();
    cardData = nullptr;
    setNodeState(NodeState::None);
}

void PopupAchievementCellNode::update(float dt) {
    if (state != NodeState::Stay)
        return;
    currentDelay += dt;
    if (currentDelay > delay)
        setNodeState(NodeState::Disappear);
}

void PopupAchievementCellNode::setNodeState(NodeState value) {
    if (std::exchange(state, value) == value)
        return;
    const Vec2 shown{0, panel->anchoredPosition().y};
    // A panel 300 wide waits at x = -300 and slides to 0, while its y stays the same.
    const Vec2 hidden{-panel->size().x, shown.y};
    const auto slide = [this](Vec2 to, float seconds, Ease ease, NodeState next) {
        NodeAction::moveAnchoredPositionTo(panel, to, seconds)
            ->setEase(ease)
            ->onComplete(whileAlive(this, [this, next] { setNodeState(next); }));
    };
    if (state == NodeState::Appear) {
        panel->setAnchoredPosition(hidden);
        slide(shown, ToastSlideInSeconds, Ease::OutBack, NodeState::Stay);
    } else if (state == NodeState::Stay) {
        currentDelay = 0;
    } else if (state == NodeState::Disappear) {
        slide(hidden, ToastSlideOutSeconds, Ease::InBack, NodeState::Over);
    }
}

void PopupAchievementUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("toastTemplate", toastTemplate);
    fields("tr", tr);
}

void PopupAchievementUI::addAchievementData(AchievementData* achievement) {
    // Puts a waiting toast at 2 of its 4 seconds, so it stays 2 more once it is last again. One
    // that is still sliding in loses this, because reaching Stay sets the time to 0.
    for (PopupAchievementCellNode* earlier : cellNodeList)
        earlier->resetDelay();
    cellNodeList.emplace_back(CellPool::lend<PopupAchievementCellNode>(ToastPool, toastTemplate, tr));
    cellNodeList.back()->start(achievement);
}

void PopupAchievementUI::update(float dt) {
    BaseUI::update(dt);
    if (cellNodeList.empty())
        return;
    cellNodeList.back()->update(dt);
    if (cellNodeList.back()->isOver())
        retireNewestToast();
}

void PopupAchievementUI::stop() {
    while (!cellNodeList.empty())
        retireNewestToast();
    BaseUI::stop();
}

void PopupAchievementUI::retireNewestToast() {
    PopupAchievementCellNode* toast = cellNodeList.back();
    cellNodeList.pop_back();
    toast->stop();
    CellPool::giveBack(ToastPool, toast);
}
