/*
 * Carries out the start-up steps, which `make` builds from their class names. Some finish in their
 * first `update`; the others set work going, then poll a manager or wait for a callback, and end
 * by calling `complete`. The login and advert steps register status handlers in `start` and move
 * on with `setBaseState`, while the verification, bundle and configuration steps keep a state enum
 * of their own.
 */
#include "root/LoadingSteps.h"

#include "data/CacheManager.h"
#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Numbers.h"
#include "engine/net/Network.h"
#include "engine/platform/Application.h"
#include "engine/widgets/Button.h"
#include "foundation/ObjectConvert.h"
#include "menus/system/LoadingWindow.h"
#include "root/DataBaseManager.h"
#include "services/AdsManager.h"
#include "services/ChannelManager.h"
#include "services/Sdks.h"
#include "ui/UIManager.h"

namespace {

#ifdef NDEBUG
constexpr bool IsDevelopmentBuild = false;
#else
constexpr bool IsDevelopmentBuild = true;
#endif

constexpr int FramesPerSecond = 60;
constexpr float NetworkWaitSeconds = 20;

/// Players are spared the names of steps that mean nothing to them.
std::string developerText(const std::string& key) {
    return IsDevelopmentBuild ? LocalizedUtils::StringForKey(key) : std::string();
}

} // namespace

Ref<BasesLoadingObject> BasesLoadingObject::make(const std::string& className, LoadingWindow* loadingWindow) {
    using Table = ClassTable<BasesLoadingObject, LoadingWindow*>;
    // Built on the first call and reused afterwards. A new step class needs a row here before its
    // name can be made.
    static const Table table{
        Table::row<InitSettingLoadingObject>("InitSettingLoadingObject"),
        Table::row<LoginLoadingObject>("LoginLoadingObject"),
        Table::row<AntiAddictionLoadingObject>("AntiAddictionLoadingObject"),
        Table::row<CrashReportLoadingObject>("CrashReportLoadingObject"),
        Table::row<AdsLoadingObject>("AdsLoadingObject"),
        Table::row<AssetBundleLoadObject>("AssetBundleLoadObject"),
        Table::row<ConfigLoadingObject>("ConfigLoadingObject"),
    };
    return table.make(className, loadingWindow);
}

BasesLoadingObject::BasesLoadingObject(LoadingWindow* loadingWindow) : loadingWindow(loadingWindow) {}

// Clears the flag so that a step started again is not taken for finished. The overrides call this
// before they register their handlers.
void BasesLoadingObject::start() {
    BaseObject::start();
    isComplete = false;
}

// Settings

void InitSettingLoadingObject::update(float) {
    Application::setTargetFrameRate(FramesPerSecond);
    complete();
}

std::string InitSettingLoadingObject::desc() const {
    return LocalizedUtils::StringForKey("正在初始化设置……");
}

// Login

void LoginLoadingObject::start() {
    BasesLoadingObject::start();
    // The path is None, Init, Wait, Stay, then Success or Fail. Wait can also lead straight to
    // Fail, and a tap in Fail either returns to Wait or completes the step.
    onTick(LoginState::None, &LoginLoadingObject::updateNone);
    onEnter(LoginState::Init, &LoginLoadingObject::runInit);
    onTick(LoginState::Init, &LoginLoadingObject::updateInit);
    onEnter(LoginState::Wait, &LoginLoadingObject::runWait);
    onTick(LoginState::Wait, &LoginLoadingObject::updateWait);
    onEnter(LoginState::Stay, &LoginLoadingObject::runStay);
    onTick(LoginState::Stay, &LoginLoadingObject::updateStay);
    onEnter(LoginState::Success, &LoginLoadingObject::runSuccess);
    onEnter(LoginState::Fail, &LoginLoadingObject::runFail);
    onLeave(LoginState::Fail, &LoginLoadingObject::leaveFail);
}

void LoginLoadingObject::updateNone() {
    setBaseState(LoginState::Init);
}

void LoginLoadingObject::runInit() {
    _desc = LocalizedUtils::StringForKey("正在初始化登录……");
    ChannelManager::Instance()->InitStatSDK();
}

// Polled on each tick with no time limit, so the login stays in this state until the channel
// reports that it is initialised.
void LoginLoadingObject::updateInit() {
    if (ChannelManager::Instance()->isInit)
        setBaseState(LoginState::Wait);
}

void LoginLoadingObject::runWait() {
    _desc = LocalizedUtils::StringForKey("正在检查网络权限……");
    currentDelay = 0;
}

