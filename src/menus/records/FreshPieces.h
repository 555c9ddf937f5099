#pragma once

#include "pieces/CardConfig.h"
#include "pieces/CardData.h"

/// A new piece of each type, made only to be looked at.
inline Refs<ISelectCardData> freshPieces(const Refs<CardConfig>& types) {
    Refs<ISelectCardData> pieces;
    for (CardConfig* type : types)
        pieces.emplace_back(type->getCardData());
    return pieces;
}
