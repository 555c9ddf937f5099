// Changes to the runs and to the hero's profile, which are both saved in the chapter module.

#include "data/CustomGlobalConfig.h"
#include "data/DataModule.h"
#include "progression/AbilityUnitCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterData_Hades.h"
#include "runs/ChapterLeaveRewardData.h"
#include "runs/ChapterRecordData.h"
#include "runs/TripData_Battle.h"
#include "services/StatManager.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

void EducationData::addTalet(AbilityUnitCacheData* hero, int amount) {
    // Zero and negative amounts are ignored, so this cannot be used to take points away;
    // costTalent does that.
    if (amount <= 0)
        return;
    hero->addTalent(amount);
    cacheChapter();
}

bool EducationData::costTalent(AbilityUnitCacheData* hero, int cost) {
    // The check comes first, so the points are either paid in full or not touched at all.
    if (!hero->checkTalentEnough(cost)) {
        UIManager::showLackResourceTip(UnitParameterType::Talent);
        return false;
    }
    hero->costTalent(cost);
    cacheChapter();
    return true;
}

bool EducationData::upgradeCacheHeroInfo(AbilityUnitCacheData* hero, UnitParameterType type) {
    // The hero's answer passes through cacheChapterIf, whose result is returned; the three methods
    // below follow the same pattern.
    return cacheChapterIf(hero->tryUpgradeLevel(type));
}

bool EducationData::tryUpgradeCardCachData(AbilityUnitCacheData* hero, CardCacheData* card) {
    return cacheChapterIf(hero->tryUpgradeCardData(card));
}

bool EducationData::equipCardCachData(AbilityUnitCacheData* hero, CardCacheData* card) {
    return cacheChapterIf(hero->tryEquipCardData(card));
}

bool EducationData::unEquipCardCachData(AbilityUnitCacheData* hero, CardCacheData* card) {
    return cacheChapterIf(hero->tryUnEquipCardData(card));
}

void EducationData::addHeroMaxHealthToCacheData(int amount) {
    heroCacheData()->addMaxHealth(amount);
    cacheChapter();
}

void EducationData::addGift(int amount) {
    heroCacheData()->addGift(amount);
    cacheChapter();
}

void EducationData::costGift(int amount) {
    heroCacheData()->costGift(amount);
    cacheChapter();
}

bool EducationData::tryRewardByClickHero() {
    // The reward is given once per profile: after that the saved flag ends the method here.
    if (heroCacheData()->hasRewardByClick)
        return false;
    heroCacheData()->rewardByClick();
    // Also sets the only mark in this method, so the change made by rewardByClick is saved through
    // it. That needs a RewardTalentByClickHero above zero, since addTalet returns early otherwise.
    addTalet(heroCacheData(), CustomGlobalConfig::RewardTalentByClickHero);
    return true;
}

void EducationData::enterChapter(ChapterData* chapter, AbilityUnitActiveData* hero) {
    chapterDataRoot()->enterChapter(chapter, hero);
    cacheChapter();
}

Ref<ChapterLeaveRewardData> EducationData::leaveChapter(ChapterData* chapter, bool completed) {
    // Reported whether or not the run was completed, and before leaveChapter gets to work on the
    // chapter.
    if (!chapter->hasCostCoin)
        tryAddAchievementCountByCheckData(AchievementType::UnCostCoin, 0);
    Ref<ChapterLeaveRewardData> reward = chapterDataRoot()->leaveChapter(chapter, completed);
    cacheChapter();
    return reward;
}

void EducationData::tryCompleteTripData(ChapterData* chapter, TripData* trip) {
    chapter->tryCompleteTripData(trip);
    // Only fights are counted in the statistics. The index is read after the trip was completed,
    // so it includes whatever that step changed.
    if (as<TripData_Battle>(trip))
        StatManager::Instance()->completeEnemyBattle(chapter->getCurrentBattleTripIndex());
    // The level is likewise read after the completion, and other kinds of chapter report no stage.
    if (const auto* endless = as<ChapterData_Endless>(chapter))
        tryAddAchievementCountByCheckData(AchievementType::ArriveStage, endless->level());
    cacheChapter();
}

void EducationData::addRewardCardCount(ChapterData* chapter) {
    chapter->addRewardCardCount(1);
    cacheChapter();
}

void EducationData::addHeroMaxHealth(ChapterData* chapter, int amount) {
    // Raises the health of the hero in this run; addHeroMaxHealthToCacheData is the one that
    // changes the lasting profile.
    chapter->heroActiveData->addMaxHealth(amount);
    cacheChapter();
}

void EducationData::hasCheckDemoFileAction() {
    chapterDataRoot()->setHasCheckDemoFile();
    cacheChapter();
}

void EducationData::remindChapterComplete(ChapterData_Hades* chapter) {
    chapter->remindChapterComplete();
    // Marks the chapter module directly: cacheChapter would mark the achievements as well, and
    // this change does not touch them.
    cacheModule(DataModule::Chapter);
}

void EducationData::hasUploadRank(ChapterRecordData* record) {
    record->hasUploadRank();
    // As above, only the chapter module is marked.
    cacheModule(DataModule::Chapter);
}

// Connects the chapters to the achievements. The two type tests are independent, so a chapter that
// passes both gets both subscriptions.
void EducationData::startChapter() {
    for (ChapterData* chapter : chapterDataRoot()->dataList) {
        if (auto* endless = as<ChapterData_Endless>(chapter))
            endless->onChapterLevelChangeAction.add(this, &EducationData::EndlessChapterDataOnChapterLevelChangeAction);
        if (as<ChapterData_Hades>(chapter)) {
            chapter->onStateChangeAction.add(this, &EducationData::EndlessChapterDataOnStateChangeAction);
            // Called once by hand, because a chapter completed in an earlier session is already in
            // that state and would otherwise go unreported.
            EndlessChapterDataOnStateChangeAction(chapter);
        }
    }
}

void EducationData::stopChapter() {
    if (!chapterDataRoot())
        return; // The game was closed while it was loading.
    // Undoes startChapter. The state handler is removed from every chapter without asking for its
    // type.
    for (ChapterData* chapter : chapterDataRoot()->dataList) {
        chapter->onStateChangeAction.removeAll(this);
        if (auto* endless = as<ChapterData_Endless>(chapter))
            endless->onChapterLevelChangeAction.removeAll(this);
    }
}

void EducationData::EndlessChapterDataOnChapterLevelChangeAction(ChapterData_Endless* chapter) {
    // The level reached is passed as the count, so a chapter at level 3 reports 3.
    tryAddAchievementCountByCheckData(AchievementType::ArriveChapter, chapter->chapterLevel);
}

void EducationData::EndlessChapterDataOnStateChangeAction(ChapterData* chapter) {
    constexpr int EveryChapter = 999;
    // Leaving or entering any other state reports nothing. Each completed chapter passes the same
    // 999, whichever chapter it is.
    if (chapter->isComplete())
        tryAddAchievementCountByCheckData(AchievementType::PassChapter, EveryChapter);
}
