/*
 * Turns a node 90 degrees a second, and loads a scene on starting.
 */
#include "root/LoadingNode.h"

#include "engine/scene/Node.h"
#include "engine/scene/Scene.h"

void Spinner::onUpdate(float dt) {
    constexpr float DegreesPerSecond = 90;
    node->setAngle(node->angle() + dt * DegreesPerSecond);
}

void LoadingNode::onStart() {
    Scene::load("Start");
}
