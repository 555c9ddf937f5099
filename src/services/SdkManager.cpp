/*
 * Starts the outside services in a fixed order and runs the adverts on top of them. Waking the
 * manager asks for tracking permission; the answer leads to DoInit, and the mediation's
 * onInitialized event then sets up the three advert formats. Both full-screen adverts follow the
 * same cycle of load, show, finish and load again, with onUpdate counting down the wait after a
 * failed load. Until that event has fired they have no format and count as not ready. The scene
 * script at the end only wires test buttons to the manager.
 */
#include "services/SdkManager.h"

#include "engine/core/Log.h"
#include "engine/io/Settings.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/DDOLSingleton.h"
#include "services/Sdks.h"

namespace {

/// The wait doubles with each failure in a row, up to 2^6 seconds.
constexpr int MostRetryDoublings = 6;

const std::string& bannerAdUnitId() {
    return Settings::text("bannerAdUnitId");
}

} // namespace

SdkManager* SdkManager::Instance() {
    return persistentComponent<SdkManager>("SdkManager");
}

void SdkManager::logOutcome(bool success, bool rewardGranted) {
    Log::info("success{}  reward :{}", success, rewardGranted);
}

void SdkManager::awake() {
    Log::info("SdkManager init call");
    // The services start only after the answer, since DoInit reads the device id and hands it to
    // them.
    Sdks::Instance()->analytics->requestTrackingAuthorization(whileAlive(this, &SdkManager::DoInit));
}

void SdkManager::DoInit() {
    const Sdks& sdks = *Sdks::Instance();
    const std::string deviceId = sdks.analytics->deviceId();
    sdks.attribution->start(Settings::text("attributionToken"), AttributionSdk::Environment::Production, deviceId);
    sdks.analytics->setCustomId(deviceId);
    sdks.analytics->initialize();
    // The listener goes in before initialize(), because the shipped mediation fires the event
    // inside that call and a later listener would miss it.
    sdks.mediation->onInitialized.add(this, [this] {
        setUpBanner();
        setUpInterstitial();
        setUpRewarded();
    });
    sdks.mediation->setUserId(deviceId);
    sdks.mediation->initialize();
    sdks.social->initialize(whileAlive(sdks.social.get(), &SocialSdk::activateApp));
}

void SdkManager::setUpBanner() {
    AdFormat& banner = *Sdks::Instance()->mediation->banner;
    banner.onLoaded.add(this, [] { Log::info("Banner ad loaded"); });
    banner.onLoadFailed.add(
        this, [](const std::string& code) { Log::info("Banner ad failed to load with error code: {}", code); });
    banner.onClicked.add(this, [] { Log::info("Banner ad clicked"); });
    reportRevenue(banner, "Banner ad");
    banner.load(bannerAdUnitId());
}

void SdkManager::setUpInterstitial() {
    interstitial.label = "Interstitial";
    interstitial.adUnitId = Settings::text("interstitialAdUnitId");
    interstitial.format = Sdks::Instance()->mediation->interstitial;
    interstitial.format->onHidden.add(this, [this] {
        Log::info("Interstitial dismissed");
        // No reward event is listened to for an interstitial, so a dismissed one reports both
        // values as true.
        interstitial.finish(/*success=*/true, /*reward=*/true);
    });
    keepLoaded(interstitial);
}

void SdkManager::setUpRewarded() {
    rewarded.label = "Rewarded ad";
    rewarded.adUnitId = Settings::text("rewardedAdUnitId");
    rewarded.format = Sdks::Instance()->mediation->rewarded;
    rewarded.format->onDisplayed.add(this, [] { Log::info("Rewarded ad displayed"); });
    rewarded.format->onClicked.add(this, [] { Log::info("Rewarded ad clicked"); });
    rewarded.format->onRewarded.add(this, [this] {
        reward = true;
        Log::info("Rewarded ad received reward");
    });
    rewarded.format->onHidden.add(this, [this] {
        Log::info("Rewarded ad dismissed");
        // Takes the flag and clears it in one step, so a reward counts for one showing only. It
        // has to arrive before the advert is hidden to be reported with it.
        rewarded.finish(true, std::exchange(reward, false));
    });
    keepLoaded(rewarded);
}

