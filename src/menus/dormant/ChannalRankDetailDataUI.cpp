/*
 * Fills a window with one leaderboard entry: the player's name, avatar and reached layer, and the
 * run's pieces and relics in two paged lists. The start method wires the close buttons, sets the
 * headings and starts the lists, then passes the data from its parameters to showRun. The stop
 * method ends both lists before the base window.
 */
#include "menus/dormant/ChannalRankDetailDataUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "pieces/CardData.h"
#include "relics/RelicData.h"
#include "runs/ChapterRecordData.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "services/dormant/HttpManager.h"
#include "services/dormant/PlayerRankData.h"
#include "ui/CommonBtn.h"

void ChannalRankDetailDataUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("closeBtn", closeBtn);
    fields("fullBtn", fullBtn);
    fields("titleLabel", titleLabel);
    fields("nameLabel", nameLabel);
    fields("stageLabel", stageLabel);
    fields("cardLabel", cardLabel);
    fields("relicLabel", relicLabel);
    fields("icon", icon);
    fields("cardPageNode", cardPageNode);
    fields("relicPageNode", relicPageNode);
}

void ChannalRankDetailDataUI::start(IUIData* parameters) {
    BaseUI::start(parameters);
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(fullBtn->onClick, &BaseUI::closeUI);
    titleLabel->text = LocalizedUtils::StringForKey("详情");
    cardLabel->text = LocalizedUtils::StringForKey("棋子");
    relicLabel->text = LocalizedUtils::StringForKey("圣物");
    cardPageNode->start(/*showPageWhenOne=*/true);
    relicPageNode->start(/*showPageWhenOne=*/true);
    // Without parameters of this type the window still opens, with its headings but no run.
    if (const auto* data = as<ChannalRankDetailDataUIData>(parameters))
        showRun(*data->rankData, *data->recordData);
}

void ChannalRankDetailDataUI::stop() {
    cardPageNode->stop();
    relicPageNode->stop();
    BaseUI::stop();
}

void ChannalRankDetailDataUI::showRun(const PlayerRankData& player, const ChapterRecordData& run) {
    nameLabel->text = player.extend->name;
    // A point value of 12 fills the pattern as 12层.
    stageLabel->text = LocalizedUtils::Format("{0}层", std::to_string(player.point));
    icon->sprite = HttpManager::Instance()->tryDownloadImage(player.extend->icon);
    // Both lists must have been started by now, which is why start calls showRun last.
    cardPageNode->setDatas(run.cardDatas());
    relicPageNode->setDatas(run.relicDatas);
}
