// What grows between runs: unlocked pieces, talents, energy, friendships and the collection.

#include "data/NTPManager.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/EnergyDataRoot.h"
#include "progression/GuideDataRoot.h"
#include "progression/NpcDataRoot.h"
#include "progression/SimpleCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "ui/UIManager.h"

bool EducationData::unlockCard(CardUnlockData* card) {
    const bool unlocked = cardDataRoot()->unlockCard(card);
    if (unlocked)
        cacheCard();
    return unlocked;
}

// When unlock() answers false, nothing else happens: no piece is unlocked, nothing is marked and
// no achievement hears of it.
void EducationData::unlockCardGroup(CardGroupData* group) {
    if (!group->unlock())
        return;
    // Only the main list is unlocked, and a piece without a record is skipped. Each one goes
    // through unlockCard, which marks the card module by itself.
    for (const auto& card : group->config->mainCardList)
        if (CardUnlockData* record = cardDataRoot()->getData(card->id))
            unlockCard(record);
    // The groups live in the chapter root, so their state is saved with the chapters and not with
    // the cards.
    cacheChapter();
    tryAddAchievementCountByCheckData(AchievementType::UnlockAllCardGroup, 1);
}

void EducationData::setCardGroupIsSelectedByPlayer(CardGroupData* group, bool selected) {
    group->setIsSelectedByPlayer(selected);
    cacheChapter();
}

void EducationData::setCardGroupDataMustDeal(CardGroupData* group) {
    group->setMustDeal();
    cacheChapter();
}

bool EducationData::checkCardGroupIsUnlockByCard(int cardId) const {
    const CardConfig* card = cardConfigRoot()->getConfig(cardId);
    // An unknown id is logged and counts as locked.
    if (!card) {
        Log::error("【卡牌为配置】id:{}", cardId);
        return false;
    }
    // One locked group is enough to lock a piece, even if an unlocked group holds it too; a piece
    // in no group counts as unlocked. The search covers getAllCards(), which need not be the
    // mainCardList that unlockCardGroup walks.
    return std::ranges::none_of(chapterDataRoot()->cardGroupDataList, [card](const auto& group) {
        return !group->isUnlock && contains(group->config->getAllCards(), card);
    });
}

// Works in three passes: every talent is checked, then the first one is given its chance to
// unlock, and last the talents with progress set their parameters again in the chapter root.
void EducationData::startCapability() {
    const Refs<CapabilityData>& talents = capabilityDataRoot()->dataList;
    for (const auto& talent : talents)
        talent->check();
    // front() on an empty list is undefined, hence the test.
    if (!talents.empty())
        talents.front()->tryUnlock();
    // A talent that was never completed, not even once, has no parameter to restore and is passed
    // over.
    for (const auto& talent : talents)
        if (talent->completeCount > 0 || talent->isComplete())
            talent->resetParameterByChapterDataRoot(this);
}

bool EducationData::tryCompleteCapabilityData(AbilityUnitCacheData* hero, CapabilityData* talent) {
    // The order matters: a locked talent fails before costTalent runs, so it neither takes points
    // nor shows the shortage tip.
    if (!talent->isUnlock() || !costTalent(hero, talent->cost()))
        return false;
    talent->tryComplete();
    talent->completeAction(this);
    // Marks the talent only; the points paid belong to the hero's profile, which costTalent has
    // already marked in the chapter module.
    cacheCapability();
    return true;
}

void EducationData::addRelicDataByCompleteCapabilityData(RelicData* relic) {
    chapterDataRoot()->addRelicData(relic);
    cacheChapter();
}

void EducationData::addUnlockTrip(const std::string& trip) {
    cacheChapterIf(chapterDataRoot()->addUnlockTrip(trip));
}

void EducationData::addParameterByCapabbilitType(CapabilityType type, int value) {
    chapterDataRoot()->addParameterByCapability(type, value);
    cacheChapter();
}

void EducationData::setParameterByCapabbilitType(CapabilityType type, int value) {
    chapterDataRoot()->setParameterByCapability(type, value);
    cacheChapter();
}

void EducationData::startEnergy() {
    // Brings the energy up to the network time once at the start, and marks it whether or not the
    // count moved.
    energyDataRoot()->updateByNtpTime(NTPManager::Instance()->time());
    cacheEnergy();
}

