/*
 * Moves a camera after a target, resizes and shakes its view, and keeps a second kind of node in
 * line with another. Messages only set the state: the target, the resting size or a new shake.
 * `onUpdate` then turns frame time into fixed steps that advance the follow and the shake.
 * `orthographicSize` is the resting size, while the camera's own field holds the size shown at the
 * moment.
 */
#include "dormant/toolkit/FollowCamera.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Fields.h"
#include "foundation/ObjectConvert.h"

#include <array>
#include <cmath>

namespace {

constexpr float ClosestZoom = 0.6f;
/// A shake jolts through these shares of its peak, then settles from the last of them in even steps.
constexpr std::array ShakeJolt{0.5f, 1.f, 0.75f, 0.5f};
// At 0.02 seconds a step, settling takes 0.6 seconds after the four jolts.
constexpr int ShakeSettleSteps = 30;

// The way the node faces, from pitch (x) and yaw (y) in degrees; roll does not matter. Zero angles
// give (0, 0, 1), and a pitch of 90 points straight down.
Vec3 forwardOf(const Node& node) {
    const Vec3 turn = glm::radians(node.localEulerAngles());
    return {std::cos(turn.x) * std::sin(turn.y), -std::sin(turn.x), std::cos(turn.x) * std::cos(turn.y)};
}

} // namespace

void FollowCamera::describe(Fields& fields) {
    Component::describe(fields);
    fields("orthographicSize", orthographicSize);
    fields.optional("follow", follow);
    fields.optional("hovercraft", hovercraft);
    fields.optional("distanceAway", distanceAway);
    fields.optional("distanceUp", distanceUp);
    fields.optional("smooth", smooth);
    fields.optional("isStartFollowWhenInit", isStartFollowWhenInit);
}

// Built afresh on each call. `Release` can still remove what `onStart` added, because events of
// the same object and method compare equal.
std::map<std::string, MessageEvent> FollowCamera::listeners() {
    return {{MessageType::MoveCamara, {this, &FollowCamera::onMoveMessage}},
            {MessageType::CamaraShake, {this, &FollowCamera::CamaraShake}},
            {MessageType::CamaraSizeChange, {this, &FollowCamera::CamaraSizeChange}}};
}

void FollowCamera::onStart() {
    // Must come before subscribing, since the shake and size handlers use `me` unchecked.
    me = node->getComponent<Camera>();
    me->orthographicSize = orthographicSize;
    if (isStartFollowWhenInit)
        MoveCamara(follow);
    for (const auto& [name, listener] : listeners())
        MessageCenter::Instance()->AddListener(name, listener);
}

void FollowCamera::Release() {
    for (const auto& [name, listener] : listeners())
        MessageCenter::Instance()->RemoveListener(name, listener);
}

void FollowCamera::MoveCamara(Node* target) {
    follow = target;
    following = true;
    stepFollow();
}

// Without an object under "trs" the target becomes null, and the camera stays where it is until
// another is given.
void FollowCamera::onMoveMessage(const Message& message) {
    const Value target = message["trs"];
    const auto* object = target.getIf<Ref<Object>>();
    MoveCamara(object ? as<Node>(*object) : nullptr);
}

void FollowCamera::CamaraShake(const Message& message) {
    // Starts from the size shown now, which during a shake is not the resting size. The floor
    // stops it zooming in too far: with both sizes 5 and a rate of 0.5, the peak is 3 rather than
    // 2.5.
    const float peak = me->orthographicSize * ObjectConvert::toFloat(message["rate"], 1);
    orthographicSize_temp = std::max(peak, ClosestZoom * orthographicSize);
    shakeStep = 0;
    stepShake();
}

void FollowCamera::CamaraSizeChange(const Message& message) {
    // A running shake overwrites the shown size at its next step, then settles to the new resting
    // size.
    me->orthographicSize = orthographicSize = ObjectConvert::toFloat(message["camaraSize"], orthographicSize);
}

void FollowCamera::onUpdate(float dt) {
    // Time short of a whole step is carried over: a frame of 0.05 seconds runs two steps and
    // leaves about 0.01.
    for (secondsOwed += dt; secondsOwed >= StepSeconds; secondsOwed -= StepSeconds) {
        stepFollow();
        stepShake();
    }
}

void FollowCamera::stepFollow() {
    if (!following || !isAlive(follow))
        return;
    targetPosition = follow->position() + Vec3(0, distanceUp, 0) - forwardOf(*follow) * distanceAway;
    // The default `smooth` of 40 covers 0.8 of the remaining way in each step. From 50 upwards the
    // clamp makes the camera land on the target position instead of overshooting.
    node->setPosition(glm::mix(node->position(), targetPosition, std::clamp(StepSeconds * smooth, 0.f, 1.f)));
}

void FollowCamera::stepShake() {
    if (!shakeStep)
        return;
    // Step 0 shows share 0.5 with 33 steps left. Step 4 is the first to settle, with 0.5 * 29 /
    // 30, and step 33 has none left, so its share of 0 restores the resting size exactly before
    // the shake ends.
    const int step = (*shakeStep)++;
    const int stepsLeft = countOf(ShakeJolt) + ShakeSettleSteps - *shakeStep;
    const float share = step < countOf(ShakeJolt) ? ShakeJolt.at(step)
                                                  : ShakeJolt.back() * static_cast<float>(stepsLeft) / ShakeSettleSteps;
    me->orthographicSize = orthographicSize + (orthographicSize_temp - orthographicSize) * share;
    if (stepsLeft == 0)
        shakeStep.reset();
}

void UIbarFollowGO::describe(Fields& fields) {
    Component::describe(fields);
    fields.optional("tg", tg);
}

// Copies x and y only and sets the depth to 0. Once `tg` is gone the node stays at its last place.
void UIbarFollowGO::onUpdate(float) {
    // Canvases lie in the world, so the same place on screen is the same place in the plane.
    if (isAlive(tg))
        node->setPosition(Vec3(Vec2(tg->position()), 0));
}
