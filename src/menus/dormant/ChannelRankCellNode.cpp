/*
 * Shows one leaderboard row and follows the download of that player's run. The row is reused:
 * setPlayerRankData swaps the player, and with it the download object whose state changes call
 * refreshView. That state decides which button shows, and a click either starts the download or
 * opens the detail window. Avatars arrive separately through an event of the HttpManager.
 */
#include "menus/dormant/ChannelRankCellNode.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "menus/dormant/ChannalRankDetailDataUI.h"
#include "root/EducationNode.h"
#include "root/dormant/ChapterRecordDataDownLoadObject.h"
#include "runs/ChapterRecordData.h"
#include "services/dormant/HttpManager.h"
#include "services/dormant/PlayerRankData.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"

void ChannelRankCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("bg", bg);
    fields("icon", icon);
    fields("nameLabel", nameLabel);
    fields("rankLabel", rankLabel);
    fields("downLoadBtn", downLoadBtn);
    fields("downLoadingBtn", downLoadingBtn);
    fields("viewBtn", viewBtn);
    fields("errorBtn", errorBtn);
}

void ChannelRankCellNode::start(int index) {
    // Index 3, for example, loads the sprite cardLevel3.
    bg->sprite = CacheManager::loadSpriteByAssetBundle(fmt::format("cardLevel{}", index));
    viewBtn->countLabel->text = LocalizedUtils::StringForKey("查看");
    errorBtn->countLabel->text = LocalizedUtils::StringForKey("下载失败");
    listen(downLoadBtn->onClickAction, &ChannelRankCellNode::clickDownLoadBtnAction);
    listen(viewBtn->onClickAction, &ChannelRankCellNode::clickViewBtnAction);
    listen(HttpManager::Instance()->onSpriteDownSuccessAction(), &ChannelRankCellNode::onAvatarArrived);
    refreshView();
}

void ChannelRankCellNode::stop() {
    // Drops the listeners first, then clears the row, which also lets go of the player and the
    // download object.
    unlistenAll();
    setPlayerRankData(nullptr);
}

void ChannelRankCellNode::setPlayerRankData(PlayerRankData* row) {
    if (row == playerRankData)
        return;
    // Without this, a reused row would go on refreshing for the previous player's download.
    if (downLoadObject)
        unlisten(downLoadObject->onStateChangeAction);
    playerRankData = row;
    downLoadObject = row ? mainNode()->recordDataDownLoadObjects.get(row->userid) : nullptr;
    if (downLoadObject)
        listen(downLoadObject->onStateChangeAction, &ChannelRankCellNode::refreshView);

    // Picks the wording for loading a file already on disk or fetching it. It is decided once per
    // player, so the captions do not change when the file arrives.
    const bool stored = downLoadObject && downLoadObject->hasLocalFile();
    downLoadBtn->countLabel->text = LocalizedUtils::StringForKey(stored ? "加载" : "下载");
    downLoadingBtn->countLabel->text = LocalizedUtils::StringForKey(stored ? "加载中" : "下载中");
    refreshAvatar();
    refreshView();
}

void ChannelRankCellNode::refreshView() {
    // Visibility hangs on the download object, not on the player: an entry without one stays
    // hidden. Past this check playerRankData is set too, since setPlayerRankData looks the object
    // up only for a non-null row.
    node->setActive(downLoadObject != nullptr);
    if (!downLoadObject)
        return;
    nameLabel->text = playerRankData->extend->name;
    rankLabel->text = LocalizedUtils::Format("{0}层", std::to_string(playerRankData->point));
    downLoadBtn->node->setActive(downLoadObject->isInWaitState());
    downLoadingBtn->node->setActive(downLoadObject->isLoading());
    viewBtn->node->setActive(downLoadObject->hasRecordData());
    errorBtn->node->setActive(downLoadObject->isErrorState());
}

void ChannelRankCellNode::refreshAvatar() {
    icon->sprite = playerRankData ? HttpManager::Instance()->tryDownloadImage(playerRankData->extend->icon)
                                  : HttpImageDownloader::defaultIcon();
}

void ChannelRankCellNode::onAvatarArrived(const std::string& address) {
    // The event reports pictures for other rows as well, and may come after this row has moved on
    // to another player, so the address is compared.
    if (playerRankData && playerRankData->extend->icon == address)
        refreshAvatar();
}

void ChannelRankCellNode::clickDownLoadBtnAction() {
    // Nothing is redrawn here; the button changes when the object reports its new state.
    if (downLoadObject)
        downLoadObject->tryDownLoad();
}

void ChannelRankCellNode::clickViewBtnAction() {
    // Checked again at the click because the detail window dereferences the record.
    if (downLoadObject && downLoadObject->hasRecordData())
        UIManager::Instance()->OpenUI<ChannalRankDetailDataUI>(
            create<ChannalRankDetailDataUIData>(playerRankData, downLoadObject->recordData));
}
