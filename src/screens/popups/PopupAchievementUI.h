#pragma once

#include "ui/BaseUI.h"
#include "ui/CustomUIComponent.h"

class AchievementData;
class CardNode;
class ISelectCardData;
class Template;
class Text;

/// One toast: it slides in from the left, stays a while and slides out.
class PopupAchievementCellNode : public CustomUIComponent {
public:
    enum class NodeState { None = 0, Appear = 1, Stay = 2, Disappear = 3, Over = 4 };
    /// Seconds of stay.
    static constexpr float delay = 4;

    Ref<Node> panel;
    Ref<CardNode> cardNode;
    Ref<Text> descLabel;
    Ref<ISelectCardData> cardData;

    void describe(Fields& fields) override;

    void start(ISelectCardData* data);
    void stop();
    void update(float dt);
    /// Leaves half of the stay, for when the toast is the newest again.
    void resetDelay() { currentDelay = delay / 2; }

    NodeState nodeState() const { return state; }
    void setNodeState(NodeState value);
    bool isOver() const { return state == NodeState::Over; }

private:
    NodeState state = NodeState::None;
    float currentDelay = 0;
};

/// The toasts of completed achievements. Only the newest one's time runs, so they leave newest first.
class PopupAchievementUI : public BaseUI {
public:
    Ref<Template> toastTemplate;
    Ref<Node> tr;
    Refs<PopupAchievementCellNode> cellNodeList;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Tip; }
    void update(float dt) override;
    void stop() override;

    void addAchievementData(AchievementData* achievement);

private:
    void retireNewestToast();
};
