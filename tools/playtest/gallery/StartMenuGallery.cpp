/*
 * Shows the two start screens, StartUI2 and the tabbed StartUI, for new and for experienced
 * players. Each opener first writes points, records or talents into EducationData, then opens the
 * screen through Staging and clicks further if needed. openTalents and openTabs also serve as the
 * base for other entries.
 */
#include "playtest/Gallery.h"

#include "data/CustomGlobalConfig.h"
#include "playtest/Staging.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/EnergyDataRoot.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"

namespace {

void openVeteranMenu(Driver& driver) {
    Staging::meetEverything();
    EducationData::Instance()->addTalet(EducationData::Instance()->heroCacheData(), 24);
    Staging::openMenu(driver);
    driver.wait(8); // for the toasts of the achievements to pass
}

void openTalents(Driver& driver) {
    EducationData* data = EducationData::Instance();
    // The points are added first, so that the attempts below have 24 to draw on.
    data->addTalet(data->heroCacheData(), 24);
    for (const int id : {1, 3, 6})
        data->tryCompleteCapabilityData(data->heroCacheData(), data->capabilityDataRoot()->datas.get(id));
    Staging::openMenu(driver);
    driver.click("talentBtn");
}

void openTabs(Driver& driver) {
    EducationData* data = EducationData::Instance();
    Staging::meetEverything();
    ChapterDataRoot* chapters = data->chapterDataRoot();
    // Records nine runs whose second value is 4 * run plus a remainder: runs 1, 2 and 3 give 5, 10
    // and 12. The count set afterwards matches the nine.
    for (int run = 1; run <= 9; ++run)
        chapters->addRecordData(run, 4 * run + run % 3, 0, 187.0f * run, {}, {});
    chapters->setEnterBattleCount(9);
    data->addTalet(data->heroCacheData(), 24);
    // These are places in the list and not ids, so it needs at least three cards.
    for (const int spare : {0, 2})
        data->unEquipCardCachData(data->heroCacheData(), data->heroCacheData()->cardDataList.at(spare));
    Staging::openTabbedMenu(driver);
    driver.wait(8);
}

void openTabsWithAdverts(Driver& driver) {
    // The flag is static and outlives this opener, so it is on while the screen is built and off
    // again afterwards.
    CustomGlobalConfig::supportAds = true;
    // Spends the whole current count, which leaves no energy on the screen.
    EducationData::Instance()->costEnergy(EducationData::Instance()->energyData()->currentCount());
    openTabs(driver);
    CustomGlobalConfig::supportAds = false;
}

/// Clicks its way on from the tabbed start screen.
auto throughTabs(std::vector<std::string> targets) {
    return [targets](Driver& driver) {
        // openTabs ends with a long wait, so the clicks can follow one another at once.
        openTabs(driver);
        for (const std::string& target : targets)
            driver.click(target);
    };
}

} // namespace

GalleryEntries startMenuGallery() {
    // Staging::openMenu already has the shape of an opener and is entered as it is, for the
    // untouched profile.
    return {
        {"StartUI2", openVeteranMenu},
        {"StartUI2-new", Staging::openMenu},
        {"StartUI2-talents", openTalents},
        {"StartUI2-builds",
         [](Driver& driver) {
             openTalents(driver);
             driver.click("leftBtn");
         }},
        {"StartUI", openTabs},
        {"StartUI-energy", openTabsWithAdverts},
        {"StartUI-pieces", throughTabs({"otherBtn"})},
        {"StartUI-talents", throughTabs({"capabilityBtn"})},
        {"CardCacheDataSelectUI", throughTabs({"otherBtn", "hasGetTr/CardNode"})},
    };
}
