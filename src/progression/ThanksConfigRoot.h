#pragma once

#include "data/ISelectCardData.h"
#include "data/NSObject.h"
#include "data/SimpleConfigRoot.h"

#include <string>

/// One card of the credits.
class ThanksConfig : public NSConfigObject, public ISelectCardData {
public:
    /// Text keys.
    std::string name, desc;
    /// The name of a sprite, not an address.
    std::string url;

    void initializeByParameters(const Dictionary& parameters) override;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
};

class ThanksConfigRoot : public SimpleConfigRoot<ThanksConfig> {};
