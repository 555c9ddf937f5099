#pragma once

#include "engine/scene/Component.h"

/// The engine's own component classes, by the names that templates use. Each folder lists its own in its
/// `components.cpp`.
ComponentTable engineComponents();

void addDrawComponents(ComponentTable& table);
void addPointerComponents(ComponentTable& table);
void addInputComponents(ComponentTable& table);
void addWidgetComponents(ComponentTable& table);
void addAnimationComponents(ComponentTable& table);
