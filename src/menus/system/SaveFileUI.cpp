/*
 * Lists the save slots as cards and lets the player switch to one, add one or delete one. The list
 * is built from the slot files when the window opens and again after a slot that is not in use was
 * deleted. Using or adding a slot ends in a reload through the loading scene, as does deleting the
 * one in use. The selection is a mere file name here, and the cells read it back when the change
 * event is raised.
 */
#include "menus/system/SaveFileUI.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "data/StreamingAccess.h"
#include "engine/core/Log.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/DictionaryConvert.h"
#include "foundation/StringConvert.h"
#include "menus/system/EducationWindow.h"
#include "menus/system/SaveFileCells.h"
#include "root/DataBaseManager.h"
#include "root/GameCtrl.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"

#include <charconv>

namespace {

constexpr auto SlotPrefix = "Player";
// A cell must go back to the pool it was lent from, so lending and returning share these names.
constexpr auto SlotCellPool = "SaveFileCellNode";
constexpr auto NewSlotCellPool = "NewSaveFileCellNode";
constexpr auto EmptySlotCellPool = "EmptySaveFileCellNode";

/// Null with a store that has no slots.
StreamingAccess* slotStore() {
    return as<StreamingAccess>(DataBaseManager::Instance()->databaseAccess);
}

/// Null for a slot that cannot be read.
Ref<SaveFileCellNode::SaveFileData> readSlot(const std::string& name) {
    using namespace DictionaryConvert;
    const Dictionary file = StreamingAccess::getFileDataByFileName(name);
    if (!file)
        return nullptr;
    // A slot whose contents do not convert costs its own entry and a log line; the rest of the
    // list still appears.
    try {
        // The chapter is kept as text inside the file's dictionary, so it takes a second parse to
        // reach its values.
        const Dictionary chapter = DataBaseManager::getParameterByString(stringValue(file, "chapter"));
        auto slot = create<SaveFileCellNode::SaveFileData>();
        slot->fileName = name;
        slot->battleCount = countOf(listValue(chapter, "chapterRecordDatas"));
        slot->playTime = intValue(chapter, "playTime");
        return slot;
    } catch (const ConversionError& problem) {
        Log::warning("The slot {} cannot be listed: {}", name, problem.what());
        return nullptr;
    }
}

void restartInSlot(const std::string& name) {
    if (!slotStore())
        return;
    // The flush comes first, and `&&` stops there if it fails: the target slot is then left
    // unstamped, and the player gets a tip instead of a restart.
    if (DataBaseManager::Instance()->flush() && slotStore()->saveTargetFile(name))
        GameCtrl::instance->loadLoadingScene();
    else
        UIManager::showTipUI(LocalizedUtils::StringForKey("无法写入存档"));
}

} // namespace

// Takes one more than the highest number found, so gaps are not refilled: "Player0" and "Player2"
// give "Player3". With nothing taken the result is "Player0".
std::string SaveFileUI::nextSlotName(const std::vector<std::string>& taken) {
    // Held in 64 bits so that adding one to the largest `int`, 2147483647, gives 2147483648
    // instead of overflowing.
    std::int64_t next = 0;
    for (const std::string& name : taken) {
        const std::string digits = StringConvert::replace(name, SlotPrefix, "");
        const char* end = digits.data() + digits.size();
        int number = 0;
        // The whole remainder must be a number: "Player2b" stops before the end and "Player"
        // leaves nothing to read, so neither counts.
        if (const auto read = std::from_chars(digits.data(), end, number); read.ec == std::errc{} && read.ptr == end)
            next = std::max(next, std::int64_t{number} + 1);
    }
    // A number too large to be read may still be taken.
    while (contains(taken, SlotPrefix + std::to_string(next)))
        ++next;
    return SlotPrefix + std::to_string(next);
}

void SaveFileUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("closeBtn", closeBtn);
    fields("fullBtn", fullBtn);
    fields("tr", tr);
    fields("slotCellTemplate", slotCellTemplate);
    fields("newSlotCellTemplate", newSlotCellTemplate);
    fields("emptySlotCellTemplate", emptySlotCellTemplate);
}

void SaveFileUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(fullBtn->onClick, &BaseUI::closeUI);
    createCellNodes();
    GameCtrl::instance->educationWindow->setShowSettingBtnValue(className(), false);
}

void SaveFileUI::stop() {
    GameCtrl::instance->educationWindow->setShowSettingBtnValue(className(), true);
    clearCellNodes();
    BaseUI::stop();
}

// Clears first, so that a rebuild after a deletion does not add a second set of cells.
void SaveFileUI::createCellNodes() {
    clearCellNodes();
    currentUseFile = slotStore() ? slotStore()->currentFileName : "";
    for (const std::string& name : StreamingAccess::fileNameList()) {
        const auto slot = readSlot(name);
        if (!slot)
            continue;
        // Counted before the cell is added, so the first card gets 1. If the second of three files
        // is unreadable, the others get 1 and 2, with no gap.
        slot->index = countOf(cellNodeList) + 1;
        slot->isUsing = name == currentUseFile;
        cellNodeList.emplace_back(CellPool::lend<SaveFileCellNode>(SlotCellPool, slotCellTemplate, tr));
        cellNodeList.back()->start(this, slot);
    }

    // With a limit of 5 and two slots listed, three places are free: one new-slot card and two
    // empty ones. At the limit there is no new-slot card.
    const int freePlaces = CustomGlobalConfig::MaxSaveFileCount - countOf(cellNodeList);
    if (freePlaces <= 0)
        return;
    newSaveFileCellNode = CellPool::lend<NewSaveFileCellNode>(NewSlotCellPool, newSlotCellTemplate, tr);
    newSaveFileCellNode->start();
    listen(newSaveFileCellNode->onClickAction, &SaveFileUI::clickNewFileBtnAction);
    for (int place = 1; place < freePlaces; ++place)
        emptySaveFileCellNodeList.emplace_back(
            CellPool::lend<EmptySaveFileCellNode>(EmptySlotCellPool, emptySlotCellTemplate, tr));
}

void SaveFileUI::clearCellNodes() {
    if (const auto cell = std::exchange(newSaveFileCellNode, nullptr)) {
        unlisten(cell->onClickAction);
        cell->stop();
        CellPool::giveBack(NewSlotCellPool, cell);
    }
    CellPool::stopAll(SlotCellPool, cellNodeList);
    for (EmptySaveFileCellNode* cell : std::exchange(emptySaveFileCellNodeList, {}))
        CellPool::giveBack(EmptySlotCellPool, cell);
}

// The name is stored before the event is raised, because the cells compare themselves with
// `currentSelectFile()`. Selecting the same slot again raises nothing.
void SaveFileUI::selectFileAction(const std::string& name) {
    if (std::exchange(selectedFile, name) != name)
        onCurrentSelectFileChangeAction();
}

// The name is copied into the callback, since the answer comes after this call has returned.
void SaveFileUI::useFileAction(const std::string& name) {
    UIManager::askToConfirm("提示", "是否使用该存档？", unowned([name] { restartInSlot(name); }));
}

void SaveFileUI::clickNewFileBtnAction() {
    // The new name is worked out on confirmation, from the files present at that moment.
    UIManager::askToConfirm("提示", "新建存档将会重启游戏，并使用新存档。",
                            unowned([] { restartInSlot(nextSlotName(StreamingAccess::fileNameList())); }));
}

void SaveFileUI::deleteFileAction(const std::string& name) {
    // Unlike the other two questions, this callback calls a member of the window, so it is bound
    // to the window's lifetime.
    UIManager::askToConfirm("提示", "是否删除存档，删除后无法恢复!",
                            whileAlive(this, [this, name] { deleteSlot(name); }));
}

// A failed deletion leaves the list as it was. Losing the slot in use forces a restart, because
// the running game was loaded from it.
void SaveFileUI::deleteSlot(const std::string& name) {
    if (!slotStore())
        return;
    if (!slotStore()->delectSaveFile(name))
        UIManager::showTipUI(LocalizedUtils::StringForKey("无法删除存档"));
    else if (name == currentUseFile)
        GameCtrl::instance->loadLoadingScene();
    else
        createCellNodes();
}
