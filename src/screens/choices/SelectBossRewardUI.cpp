/*
 * Builds the offer after a boss fight from the boss rewards the hero can still select, and closes
 * at once if there are none.
 */
#include "screens/choices/SelectBossRewardUI.h"

#include "foundation/ListConvert.h"
#include "runs/BattleObject.h"
#include "runs/BossRewardData.h"
#include "units/AbilityUnitActiveData.h"

void SelectBossRewardUI::makeOffer() {
    constexpr int RewardsPerOffer = 3;

    Refs<BossRewardData> rewards = battleObject->heroActiveData()->getCanSelectBossRewardDatas();
    ListConvert::keepRandom(rewards, RewardsPerOffer);
    for (BossRewardData* owned : rewards) {
        // The raise is made on the copy: a reward owned at level 2 is shown at 3, while the hero's
        // own stays at 2.
        const auto nextLevel = SavedRecord::makeRecord<BossRewardData>(owned->toCache(), owned->config.get());
        nextLevel->setLevel(owned->level + 1);
        addNode(nextLevel);
    }
    if (rewards.empty())
        closeUI();
}
