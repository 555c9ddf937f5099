#pragma once

#include "engine/io/Value.h"
#include "ui/BaseUI.h"
#include "ui/CustomUIDragObject.h"

#include <string>

class Slider;
class Template;
class Text;
class Toggle;

/// One row of a drop-down list.
struct DropDownCellData : Object {
    DropDownCellData(Value data, std::string desc) : data(std::move(data)), desc(std::move(desc)) {}

    /// Whatever the opener wants to attach.
    Value data;
    std::string desc;
};

struct DropDownWindowData : IUIData {
    /// The field under which the list opens.
    Ref<Node> rectTransform;
    /// The row shown as selected, if any.
    Ref<DropDownCellData> currentData;
    Refs<DropDownCellData> cellDataList;
};

/// The view of one row.
class DropDownItem : public CustomUIDragObject {
public:
    Ref<Text> text;
    Ref<Toggle> toggle;
    Ref<DropDownCellData> data;
    Event<DropDownCellData*> onClickNodeAction;

    void describe(Fields& fields) override;
    void OnPointerClick(PointerData& pointer) override;

    void start(DropDownCellData* row);
    void setIsOn(bool selected);
};

/// A list that unfolds under a field and reports the index of the chosen row. A click anywhere else
/// closes it with no report.
class DropDownWindow : public BaseUI {
public:
    /// The list's panel. It is as tall as its rows, up to the height that the template gives it.
    Ref<Node> dropDownTr;
    /// The two ways to close it.
    Ref<CustomUIDragObject> btn, btn2;
    Ref<Node> tr;
    Ref<Template> rowTemplate;
    Ref<Slider> bar;
    /// Hints that there are more rows than are seen.
    Ref<Node> remindPanel;

    Refs<DropDownItem> cellNodeList;
    Event<int> onClickCellNodeAction;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Popup; }
    void start(IUIData* uiData) override;
    void OnUpdate(float dt) override;
    void stop() override;

    void NodeOnClickNodeAction(DropDownCellData* row);

private:
    void addRow(DropDownCellData* row);
    void placePanel();
    float overflow() const;

    Ref<DropDownWindowData> data;
};
