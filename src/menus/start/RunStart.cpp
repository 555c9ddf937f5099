/*
 * Enters a battle if the energy covers it and shows a tip if not, handing the payment over as a
 * callback instead of charging here.
 */
#include "menus/start/RunStart.h"

#include "data/CustomGlobalConfig.h"
#include "data/UnitParameterType.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterConfigRoot.h"
#include "ui/UIManager.h"

namespace {
int runEnergyCost() {
    return EducationData::Instance()->chapterConfigRoot()->energyCost;
}

void payForRun() {
    if (CustomGlobalConfig::supportAds)
        EducationData::Instance()->costEnergy(runEnergyCost());
}
} // namespace

bool RunStart::isAffordable() {
    // Without adverts the energy is not even looked at, which matches payForRun() charging nothing
    // in that case.
    return !CustomGlobalConfig::supportAds || EducationData::Instance()->checkEnergyEnough(runEnergyCost());
}

void RunStart::tryStart(ChapterData* chapter) {
    if (isAffordable())
        EducationNode::Instance()->tryEnterBattle(chapter, unowned(payForRun));
    else
        UIManager::showLackResourceTip(UnitParameterType::Energy);
}
