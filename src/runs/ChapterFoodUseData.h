#pragma once

#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"

class CardConfig;
class CardData;
class ChapterData;

/// One service that food pays for. Its prices rise with every use and every refresh.
class ChapterBaseFoodUseData : public UnitSimpleData<NSConfigObject> {
public:
    int useCount = 0;
    /// Refreshes since the last use.
    int refreshCount = 0;
    Event<> onUseCountChangeAction;
    Event<> onRefreshCountChangeAction;

    void reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) override;
    Dictionary toCache() override;

    virtual int useCost() const = 0;
    virtual int refreshCost() const = 0; // Dormant.

    void setUseCount(int value);
    void setRefreshCount(int value);
    /// Also brings the refresh price back to its lowest.
    void addUseCount(int value);     // Dormant.
    void addRefreshCount(int value); // Dormant.
};

/// Buy one of three drafted pieces.
class ChapterFoodUseData_SelectCard : public ChapterBaseFoodUseData {
public:
    Refs<CardData> cardDataList;
    Event<> onCardDataListRefreshAction;

    void reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) override;
    Dictionary toCache() override;
    int useCost() const override;
    int refreshCost() const override;

    void refresh(const Refs<CardData>& offer);
};

/// Strike one of three piece kinds out of the deal pool.
class ChapterFoodUseData_DeleteFromCardPool : public ChapterBaseFoodUseData {
public:
    Refs<CardConfig> cardConfigList;
    Event<> onCardConfigListChangeAction;

    void reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) override;
    Dictionary toCache() override;
    int useCost() const override;
    int refreshCost() const override;

    void resetConfigList(const Refs<CardData>& dealPool);
};

/// Open a locked square of the board.
class ChapterFoodUseData_AddLattice : public ChapterBaseFoodUseData {
public:
    int useCost() const override;
    int refreshCost() const override { return 0; }
};

/// The three food services of one run. All three always exist, even when the save lacked one.
class ChapterFoodUseData : public UnitSimpleData<NSConfigObject> {
public:
    static constexpr int OfferCount = 3;

    Handle<ChapterData> chapterData;
    Ref<ChapterFoodUseData_SelectCard> selectCard;
    Ref<ChapterFoodUseData_DeleteFromCardPool> deleteFromCardPool;
    Ref<ChapterFoodUseData_AddLattice> addLattice;

    explicit ChapterFoodUseData(ChapterData* run);

    void reloadDataByConfig(NSConfigObject* emptyConfig) override;
    void reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) override;
    Dictionary toCache() override;

    /// New offers at the same prices.
    void refresh();
    /// New offers at the lowest prices.
    void reset();

private:
    /// False when one is missing; that one and those after it start afresh.
    bool loadServices(const Dictionary& saved);
};
