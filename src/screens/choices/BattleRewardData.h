/*
 * Declares the rewards of a fight as tiles that can be shown and paid out. The base class answers
 * the tile's questions through a few virtual methods: iconSprite() loads the sprite that url()
 * names, and selectDesc() returns desc(). A plain kind therefore supplies only url(), desc() and
 * triggerReward(). The relic kind passes the tile's questions on to the object it wraps instead.
 * Paying out is left to triggerReward(), so a tile can be built merely for display.
 */
#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Object.h"

class BattleObject;
class CardData;

/// One reward of a won fight: how it looks as a tile, and what it does to the run when the fight is over.
class BattleRewardData : public Object, public ISelectCardData {
public:
    BattleRewardData(BattleObject* battleObject, int value);

    Handle<BattleObject> battleObject;
    // The amount, in the unit of the kind: coins, points, health or gifts. The piece and relic
    // kinds do not use it in their own methods.
    int value;

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    // Empty unless overridden, which only the relic kind does.
    std::string selectName() const override { return {}; }
    std::string selectDesc() const override { return desc(); }

    /// The icon's sprite name.
    virtual std::string url() const = 0;
    /// The sprite name of a small icon in the tile's corner, or nothing.
    virtual std::string fgUrl() const { return {}; }
    virtual std::string desc() const = 0;
    // Applies the reward. Neither the constructor nor the display methods call it.
    virtual void triggerReward() = 0;
};

// Unlike talent points and gifts, coins are not added to a total of the run by this class.
class BattleCoinRewardData final : public BattleRewardData {
public:
    using BattleRewardData::BattleRewardData;
    std::string url() const override { return "coinIcon"; }
    std::string desc() const override;
    void triggerReward() override;
};

class BattleTalentRewardData final : public BattleRewardData {
public:
    using BattleRewardData::BattleRewardData;
    std::string url() const override { return "talentIcon"; }
    std::string desc() const override;
    void triggerReward() override;
};

// Raises the current health, while the next kind raises the maximum.
class BattleCureRewardData final : public BattleRewardData {
public:
    using BattleRewardData::BattleRewardData;
    std::string url() const override { return "cureHealthIcon"; }
    std::string desc() const override;
    void triggerReward() override;
};

class BattleAddMaxHealthRewardData final : public BattleRewardData {
public:
    using BattleRewardData::BattleRewardData;
    std::string url() const override { return "healthIcon"; }
    std::string desc() const override;
    void triggerReward() override;
};

// Its text does not mention the amount, so a window that wants to show it must read the value
// itself, as the result window does.
class BattleGiftRewardData final : public BattleRewardData {
public:
    using BattleRewardData::BattleRewardData;
    std::string url() const override { return "giftIcon"; }
    std::string desc() const override;
    void triggerReward() override;
};

/// Raises one piece by one level, whatever the value.
class BattleUpgradeCardRewardData final : public BattleRewardData {
public:
    BattleUpgradeCardRewardData(BattleObject* battleObject, int value, CardData* cardData);

    // The piece itself, not a copy: triggerReward() raises the level of this very object.
    Ref<CardData> cardData;

    std::string url() const override;
    // The main icon is the piece's own picture, so this corner icon marks the tile as an upgrade.
    std::string fgUrl() const override { return "upgradeCornerIcon"; }
    std::string desc() const override;
    void triggerReward() override;
};

/// The relic or temporary relic chosen after an elite fight. It looks like what it wraps.
class BattleTempRelicRewardData final : public BattleRewardData {
public:
    BattleTempRelicRewardData(BattleObject* battleObject, int value, ISelectCardData* relicData);

    // May be null for display: the overrides below then fall back to empty text, no sprite, no
    // cost and a full background.
    Ref<ISelectCardData> relicData;

    bool showName() const override { return relicData && relicData->showName(); }
    Sprite* iconSprite() const override { return relicData ? relicData->iconSprite() : nullptr; }
    Sprite* bgSprite() const override { return relicData ? relicData->bgSprite() : nullptr; }
    std::string selectName() const override { return relicData ? relicData->selectName() : ""; }
    std::string selectDesc() const override { return desc(); }
    std::string otherDesc() const override { return relicData ? relicData->otherDesc() : ""; }
    UnitParameterType costType() const override { return relicData ? relicData->costType() : UnitParameterType::None; }
    int cost() const override { return relicData ? relicData->cost() : 0; }
    float bgFillAmount() const override { return relicData ? relicData->bgFillAmount() : 1; }
    bool showCrack() const override { return relicData && relicData->showCrack(); }

    // The base class demands an answer, but iconSprite() asks the wrapped object and does not read
    // this one.
    std::string url() const override { return {}; }
    std::string desc() const override { return relicData ? relicData->selectDesc() : ""; }
    void triggerReward() override;
};