// The network is tested before the delay, so a connection that appears on the very tick that
// passes 20 seconds still goes on to the login. A channel that needs no network leaves on its
// first tick.
void LoginLoadingObject::updateWait(float dt) {
    currentDelay += dt;
    if (!ChannelManager::Instance()->needNetWork() || Network::isReachable())
        setBaseState(LoginState::Stay);
    else if (currentDelay > NetworkWaitSeconds)
        setBaseState(LoginState::Fail);
}

void LoginLoadingObject::runStay() {
    _desc = LocalizedUtils::StringForKey("正在登录……");
    // A channel that answers later must not be judged by its last attempt.
    ChannelManager::Instance()->loginState = ChannelManager::LoginState::None;
    // The reset has to come before this call. Otherwise an answer set during the call would be
    // wiped, and `updateStay` would go on waiting for it.
    ChannelManager::Instance()->Login();
}

void LoginLoadingObject::updateStay() {
    const auto outcome = ChannelManager::Instance()->loginState;
    if (outcome == ChannelManager::LoginState::Success)
        setBaseState(LoginState::Success);
    else if (outcome == ChannelManager::LoginState::Fail)
        setBaseState(LoginState::Fail);
}

void LoginLoadingObject::runSuccess() {
    _desc = LocalizedUtils::StringForKey("登录成功！");
    complete();
}

// Running out of time in Wait counts as a failure just like a refused login. With a limit of 3,
// failures one to three offer a retry, and the fourth raises `failCount` to 4 and offers guest
// play.
void LoginLoadingObject::runFail() {
    const std::string& reason = ChannelManager::Instance()->debugLog;
    if (++failCount > maxFailCount)
        _desc = LocalizedUtils::StringForKey("登录失败，点击屏幕以游客模式游玩。");
    else
        _desc = reason.empty() ? LocalizedUtils::StringForKey("登录失败，点击屏幕重新登录。") : reason;
    loadingWindow->fullBtn->onClick.add(this, &LoginLoadingObject::clickFullBtnActionByFail);
}

// Pairs with the `add` in `runFail`, so that a tap during a retry does not reach this step.
void LoginLoadingObject::leaveFail() {
    loadingWindow->fullBtn->onClick.removeAll(this);
}

// Relies on the count that `runFail` has already raised, so the tap does what the text on screen
// promised. A retry goes back to Wait rather than Stay, which checks the network again with a
// fresh delay.
void LoginLoadingObject::clickFullBtnActionByFail() {
    if (failCount > maxFailCount)
        complete();
    else
        setBaseState(LoginState::Wait);
}

// Real-name verification

void AntiAddictionLoadingObject::update(float) {
    // Only the first update acts; from then on the callbacks move the state.
    if (_loadState == LoadState::None)
        setLoadState(LoadState::Stay);
}

std::string AntiAddictionLoadingObject::desc() const {
    return LocalizedUtils::StringForKey("正在进行实名认证……");
}

void AntiAddictionLoadingObject::setLoadState(LoadState state) {
    using LocalizedUtils::StringForKey;
    // `std::exchange` stores the new state and returns the old one, so asking for the state
    // already held does nothing.
    if (std::exchange(_loadState, state) == state)
        return;
    // `next` is copied into the callback, which may run after this function has returned.
    const auto goTo = [this](LoadState next) { return whileAlive(this, [this, next] { setLoadState(next); }); };
    // Fail does not complete the step: its popup leads either back to Stay, which asks for
    // verification again, or out of the game.
    if (state == LoadState::Stay)
        ChannelManager::Instance()->AntiAddition(goTo(LoadState::Success), goTo(LoadState::Fail));
    else if (state == LoadState::Success)
        complete();
    else if (state == LoadState::Fail)
        UIManager::showPopupUI(StringForKey("无法游玩"), StringForKey("未完成实名认证"), StringForKey("重新认证"),
                               goTo(LoadState::Stay), StringForKey("退出游戏"), unowned([] { Application::quit(); }));
}

// Crash reporter

void CrashReportLoadingObject::update(float) {
    const ChannelManager* channel = ChannelManager::Instance();
    CrashReportSdk& reporter = *Sdks::Instance()->crashReport;
    // Debug mode and settings go in before `start`. The channel name and user id are read once, at
    // this moment, so a later change of user is not passed on from here.
    reporter.setDebugMode(IsDevelopmentBuild);
    reporter.configure({.channel = "Vellomar", .version = TRIFOLD_VERSION, .user = {}, .delay = 0});
    reporter.start(CustomGlobalConfig::CrashReportAndroidAppId(), enumName(channel->channel()), channel->userid());
    reporter.enableExceptionHandler();
    reporter.logInfo("The crash reporter is initialised");
    complete();
}

