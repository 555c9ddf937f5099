#pragma once

#include "engine/io/Value.h"
#include "foundation/ListConvert.h"

class TripObject_Battle;

/// Made-up content for soak tests. Everything is drawn from the game's own random source, so a seed repeats it.
namespace RandomContent {

template <class T>
T anyOf(const std::vector<T>& choices) {
    return ListConvert::getRandomOne(choices);
}

bool oneIn(int odds);
/// The JSON record of a piece type with two effects of any kind, on any trigger.
std::string pieceRecord();
/// The number in the environment variable, with which a longer soak is asked for.
int soakLength(const char* variable, int usual);
/// What a stall is looked into with: every effect on the board, its trigger and how often it has fired.
std::string describeEffects(const TripObject_Battle& fight);

} // namespace RandomContent
