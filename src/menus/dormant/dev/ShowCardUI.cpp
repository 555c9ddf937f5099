/*
 * Lays out a given list of pieces as tiles borrowed from the pool on mainNode(). start sorts the
 * list and fills cardNodeList, and stop returns the same tiles.
 */
#include "menus/dormant/dev/ShowCardUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "pieces/CardData.h"
#include "root/EducationNode.h"
#include "screens/widgets/CardNode.h"
#include "ui/CommonBtn.h"

ShowCardUIData::ShowCardUIData(Refs<CardData> pieces) : cardDataList(std::move(pieces)) {}

void ShowCardUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("tr", tr);
    fields("closeBtn", closeBtn);
}

void ShowCardUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    // A reference, so the sort works on the list inside the window's data; the constructor took
    // that by value.
    Refs<CardData>& pieces = as<ShowCardUIData>(uiData)->cardDataList;
    // Compares id first, then level: (3, 2) comes before (3, 5), and both before (4, 1). Equal
    // pairs keep their given order.
    std::ranges::stable_sort(pieces, {},
                             [](CardData* piece) { return std::pair(piece->config->id, piece->baseLevel); });
    cardDataList = pieces;

    titleLabel->text = LocalizedUtils::StringForKey("查看棋子");
    closeBtn->countLabel->text = LocalizedUtils::StringForKey("返回");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    for (CardData* piece : cardDataList) {
        cardNodeList.emplace_back(mainNode()->popCardNode(tr));
        cardNodeList.back()->startByData(piece, {.showPreviewDataByClick = true});
    }
}

void ShowCardUI::stop() {
    for (CardNode* tile : std::exchange(cardNodeList, {})) {
        // Detaches the tile from its piece before the pool can lend it out again.
        tile->stopByData();
        mainNode()->pushCardNode(tile);
    }
    BaseUI::stop();
}
