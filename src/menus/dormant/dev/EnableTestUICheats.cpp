/*
 * Carries out the cheats of the developers' panel, which reach into three scopes. Profile cheats
 * go through mainData(), run cheats through cheatedRun() or cheatedHero(), and fight cheats
 * through TripObject_Battle::Instance(). Run and fight cheats look their target up at the moment
 * of the press and change nothing when it is null, so the buttons need no knowledge of whether a
 * run or fight is on. Some cheats finish with a tip that reports the change, others close the
 * panel as their last step.
 */
#include "menus/dormant/dev/EnableTestUI.h"

#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "data/CustomGlobalConfig.h"
#include "engine/core/Log.h"
#include "foundation/DataTimeConvert.h"
#include "foundation/ListConvert.h"
#include "menus/dormant/dev/AllAbilityUnitUI.h"
#include "menus/dormant/dev/ShowAllCardUI.h"
#include "menus/dormant/dev/ShowCardUI.h"
#include "menus/system/EducationWindow.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardAffixesData.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/AchievementData.h"
#include "progression/AchievementDataRoot.h"
#include "progression/NpcDataRoot.h"
#include "progression/SimpleCacheData.h"
#include "relics/RelicMissionData.h"
#include "root/DataBaseManager.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "runs/BattleObject.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/dormant/BattleAttachCardUI.h"
#include "screens/dormant/BattleFoodUseUI.h"
#include "screens/pieces/SelectDeleteCardPoolUI.h"
#include "services/ChannelManager.h"
#include "ui/AudioManager.h"
#include "ui/UIManager.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActiveData.h"

#include <cmath>

namespace {
/// Both are null outside a run.
ChapterData* cheatedRun() {
    // Asked for at each press and not kept in a field, because a run can begin or end between two
    // presses.
    const BattleObject* run = EducationNode::Instance()->battleObject;
    return run ? run->chapterData.get() : nullptr;
}

AbilityUnitActiveData* cheatedHero() {
    const BattleObject* run = EducationNode::Instance()->battleObject;
    return run ? run->heroActiveData() : nullptr;
}

/// False outside a fight.
bool changeEnemies(void (*change)(AbilityUnitActiveData&)) {
    // The result tells whether there is a fight, not whether an enemy was changed: with an empty
    // enemyList it is still true, and the caller shows its tip. The parameter is a plain function
    // pointer, so a lambda passed here can't capture; each cheat writes its amount inside the
    // lambda.
    const TripObject_Battle* fight = TripObject_Battle::Instance();
    if (!fight)
        return false;
    // Walks a snapshot, so that a change which makes an enemy leave enemyList can't disturb the
    // loop.
    for (const AbilityUnit* enemy : snapshot(fight->enemyList))
        change(*enemy->activeData);
    return true;
}
} // namespace

void EnableTestUI::clearData() {
    // Runs at once, with no question beforehand and no tip afterwards.
    DataBaseManager::deleteAll();
}

void EnableTestUI::addTalent() {
    constexpr int Points = 100;
    AbilityUnitCacheData* profile = mainData()->heroCacheData();
    profile->addTalent(Points);
    // The total is read after the points were added, so a profile with 30 points reports 130.
    UIManager::showTipUI(fmt::format("天赋点+{0}，当前天赋点:{1}", Points, profile->talent()));
}

void EnableTestUI::addEnergy() {
    mainData()->addEnergy(20);
    UIManager::showTipUI("能量+20");
}

void EnableTestUI::addGift() {
    mainData()->addGift(10);
}

void EnableTestUI::unlockAllCardGroup() {
    for (CardGroupData* group : mainData()->chapterDataRoot()->cardGroupDataList)
        mainData()->unlockCardGroup(group);
    UIManager::showTipUI("解锁所有卡组");
}

void EnableTestUI::unlockAllRegion() {
    EducationData* data = mainData();
    for (const EnemyRegionCacheData* region : data->simpleCacheData()->enemyRegionList) {
        // Unlocking comes before completing, for regions here and for single enemies below.
        data->tryUnlockEnemyRegion(region->config);
        data->tryCompleteEnemyCacheRegion(region->config);
    }
    for (const EnemyCacheData* enemy : data->simpleCacheData()->enemyCacheDataList) {
        data->tryUnlockEnemy(enemy->config);
        data->tryCompleteEnemy(enemy->config);
    }
    for (NpcData* npc : data->npcDataRoot()->dataList)
        data->unlockNpc(npc);
}

