#pragma once

#include "data/SimpleConfigRoot.h"
#include "runs/AdventureConfig.h"

/// The "adventure" module.
class AdventureConfigRoot : public SimpleConfigRoot<AdventureConfig> {};
