#pragma once

#include "dormant/toolkit/MessageCenter.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <optional>

class Camera;

/// Makes the camera on its node trail another node, and zoom or shake when a message says so. It moves
/// in fixed steps, so that it feels the same at any frame rate.
class FollowCamera : public Component {
public:
    static constexpr float StepSeconds = 0.02f;

    Handle<Node> follow, hovercraft;
    /// The size to which a shake returns.
    float orthographicSize = 0;
    float distanceAway = 10, distanceUp = 0;
    /// The share of the remaining way covered in a second.
    float smooth = 40;
    bool isStartFollowWhenInit = true;
    Vec3 targetPosition{};

    void describe(Fields& fields) override;

    void MoveCamara(Node* target);
    /// Stops listening to messages.
    void Release();

protected:
    void onStart() override;

private:
    void onUpdate(float dt) override;
    void onMoveMessage(const Message& message);
    void CamaraShake(const Message& message);
    void CamaraSizeChange(const Message& message);
    std::map<std::string, MessageEvent> listeners();
    void stepFollow();
    void stepShake();

    Ref<Camera> me;
    bool following = false;
    /// The peak of the running shake, and how many of its steps are done.
    float orthographicSize_temp = 0;
    std::optional<int> shakeStep;
    float secondsOwed = 0;
};

/// Keeps its node over the place on screen where another node is seen.
class UIbarFollowGO : public Component {
public:
    Handle<Node> tg;
    Vec2 screenPos{};

    void describe(Fields& fields) override;

private:
    void onUpdate(float dt) override;
};
