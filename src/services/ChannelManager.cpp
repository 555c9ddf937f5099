/*
 * Keeps one live channel for the whole program and supplies what channels share: a login outcome
 * is recorded and then announced, and a leaderboard is built on first request. The offline channel
 * at the end reports success inside the call itself, so a listener must be attached before Login
 * runs.
 */
#include "services/ChannelManager.h"

#include "engine/core/Log.h"
#include "engine/io/Preferences.h"
#include "engine/platform/Application.h"
#include "foundation/IntConvert.h"
#include "foundation/Singleton.h"
#include "services/ChannelRank.h"

#include <climits>

namespace {

struct InstalledChannel : Singleton<InstalledChannel> {
    Ref<ChannelManager> channel;
};

} // namespace

ChannelManager* ChannelManager::Instance() {
    Ref<ChannelManager>& channel = InstalledChannel::Instance()->channel;
    if (!channel)
        channel = create<ChannelManagerImpl>();
    return channel;
}

void ChannelManager::install(ChannelManager* channel) {
    InstalledChannel::Instance()->channel = channel;
}

void ChannelManager::OnLoginSuccessful(Object* result) {
    // The state is set before the event fires, so listeners already read the new outcome.
    loginState = LoginState::Success;
    onLoginSuccessAction(result);
}

void ChannelManager::OnLoginFail(Object* result) {
    loginState = LoginState::Fail;
    onLoginFailAction(result);
}

void ChannelManager::ExitGame() {
    Application::quit();
}

ChannelRank* ChannelManager::rank() {
    if (!_rank)
        _rank = makeRank();
    return _rank;
}

Ref<ChannelRank> ChannelManager::makeRank() {
    return create<ChannelRankImp>(this);
}

void ChannelManager::NotSupported(const std::string& feature) {
    // With "Rank" this logs "GameSDK: Rank feature is not supported on this platform"; with an
    // empty name the middle part drops out.
    Log::warning("GameSDK: {}not supported on this platform", feature.empty() ? "" : feature + " feature is ");
}

std::string ChannelManagerImpl::userid() const {
    constexpr auto Preference = "userid";
    // The first call draws an id and saves it; later calls return the stored one, so userName()
    // stays stable too.
    if (!Preferences::hasKey(Preference)) {
        Preferences::setString(Preference, std::to_string(IntConvert::toCCRandomIndex(INT_MAX)));
        Preferences::save();
    }
    return Preferences::getString(Preference);
}

void ChannelManagerImpl::InitStatSDK(Callback<> successAction, Callback<>) {
    isInit = true;
    successAction();
}

bool ChannelManagerImpl::Login() {
    OnLoginSuccessful(nullptr);
    return true;
}

void ChannelManagerImpl::AntiAddition(Callback<> successAction, Callback<>) {
    successAction();
}
