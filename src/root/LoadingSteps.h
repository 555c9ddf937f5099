#pragma once

#include "foundation/BaseObject.h"

#include <deque>
#include <string>

class LoadingWindow;

/// One step of the start-up. All steps are started together; then only the first unfinished one is
/// updated, and its text shown, until it completes.
class BasesLoadingObject : public BaseObject {
public:
    /// Throws for a name that is no step.
    static Ref<BasesLoadingObject> make(const std::string& className, LoadingWindow* loadingWindow);

    explicit BasesLoadingObject(LoadingWindow* loadingWindow);

    bool isComplete = false;

    void start() override;
    /// The text under the bar.
    virtual std::string desc() const = 0;

protected:
    void complete() { isComplete = true; }

    Ref<LoadingWindow> loadingWindow;
};

/// Sets the frame rate.
class InitSettingLoadingObject : public BasesLoadingObject {
public:
    using BasesLoadingObject::BasesLoadingObject;

    void update(float dt) override;
    std::string desc() const override;
};

/// Logs in through the store channel. A tap retries a failure, and after the fourth goes on as a guest.
class LoginLoadingObject : public BasesLoadingObject {
public:
    struct LoginState {
        static constexpr int None = 0, Init = 1, Wait = 2, Stay = 3, Success = 4, Fail = 5;
    };
    static constexpr int maxFailCount = 3;

    using BasesLoadingObject::BasesLoadingObject;

    void start() override;
    std::string desc() const override { return _desc; }

private:
    bool needStatusObject() const override { return true; }
    void updateNone();
    void runInit();
    void updateInit();
    void runWait();
    void updateWait(float dt);
    void runStay();
    void updateStay();
    void runSuccess();
    void runFail();
    void leaveFail();
    void clickFullBtnActionByFail();

    std::string _desc;
    int failCount = 0;
    float currentDelay = 0;
};

/// Has the store channel verify the player's real name. Without that the game cannot be played.
class AntiAddictionLoadingObject : public BasesLoadingObject {
public:
    enum class LoadState { None = 0, Stay = 1, Success = 2, Fail = 3 };

    using BasesLoadingObject::BasesLoadingObject;

    void update(float dt) override;
    std::string desc() const override;
    LoadState loadState() const { return _loadState; }

private:
    void setLoadState(LoadState state);

    LoadState _loadState = LoadState::None;
};

/// Starts the crash reporter.
class CrashReportLoadingObject : public BasesLoadingObject {
public:
    using BasesLoadingObject::BasesLoadingObject;

    void update(float dt) override;
    std::string desc() const override;
};

/// Asks for the advert permission and starts the advert placement.
class AdsLoadingObject : public BasesLoadingObject {
public:
    struct AdsLoadingState {
        static constexpr int None = 0, Permission = 1, Init = 2, Over = 3;
    };

    using BasesLoadingObject::BasesLoadingObject;

    /// Seconds to wait for the permission. The shipped placement never grants it, so nobody waits.
    float delay = 0;

    void start() override;
    std::string desc() const override;

private:
    bool needStatusObject() const override { return true; }
    void updateNone();
    void runPermission();
    void updatePermission(float dt);
    void runInit();
    void updateInit();
    void runOver() { complete(); }

    float currentDelay = 0;
};

/// Reads the asset map, then opens its bundles one after another.
class AssetBundleLoadObject : public BasesLoadingObject {
public:
    enum class LoadState { None = 0, PackPath = 1, Module = 2, Over = 3 };

    using BasesLoadingObject::BasesLoadingObject;

    void update(float dt) override;
    std::string desc() const override;
    LoadState loadState() const { return _loadState; }

private:
    void onAssetMapRead();
    void tryLoadMod();

    LoadState _loadState = LoadState::None;
    /// The bundles not yet asked for, and how many there were.
    std::deque<std::string> modList;
    int maxCount = 0;
};

/// Reads the configuration modules and the newest save slot.
class ConfigLoadingObject : public BasesLoadingObject {
public:
    enum class LoadingState { None = 0, Config = 1, Over = 2 };

    using BasesLoadingObject::BasesLoadingObject;

    void update(float dt) override;
    std::string desc() const override;
    LoadingState loadingState() const { return _loadingState; }

private:
    LoadingState _loadingState = LoadingState::None;
};
