#pragma once

#include "data/SimpleConfigRoot.h"
#include "pieces/CardAffixesConfig.h"

/// The "cardAffixes" module: every affix by id.
class CardAffixesConfigRoot : public SimpleConfigRoot<CardAffixesConfig> {
public:
    /// The module as the game has loaded it.
    static CardAffixesConfigRoot* loaded();
};
