/*
 * Connects plain objects to the events of buttons and drop-downs. start finds the control on the
 * view and subscribes, and stop unsubscribes by listener. Options register their own entry with
 * the drop-down, and a change of value is passed to the option at the same index.
 */
#include "dormant/toolkit/UIItemObject.h"

#include "dormant/toolkit/DataUtils.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"

void ButtonItemObject::start() {
    btn = viewObject->getComponent<Button>();
    if (btn)
        btn->onClick.add(this, &ButtonItemObject::clickAction);
}

void ButtonItemObject::stop() {
    if (btn)
        btn->onClick.removeAll(this);
}

void DropdownOptionCellObject::start() {
    optionData = create<Dropdown::OptionData>();
    dropdown->options.push_back(optionData);
}

void DropdownOptionCellObject::stop() {
    removeFirst(dropdown->options, optionData);
}

void DropDownItemObject::start() {
    dropdown = viewObject->getComponent<Dropdown>();
    optionCellObjectList.clear();
    dropdown->onValueChanged.add(this, &DropDownItemObject::valueChange);
}

void DropDownItemObject::stop() {
    dropdown->onValueChanged.removeAll(this);
}

// The index fits both lists only while options are added and removed through addOption and
// removeOption, which keep them in step.
void DropDownItemObject::valueChange(int index) {
    if (const auto option = ListConvert::objectValue(optionCellObjectList, index))
        option->selectAction();
}

void DropDownItemObject::addOption(Value value) {
    const auto option = DataUtils::getActivator<DropdownOptionCellObject>(cellDataClassName());
    // The drop-down must be set before start, which appends the option's entry to it.
    option->dropdown = dropdown;
    option->obj = std::move(value);
    option->start();
    optionCellObjectList.push_back(option);
}

void DropDownItemObject::removeOption(DropdownOptionCellObject* option) {
    // Stops the option first, while the list still holds its reference.
    option->stop();
    removeFirst(optionCellObjectList, option);
}
