#pragma once

#include "engine/core/Callback.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string>

class AdFormat;
class Button;

/// Told whether the advert was shown, and whether it granted its reward.
using AdShowCallback = Callback<bool, bool>;

/// Starts the advert, attribution, analytics and social services, and keeps an interstitial and a
/// rewarded advert loaded, waiting longer after each failure. It outlives restarts.
class SdkManager : public Component {
public:
    static SdkManager* Instance();
    /// Logs the outcome of an advert.
    static void logOutcome(bool success, bool reward);

    bool IsRewardedAdReady() const { return rewarded.isReady(); }
    bool IsInterReady() const { return interstitial.isReady(); } // Dormant.
    /// Without an advert ready both answer false, and report a failure at once.
    bool ShowRewardedAd(AdShowCallback callback) { return rewarded.show(std::move(callback)); }
    bool ShowInterAd(AdShowCallback callback) { return interstitial.show(std::move(callback)); }

    void ShowBanner() { setBannerShowing(true); }
    void HideBanner() { setBannerShowing(false); }
    void ToggleBannerVisibility() { setBannerShowing(!isBannerShowing); } // Dormant.
    bool IsBannerShow() const { return isBannerShowing; }
    static void showMediationDebugger();

protected:
    void awake() override;

private:
    /// An advert that takes the whole screen, and is loaded again after each showing.
    struct FullScreenAd {
        std::string label, adUnitId;
        Ref<AdFormat> format;
        int retryAttempt = 0;
        std::optional<float> secondsToRetry;
        AdShowCallback callback;

        bool isReady() const;
        bool show(AdShowCallback onDone);
        void load() const;
        void finish(bool success, bool reward);
        void update(float dt);
    };

    void onUpdate(float dt) override;
    void DoInit();
    void setUpBanner();
    void setUpInterstitial();
    void setUpRewarded();
    void keepLoaded(FullScreenAd& ad);
    void reportRevenue(AdFormat& format, const std::string& label);
    void setBannerShowing(bool showing);

    FullScreenAd interstitial, rewarded;
    bool isBannerShowing = false;
    /// Whether the rewarded advert now showing has granted its reward.
    bool reward = false;
};

/// The buttons of the scene "SdkTest", for trying the services by hand.
/// Dormant: the shipped game never makes one.
class SceneScript : public Component {
public:
    Ref<Button> initBtn, interBtn, rewardBtn, showBannerBtn, hideBannerBtn, debuggerBtn;

    void describe(Fields& fields) override;

protected:
    void onStart() override;
};
