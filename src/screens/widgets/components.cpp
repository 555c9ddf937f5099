/*
 * Enters the screen widgets into the component table, each under a string equal to its class name.
 * The string and the type are given separately, so renaming a class does not change the name it is
 * listed under.
 */
#include "root/GameComponents.h"
#include "screens/widgets/CardActNode.h"
#include "screens/widgets/CardDialogNode.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/LatticeNode.h"
#include "screens/widgets/LineBtn.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/ResourceCostNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "screens/widgets/SimpleCardNode.h"

void addScreenWidgetComponents(ComponentTable& table) {
    table.add<CardActNode>("CardActNode");
    table.add<CardDialogNode>("CardDialogNode");
    table.add<CardNode>("CardNode");
    // The variants of SelectCardNode are entered one by one, because the base's entry names only
    // the base type, even where a variant adds nothing but its own type.
    table.add<HorizontalSelectCardNode>("HorizontalSelectCardNode");
    table.add<LatticeNode>("LatticeNode");
    table.add<LineBtn>("LineBtn");
    table.add<ResourceCostBtn>("ResourceCostBtn");
    table.add<ResourceCostNode>("ResourceCostNode");
    table.add<SelectCardNode>("SelectCardNode");
    table.add<SimpleCardNode>("SimpleCardNode");
    table.add<SimpleSelectCardNode>("SimpleSelectCardNode");
    table.add<VerticalSelectCardNode>("VerticalSelectCardNode");
}
