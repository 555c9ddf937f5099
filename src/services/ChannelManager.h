#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "foundation/EnumNames.h"

#include <string>

namespace GameChanel {

class ChannelRank;

enum class ChanelType { None = 0, TapTap = 1, WeChat = 2, Steam = 3 };
ENUM_NAMES(ChanelType, None, TapTap, WeChat, Steam)

/// The game's one door to a store platform: login, real-name verification, the player's identity,
/// leaderboard support and platform achievements. Each store is one subclass.
class ChannelManager : public Object {
public:
    enum class LoginState { None = 0, Success = 1, Fail = 2 };

    /// The live channel, which outlives restarts: the offline one unless another was installed.
    static ChannelManager* Instance();
    /// Makes `channel` the live one; null goes back to a fresh offline channel.
    static void install(ChannelManager* channel); // Dormant.

    /// What the channel has to say about a failed login.
    std::string debugLog;
    bool isInit = false;
    LoginState loginState = LoginState::None;
    Event<Object*> onLoginSuccessAction, onLoginFailAction;

    virtual ChanelType channel() const = 0;
    virtual std::string userid() const = 0;
    virtual std::string userName() const = 0;
    virtual std::string userIcon() const = 0;
    virtual bool needNetWork() const { return true; }
    virtual void InitStatSDK(Callback<> successAction = {}, Callback<> failAction = {}) = 0;
    virtual std::string GetHeadImageUrl() const = 0; // Dormant.
    virtual void TestLogin() = 0;                    // Dormant.
    virtual bool Login() = 0;
    virtual void AntiAddition(Callback<> successAction, Callback<> failAction) = 0;
    virtual void OnLoginSuccessful(Object* result);
    virtual void OnLoginFail(Object* result); // Dormant.
    virtual void ExitGame();                  // Dormant.
    virtual void changeAchievementValue(int id, const std::string& key, int value) = 0;
    virtual void saveAchievement() = 0;
    virtual void resetAchievement() = 0; // Dormant.

    /// The channel's leaderboard, made on first use.
    ChannelRank* rank();
    /// Logs that the platform lacks `feature`.
    static void NotSupported(const std::string& feature = {}); // Dormant.

protected:
    virtual Ref<ChannelRank> makeRank();

private:
    Ref<ChannelRank> _rank;
};

/// The offline channel. It reaches no service, always logs in and keeps a random user id.
class ChannelManagerImpl : public ChannelManager {
public:
    ChanelType channel() const override { return ChanelType::None; }
    std::string userid() const override;
    std::string userName() const override { return "U" + userid(); }
    std::string userIcon() const override { return {}; }
    bool needNetWork() const override { return false; }
    void InitStatSDK(Callback<> successAction, Callback<> failAction) override;
    std::string GetHeadImageUrl() const override { return {}; }
    void TestLogin() override {}
    bool Login() override;
    void AntiAddition(Callback<> successAction, Callback<> failAction) override;
    void changeAchievementValue(int, const std::string&, int) override {}
    void saveAchievement() override {}
    void resetAchievement() override {}
};

} // namespace GameChanel

using GameChanel::ChanelType;
using GameChanel::ChannelManager;
using GameChanel::ChannelManagerImpl;

/// The names that mark the builds for each store.
namespace ChannelDefine {
inline constexpr const char* GAME_CHANNEL_DEFAULT = "GAME_CHANNEL_DEFAULT";
}
namespace StatDefine {
inline constexpr const char* GAME_STAT_DEFAULT = "GAME_STAT_DEFAULT";
inline constexpr const char* GAME_STAT_TapTap = "GAME_STAT_TapTap";
inline constexpr const char* GAME_STAT_WX = "GAME_STAT_WX";
} // namespace StatDefine
namespace AdsPlantDefine {
inline constexpr const char* GAME_ADS_DEFAULT = "GAME_ADS_DEFAULT";
inline constexpr const char* GAME_ADS_TapTap = "GAME_ADS_TapTap";
} // namespace AdsPlantDefine
