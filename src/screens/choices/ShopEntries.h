#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Object.h"

class ChapterData;
class RelicData;

/// A relic at the shop's price. It looks like the relic itself.
class ShopRelicData final : public Object, public ISelectCardData {
public:
    explicit ShopRelicData(RelicData* relicData);

    Ref<RelicData> relicData;

    bool showName() const override;
    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    std::string otherDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    int cost() const override;
    bool showCrack() const override;
    bool playerEdite() const override;
    float iconScale() const override;
};

/// The tile that fills with the run's spending towards its next honey pot.
class ShopRewardGiftData final : public Object, public ISelectCardData {
public:
    explicit ShopRewardGiftData(ChapterData* chapterData);

    Ref<ChapterData> chapterData;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override { return {}; }
    std::string selectDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    float bgFillAmount() const override;
};
