#include "app/GameComponents.h"
#include "screens/widgets/CameraShake.h"
#include "screens/widgets/CardActNode.h"
#include "screens/widgets/CardDialogNode.h"
#include "screens/widgets/CardMarkMiniNode.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/HealthBar.h"
#include "screens/widgets/LatticeNode.h"
#include "screens/widgets/LineBtn.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/ResourceCostNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "screens/widgets/SimpleCardNode.h"
#include "screens/widgets/StackNodes.h"

void addScreenWidgetComponents(ComponentTable& table) {
    table.add<CameraShake>("CameraShake");
    table.add<CardActNode>("CardActNode");
    table.add<CardDialogNode>("CardDialogNode");
    table.add<CardMarkMiniNode>("CardMarkMiniNode");
    table.add<CardNode>("CardNode");
    table.add<HealthBar>("HealthBar");
    table.add<LatticeNode>("LatticeNode");
    table.add<LineBtn>("LineBtn");
    table.add<ResourceCostBtn>("ResourceCostBtn");
    table.add<ResourceCostNode>("ResourceCostNode");
    table.add<SimpleCardNode>("SimpleCardNode");
    table.add<SelectCardNode>("SelectCardNode");
    table.add<HorizontalSelectCardNode>("HorizontalSelectCardNode");
    table.add<SimpleSelectCardNode>("SimpleSelectCardNode");
    table.add<VerticalSelectCardNode>("VerticalSelectCardNode");
    table.add<AnimationStackNode>("AnimationStackNode");
    table.add<BuffExplodeStackNode>("BuffExplodeStackNode");
    table.add<BuffFlyStackNode>("BuffFlyStackNode");
    table.add<CardUnitBuffStackNode>("CardUnitBuffStackNode");
    table.add<CardUnitHitStackNode>("CardUnitHitStackNode");
    table.add<CriticalRemindNode>("CriticalRemindNode");
}
