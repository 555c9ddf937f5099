#pragma once

#include "ui/BaseUI.h"

#include <string>
#include <vector>

class Button;
class CommonBtn;
class EmptySaveFileCellNode;
class NewSaveFileCellNode;
class SaveFileCellNode;
class Template;
class Text;

/// The save slots. The game always loads the slot with the newest time stamp, so using or making one
/// means stamping it and restarting.
class SaveFileUI : public BaseUI {
public:
    Ref<Text> titleLabel;
    Ref<CommonBtn> closeBtn;
    Ref<Button> fullBtn;
    Ref<Node> tr;
    Ref<Template> slotCellTemplate, newSlotCellTemplate, emptySlotCellTemplate;

    Refs<SaveFileCellNode> cellNodeList;
    /// Null while every place is taken.
    Ref<NewSaveFileCellNode> newSaveFileCellNode;
    Refs<EmptySaveFileCellNode> emptySaveFileCellNodeList;
    /// The slot that is loaded now.
    std::string currentUseFile;
    Event<> onCurrentSelectFileChangeAction;

    /// "Player" and a number above that of every slot so named.
    static std::string nextSlotName(const std::vector<std::string>& taken);

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Popup; }
    void start(IUIData* uiData) override;
    void stop() override;

    const std::string& currentSelectFile() const { return selectedFile; }
    void selectFileAction(const std::string& name);
    /// These three ask first.
    void useFileAction(const std::string& name);
    void deleteFileAction(const std::string& name);
    void clickNewFileBtnAction();

private:
    void createCellNodes();
    void clearCellNodes();
    void deleteSlot(const std::string& name);

    std::string selectedFile;
};
