/*
 * Sells services to the hero of a run: new pieces, the removal of a kind from the deal pool, an
 * opened square, and a redrawn offer. A click works out the price, tryPay() checks and takes it,
 * and only then is the service delivered. The results come back as events, on which the panels lay
 * out their cells again and the buttons show new prices. Each start() sets chapterData first,
 * because the hero, the services and their events are all reached through it.
 */
#include "screens/dormant/FoodServices.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Button.h"
#include "foundation/IC.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterFoodUseData.h"
#include "screens/dormant/BattleAttachCardUI.h"
#include "screens/dormant/BattleFoodUseUI.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr UnitParameterType ServiceCurrency = BattleFoodUseUI::CostType;
constexpr int PricePerPieceLevel = 5;

void offerNewPieces(ChapterData& run) {
    run.foodUseData->selectCard->refresh(
        run.getSelectCardDataList(IC::NotFound, /*statCardShowCount=*/false, ChapterFoodUseData::OfferCount));
}

void offerNewRemovals(ChapterData& run) {
    run.foodUseData->deleteFromCardPool->resetConfigList(run.heroActiveData->cardDealPool);
}

} // namespace

// Prices

AbilityUnitActiveData* FoodServiceNode::heroData() const {
    return chapterData->heroActiveData;
}

ChapterFoodUseData* FoodServiceNode::services() const {
    return chapterData->foodUseData;
}

Event<>& FoodServiceNode::onFundsChange() const {
    return heroData()->getParameterObj(ServiceCurrency)->onValueChangeAction;
}

void FoodServiceNode::showPrice(ResourceCostBtn* button, int price, const std::string& labelKey) const {
    const auto& icons = AbilityUnitCacheData::ParameterIconUrl;
    // The button gets the hero's present amount beside the price. A currency without an entry in
    // the icon table gets an empty icon path, so at() is not asked for a missing key.
    button->refresh(static_cast<float>(price), heroData()->getValue(ServiceCurrency),
                    labelKey.empty() ? "" : LocalizedUtils::StringForKey(labelKey),
                    icons.contains(ServiceCurrency) ? icons.at(ServiceCurrency) : "");
}

// Callers may deliver only on true, since the price is already gone by then and nothing here gives
// it back.
bool FoodServiceNode::tryPay(int price) const {
    if (!heroData()->checkValueEnough(ServiceCurrency, static_cast<float>(price))) {
        UIManager::showLackResourceTip(ServiceCurrency);
        return false;
    }
    heroData()->reduceValue(ServiceCurrency, static_cast<float>(price));
    return true;
}

// The cells of an offer

void FoodOfferCell::describe(Fields& fields) {
    FoodServiceNode::describe(fields);
    fields("cardNode", cardNode);
    fields("costBtn", costBtn);
}

void FoodOfferCell::start(ChapterData* run, CardData* piece) {
    chapterData = run;
    cardData = piece;
    cardNode->startByData(piece, {.showPreviewDataByClick = true});
    listen(costBtn->btn()->onClick, &FoodOfferCell::clickAction);
    listen(onFundsChange(), &FoodOfferCell::HeroActiveDataOnFoodChangeAction);
    // The event tells only of later changes, so the first price has to be drawn by hand.
    HeroActiveDataOnFoodChangeAction();
}

void FoodOfferCell::stop() {
    cardNode->stopByData();
    FoodServiceNode::stop();
}

void FoodOfferCell::HeroActiveDataOnFoodChangeAction() {
    showPrice(costBtn, cost());
}

void FoodOfferCell::clickAction() {
    // The price is worked out again at the click and not taken from the button, so it follows the
    // service's cost at that moment.
    if (tryPay(cost()))
        deliver();
}

int BattleBuyCardCellNode::cost() const {
    // The service's cost plus 5 for each base level: a service cost of 10 and a piece of level 3
    // make 10 + 5 * 3 = 25. The saturating sum keeps a very large service cost from wrapping round
    // to a negative price.
    return saturatingAdd(services()->selectCard->useCost(), PricePerPieceLevel * cardData->baseLevel);
}

void BattleBuyCardCellNode::deliver() {
    heroData()->addNewCard(cardData);
    services()->selectCard->addUseCount(1);
    // This has to stay last. The refreshed list makes the panel stop its cells, this one among
    // them, and hand them back to the pool, so no step after it may count on the cell's own state.
    offerNewPieces(*chapterData);
}

int BattleDeleteCardCellNode::cost() const {
    // Here the base level multiplies the service's cost: a cost of 20 and a piece of level 3 make
    // 60.
    return saturatingMul(services()->deleteFromCardPool->useCost(), cardData->baseLevel);
}

void BattleDeleteCardCellNode::deliver() {
    // The kind leaves the pool before the next offer is made from that pool. In the other order
    // the kind just struck out could be offered again.
    heroData()->removeCardConfigFromCardDealPool(cardData->config);
    offerNewRemovals(*chapterData);
}

// The panels with an offer

void FoodOfferPanel::describe(Fields& fields) {
    FoodServiceNode::describe(fields);
    fields("cell", cellTemplate);
    fields("tr", tr);
    fields("refreshBtn", refreshBtn);
}

