/*
 * Displays the single entry handed in through ShowCardInfoUIData.
 */
#include "menus/dormant/dev/ShowCardInfoUI.h"

#include "data/ISelectCardData.h"
#include "engine/scene/Fields.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

ShowCardInfoUIData::ShowCardInfoUIData(ISelectCardData* entry) : cardData(entry) {}

void ShowCardInfoUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("selectCardNode", selectCardNode);
    fields("commonBtn", commonBtn);
}

void ShowCardInfoUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    // The cast result is used unchecked, so the window must be opened with a ShowCardInfoUIData.
    cardData = as<ShowCardInfoUIData>(uiData)->cardData;
    selectCardNode->startByCardData(nullptr, cardData);
    listen(commonBtn->onClickAction, [this] {
        // Fires before closing, so listeners run while the window and its entry are still in
        // place.
        onClickConfirmBtnAction();
        closeUI();
    });
}

void ShowCardInfoUI::stop() {
    selectCardNode->stopByCardData();
    BaseUI::stop();
}
