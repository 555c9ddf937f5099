/*
 * Shows the hero's unlocked pieces as tiles in two areas, one for equipped pieces and one for the
 * rest. show() builds the tiles through addNode(), which also handles pieces gained while the tab
 * is open. A change of a piece's use state moves its tile to the other area, and a click opens the
 * selection window for that piece. Tiles are borrowed from mainNode(), and hide() hands them back
 * through removeNode().
 */
#include "dormant/windows/StartHeroInfoPanel.h"

#include "data/LocalizedUtils.h"
#include "dormant/windows/CardCacheDataSelectUI.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "menus/start/ProfileCounters.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CardCacheData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "screens/widgets/CardNode.h"
#include "ui/UIManager.h"

void StartHeroInfoPanel::describe(Fields& fields) {
    StartBasePanel::describe(fields);
    fields("equipTr", equipTr);
    fields("hasGetTr", hasGetTr);
    fields("equipLabel", equipLabel);
    fields("hasGetLabel", hasGetLabel);
    fields("talentNode", talentNode);
    fields("giftNode", giftNode);
}

AbilityUnitCacheData* StartHeroInfoPanel::abilityUnitCacheData() const {
    return mainData()->heroCacheData();
}

void StartHeroInfoPanel::init(IStartUI* screen) {
    StartBasePanel::init(screen);
    equipLabel->text = LocalizedUtils::StringForKey("已携带");
    hasGetLabel->text = LocalizedUtils::StringForKey("已获得");
}

void StartHeroInfoPanel::show() {
    StartBasePanel::show();
    AbilityUnitCacheData* hero = abilityUnitCacheData();
    for (CardCacheData* piece : hero->cardDataList)
        if (piece->isUnlock())
            addNode(piece);
    listen(hero->onAddCardAction, &StartHeroInfoPanel::addNode);
    talentNode->start(hero);
    giftNode->start(hero);
    mainNode()->addAuto(this);
}

void StartHeroInfoPanel::hide() {
    mainNode()->removeAuto(this);
    talentNode->stop();
    giftNode->stop();
    // removeNode() erases from cellNodeList, so the loop walks a copy; erasing from the list under
    // iteration would invalidate the iterators.
    for (CardNode* tile : snapshot(cellNodeList))
        removeNode(tile);
    StartBasePanel::hide();
}

void StartHeroInfoPanel::addNode(CardCacheData* piece) {
    CardNode* tile = mainNode()->popCardNode(areaOf(piece));
    tile->startByData(piece->cardData);
    listen(tile->onClickAction, &StartHeroInfoPanel::OnClickAction);
    listen(piece->onUseStateChangeAction, &StartHeroInfoPanel::DataOnUseStateChangeAction);
    cellNodeList.emplace_back(tile);
}

// Undoes addNode(). The piece is looked up while the tile still carries its data, the only link
// from tile to piece. The click listener goes before the tile is handed back, so that clicks under
// its next user do not arrive here. The list entry is erased after the last use of the tile.
void StartHeroInfoPanel::removeNode(CardNode* tile) {
    if (CardCacheData* piece = pieceShownAs(tile->selectCardData))
        unlisten(piece->onUseStateChangeAction);
    unlisten(tile->onClickAction);
    tile->stopByData();
    mainNode()->pushCardNode(tile);
    std::erase(cellNodeList, tile);
}

// Compares addresses, so two pieces of the same kind stay distinct. The result is null when the
// entry belongs to none of the hero's pieces.
CardCacheData* StartHeroInfoPanel::pieceShownAs(const ISelectCardData* entry) const {
    return firstWhere(abilityUnitCacheData()->cardDataList,
                      [entry](CardCacheData* piece) { return piece->cardData.get() == entry; });
}

Node* StartHeroInfoPanel::areaOf(const CardCacheData* piece) const {
    return piece->isUsed ? equipTr : hasGetTr;
}

void StartHeroInfoPanel::DataOnUseStateChangeAction(CardCacheData* piece) {
    for (CardNode* tile : cellNodeList)
        if (tile->selectCardData.get() == piece->cardData.get()) {
            tile->node->setParent(areaOf(piece), false);
            tile->node->setLocalScale(1);
        }
}

void StartHeroInfoPanel::OnClickAction(ISelectCardData* entry) {
    UIManager::Instance()->OpenUI<CardCacheDataSelectUI>(
        create<CardCacheDataSelectUIData>(abilityUnitCacheData(), pieceShownAs(entry)));
}

// Works in two passes, and the order of cardDataList decides within each. While equipment has
// room, an unused piece wins even if an equipped one could be upgraded. With full equipment, or
// nothing unused, the second pass runs.
CardCacheData* StartHeroInfoPanel::checkHeroInfoPanelRedPoint() const {
    const AbilityUnitCacheData* hero = abilityUnitCacheData();
    if (!hero->equipmentFull())
        if (CardCacheData* spare = firstWhere(hero->cardDataList, [](CardCacheData* piece) { return !piece->isUsed; }))
            return spare;
    return firstWhere(hero->cardDataList, [hero](CardCacheData* piece) {
        return piece->isUsed && piece->canUpgrade() && hero->checkTalentEnough(piece->cost());
    });
}

// If the screen had to change tabs, the action waits for a later call. Otherwise this takes the
// same route as a click on the piece's tile.
void StartHeroInfoPanel::tryTriggerAuto() {
    if (startUI->autoSelectTab())
        return;
    if (const CardCacheData* piece = checkHeroInfoPanelRedPoint())
        OnClickAction(piece->cardData);
}