void EnableTestUI::npcFullRelation() {
    // Adds the full maximum instead of the missing rest, so a relation that starts at zero or more
    // gets at least that far without its current value being read.
    for (NpcData* npc : mainData()->npcDataRoot()->dataList)
        npc->addRelationShip(NpcData::maxRelationShip);
    // Called once after the loop, so that it finds the relations of all the NPCs already raised.
    mainData()->cacheNpc();
}

void EnableTestUI::completeAllChapter() {
    for (ChapterData* chapter : mainData()->chapterDataRoot()->dataList)
        chapter->forceComplete();
    // Comes after the last chapter for the same reason: the cached state should hold every
    // completion.
    mainData()->cacheChapter();
}

void EnableTestUI::completeAllCollection() {
    for (CardSimpleCacheData* piece : mainData()->simpleCacheData()->cardDataList)
        piece->tryUnlock();
    for (RelicSimpleCacheData* relic : mainData()->simpleCacheData()->relicDataList)
        relic->tryUnlock();
    // Pieces and relics sit in the same simple cache, so one call after both loops covers them.
    mainData()->cacheSimpleCache();
}

void EnableTestUI::completeAllAchievement() {
    for (AchievementData* achievement : mainData()->achievementDataRoot()->dataList)
        achievement->complete();
}

void EnableTestUI::resetPlatformAchievement() {
    ChannelManager::Instance()->resetAchievement();
}

void EnableTestUI::changeMergeMode() {
    // This is a static flag and not a field of the panel, so it isn't bound to one opening of the
    // window. The tip reads it after the flip and names the mode now in force.
    CustomGlobalConfig::MergeIgnoreLattice = !CustomGlobalConfig::MergeIgnoreLattice;
    UIManager::showTipUI(CustomGlobalConfig::MergeIgnoreLattice ? "合成不考虑周围格子" : "合成考虑周围格子");
}

void EnableTestUI::cardCostLife() {
    CustomGlobalConfig::CardCostLife = !CustomGlobalConfig::CardCostLife;
    UIManager::showTipUI(CustomGlobalConfig::CardCostLife ? "棋子消耗生命" : "棋子不消耗生命");
}

void EnableTestUI::multMusic() {
    AudioManager* audio = AudioManager::Instance();
    audio->setIsMult(!audio->isMult());
    // Asks the manager again instead of reusing the value passed in, so the tip tells what the
    // manager really holds.
    UIManager::showTipUI(audio->isMult() ? "音乐静音" : "音乐不静音");
}

void EnableTestUI::setTestBtnActive() {
    EducationWindow* overlay = GameCtrl::instance->educationWindow;
    // The overlay keeps the state of the test button. The panel stores no copy, which could drift
    // from what is on screen.
    overlay->showEnableBtn(!overlay->enableTestBtnIsShow());
    UIManager::showTipUI(overlay->enableTestBtnIsShow() ? "显示测试按钮" : "隐藏测试按钮");
}

void EnableTestUI::changeAutoAct() {
    // Auto-play waits while this panel is open, so switching it on shows no effect until the panel
    // is closed.
    mainNode()->setAuto(!mainNode()->isAuto);
    UIManager::showTipUI(mainNode()->isAuto ? "开启自动模式" : "关闭自动模式");
}

void EnableTestUI::showAllCardUI() {
    UIManager::Instance()->OpenUI<ShowAllCardUI>();
    closeUI();
}

void EnableTestUI::openAllAbilityUnitUI() {
    UIManager::Instance()->OpenUI<AllAbilityUnitUI>();
    closeUI();
}

void EnableTestUI::testAds() {
    // The callback can come long after the press, when the panel may already be gone. whileAlive
    // ties it to the panel, so that closeUI isn't called on a dead object.
    mainNode()->tryPlayAd("test", whileAlive(this, [this] { closeUI(); }));
}

void EnableTestUI::testCrashReport() {
    // Nothing crashes here: the test writes one error to the log. The local time in the text tells
    // one press from the next.
    Log::error("Crash report test at {}",
               DataTimeConvert::dateTimeDefaultFormat(DataTimeConvert::toLocalTime(DataTimeConvert::utcNow())));
}

