/*
 * Opens the developer windows: the cheat panel, the lists of cards and units, and the details of a
 * single item. They go over the menu, except for the deal pool, which hangs off a hero and so
 * needs a run.
 */
#include "playtest/Gallery.h"

#include "menus/dormant/dev/AllAbilityUnitUI.h"
#include "menus/dormant/dev/ShowAllCardUI.h"
#include "menus/dormant/dev/ShowCardInfoUI.h"
#include "menus/dormant/dev/ShowCardUI.h"
#include "playtest/Staging.h"
#include "relics/RelicData.h"
#include "runs/BattleObject.h"
#include "units/AbilityUnitActiveData.h"

namespace {

// For windows that open without a data object.
template <class Window>
void openOverMenu(Driver& driver) {
    Staging::openMenu(driver);
    UIManager::Instance()->OpenUI<Window>();
}

void openCheatPanel(Driver& driver) {
    Staging::openMenu(driver);
    Staging::openCheats();
}

void openDealPool(Driver& driver) {
    const BattleObject* run = Staging::startRun(driver);
    UIManager::Instance()->OpenUI<ShowCardUI>(create<ShowCardUIData>(run->heroActiveData()->cardDealPool));
}

void openOneRelic(Driver& driver) {
    Staging::openMenu(driver);
    UIManager::Instance()->OpenUI<ShowCardInfoUI>(create<ShowCardInfoUIData>(Staging::relic(101)));
}

} // namespace

GalleryEntries developerGallery() {
    // Designated initializers let the cheat panel set its language and skip the field for seconds,
    // which comes third in an entry.
    return {
        {.name = "EnableTestUI", .open = openCheatPanel, .language = SystemLanguage::ChineseSimplified},
        {"ShowAllCardUI", openOverMenu<ShowAllCardUI>},
        {"AllAbilityUnitUI", openOverMenu<AllAbilityUnitUI>},
        {"ShowCardUI", openDealPool},
        {"ShowCardInfoUI", openOneRelic},
    };
}
