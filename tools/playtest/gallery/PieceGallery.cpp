#include "pieces/CardData.h"
#include "playtest/Gallery.h"
#include "playtest/Staging.h"
#include "relics/RelicData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "units/AbilityUnitActiveData.h"

namespace {

void openFullBag(Driver& driver) {
    ChapterData* run = Staging::startRun(driver)->chapterData;
    AbilityUnitActiveData* hero = run->heroActiveData;
    for (int i = 0; i < 32; ++i) {
        const Ref<CardData> piece = Staging::piece((i / 4 + 1) * 100 + i % 4 + 1, i % 6 + 1);
        for (int marks = i % 7; marks > 3; --marks)
            piece->addMarkAffixesData(Staging::mark(marks));
        if (i % 9 == 2)
            piece->addAttachCardData(Staging::piece(2));
        piece->setIsLockByPackage(i == 1);
        hero->addCard(piece);
    }
    for (const int id : {101, 102, 201, 301})
        hero->addRelicData(Staging::relic(id));
    hero->relicDataList.back()->setForbid(true);

    UIManager::Instance()->OpenUI<ShowBattlePackageUI>(create<ShowBattlePackageUIData>(run));
    driver.wait(1);
    driver.hover("gridNodes/CardNode#3");
}

void openBagRelics(Driver& driver) {
    openFullBag(driver);
    driver.click("relicTabNode");
}

} // namespace

GalleryEntries pieceGallery() {
    return {
        {"ShowBattlePackageUI", openFullBag},
        {"ShowBattlePackageUI-relics", openBagRelics},
    };
}
