/*
 * Keeps an overlay on the tip canvas in step with the ad manager's state and passes requests to
 * play an ad to that manager. startAds must come first, as the state handler uses the node it
 * creates.
 */
#include "engine/draw/Canvas.h"
#include "engine/scene/Template.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "services/AdsManager.h"

void EducationNode::startAds() {
    adsState = AdsState::Wait;
    Node* tipLayer = GameCtrl::instance->getCanvas(UICanvasType::Tip)->node;
    loadingNode = Template::load("Prefabs/UI/LoadingNode/LoadingNode")->instantiate(tipLayer);
    AdsManager::Instance()->onStateChangeAction.add(this, &EducationNode::AdsInstanceOnStateChangeAction);
    // Called once by hand, so that the overlay fits the present state before any change is
    // announced.
    AdsInstanceOnStateChangeAction();
}

void EducationNode::stopAds() {
    AdsManager::Instance()->onStateChangeAction.removeAll(this);
}

void EducationNode::AdsInstanceOnStateChangeAction() {
    loadingNode->setActive(!AdsManager::Instance()->isInWaitState());
}

bool EducationNode::tryPlayAd(const std::string& scene, Callback<> successAction, Callback<> failAction) {
    return AdsManager::Instance()->tryPlayAds(scene, std::move(successAction), std::move(failAction));
}
