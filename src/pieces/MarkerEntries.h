#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Object.h"

/// An entry that explains one of the small markers on a piece's tile. The preview lists them
/// beside the piece.
class MarkerEntry : public Object, public ISelectCardData {
public:
    Sprite* bgSprite() const override;
    std::string selectName() const override { return {}; }
};

/// "A player designed this piece."
class PlayerEditeData final : public MarkerEntry {
public:
    Sprite* iconSprite() const override;
    std::string selectDesc() const override;
};

/// "This piece can be chosen only once a run."
class CardSelectOnlyOneData final : public MarkerEntry {
public:
    Sprite* iconSprite() const override;
    std::string selectDesc() const override;
};
