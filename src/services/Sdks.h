#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Event.h"
#include "foundation/Singleton.h"

#include <string>

// What the game asks of outside services. Each class is also the form that ships: it contacts nobody.
// A store build, or a test, derives from it and puts its own into `Sdks`.

class CrashReportSdk : public Object {
public:
    struct Configuration {
        std::string channel, version, user;
        int delay = 0;
    };

    virtual void setDebugMode(bool /*on*/) {}
    virtual void configure(const Configuration&) {}
    virtual void start(const std::string& /*appId*/, const std::string& /*store*/, const std::string& /*userid*/) {}
    virtual void enableExceptionHandler() {}
    virtual void logInfo(const std::string& /*line*/) {}
};

/// What one advert earned.
struct AdRevenue {
    double amount = 0;
    std::string network, adUnitId, placement;
};

/// One kind of advert: banner, interstitial or rewarded. The shipped form never has one ready.
class AdFormat : public Object {
public:
    Event<> onLoaded, onDisplayed, onClicked, onHidden, onRewarded;
    /// These carry the name of the error code.
    Event<const std::string&> onLoadFailed, onDisplayFailed;
    Event<const AdRevenue&> onRevenuePaid;

    virtual void load(const std::string& /*adUnitId*/) {}
    virtual bool isReady(const std::string& /*adUnitId*/) const { return false; }
    virtual void show(const std::string& /*adUnitId*/) {}
    /// Banners only. A banner is loaded onto opaque black at the bottom centre of the screen.
    virtual void hide(const std::string& /*adUnitId*/) {}
};

class AdMediationSdk : public Object {
public:
    Ref<AdFormat> banner = create<AdFormat>(), interstitial = create<AdFormat>(), rewarded = create<AdFormat>();
    Event<> onInitialized;

    virtual void setUserId(const std::string& /*id*/) {}
    virtual void initialize() { onInitialized(); }
    virtual void showDebugger() {}
};

class AttributionSdk : public Object {
public:
    enum class Environment { Sandbox, Production };

    virtual void start(const std::string& /*token*/, Environment, const std::string& /*deviceId*/) {}
    virtual void trackAdRevenue(const std::string& /*source*/, const AdRevenue&, const std::string& /*currency*/) {}
};

class AnalyticsSdk : public Object {
public:
    /// The identifier by which the services know this device. The shipped form has none to give away.
    virtual std::string deviceId() const { return {}; }
    /// Where the system asks the player about tracking, calls back after any answer; elsewhere at once.
    virtual void requestTrackingAuthorization(Callback<> onAnswer) { onAnswer(); }
    virtual void setCustomId(const std::string& /*id*/) {}
    virtual void initialize() {}
};

class SocialSdk : public Object {
public:
    virtual void initialize(Callback<> onComplete) { onComplete(); }
    virtual void activateApp() {}
};

/// The services in use. Replace one before the loading steps run.
class Sdks : public Singleton<Sdks> {
public:
    Ref<CrashReportSdk> crashReport = create<CrashReportSdk>();
    Ref<AdMediationSdk> mediation = create<AdMediationSdk>();
    Ref<AttributionSdk> attribution = create<AttributionSdk>();
    Ref<AnalyticsSdk> analytics = create<AnalyticsSdk>();
    Ref<SocialSdk> social = create<SocialSdk>();
};
