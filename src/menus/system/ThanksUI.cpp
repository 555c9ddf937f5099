/*
 * Shows the configured list of thanks in a paged view, which is started with the window, then
 * given its entries, and stopped before the base window. The close button and the full-size button
 * behind it both close the window.
 */
#include "menus/system/ThanksUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "progression/ThanksConfigRoot.h"
#include "root/ModuleHandlers.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "ui/CommonBtn.h"

void ThanksUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("closeBtn", closeBtn);
    fields("fullBtn", fullBtn);
    fields("pageNode", pageNode);
}

void ThanksUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(fullBtn->onClick, &BaseUI::closeUI);
    // The page node is started before it receives its entries; keep this order.
    pageNode->start(/*showPageWhenOne=*/true);
    pageNode->setDatas(ThanksConfigHandler::Instance()->configRoot->configList);
}

void ThanksUI::stop() {
    pageNode->stop();
    BaseUI::stop();
}