void EnableTestUI::enterEndlessBattle() {
    // A battle can be entered only from this state. The early return leaves the panel open under
    // the tip, unlike the path below, which closes it even when no chapter was found.
    if (!mainNode()->isInEducationState()) {
        UIManager::showTipUI("不在Education场景");
        return;
    }
    // Takes the first endless chapter in list order that isn't locked; the result is null if there
    // is none.
    ChapterData* endless = firstWhere(mainData()->chapterDataRoot()->dataList, [](ChapterData* chapter) {
        return !chapter->isLock() && chapter->config->type == ChapterType::Endless;
    });
    if (endless)
        mainNode()->tryEnterBattle(endless);
    closeUI();
}

void EnableTestUI::cure() {
    AbilityUnitActiveData* hero = cheatedHero();
    if (!hero)
        return;
    // No bound is applied here: the plain sum goes to setCurrentHp, and reduceHealth does the same
    // with its difference, so from 3 health it passes on -2.
    hero->setCurrentHp(hero->currentHp() + 20);
    UIManager::showTipUI("回复20点血");
}

void EnableTestUI::reduceHealth() {
    AbilityUnitActiveData* hero = cheatedHero();
    if (!hero)
        return;
    hero->setCurrentHp(hero->currentHp() - 5);
    UIManager::showTipUI("扣除5点血");
}

void EnableTestUI::addCoin() {
    AbilityUnitActiveData* hero = cheatedHero();
    if (!hero)
        return;
    hero->addCoin(100);
    UIManager::showTipUI("金币+100");
}

void EnableTestUI::addFood() {
    AbilityUnitActiveData* hero = cheatedHero();
    if (!hero)
        return;
    // Food is one of the values addressed by UnitParameterType, whereas coins have a method of
    // their own.
    hero->addValue(UnitParameterType::Food, 100);
    UIManager::showTipUI("增加100粮食");
}

void EnableTestUI::unlockLattice() {
    // The tip depends on the result, so a press that unlocks nothing stays silent, just like a
    // press outside a run.
    if (ChapterData* run = cheatedRun(); run && run->tryUnlockLattice())
        UIManager::showTipUI("解锁成功");
}

void EnableTestUI::tryMaxBossReward() {
    AbilityUnitActiveData* hero = cheatedHero();
    if (!hero)
        return;
    for (BossRewardData* reward : hero->bossRewardDataList)
        while (!reward->isMaxLevel())
            reward->addLevel(hero);
}

void EnableTestUI::upgradeAllCards() {
    AbilityUnitActiveData* hero = cheatedHero();
    if (!hero)
        return;
    // A copy of the list is walked, so that whatever a level change does to the hero's pieces
    // can't break the loop.
    for (CardData* piece : snapshot(hero->cardDataList))
        piece->setBaseLevel(CardData::MaxLevel());
}

void EnableTestUI::randomCardAddAffixes() {
    const ChapterData* run = cheatedRun();
    const Refs<CardAffixesConfig>& affixes = mainData()->cardAffixesConfigRoot()->configList;
    // Checked before the draw, because an empty list has nothing to draw from.
    if (!run || affixes.empty())
        return;
    // Drawn once, outside the loop, so all the pieces get the same affix and the tip can name it
    // by one id. The affix data, however, is requested again for each piece, since a mark follows
    // the level of its own bearer.
    CardAffixesConfig* affix = ListConvert::getRandomOne(affixes);
    for (CardData* piece : run->getAllOwnCardData(/*containAttach=*/false))
        piece->addMarkAffixesData(affix->getAffixesData(1));
    UIManager::showTipUI(fmt::format("所有棋子添加附魔:{0}", affix->id));
}

void EnableTestUI::completeRelicMission() {
    ChapterData* run = cheatedRun();
    if (!run)
        return;
    // Progress can finish a mission and so alter the run's list, hence the snapshot.
    for (RelicMissionData* mission : snapshot(run->relicMissionDataList))
        mission->tryAddCurrentValue(99999);
}

