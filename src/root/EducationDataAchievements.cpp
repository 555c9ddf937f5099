// Reports to the achievements, their toast, and their mirror on the store platform.

#include "progression/AchievementDataRoot.h"
#include "root/EducationData.h"
#include "services/ChannelManager.h"
#include "ui/UIManager.h"

namespace {
void tellPlatform(const AchievementData& achievement) {
    ChannelManager::Instance()->changeAchievementValue(achievement.id, fmt::format("ACHIEVEMENT_{}", achievement.id),
                                                       achievement.currentValue());
}
} // namespace

// Subscribes before the reports at the end, so that an achievement they complete still reaches
// AchievementDataOnStateChangeAction, with its toast and its platform value.
void EducationData::startAchievement() {
    // Set without waiting for a completion, so the first updateAchievement also saves what the
    // loop below tells the platform.
    needSavePlatformActievement = true;
    for (const auto& achievement : achievementDataRoot()->dataList) {
        achievement->onStateChangeAction.add(this, &EducationData::AchievementDataOnStateChangeAction);
        // An achievement that is already complete is told again at each start, without a toast.
        if (achievement->isComplete())
            tellPlatform(*achievement);
    }
    // A collection may have become whole while the game was closed, by a change of content or of date.
    using enum AchievementType;
    for (const AchievementType type : {UnlockAllCardGroup, UseAllRelic, UseAllCard, KillAllBoss})
        tryAddAchievementCountByCheckData(type, 1);
}

void EducationData::stopAchievement() {
    // The root can be null here, and then there is nothing to unsubscribe from.
    if (const AchievementDataRoot* root = achievementDataRoot())
        for (const auto& achievement : root->dataList)
            achievement->onStateChangeAction.removeAll(this);
}

void EducationData::updateAchievement() {
    // Reads and clears the flag in one step: three completions between two updates lead to one
    // saveAchievement call.
    if (std::exchange(needSavePlatformActievement, false))
        ChannelManager::Instance()->saveAchievement();
}

void EducationData::AchievementDataOnStateChangeAction(AchievementData* achievement) {
    // Other state changes end here; only a completion is shown, told and left for
    // updateAchievement to save.
    if (!achievement->isComplete())
        return;
    UIManager::showAchievement(achievement);
    tellPlatform(*achievement);
    needSavePlatformActievement = true;
}

void EducationData::report(AchievementType type, const AchievementCheckData& check) {
    // Marks the module only when the root answers true, so a report without effect causes no save.
    if (achievementDataRoot()->tryAddAchievementCount(type, check))
        cacheAchievement();
}

void EducationData::tryAddAchievementCountByCheckData(AchievementType type, int count) {
    // The check is a temporary that ends with this statement, so tryAddAchievementCount must not
    // keep a reference to it.
    report(type, AchievementCheckData(this, count));
}

void EducationData::tryAddAchievementCountByChapterCheckData(AchievementType type, int count, ChapterData* chapter) {
    report(type, AchievementChapterCheckData(this, count, chapter));
}

void EducationData::tryAddAchievementCountByCardCheckData(AchievementType type, int count, CardData* card) {
    report(type, AchievementCardCheckData(this, count, card));
}

void EducationData::tryAddAchievementCountByOwnCardsData(AchievementType type, int count, AbilityUnitActiveData* hero) {
    report(type, AchievementOwnCardsData(this, count, hero));
}

void EducationData::tryAddAchievementCountByTripBattle(AchievementType type, int count, TripObject_Battle* fight) {
    report(type, AchievementTripBattleCheckData(this, count, fight));
}
