#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Object.h"

class CardSimpleCacheData;
class RelicSimpleCacheData;

/// A piece type as the codex shows it: masked until the player has met it.
class CollectionCardData final : public Object, public ISelectCardData {
public:
    explicit CollectionCardData(CardSimpleCacheData* cardData);

    Ref<CardSimpleCacheData> cardData;

    bool isUnlock() const;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    float bgFillAmount() const override;
    bool playerEdite() const override;

private:
    /// Advanced and player-designed pieces show their face even before they are met.
    bool isAlwaysShown() const;
};

/// A relic as the codex shows it: masked until the player has met it.
class CollectionRelicData final : public Object, public ISelectCardData {
public:
    explicit CollectionRelicData(RelicSimpleCacheData* relicData);

    Ref<RelicSimpleCacheData> relicData;

    bool isUnlock() const;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    std::string otherDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    float bgFillAmount() const override;
    bool playerEdite() const override;
    float iconScale() const override;

private:
    bool isRevealed() const;
};
