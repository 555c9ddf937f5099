/*
 * Keeps the offers and prices of the services that a run sells for food. Each service counts its
 * uses and refreshes, works out its prices from those counts and tells listeners when they change.
 * The container builds the services from a save or from nothing, writes them back under the same
 * keys, and draws new offers from the run's draft and the hero's deal pool. A refresh therefore
 * needs a run whose hero is already set.
 */
#include "runs/ChapterFoodUseData.h"

#include "engine/core/Numbers.h"
#include "foundation/IC.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "runs/ChapterData.h"
#include "runs/PlainRecord.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int PiecePriceStep = 5;
constexpr int LatticePriceStep = 200;
constexpr float StrikePriceFactor = 100;
constexpr float StrikesPerRefreshPrice = 10;

// The first payment costs one step and each later one a step more: a step of 5 gives 5, 10, 15.
// The saturating arithmetic holds a huge count at the limit, where plain integers would overflow.
int steppedPrice(int step, int timesPaid) {
    return saturatingMul(step, saturatingAdd(timesPaid, 1));
}

} // namespace

void ChapterBaseFoodUseData::reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) {
    UnitSimpleData::reloadDataByData(parameters, emptyConfig);
    setUseCount(DictionaryConvert::intValue(parameters, "useCount"));
    setRefreshCount(DictionaryConvert::intValue(parameters, "refreshCount"));
}

Dictionary ChapterBaseFoodUseData::toCache() {
    cacheData["useCount"] = useCount;
    cacheData["refreshCount"] = refreshCount;
    return UnitSimpleData::toCache();
}

void ChapterBaseFoodUseData::setUseCount(int value) {
    // The new value is stored before the event fires, so listeners read the new count. Setting the
    // same value again fires nothing.
    if (std::exchange(useCount, value) != value)
        onUseCountChangeAction();
}

void ChapterBaseFoodUseData::setRefreshCount(int value) {
    if (std::exchange(refreshCount, value) != value)
        onRefreshCountChangeAction();
}

void ChapterBaseFoodUseData::addUseCount(int value) {
    setUseCount(saturatingAdd(useCount, value));
    setRefreshCount(0);
}

void ChapterBaseFoodUseData::addRefreshCount(int value) {
    setRefreshCount(saturatingAdd(refreshCount, value));
}

void ChapterFoodUseData_SelectCard::reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) {
    ChapterBaseFoodUseData::reloadDataByData(parameters, emptyConfig);
    loadDataListByConfigs(cardDataList, "cardDataList", parameters, CardConfigRoot::loaded()->configs);
}

Dictionary ChapterFoodUseData_SelectCard::toCache() {
    cacheData.clear();
    cacheUserDataListByList("cardDataList", cardDataList);
    return ChapterBaseFoodUseData::toCache();
}

int ChapterFoodUseData_SelectCard::useCost() const {
    return steppedPrice(PiecePriceStep, useCount);
}

int ChapterFoodUseData_SelectCard::refreshCost() const {
    return steppedPrice(PiecePriceStep, refreshCount);
}

void ChapterFoodUseData_SelectCard::refresh(const Refs<CardData>& offer) {
    cardDataList = offer;
    onCardDataListRefreshAction();
}

void ChapterFoodUseData_DeleteFromCardPool::reloadDataByData(const Dictionary& parameters,
                                                             NSConfigObject* emptyConfig) {
    ChapterBaseFoodUseData::reloadDataByData(parameters, emptyConfig);
    cardConfigList =
        CardConfigRoot::loaded()->getConfigs(DictionaryConvert::intListValue(parameters, "cardConfigList"));
}

Dictionary ChapterFoodUseData_DeleteFromCardPool::toCache() {
    List cardIds;
    for (const CardConfig* kind : cardConfigList)
        cardIds.push_back(kind->id);
    cacheData["cardConfigList"] = cardIds;
    return ChapterBaseFoodUseData::toCache();
}

int ChapterFoodUseData_DeleteFromCardPool::useCost() const {
    // The price is a power of the factor: 100 before the first strike, 10000 after it.
    return roundToInt(std::pow(StrikePriceFactor, static_cast<float>(useCount) + 1));
}

int ChapterFoodUseData_DeleteFromCardPool::refreshCost() const {
    // Each step is a tenth of the current strike price: before the first strike that gives 10,
    // then 20, then 30.
    return roundToInt(static_cast<float>(useCost()) / StrikesPerRefreshPrice * (static_cast<float>(refreshCount) + 1));
}

void ChapterFoodUseData_DeleteFromCardPool::resetConfigList(const Refs<CardData>& dealPool) {
    cardConfigList.clear();
    // One entry goes in for each card, so a kind with two cards in the pool has two entries before
    // the draw.
    for (const CardData* card : dealPool)
        cardConfigList.push_back(card->config);
    ListConvert::keepRandom(cardConfigList, ChapterFoodUseData::OfferCount);
    onCardConfigListChangeAction();
}

int ChapterFoodUseData_AddLattice::useCost() const {
    return steppedPrice(LatticePriceStep, useCount);
}

ChapterFoodUseData::ChapterFoodUseData(ChapterData* run) : chapterData(run) {}

void ChapterFoodUseData::reloadDataByConfig(NSConfigObject* emptyConfig) {
    UnitSimpleData::reloadDataByConfig(emptyConfig);
    loadServices(nullptr);
}

void ChapterFoodUseData::reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) {
    UnitSimpleData::reloadDataByData(parameters, emptyConfig);
    // A save that lacks a service also clears the run's stay flag.
    if (!loadServices(parameters))
        chapterData->setIsStay(false);
}

bool ChapterFoodUseData::loadServices(const Dictionary& saved) {
    bool whole = true;
    const auto service = [&](const std::string& key) {
        // The first gap ends the reading. If deleteFromCardPool is missing, addLattice starts
        // afresh too, even when its own part was saved. The result thus depends on the order of
        // the three calls below.
        Dictionary part = whole ? saved.at(key).dictionary() : nullptr;
        whole = static_cast<bool>(part);
        return part;
    };
    selectCard = makePlainRecord<ChapterFoodUseData_SelectCard>(service("selectCard"));
    deleteFromCardPool = makePlainRecord<ChapterFoodUseData_DeleteFromCardPool>(service("deleteFromCardPool"));
    addLattice = makePlainRecord<ChapterFoodUseData_AddLattice>(service("addLattice"));
    return whole;
}

Dictionary ChapterFoodUseData::toCache() {
    cacheData["addLattice"] = addLattice->toCache();
    cacheData["deleteFromCardPool"] = deleteFromCardPool->toCache();
    cacheData["selectCard"] = selectCard->toCache();
    return UnitSimpleData::toCache();
}

void ChapterFoodUseData::refresh() {
    selectCard->refresh(chapterData->getSelectCardDataList(IC::NotFound, /*statCardShowCount=*/false, OfferCount));
    deleteFromCardPool->resetConfigList(chapterData->heroActiveData->cardDealPool);
}

void ChapterFoodUseData::reset() {
    // This builds new service objects with zero counts and no offers, so the offers have to be
    // drawn next. Listeners on the old objects are not carried over.
    reloadDataByConfig(config);
    refresh();
}