// Called at the end of a panel's start(), once chapterData is set. A changed offer lays out all
// cells anew, while a change of funds, use count or refresh count redraws only the refresh button.
void FoodOfferPanel::follow(Event<>& onOfferChange) {
    listen(onOfferChange, &FoodOfferPanel::showOffer);
    for (Event<>* change :
         {&onFundsChange(), &service()->onUseCountChangeAction, &service()->onRefreshCountChangeAction})
        listen(*change, &FoodOfferPanel::refreshBtnView);
    listen(refreshBtn->btn()->onClick, &FoodOfferPanel::clickRefreshBtnAction);
    showOffer();
}

void FoodOfferPanel::stop() {
    clearCells();
    FoodServiceNode::stop();
}

void FoodOfferPanel::showOffer() {
    // Cells are not updated in place: the old ones go back to the pool and the new offer borrows
    // its own. An offer without pieces leaves an empty row and the refresh button.
    clearCells();
    for (CardData* piece : offeredPieces()) {
        cellNodeList.emplace_back(CellPool::lend<FoodOfferCell>(cellTemplate, tr));
        cellNodeList.back()->start(chapterData, piece);
    }
    refreshBtnView();
}

void FoodOfferPanel::clearCells() {
    CellPool::stopAll(cellTemplate, cellNodeList);
}

void FoodOfferPanel::refreshBtnView() {
    showPrice(refreshBtn, service()->refreshCost(), "刷新");
}

void FoodOfferPanel::clickRefreshBtnAction() {
    // The cost is read before the refresh is counted, so the player pays for this refresh and not
    // at the rate of the next one.
    if (!tryPay(service()->refreshCost()))
        return;
    service()->addRefreshCount(1);
    drawNewOffer();
}

void BattleFoodSelectCardPanel::start(ChapterData* run) {
    chapterData = run;
    follow(services()->selectCard->onCardDataListRefreshAction);
}

ChapterBaseFoodUseData* BattleFoodSelectCardPanel::service() const {
    return services()->selectCard;
}

Refs<CardData> BattleFoodSelectCardPanel::offeredPieces() const {
    return services()->selectCard->cardDataList;
}

void BattleFoodSelectCardPanel::drawNewOffer() {
    offerNewPieces(*chapterData);
}

void BattleFoodDeleteCardPanel::start(ChapterData* run) {
    chapterData = run;
    follow(services()->deleteFromCardPool->onCardConfigListChangeAction);
}

ChapterBaseFoodUseData* BattleFoodDeleteCardPanel::service() const {
    return services()->deleteFromCardPool;
}

Refs<CardData> BattleFoodDeleteCardPanel::offeredPieces() const {
    // The service lists configs but a cell shows a piece, so each config is turned into its piece
    // here, in the same order.
    Refs<CardData> pieces;
    for (CardConfig* kind : services()->deleteFromCardPool->cardConfigList)
        pieces.push_back(kind->getCardData());
    return pieces;
}

void BattleFoodDeleteCardPanel::drawNewOffer() {
    offerNewRemovals(*chapterData);
}

// The panels with one button

void BattleFoodAddLatticePanel::describe(Fields& fields) {
    FoodServiceNode::describe(fields);
    fields("costBtn", costBtn);
}

void BattleFoodAddLatticePanel::start(ChapterData* run) {
    chapterData = run;
    listen(costBtn->btn()->onClick, &BattleFoodAddLatticePanel::onClickConfirmBtnAction);
    for (Event<>* change : {&onFundsChange(), &services()->addLattice->onUseCountChangeAction})
        listen(*change, &BattleFoodAddLatticePanel::AddLatticeOnUseCountChangeAction);
    AddLatticeOnUseCountChangeAction();
}

void BattleFoodAddLatticePanel::AddLatticeOnUseCountChangeAction() {
    node->setActive(chapterData->getUnReachLatticeData() != nullptr);
    showPrice(costBtn, services()->addLattice->useCost(), "购买");
}

void BattleFoodAddLatticePanel::onClickConfirmBtnAction() {
    LatticeData* square = chapterData->getUnReachLatticeData();
    // The square is looked up before the payment, so nothing is taken when none is left to open.
    if (!square || !tryPay(services()->addLattice->useCost()))
        return;
    // The square opens before the use is counted, because the count event makes the panel look for
    // a closed square. In the other order it would still find this one, and would stay visible
    // after the last square was sold.
    square->setLatticeType(LatticeData::LatticeType::None);
    services()->addLattice->addUseCount(1);
}

void BattleAttachCardPanel::describe(Fields& fields) {
    FoodServiceNode::describe(fields);
    fields("confirmBtn", confirmBtn);
}

void BattleAttachCardPanel::start(ChapterData* run) {
    chapterData = run;
    listen(confirmBtn->onClickAction, &BattleAttachCardPanel::clickConfirmAction);
}

void BattleAttachCardPanel::clickConfirmAction() {
    // Opening the attach window costs nothing at this point; it is only handed the hero's data.
    UIManager::Instance()->OpenUI<BattleAttachCardUI>(create<BattleAttachCardUIData>(heroData()));
}
