#pragma once

#include "engine/core/Event.h"
#include "engine/widgets/Selectable.h"

#include <string>

class Template;
class Text;

/// A field that unfolds into a list of options when clicked. Each row is made from the template `item`, whose root
/// has a `Button` and which holds a `Text`.
class Dropdown : public Selectable, public IPointerClickHandler {
public:
    struct OptionData : Object {
        std::string text;
    };

    Ref<Text> caption;
    /// Holds the rows, and shows only while the field is unfolded.
    Ref<Node> list;
    Ref<Template> item;
    Refs<OptionData> options;
    Event<int> onValueChanged;

    void describe(Fields& fields) override;

    /// The index of the chosen option.
    int value() const { return chosen; }
    void setValue(int index);
    /// Call it after changing the options.
    void refreshShownValue();

    void show();
    void hide();
    void OnPointerClick(PointerData& data) override;

protected:
    void awake() override;

private:
    int chosen = 0;
};
