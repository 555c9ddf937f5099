/*
 * Shows save slots, and the offer to make a new one, as selectable cards. The data structs supply
 * a card's pictures and texts, while the cell nodes hand that data to a card node and listen for
 * its clicks. A slot cell keeps no selection state of its own: it passes clicks to the window by
 * file name and redraws when the window announces a change. The new-slot cell knows no window and
 * just raises its own event.
 */
#include "menus/system/SaveFileCells.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/scene/Fields.h"
#include "foundation/IntConvert.h"
#include "menus/system/SaveFileUI.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

Sprite* SaveFileCellNode::SaveFileData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cardIcon13");
}

Sprite* SaveFileCellNode::SaveFileData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle(isUsing ? "cardLevel2" : "cardLevel1");
}

std::string SaveFileCellNode::SaveFileData::selectName() const {
    return LocalizedUtils::StringForKey(isUsing ? "当前存档" : "存档");
}

std::string SaveFileCellNode::SaveFileData::selectDesc() const {
    return LocalizedUtils::Format("已进行{0}次冒险", battleCount);
}

std::string SaveFileCellNode::SaveFileData::otherDesc() const {
    return LocalizedUtils::Format("游玩时间：{0}", IntConvert::formatTimeHour(playTime));
}

void SaveFileCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cardNode", cardNode);
    fields("selectObj", selectObj);
    fields("btnPanel", btnPanel);
    fields("useBtn", useBtn);
    fields("deleteBtn", deleteBtn);
}

// Both `ui` and `data` must be set before the listeners and the closing refresh, which read them.
// That refresh is needed because the window's event reports changes alone, and a cell built later
// would otherwise miss a selection already made.
void SaveFileCellNode::start(SaveFileUI* window, SaveFileData* slot) {
    ui = window;
    data = slot;
    cardNode->startByCardData(nullptr, slot);
    listen(cardNode->onClickConfirmAction, &SaveFileCellNode::CardNodeOnClickConfirmAction);
    listen(useBtn->onClickAction, &SaveFileCellNode::onClickUseBtnAction);
    listen(deleteBtn->onClickAction, &SaveFileCellNode::onClickDeleteBtnAction);
    listen(ui->onCurrentSelectFileChangeAction, &SaveFileCellNode::UiOnCurrentSelectFileChangeAction);
    UiOnCurrentSelectFileChangeAction();
}

void SaveFileCellNode::CardNodeOnClickConfirmAction() {
    ui->selectFileAction(data->fileName);
}

void SaveFileCellNode::onClickUseBtnAction() {
    ui->useFileAction(data->fileName);
}

void SaveFileCellNode::onClickDeleteBtnAction() {
    ui->deleteFileAction(data->fileName);
}

// Drops the listener on the window's event too, so that a cell taken out of the list no longer
// reacts to selections.
void SaveFileCellNode::stop() {
    unlistenAll();
    cardNode->stopByCardData();
}

// For the selected slot in use, the panel shows Delete but not Use; for another selected slot it
// shows both; for an unselected one the panel is hidden.
void SaveFileCellNode::UiOnCurrentSelectFileChangeAction() {
    const bool selected = ui->currentSelectFile() == data->fileName;
    selectObj->setActive(selected);
    btnPanel->setActive(selected);
    deleteBtn->node->setActive(selected);
    useBtn->node->setActive(selected && !data->isUsing);
}

Sprite* NewSaveFileCellNode::NewSaveFileCellNodeData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cardUnlock");
}

Sprite* NewSaveFileCellNode::NewSaveFileCellNodeData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cardLevel1");
}

std::string NewSaveFileCellNode::NewSaveFileCellNodeData::selectName() const {
    return LocalizedUtils::StringForKey("新建存档");
}

std::string NewSaveFileCellNode::NewSaveFileCellNodeData::selectDesc() const {
    return LocalizedUtils::StringForKey("点击这里新建存档");
}

void NewSaveFileCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cardNode", cardNode);
}

void NewSaveFileCellNode::start() {
    // The data has no fields to fill, so a fresh object serves at each start.
    cardNode->startByCardData(nullptr, create<NewSaveFileCellNodeData>());
    listen(cardNode->onClickConfirmAction, &NewSaveFileCellNode::CardNodeOnClickConfirmAction);
}

void NewSaveFileCellNode::CardNodeOnClickConfirmAction() {
    onClickAction();
}

void NewSaveFileCellNode::stop() {
    unlistenAll();
    cardNode->stopByCardData();
}