void EducationData::addEnergy(int count) {
    energyData()->addCount(count);
    cacheEnergy();
}

bool EducationData::costEnergy(int count) {
    const bool paid = energyData()->reduceCount(count);
    // A refused payment changes nothing, so it shows the tip instead of marking the module.
    if (paid)
        cacheEnergy();
    else
        UIManager::showLackResourceTip(UnitParameterType::Energy);
    return paid;
}

bool EducationData::checkEnergyEnough(int cost) const {
    return getEnergyLackCount(cost) <= 0;
}
int EducationData::getEnergyLackCount(int cost) const {
    // With 3 in stock, a cost of 5 lacks 2; a cost of 2 gives -1, which is raised to 0, and
    // checkEnergyEnough then answers true.
    return std::max(cost - energyData()->currentCount(), 0);
}

void EducationData::addEnergyByAddData(EnergyAddData* refill) {
    addEnergy(refill->config->count);
    // Counted after addEnergy has set the mark, yet saved with it, because the write waits for the
    // next update.
    refill->addAdsCount(1);
}

void EducationData::hasShowGuide() {
    guideDataRoot()->setShowGuide();
    toCacheGuide();
}

void EducationData::unlockNpc(NpcData* npc) {
    npc->unlock();
    cacheNpc();
}

bool EducationData::trySendGift(NpcData* npc) {
    // Checked before anything changes, so a failed attempt leaves both the gifts and the
    // friendship as they were.
    if (!heroCacheData()->checkGiftEnough(1)) {
        UIManager::showLackResourceTip(UnitParameterType::Gift);
        return false;
    }
    // A gift touches two modules: costGift marks the chapter module, where the hero's profile is
    // saved, and cacheNpc marks the friendship.
    costGift(1);
    npc->addRelationShip(1);
    cacheNpc();
    tryAddAchievementCountByCheckData(AchievementType::SendGift, 1);
    tryAddAchievementCountByCheckData(AchievementType::FullNpcRelationShip, 1);
    return true;
}

void EducationData::unlockNpcDialogByLv(int level) {
    // The level is the key of the dialog group. A character without a group for it is skipped, and
    // a group whose unlock() answers false sets no mark.
    for (const auto& npc : npcDataRoot()->dataList)
        if (NpcDialogGroupData* group = npc->dialogGroupDatas.get(level); group && group->unlock())
            cacheNpc();
}

void EducationData::completeNpcDialog(NpcDialogData* dialog) {
    if (dialog->complete())
        cacheNpc();
}

void EducationData::tryUnlockEnemy(AbilityUnitConfig* enemy) {
    cacheSimpleCacheIf(simpleCacheData()->unlockEnemy(enemy));
}

void EducationData::tryCompleteEnemy(AbilityUnitConfig* enemy) {
    cacheSimpleCacheIf(simpleCacheData()->completeEnemy(enemy));
}

void EducationData::tryUnlockEnemyRegion(EnemyRegionConfig* region) {
    cacheSimpleCacheIf(simpleCacheData()->tryUnlockEnemyRegion(region));
}

void EducationData::tryCompleteEnemyCacheRegion(EnemyRegionConfig* region) {
    cacheSimpleCacheIf(simpleCacheData()->tryCompleteEnemyRegion(region));
    // Reported even when the region brought no change, unlike the card and relic reports below,
    // which wait for one.
    tryAddAchievementCountByCheckData(AchievementType::KillAllBoss, 1);
}

void EducationData::tryUnlockCardBySimpleCache(CardConfig* card) {
    if (cacheSimpleCacheIf(simpleCacheData()->tryUnlockCard(card)))
        tryAddAchievementCountByCheckData(AchievementType::UseAllCard, 1);
}

void EducationData::tryUnlockRelicBySimpleCache(RelicConfig* relic) {
    if (cacheSimpleCacheIf(simpleCacheData()->tryUnlockRelic(relic)))
        tryAddAchievementCountByCheckData(AchievementType::UseAllRelic, 1);
}

Refs<PlayerEditeCardCacheData> EducationData::getPlayerEditCardByMinCount(int count) {
    // Marked before the draw because the return ends the method; the draw's own changes are still
    // in time for the write at the next update.
    cacheSimpleCache();
    return simpleCacheData()->getPlayerEditCardByMinCount(count);
}