// The listeners hold `ad` by reference, so it must be a member of this manager and not a local.
void SdkManager::keepLoaded(FullScreenAd& ad) {
    ad.format->onLoaded.add(this, [&ad] {
        Log::info("{} loaded", ad.label);
        ad.retryAttempt = 0;
    });
    ad.format->onLoadFailed.add(this, [&ad](const std::string& code) {
        Log::info("{} failed to load with error code: {}", ad.label, code);
        // The count rises before the wait is worked out: failures in a row wait 2, 4, 8, 16, 32
        // and 64 seconds, then stay at 64. A successful load resets the count, so the next failure
        // waits 2 again.
        ad.retryAttempt = std::min(ad.retryAttempt + 1, MostRetryDoublings);
        ad.secondsToRetry = static_cast<float>(1 << ad.retryAttempt);
    });
    ad.format->onDisplayFailed.add(this, [&ad](const std::string& code) {
        Log::info("{} failed to display with error code: {}", ad.label, code);
        ad.finish(/*success=*/false, /*reward=*/false);
    });
    reportRevenue(*ad.format, ad.label);
    ad.load();
}

void SdkManager::reportRevenue(AdFormat& format, const std::string& label) {
    format.onRevenuePaid.add(this, [label](const AdRevenue& revenue) {
        Log::info("{} revenue paid", label);
        Sdks::Instance()->attribution->trackAdRevenue("mediation", revenue, "USD");
    });
}

void SdkManager::onUpdate(float dt) {
    interstitial.update(dt);
    rewarded.update(dt);
}

void SdkManager::setBannerShowing(bool showing) {
    // Stores the wish and compares it with the previous one, so a repeated request does not reach
    // the banner.
    if (std::exchange(isBannerShowing, showing) == showing)
        return;
    AdFormat& banner = *Sdks::Instance()->mediation->banner;
    if (showing)
        banner.show(bannerAdUnitId());
    else
        banner.hide(bannerAdUnitId());
}

void SdkManager::showMediationDebugger() {
    Sdks::Instance()->mediation->showDebugger();
}

bool SdkManager::FullScreenAd::isReady() const {
    return format && format->isReady(adUnitId);
}

bool SdkManager::FullScreenAd::show(AdShowCallback onDone) {
    if (!isReady()) {
        onDone(/*success=*/false, /*reward=*/false);
        return false;
    }
    // Stored before show(), so that a result reported from inside that call finds it.
    callback = std::move(onDone);
    format->show(adUnitId);
    return true;
}

void SdkManager::FullScreenAd::load() const {
    Log::info("{} loading", label);
    format->load(adUnitId);
}

void SdkManager::FullScreenAd::finish(bool success, bool rewardGranted) {
    // The slot is emptied before the callback runs, so a callback that shows another advert can
    // store its own without losing it.
    std::exchange(callback, nullptr)(success, rewardGranted);
    load();
}

void SdkManager::FullScreenAd::update(float dt) {
    if (!secondsToRetry)
        return;
    *secondsToRetry -= dt;
    if (*secondsToRetry <= 0) {
        // Cleared before loading, so a failure reported from inside load() can set a new wait.
        secondsToRetry.reset();
        load();
    }
}

void SceneScript::describe(Fields& fields) {
    Component::describe(fields);
    fields("initBtn", initBtn);
    fields("interBtn", interBtn);
    fields("rewardBtn", rewardBtn);
    fields("showBannerBtn", showBannerBtn);
    fields("hideBannerBtn", hideBannerBtn);
    fields("debuggerBtn", debuggerBtn);
}

void SceneScript::onStart() {
    Log::info("start");
    initBtn->onClick.add(this, [] { SdkManager::Instance(); });
    interBtn->onClick.add(this, [] { SdkManager::Instance()->ShowInterAd(unowned(&SdkManager::logOutcome)); });
    rewardBtn->onClick.add(this, [] { SdkManager::Instance()->ShowRewardedAd(unowned(&SdkManager::logOutcome)); });
    showBannerBtn->onClick.add(this, [] { SdkManager::Instance()->ShowBanner(); });
    hideBannerBtn->onClick.add(this, [] { SdkManager::Instance()->HideBanner(); });
    // The call is static, so this button reaches the mediation without asking for the manager.
    debuggerBtn->onClick.add(this, [] { SdkManager::showMediationDebugger(); });
}
