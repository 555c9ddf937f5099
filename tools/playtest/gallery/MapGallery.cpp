/*
 * Shows the map screens of four chapters. mapOf builds an opener from a chapter and a list of
 * relics, and the opener starts the run, hands the relics to its hero and gives the map a second
 * to settle.
 */
#include "playtest/Gallery.h"

#include "playtest/Staging.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterDataRoot.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int NormalChapter = 1;
constexpr int AlinaChapter = 2;

auto mapOf(int chapterId, std::vector<int> relicIds = {}) {
    // Captures by value, since the opener runs after mapOf has returned and its parameters are
    // gone.
    return [=](Driver& driver) {
        // A first run has a layer less.
        EducationData::Instance()->chapterDataRoot()->enterBattleCount = 1;
        const BattleObject* run = Staging::startRun(driver, chapterId);
        for (const int id : relicIds)
            run->heroActiveData()->addRelicData(Staging::relic(id));
        driver.wait(1);
    };
}

} // namespace

GalleryEntries mapGallery() {
    return {
        {"EndlessBattleMapUI", mapOf(Staging::FirstRoadChapter, {102, 201, 301})},
        {"EndlessBattleMapUI-endless",
         mapOf(Staging::EndlessChapter, {101, 102, 103, 104, 105, 201, 202, 301, 302, 401, 501})},
        {"BattleMapUI", mapOf(NormalChapter)},
        {"BattleAlinaMapUI", mapOf(AlinaChapter)},
    };
}
