#include "menus/system/ThanksUI.h"

#include "data/ModuleHandlers.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "menus/records/ISelectDataPageNode.h"
#include "menus/system/ThanksConfigRoot.h"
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
    pageNode->start(true);
    pageNode->setDatas(ThanksConfigHandler::Instance()->configRoot->configList);
}

void ThanksUI::stop() {
    pageNode->stop();
    BaseUI::stop();
}
