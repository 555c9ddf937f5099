/*
 * Gathers fixed numbers, names and lists together with a few switches that can change while the
 * program runs, and declares the functions that give addresses and folders. The inline variables
 * are one object shared by every source file that includes them, so setting a switch in one place
 * changes it for all readers. The constexpr values are fixed at compile time.
 */
#pragma once

#include <filesystem>
#include <string>
#include <vector>

/// Program-wide settings and tuning constants.
namespace CustomGlobalConfig {

inline constexpr float ScaleByDesign = 1.0866667f;
inline constexpr int BuildId = 86;
inline const std::string MainBgm = "bgm_main";
inline const std::string ModName = "native";
inline const std::vector<std::string> LoadingObjectSeq{
    "InitSettingLoadingObject", "LoginLoadingObject",    "AntiAddictionLoadingObject", "CrashReportLoadingObject",
    "AdsLoadingObject",         "AssetBundleLoadObject", "ConfigLoadingObject"};

// Features of the menus.
inline bool supportAds = false;
inline bool ShowAllModBtn = false;
inline bool ShowPlayTime = false;
inline constexpr int MaxSaveFileCount = 5;
inline constexpr int RewardTalentByClickHero = 100;
inline constexpr int HeroClickCount = 100;

// Rules of the run under way, which its controller sets.
inline bool CardCostLife = false;
inline bool CanSelectCardByEnemyDeath = true;
inline bool GetCoinByMerge = false;
inline bool MergeIgnoreLattice = false;

// Tuning.
inline constexpr int MergeUnitCount = 3;
inline constexpr int MergeAtkCount = 1000;
inline constexpr int MaxMarkDataCount = 159;
inline constexpr int AiDeleteExtraCard = 7;
inline constexpr float MinShieldRate = 0.083333336f;
inline constexpr float MaxShieldRate = 0.2f;
// Far beyond the range of a 32-bit int, as is MaxAtkRate, so a value near either limit must stay
// in floating point or be clamped before it is converted.
inline constexpr float MaxAtkValue = 2.1474836e21f;
inline constexpr float MaxAtkRate = 21474836480.0f;
// The five values fall in steps of 0.02 and add up to 1: 0.24 + 0.22 + 0.2 + 0.18 + 0.16.
inline const std::vector<float> EndlessEnemyGroupList{0.24f, 0.22f, 0.2f, 0.18f, 0.16f};
inline const std::vector<float> CardGroupWeightList{1.05f, 1.0f, 0.95f};

inline constexpr bool isPC() {
    return true;
}

const std::string& CrashReportIOSAppId(); // Dormant.
const std::string& CrashReportAndroidAppId();
const std::string& PrivacyUrl();
const std::string& QQGroupUrl();
const std::string& DiscordUrl();

std::filesystem::path streamingAssetBasePath();
std::filesystem::path persistentDataPath();
std::filesystem::path ConfigStreamingAssetBasePath(); // Dormant.
std::filesystem::path ConfigPersistentDataPath();

// Each glyph takes three bytes in UTF-8, so the entries are strings and not single chars.
inline const std::vector<std::string> GarbledCharacters{"□", "■", "●"};
/// Masks the text of something not yet discovered: one random glyph for each character.
std::string ReplaceStringByGarbledCharacter(const std::string& text);

} // namespace CustomGlobalConfig
