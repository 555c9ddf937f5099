#pragma once

#include "data/UnitParameterType.h"

#include <string>

class Sprite;

/// Anything that can be shown as a tile or a choice cell: pieces, relics, rewards, goods, talents...
/// Only the picture and the texts are required; the rest defaults to a plain, free entry.
/// Entries are `Object`s, and whoever shows one shares it through a `Ref<ISelectCardData>`.
class ISelectCardData {
public:
    virtual ~ISelectCardData() = default;

    /// Whether the tile prints the name over the icon.
    virtual bool showName() const { return false; }
    virtual Sprite* iconSprite() const = 0;
    virtual Sprite* bgSprite() const = 0;
    virtual std::string selectName() const = 0;
    virtual std::string selectDesc() const = 0;
    /// A footnote under the description.
    virtual std::string otherDesc() const { return {}; }
    virtual UnitParameterType costType() const { return UnitParameterType::None; }
    virtual int cost() const { return 0; }
    /// How much of the background is lit, from the bottom: health, progress, uses left.
    virtual float bgFillAmount() const { return 1; }
    virtual bool showCrack() const { return false; }
    /// Whether a player designed this entry.
    virtual bool playerEdite() const { return false; }
    virtual float iconScale() const { return 1; }
};
