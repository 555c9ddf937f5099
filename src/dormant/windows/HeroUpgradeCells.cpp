/*
 * Draws two kinds of upgrade cell, one for a collected piece and one for a single value of the
 * hero. A click only passes the request to the main data; the cell redraws when the level event
 * comes back, so it does not show a level before it has been reached.
 */
#include "dormant/windows/HeroUpgradeCells.h"

#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ObjectConvert.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CardCacheData.h"
#include "root/EducationData.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/ResourceCostBtn.h"

namespace {
constexpr const char* UpgradePriceIcon = "gemIcon";
} // namespace

void StartHeroCardInfoNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cardNode", cardNode);
    fields("btn", btn);
}

void StartHeroCardInfoNode::start(AbilityUnitCacheData* hero, CardCacheData* piece) {
    abilityUnitCacheData = hero;
    cardCacheData = piece;
    listen(btn->btn()->onClick, &StartHeroCardInfoNode::clickCostBtnAction);
    // A new level changes the picture, the price and whether the button is shown at all, while a
    // change of talent touches only the price button.
    listen(piece->onLevelChangeAction, &StartHeroCardInfoNode::CardCacheDataOnLevelChangeAction);
    listen(hero->onTalentChangeAction, &StartHeroCardInfoNode::refreshPrice);
    CardCacheDataOnLevelChangeAction();
}

void StartHeroCardInfoNode::CardCacheDataOnLevelChangeAction() {
    // At the last level the button disappears, though its price is still refreshed.
    btn->node->setActive(cardCacheData->canUpgrade());
    refreshPrice();
    // Fetched anew, since the piece's card data depends on its level.
    shownPiece = cardCacheData->getCardData();
    cardNode->refreshViewByData(shownPiece);
}

void StartHeroCardInfoNode::refreshPrice() {
    btn->refresh(cardCacheData->upgradeLevelCost(), abilityUnitCacheData->talent(), "", UpgradePriceIcon);
}

// Affordability is not checked here but left to the upgrade call.
void StartHeroCardInfoNode::clickCostBtnAction() {
    mainData()->tryUpgradeCardCachData(abilityUnitCacheData, cardCacheData);
}

void StartHeroInfoCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("icon", icon);
    fields("countLabel", countLabel);
    fields("btn", btn);
}

void StartHeroInfoCellNode::start(AbilityUnitCacheData* hero, UnitParameterType shownType) {
    abilityUnitCacheData = hero;
    // Must be set before the first refresh below, which picks the icon, value and cost by it.
    type = shownType;
    listen(hero->onLevelChangeAction, &StartHeroInfoCellNode::AbilityUnitCacheDataOnLevelChangeAction);
    listen(btn->btn()->onClick, &StartHeroInfoCellNode::clickBtnAction);
    AbilityUnitCacheDataOnLevelChangeAction();
}

void StartHeroInfoCellNode::AbilityUnitCacheDataOnLevelChangeAction() {
    icon->sprite = AbilityUnitCacheData::iconByType(type);
    countLabel->text = ObjectConvert::toMPString(abilityUnitCacheData->parameterValueByType(type));
    btn->refresh(abilityUnitCacheData->costByType(type), abilityUnitCacheData->talent(), "", UpgradePriceIcon);
}

// Upgrades just the value this cell shows, as the type goes along with the hero.
void StartHeroInfoCellNode::clickBtnAction() {
    mainData()->upgradeCacheHeroInfo(abilityUnitCacheData, type);
}
