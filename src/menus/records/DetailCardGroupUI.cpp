/*
 * Fills three grids with the contents of the build that comes in the opening parameters. Start
 * sets the captions and starts the grids before any data is handed to them. The pieces and relics
 * come from the group itself, while the advanced pieces are worked out from the player's cache.
 */
#include "menus/records/DetailCardGroupUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "menus/records/FreshPieces.h"
#include "pieces/CardGroupConfig.h"
#include "progression/SimpleCacheData.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "ui/CommonBtn.h"

namespace {

// One shared source is enough: a piece made from cards 3 and 7 is listed even if the build holds
// only 3. The outer loop runs over the cache, so a record is added once however many of its
// sources match.
Refs<CardConfig> metAdvancedPiecesMadeFrom(const Refs<CardConfig>& sources) {
    Refs<CardConfig> types;
    for (const CardSimpleCacheData* entry : EducationData::Instance()->simpleCacheData()->cardDataList) {
        const auto goesIntoIt = [entry](CardConfig* source) {
            return contains(entry->config->sourceCards, source->id);
        };
        if (entry->unlock && std::ranges::any_of(sources, goesIntoIt))
            types.emplace_back(entry->config);
    }
    return types;
}

} // namespace

void DetailCardGroupUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("cardLabel", cardLabel);
    fields("relicLabel", relicLabel);
    fields("advanceCardLabel", advanceCardLabel);
    fields("cardPageNode", cardPageNode);
    fields("relicPageNode", relicPageNode);
    fields("advanceCardPageNode", advanceCardPageNode);
    fields("closeBtn", closeBtn);
}

void DetailCardGroupUI::start(IUIData* parameters) {
    BaseUI::start(parameters);
    // While hidden, this grid is still started, filled and stopped like the others, so the later
    // steps need no check.
    advanceCardPageNode->node->setActive(mainData()->chapterDataRoot()->unlockAdvanced());
    cardLabel->text = LocalizedUtils::StringForKey("棋子");
    relicLabel->text = LocalizedUtils::StringForKey("圣物");
    advanceCardLabel->text = LocalizedUtils::StringForKey("进阶棋子");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    for (ISelectDataPageNode* grid : {cardPageNode, relicPageNode, advanceCardPageNode})
        grid->start(/*showPageWhenOne=*/true);
    // Without parameters of this type the title and the grids simply stay unfilled.
    if (const auto* data = as<DetailCardGroupUIData>(parameters))
        showGroup(*data->groupConfig);
}

void DetailCardGroupUI::stop() {
    for (ISelectDataPageNode* grid : {advanceCardPageNode, relicPageNode, cardPageNode})
        grid->stop();
    BaseUI::stop();
}

void DetailCardGroupUI::showGroup(const CardGroupConfig& group) {
    titleLabel->text = group.name();
    const Refs<CardConfig> types = group.getAllCards();
    cardPageNode->setDatas(freshPieces(types));
    advanceCardPageNode->setDatas(freshPieces(metAdvancedPiecesMadeFrom(types)));

    Refs<RelicData> relics;
    for (RelicConfig* relic : group.getRelateRelicConfigs())
        relics.push_back(relic->getRelicData());
    relicPageNode->setDatas(relics);
}
