#pragma once

#include "engine/core/Object.h"

class TripData;

/// The nodes of a map that stand side by side, of which the player takes one.
using TripLayer = Refs<TripData>;
