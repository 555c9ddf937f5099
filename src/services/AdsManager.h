#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Event.h"
#include "foundation/Singleton.h"

#include <string>

/// The places where the game offers an advert.
namespace AdsSceneType {
inline constexpr const char* None = "none";
inline constexpr const char* Test = "test";
inline constexpr const char* AddEnergy = "addenergy";
inline constexpr const char* Revive = "revive";
} // namespace AdsSceneType

class AdsManager;

/// A source of rewarded adverts. It reports through the four actions, which the manager fills.
class AdsPlacement : public Object {
public:
    Callback<> loadSuccessAction, loadFailAction, showSuccessAction, showFailAction;

    AdsManager* adsManager() const; // Dormant.

    virtual bool hasInit() const = 0;
    virtual bool hasPermission() const = 0;
    virtual void init() = 0;
    virtual void requestPermission() = 0;
    virtual void load() = 0;
    virtual void show() = 0;
};

/// The placement that shows its adverts through `SdkManager`.
class AdsPlacementImpl : public AdsPlacement {
public:
    bool hasInit() const override { return true; }
    bool hasPermission() const override { return false; }
    void init() override;
    void requestPermission() override {}
    void load() override;
    void show() override;
};

/// Runs one request for a rewarded advert at a time: load, with a few retries, then show.
class AdsManager : public SingletonData<AdsManager> {
public:
    enum class AdsState {
        None = 0,
        Wait = 1,
        Load = 2,
        LoadSuccess = 3,
        LoadFail = 4,
        Show = 5,
        Success = 6,
        Fail = 7
    };

    Ref<AdsPlacement> adsPlacement;
    /// The place that the current request came from.
    std::string scene;
    Event<> onStateChangeAction;

    void OnInit() override;
    /// Takes adverts from `placement` from now on.
    void setPlacement(AdsPlacement* placement);

    /// False, with an error in the log, while another request runs: neither action will run.
    bool tryPlayAds(const std::string& scene, Callback<> successAction, Callback<> failAction);

    AdsState state() const { return _state; }
    void setState(AdsState state);
    bool isInWaitState() const { return _state == AdsState::Wait; }
    bool isInShowState() const { return _state == AdsState::Show; } // Dormant.

private:
    AdsState _state = AdsState::None;
    int loadFailCount = 0;
    Callback<> successAction, failAction;
};
