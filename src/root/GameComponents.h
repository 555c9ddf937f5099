#pragma once

#include "engine/scene/Component.h"

/// Adds the game's component classes that a template may name. Each folder lists its own in its `components.cpp`.
void addGameComponents(ComponentTable& table);

void addUiComponents(ComponentTable& table);
void addUnitComponents(ComponentTable& table);
void addScreenWidgetComponents(ComponentTable& table);
void addPopupComponents(ComponentTable& table);
void addBattleScreenComponents(ComponentTable& table);
void addMapComponents(ComponentTable& table);
void addChoiceComponents(ComponentTable& table);
void addPieceWindowComponents(ComponentTable& table);
void addDormantScreenComponents(ComponentTable& table);
void addStartMenuComponents(ComponentTable& table);
void addRecordMenuComponents(ComponentTable& table);
void addSystemMenuComponents(ComponentTable& table);
void addDormantMenuComponents(ComponentTable& table);