std::string CrashReportLoadingObject::desc() const {
    return developerText("正在初始化崩溃报告……");
}

// Adverts

void AdsLoadingObject::start() {
    BasesLoadingObject::start();
    // The path is None, Permission, Init, Over, and entering Over completes the step.
    onTick(AdsLoadingState::None, &AdsLoadingObject::updateNone);
    onEnter(AdsLoadingState::Permission, &AdsLoadingObject::runPermission);
    onTick(AdsLoadingState::Permission, &AdsLoadingObject::updatePermission);
    onEnter(AdsLoadingState::Init, &AdsLoadingObject::runInit);
    onTick(AdsLoadingState::Init, &AdsLoadingObject::updateInit);
    onEnter(AdsLoadingState::Over, &AdsLoadingObject::runOver);
}

std::string AdsLoadingObject::desc() const {
    return developerText("正在申请广告权限……");
}

void AdsLoadingObject::updateNone() {
    setBaseState(AdsLoadingState::Permission);
}

void AdsLoadingObject::runPermission() {
    AdsManager::Instance()->adsPlacement->requestPermission();
}

// With the default `delay` of 0, the first tick with a positive `dt` moves on even without
// permission. A `delay` of 5 would hold the step for up to about five seconds, or until permission
// is granted.
void AdsLoadingObject::updatePermission(float dt) {
    currentDelay += dt;
    if (currentDelay > delay || AdsManager::Instance()->adsPlacement->hasPermission())
        setBaseState(AdsLoadingState::Init);
}

void AdsLoadingObject::runInit() {
    AdsManager::Instance()->adsPlacement->init();
}

void AdsLoadingObject::updateInit() {
    if (AdsManager::Instance()->adsPlacement->hasInit())
        setBaseState(AdsLoadingState::Over);
}

// Asset bundles

void AssetBundleLoadObject::update(float) {
    if (_loadState != LoadState::None)
        return;
    // Set before the call, so that later updates do not ask for the map again and a callback that
    // ran at once would not have its Module state overwritten.
    _loadState = LoadState::PackPath;
    CacheManager::Instance()->loadAssetBundleModAsync(whileAlive(this, &AssetBundleLoadObject::onAssetMapRead));
}

void AssetBundleLoadObject::onAssetMapRead() {
    _loadState = LoadState::Module;
    const auto names = CacheManager::Instance()->bundleNames();
    modList.assign(names.begin(), names.end());
    maxCount = countOf(modList);
    tryLoadMod();
}

// Serves as the callback of its own loads, so the next bundle is asked for only when the last one
// has answered. An empty list completes the step at once.
void AssetBundleLoadObject::tryLoadMod() {
    if (modList.empty()) {
        _loadState = LoadState::Over;
        complete();
        return;
    }
    // The name is moved out first because `pop_front` destroys the element.
    const std::string name = std::move(modList.front());
    modList.pop_front();
    CacheManager::Instance()->loadModuleByAssetBundleAysnc(name, whileAlive(this, &AssetBundleLoadObject::tryLoadMod));
}

// With 8 bundles and 6 still listed, `left` is 0.75 and the text shows 25%. A bundle leaves the
// list when it is asked for, not when it has loaded. The test of `maxCount` avoids dividing by
// zero.
std::string AssetBundleLoadObject::desc() const {
    const float left = maxCount > 0 ? static_cast<float>(modList.size()) / static_cast<float>(maxCount) : 0;
    return LocalizedUtils::Format("正在加载资源({0}%)……", ObjectConvert::toMPString(100 - roundToInt(left * 100)));
}

// Configuration and saves

void ConfigLoadingObject::update(float) {
    // The first update starts the load and later ones poll `loadOver`, so the step takes at least
    // two updates.
    if (_loadingState == LoadingState::None) {
        _loadingState = LoadingState::Config;
        DataBaseManager::Instance()->load();
    } else if (DataBaseManager::Instance()->loadOver) {
        _loadingState = LoadingState::Over;
        complete();
    }
}

std::string ConfigLoadingObject::desc() const {
    return LocalizedUtils::StringForKey("正在加载配置……");
}
