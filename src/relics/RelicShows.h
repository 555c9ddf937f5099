#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Math.h"

class CardData;
class Node;
class TripObject_Battle;

/// The shows in which a relic hands pieces to the hero. They are laid out from where its tile stands when they are
/// ordered, and run on clocks of their own, since a spent relic loses its tile on the next frame.
namespace RelicShows {

/// The pieces fan out beside the tile, collapse into `merged`, and that vanishes; then `done` runs.
void merge(TripObject_Battle* fight, const Node* tile, const Refs<CardData>& pieces, CardData* merged, float delay,
           Callback<> done);
/// The piece steps out of the tile and flies into the bag; then `done` runs.
void deliver(TripObject_Battle* fight, const Node* tile, CardData* piece, float delay, Callback<> done);

} // namespace RelicShows
