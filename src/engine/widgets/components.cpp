/*
 * Registers the widget components in a table, each under its class name.
 */
#include "engine/scene/EngineComponents.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/Layout.h"
#include "engine/widgets/LayoutGroup.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/SizeFitter.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"

// LayoutGroup and LinearLayoutGroup have no entry because they cannot be created on their own: one
// has pure virtual methods, the other a protected constructor.
void addWidgetComponents(ComponentTable& table) {
    table.add<Button>("Button");
    table.add<Dropdown>("Dropdown");
    table.add<GridLayoutGroup>("GridLayoutGroup");
    table.add<HorizontalLayoutGroup>("HorizontalLayoutGroup");
    table.add<LayoutElement>("LayoutElement");
    table.add<ScrollView>("ScrollView");
    table.add<SizeFitter>("SizeFitter");
    table.add<Slider>("Slider");
    table.add<Toggle>("Toggle");
    table.add<VerticalLayoutGroup>("VerticalLayoutGroup");
}
