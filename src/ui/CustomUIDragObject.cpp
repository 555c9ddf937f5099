/*
 * Passes pointer events on to listeners and keeps the object registered with the main node's
 * navigation between start and stop. A virtual click from navigation ends in the same click
 * handler as a real one, so listeners need not tell them apart.
 */
#include "ui/CustomUIDragObject.h"

#include "engine/core/Log.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "root/EducationNode.h"
#include "ui/MaterialDefine.h"

void CustomUIDragObject::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    if (std::string name; fields.optional("inputKeyCode", name)) {
        const auto code = tryParseEnum<PlayerInputKeyCode>(name);
        // The assignment below reads the code unchecked and relies on fail not returning.
        if (!code)
            fields.fail("inputKeyCode", name + " is not a pad button");
        inputKeyCode = *code;
    }
    fields.optional("targetImageList", targetImageList);
    fields.optional("ignoreNavigation", ignoreNavigation);
    fields.optional("ignoreHighLight", ignoreHighLight);
    fields.optional("empty", empty);
}

void CustomUIDragObject::startComponent() {
    CustomUIComponent::startComponent();
    canNavigationByCustom = true;
    // stopComponent asks the same question, so an override of canNavigation has to answer alike
    // both times, or the object stays registered after it stops.
    if (canNavigation() && mainNode())
        mainNode()->addDragObj(this);
}

void CustomUIDragObject::stopComponent() {
    canNavigationByCustom = true;
    // No exit event need come for an object that stops under the pointer, and a pooled one would
    // return still lit.
    setHighlight(false);
    if (canNavigation() && mainNode())
        mainNode()->removeDragObj(this);
    CustomUIComponent::stopComponent();
}

bool CustomUIDragObject::CheckCanNavigation() const {
    // Any code but None keeps the stick away, AnyCode included.
    return canNavigationByCustom && canNavigation() && !ignoreNavigation && inputKeyCode == PlayerInputKeyCode::None;
}

void CustomUIDragObject::OnPointerClick(PointerData&) {
    onClickAction();
}

void CustomUIDragObject::OnPointerDown(PointerData& pointer) {
    onDownAction(pointer);
}

void CustomUIDragObject::OnPointerUp(PointerData& pointer) {
    onUpAction(pointer);
}

void CustomUIDragObject::OnPointerEnter(PointerData& pointer) {
    onPointerEnterAction(pointer);
    setHighlight(true);
}

void CustomUIDragObject::OnPointerExit(PointerData& pointer) {
    onPointerExitAction(pointer);
    setHighlight(false);
}

void CustomUIDragObject::OnBeginDrag(PointerData& pointer) {
    onBeginDragAction(pointer);
}

void CustomUIDragObject::OnDrag(PointerData& pointer) {
    onDragAction(pointer);
}

void CustomUIDragObject::OnEndDrag(PointerData& pointer) {
    onEndDragAction(pointer);
}

bool CustomUIDragObject::wantsDrag(const PointerData&) const {
    return !onBeginDragAction.empty() || !onDragAction.empty() || !onEndDragAction.empty();
}

void CustomUIDragObject::virtualClickAction() {
    // Without main data the click is dropped, before the main node is used.
    if (!mainData())
        return;
    Log::info("VirtualClick : {}", node->fullPath());
    mainNode()->setSelectObjByNavigation(this);

    PointerData pointer;
    // Press and release share the centre, so the click has no movement in it.
    pointer.position = pointer.pressPosition = getScreenPosByCenter();
    pointer.hit = node;
    // Other click handlers on the node hear the click before this object's listeners do. The loop
    // walks a snapshot, because a handler may add or remove components.
    for (Component* other : snapshot(node->components()))
        if (auto* handler = as<IPointerClickHandler>(other); handler && other != this && other->enabled())
            handler->OnPointerClick(pointer);
    OnPointerClick(pointer);
}

CanvasGroup* CustomUIDragObject::canvasGroup() {
    // A missing group is not remembered, so one added later is still found.
    if (!_canvasGroup)
        _canvasGroup = node->getComponent<CanvasGroup>();
    return _canvasGroup;
}

Selectable* CustomUIDragObject::selectableObj() {
    if (!_selectableObj)
        _selectableObj = node->getComponent<Selectable>();
    if (!_selectableObj)
        _selectableObj = node->addComponent<Button>();
    return _selectableObj;
}

void CustomUIDragObject::setHighlight(bool lit) {
    if (ignoreHighLight)
        return;
    // Going dark sets null and does not restore an earlier material, so a listed image loses any
    // material of its own.
    for (Image* image : targetImageList)
        image->material = lit ? MaterialDefine::UIHighLightMaterial() : nullptr;
}
