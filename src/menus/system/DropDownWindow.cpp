/*
 * Fills a drop-down list with pooled rows, places it at its field and reports the chosen index.
 * The opener passes the rows, the selected row and the field in a `DropDownWindowData`; a click
 * travels from the item's event to the window's, and then the window closes.
 */
#include "menus/system/DropDownWindow.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Layout.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "root/EducationNode.h"
#include "ui/CellPool.h"

namespace {

constexpr auto DropDownRowPool = "DropDownItem";
constexpr int DropDownRowsInView = 6;
/// Canvas units a second while a trigger is held.
constexpr float DropDownScrollSpeed = 120;

} // namespace

void DropDownItem::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("text", text);
    fields("toggle", toggle);
}

void DropDownItem::start(DropDownCellData* row) {
    data = row;
    text->text = row->desc;
}

void DropDownItem::setIsOn(bool selected) {
    toggle->setIsOn(selected);
}

void DropDownItem::OnPointerClick(PointerData& pointer) {
    CustomUIDragObject::OnPointerClick(pointer);
    onClickNodeAction(data);
}

void DropDownWindow::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("dropDownTr", dropDownTr);
    fields("btn", btn);
    fields("btn2", btn2);
    fields("tr", tr);
    fields("rowTemplate", rowTemplate);
    fields("bar", bar);
    fields("remindPanel", remindPanel);
}

void DropDownWindow::start(IUIData* uiData) {
    BaseUI::start(uiData);
    data = as<DropDownWindowData>(uiData);
    listen(btn->onClickAction, &BaseUI::closeUI);
    listen(btn2->onClickAction, &BaseUI::closeUI);
    // The hint needs at least seven rows; six still fit.
    remindPanel->setActive(countOf(data->cellDataList) > DropDownRowsInView);
    for (DropDownCellData* row : data->cellDataList)
        addRow(row);
    placePanel();
}

void DropDownWindow::addRow(DropDownCellData* row) {
    auto* item = CellPool::lend<DropDownItem>(DropDownRowPool, rowTemplate, tr);
    item->start(row);
    // Selection compares row objects, not texts, so two rows with equal text are not confused.
    item->setIsOn(row == data->currentData);
    listen(item->onClickNodeAction, &DropDownWindow::NodeOnClickNodeAction);
    cellNodeList.emplace_back(item);
}

void DropDownWindow::placePanel() {
    const Rect field = data->rectTransform->worldBounds();
    dropDownTr->setPosition(Vec2(field.center().x, field.y));
    // The rows were only just added, so the layout must be rebuilt before `overflow` can measure
    // them.
    Layout::rebuild(node);
    // Only ever shrinks the panel: an overflow of -180 takes 180 off its height, while 200 counts
    // as 0 and leaves the rest to scrolling.
    dropDownTr->setSize(dropDownTr->size() + Vec2(0, std::min(overflow(), 0.f)));
}

float DropDownWindow::overflow() const {
    return tr->size().y - tr->parent()->size().y;
}

void DropDownWindow::OnUpdate(float dt) {
    const bool down = mainNode()->getKeyCodeStay(PlayerInputKeyCode::RT);
    const bool up = mainNode()->getKeyCodeStay(PlayerInputKeyCode::LT);
    // Dividing by the overflow keeps the speed constant in canvas units: at 240 the bar moves by
    // 0.5 a second. The check above zero also protects the division. If both triggers are held,
    // down wins.
    if ((down || up) && overflow() > 0)
        bar->setValue(bar->value() + (down ? -dt : dt) * DropDownScrollSpeed / overflow());
}

void DropDownWindow::NodeOnClickNodeAction(DropDownCellData* row) {
    // Keeps a second click during closing from reporting another choice.
    if (isClosing())
        return;
    onClickCellNodeAction(indexOf(data->cellDataList, row));
    closeUI();
}

void DropDownWindow::stop() {
    // Empties the list before the rows go back to the pool they were lent from.
    for (DropDownItem* item : std::exchange(cellNodeList, {}))
        CellPool::giveBack(DropDownRowPool, item);
    BaseUI::stop();
}
