#pragma once

#include "engine/scene/Component.h"

/// Every component class that a template may name. Each folder lists its own in its `components.cpp`.
ComponentTable gameComponents();

void addUiComponents(ComponentTable& table);
void addAppComponents(ComponentTable& table);
void addUnitComponents(ComponentTable& table);
void addScreenWidgetComponents(ComponentTable& table);
void addBattleScreenComponents(ComponentTable& table);
void addMapComponents(ComponentTable& table);
void addChoiceComponents(ComponentTable& table);
void addPieceWindowComponents(ComponentTable& table);
void addStartMenuComponents(ComponentTable& table);
void addRecordMenuComponents(ComponentTable& table);
void addSystemMenuComponents(ComponentTable& table);
void addDevMenuComponents(ComponentTable& table);