void EnableTestUI::showDealCardPool() {
    // ShowCardUIData takes the list by value. The window sorts what it is given, and thanks to the
    // copy the order of the real pool stays as it was.
    if (const AbilityUnitActiveData* hero = cheatedHero())
        UIManager::Instance()->OpenUI<ShowCardUI>(create<ShowCardUIData>(hero->cardDealPool));
}

void EnableTestUI::deleteCardFormPool() {
    AbilityUnitActiveData* hero = cheatedHero();
    if (!hero)
        return;
    // Receives the hero and not a copy of the pool as in showDealCardPool, so the window can work
    // on the hero's own data.
    UIManager::Instance()->OpenUI<SelectDeleteCardPoolUI>(create<SelectDeleteCardPoolUIData>(hero));
    closeUI();
}

void EnableTestUI::openBattleFoodUseUI() {
    ChapterData* run = cheatedRun();
    if (!run)
        return;
    UIManager::Instance()->OpenUI<BattleFoodUseUI>(create<BattleFoodUseUIData>(run));
    closeUI();
}

void EnableTestUI::openAttachCardUI() {
    if (AbilityUnitActiveData* hero = cheatedHero())
        UIManager::Instance()->OpenUI<BattleAttachCardUI>(create<BattleAttachCardUIData>(hero));
}

void EnableTestUI::addEnemyAtk() {
    if (changeEnemies([](AbilityUnitActiveData& enemy) { enemy.addValue(UnitParameterType::Atk, 10); }))
        UIManager::showTipUI("小怪攻击力+10");
}

void EnableTestUI::addEnemyEnemy() {
    // Raises the Defence of the enemies present; the number of enemies stays the same.
    if (changeEnemies([](AbilityUnitActiveData& enemy) { enemy.addValue(UnitParameterType::Defence, 10); }))
        UIManager::showTipUI("小怪护甲+10");
}

void EnableTestUI::addEnemyHp() {
    if (changeEnemies([](AbilityUnitActiveData& enemy) { enemy.addMaxHealth(100); }))
        UIManager::showTipUI("小怪血量+100");
}

void EnableTestUI::addEnemyLife() {
    // Drops the fraction before adding, so a life of 2.7 becomes 102 and not 102.7. The result of
    // changeEnemies is ignored because no tip follows.
    changeEnemies([](AbilityUnitActiveData& enemy) { enemy.setLife(std::trunc(enemy.life()) + 100); });
}

void EnableTestUI::reduceEnemyHp() {
    TripObject_Battle* fight = TripObject_Battle::Instance();
    if (!fight)
        return;
    // Hits the front enemy alone, and may find none. The share is taken from maximum health, so
    // repeated presses take equal steps: with 200 at most and 120 left, the first press leads to
    // 90 and the next to 60.
    if (const AbilityUnit* enemy = fight->frontEnemy())
        enemy->activeData->setCurrentHp(enemy->activeData->currentHp() - 0.15f * enemy->maxHp());
    UIManager::showTipUI("小怪血量-15%");
}

void EnableTestUI::addSelectCount() {
    TripObject_Battle* fight = TripObject_Battle::Instance();
    if (!fight)
        return;
    // Goes to the hero of the fight, not through cheatedHero(), and counts in chips, which the tip
    // calls chances to select.
    fight->hero->activeData->addChip(10);
    UIManager::showTipUI("添加10点选卡机会");
}

void EnableTestUI::killCardUnit() {
    TripObject_Battle* fight = TripObject_Battle::Instance();
    if (!fight)
        return;
    Refs<CardUnit> living = fight->getAllCardUnits();
    // Units that are already dead are dropped first, so they aren't killed a second time. The list
    // is this method's own, so a death can't shift it during the loop.
    std::erase_if(living, [](const CardUnit* piece) { return piece->isDeath(); });
    for (CardUnit* piece : living)
        piece->beKill();
    closeUI();
}

void EnableTestUI::endBattle() {
    TripObject_Battle* fight = TripObject_Battle::Instance();
    if (!fight)
        return;
    // The fight is asked to end before the panel closes; abandonBattle keeps the same order but
    // forces an exit instead.
    fight->tryBattleOver();
    closeUI();
}

void EnableTestUI::abandonBattle() {
    TripObject_Battle* fight = TripObject_Battle::Instance();
    if (!fight)
        return;
    fight->tryForceExit();
    closeUI();
}
