/*
 * Adds the node components of units to the given table, each under its own class name, which is
 * the key it is registered by.
 */
#include "root/GameComponents.h"
#include "units/AbilityUnitActInfoNode.h"
#include "units/AbilityUnitActNode.h"
#include "units/AbilityUnitNode.h"
#include "units/EffectBullet.h"
#include "units/FlyIconUnit.h"

void addUnitComponents(ComponentTable& table) {
    table.add<AbilityUnitActInfoNode>("AbilityUnitActInfoNode");
    table.add<AbilityUnitActNode>("AbilityUnitActNode");
    table.add<AbilityUnitNode>("AbilityUnitNode");
    table.add<EffectBulletNode>("EffectBulletNode");
    table.add<FlyIconNode>("FlyIconNode");
}
