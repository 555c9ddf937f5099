#include "menus/records/PreviewSelectCardUI.h"
#include "pieces/CardData.h"
#include "playtest/Gallery.h"
#include "playtest/Staging.h"
#include "relics/RelicData.h"

namespace {

void openPreviewOfAVeteran(Driver& driver) {
    Staging::startRun(driver);
    const Ref<CardData> piece = Staging::piece(2001, 4);
    piece->addAtkValue(120);
    for (int id = 1; id <= 3; ++id)
        piece->addMarkAffixesData(Staging::mark(id));
    for (int id = 101; id <= 106; ++id)
        piece->addAttachCardData(Staging::piece(id));
    const Vec2 middle = Vec2(driver.options.width, driver.options.height) / 2.0f;
    UIManager::Instance()->OpenUI<PreviewSelectCardUI>(
        create<PreviewSelectCardUIData>(piece, middle.x * 1.5f, middle.y, nullptr));
}

void showTextTip(Driver& driver) {
    Staging::startRun(driver);
    driver.hoverAt({100, 100});
    UIManager::showToolTip(Staging::piece(101)->selectDesc());
}

void showCardTip(Driver& driver) {
    Staging::startRun(driver);
    driver.hoverAt({100, 100});
    UIManager::showToolTip(Staging::relic(101));
}

} // namespace

GalleryEntries recordsGallery() {
    return {
        {"PreviewSelectCardUI", openPreviewOfAVeteran},
        {"ToolTipWindow", showTextTip},
        {"ToolTipWindow-card", showCardTip},
    };
}
