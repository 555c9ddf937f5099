#pragma once

#include "engine/core/Event.h"
#include "engine/io/Value.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Dropdown.h"

#include <string>

class Button;

/// Behaviour wrapped round a control from outside, for views that have no component of their own.
/// Whoever makes one sets both nodes before starting it.
class UIItemObject : public Object {
public:
    Handle<Node> parent;
    Ref<Node> viewObject;

    virtual void start() {}
    virtual void stop() {}
};

/// Passes on the clicks of its view's button, if it has one.
class ButtonItemObject : public UIItemObject {
public:
    Ref<Button> btn;
    Event<> onClickAction;

    void start() override;
    void stop() override;
    void clickAction() { onClickAction(); }
};

/// One option of a drop-down. A subclass gives it a text and acts when it is chosen.
class DropdownOptionCellObject : public Object {
public:
    Ref<Dropdown::OptionData> optionData;
    Ref<Dropdown> dropdown;
    /// The value that the option stands for.
    Value obj;

    virtual void start();
    virtual void stop();
    virtual void selectAction() {}
};

/// Fills its view's drop-down with option objects and tells each when it is chosen.
class DropDownItemObject : public UIItemObject {
public:
    Ref<Dropdown> dropdown;
    Refs<DropdownOptionCellObject> optionCellObjectList;

    void start() override;
    void stop() override;
    /// A subclass names its own option class here, and declares that class to `Reflection`.
    virtual std::string cellDataClassName() const { return "DropdownOptionCellData"; }

    void valueChange(int index);
    void addOption(Value value);
    void removeOption(DropdownOptionCellObject* option);
};

namespace ZentuFrameWork {

/// Marker components without behaviour.
class Defines : public Component {};
class Interface : public Component {};

} // namespace ZentuFrameWork
