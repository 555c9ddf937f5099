#pragma once

#include "engine/draw/Sprite.h"

/// Every sprite of the shipped bundles by its bare name. It reads the bundles' indexes on first use, so templates can
/// name sprites before the game has loaded anything.
namespace SpriteLibrary {

/// Null when no bundle holds it. The same name always gives the same object.
Sprite* find(const std::string& name);
/// Adds a sprite, or replaces the one of its name.
void add(Sprite* sprite);
/// Forgets everything; the next look-up reads the bundles again.
void reset();

} // namespace SpriteLibrary
