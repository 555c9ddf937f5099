/*
 * Drives a rewarded advert request through a small state machine. tryPlayAds stores the callbacks
 * and enters Load; the placement's reports then move the state on to showing and to Success or
 * Fail, which runs one callback and returns to Wait.
 */
#include "services/AdsManager.h"

#include "engine/core/Log.h"
#include "services/SdkManager.h"

namespace {

// Counts the first load too: failures 1 to 3 load again, and the fourth ends in Fail.
constexpr int MostAdLoadTries = 4;

} // namespace

AdsManager* AdsPlacement::adsManager() const {
    return AdsManager::Instance();
}

void AdsPlacementImpl::init() {
    SdkManager::Instance();
}

void AdsPlacementImpl::load() {
    (SdkManager::Instance()->IsRewardedAdReady() ? loadSuccessAction : loadFailAction)();
}

void AdsPlacementImpl::show() {
    SdkManager::Instance()->ShowRewardedAd(whileAlive(this, [this](bool success, bool reward) {
        // An advert that was shown counts, whether or not the service reported its reward.
        (success ? showSuccessAction : showFailAction)();
        SdkManager::logOutcome(success, reward);
    }));
}

void AdsManager::OnInit() {
    // Set before Wait, the only state in which tryPlayAds accepts a request and so needs a
    // placement.
    setPlacement(create<AdsPlacementImpl>());
    setState(AdsState::Wait);
}

void AdsManager::setPlacement(AdsPlacement* placement) {
    // A report that comes after its request has ended is ignored.
    const auto report = [this](AdsState next) {
        return whileAlive(this, [this, next] {
            if (!isInWaitState())
                setState(next);
        });
    };
    adsPlacement = placement;
    placement->loadSuccessAction = report(AdsState::LoadSuccess);
    placement->loadFailAction = report(AdsState::LoadFail);
    placement->showSuccessAction = report(AdsState::Success);
    placement->showFailAction = report(AdsState::Fail);
}

bool AdsManager::tryPlayAds(const std::string& place, Callback<> onSuccess, Callback<> onFail) {
    if (!isInWaitState()) {
        Log::error("上一个广告事件未完成");
        return false;
    }
    scene = place;
    successAction = std::move(onSuccess);
    failAction = std::move(onFail);
    loadFailCount = 0;
    // AdsPlacementImpl reports its load at once, so all four tries and onFail can run inside this
    // call, and the result is still true.
    setState(AdsState::Load);
    return true;
}

void AdsManager::setState(AdsState state) {
    // The new state is stored before listeners or the switch run, so nested calls from below see
    // it.
    if (std::exchange(_state, state) == state)
        return;
    onStateChangeAction();
    switch (_state) {
    case AdsState::None:
        break;
    case AdsState::Wait:
        // Releases whatever the finished request's callbacks captured.
        successAction = failAction = nullptr;
        break;
    case AdsState::Load:
        adsPlacement->load();
        break;
    case AdsState::LoadSuccess:
        setState(AdsState::Show);
        break;
    case AdsState::LoadFail:
        setState(++loadFailCount < MostAdLoadTries ? AdsState::Load : AdsState::Fail);
        break;
    case AdsState::Show:
        adsPlacement->show();
        break;
    case AdsState::Success:
    case AdsState::Fail:
        (_state == AdsState::Success ? successAction : failAction)();
        // Follows the callback because Wait clears both. A request made from inside the callback
        // is therefore refused.
        setState(AdsState::Wait);
        break;
    }
}
