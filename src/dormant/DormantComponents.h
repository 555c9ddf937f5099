#pragma once

#include "engine/scene/Component.h"

/// Adds the component classes of the toolkit and of the windows that no live code opens.
void addDormantComponents(ComponentTable& table);
