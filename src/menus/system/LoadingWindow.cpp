/*
 * Sets up the loading screen and picks the one hero animation that it shows.
 */
#include "menus/system/LoadingWindow.h"

#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"

void LoadingWindow::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("descLabel", descLabel);
    fields("loadingRemindLabel", loadingRemindLabel);
    fields("barImg", barImg);
    fields("heroAniList", heroAniList);
    fields("fullBtn", fullBtn);
}

void LoadingWindow::start(IUIData* uiData) {
    BaseUI::start(uiData);
    // Drawn once before the loop, so that every node is compared with the same pick and the others
    // are switched off.
    const Node* shown = ListConvert::getRandomOne(heroAniList);
    for (Node* hero : heroAniList)
        hero->setActive(hero == shown);
}
