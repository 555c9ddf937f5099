/*
 * Implements the parts of the bag window: a slot that shows an entry with its buttons, a page dot,
 * and the bin's display data. A slot changes its entry through setCardData, which unbinds the old
 * one, resets the view and binds the new one. Pointer moves, lock changes and device changes all
 * end in refreshDeleteBtnView, which works out the three buttons from the current state. Deleting
 * is only reported through an event, while locking is written straight to the piece or relic.
 */
#include "screens/pieces/BagCells.h"

#include "battle/TripObject_Battle.h"
#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeAction.h"
#include "pieces/CardData.h"
#include "relics/RelicData.h"
#include "root/EducationNode.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/CommonBtn.h"

void PackageGridNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("bg", bg);
    fields("cardNode", cardNode);
    fields("deleteBtn", deleteBtn);
    fields("lockBtn", lockBtn);
    fields("unlockBtn", unlockBtn);
    fields.optional("imgList", imgList);
}

void PackageGridNode::start() {
    listen(deleteBtn->onClickAction, &PackageGridNode::clickDeleteBtnAction);
    listen(lockBtn->onClickAction, &PackageGridNode::LockBtnOnClickAction);
    listen(unlockBtn->onClickAction, &PackageGridNode::UnlockBtnOnClickAction);
    listen(cardNode->onPointerEnterAction, &PackageGridNode::CardNodeOnPointerEnterAction);
    listen(cardNode->onPointerExitAction, &PackageGridNode::CardNodeOnPointerExitAction);
    // The pad presses whichever delete button shows, so none may linger from a tap.
    listen(mainNode()->onDeviceChangeAction, [this] {
        wasTapped = false;
        refreshDeleteBtnView();
    });

    // Pixels with less than a tenth of full opacity let the click pass through.
    constexpr float FaintestClickable = 0.1f;
    for (Image* image : imgList)
        image->alphaHitThreshold = FaintestClickable;
    setCardData(nullptr);
}

// An empty slot reports nothing, so listeners can count on cardData being set.
void PackageGridNode::clickDeleteBtnAction() {
    if (cardData)
        onClickDeleteAction(this);
}

void PackageGridNode::LockBtnOnClickAction() {
    setLocked(true);
}

void PackageGridNode::UnlockBtnOnClickAction() {
    setLocked(false);
}

void PackageGridNode::CardNodeOnPointerEnterAction() {
    setPointerEnter(true);
}

void PackageGridNode::CardNodeOnPointerExitAction(const PointerData& pointer) {
    // Lifting a finger also counts as the pointer leaving, so a tap is remembered here. It has to
    // be set before setPointerEnter, which refreshes the buttons from it.
    wasTapped = pointer.touch && !mainNode()->isGamePad();
    setPointerEnter(false);
}

// Clearing the entry also hides the buttons and stops the animations of the slot.
void PackageGridNode::stop() {
    unlistenAll();
    setCardData(nullptr);
}

void PackageGridNode::setCardData(ISelectCardData* data) {
    // unbindEntry reads the old cardData to find the right event, so it must run before the new
    // value is stored.
    if (cardData)
        unbindEntry();
    NodeAction::stopAllActions(node);
    cardData = data;
    // The tile stays active, so that it hears when the pointer leaves: a piece that takes the place of one thrown
    // away then offers its buttons at once.
    cardNode->canvasGroup->alpha = 0;
    // An empty tile is invisible but still active, so it must not catch the pointer.
    cardNode->canvasGroup->blocksRaycasts = data != nullptr;
    // A filled slot gets the transparent colour, which leaves just the card visible.
    bg->color = data ? EmptyColor : Color{};
    wasTapped = false;
    refreshDeleteBtnView();
    if (data)
        bindEntry();
}

// The card fades and grows in from nothing. Pieces and relics report lock changes through
// different events, and an entry of another kind has none to listen to.
void PackageGridNode::bindEntry() {
    constexpr float AppearSeconds = 2.0f / 15;
    cardNode->startByData(cardData, {.showPreviewDataByClick = true});
    cardNode->node->setLocalScale(0);
    NodeAction::fadeTo(cardNode->canvasGroup, 1, AppearSeconds);
    NodeAction::scaleTo(cardNode->node, Vec3(1), AppearSeconds);

    if (auto* piece = as<CardData>(cardData))
        listen(piece->onLockByPackageChangeAction, &PackageGridNode::refreshDeleteBtnView);
    else if (auto* relic = as<RelicData>(cardData))
        listen(relic->onForbidChangeAction, &PackageGridNode::refreshDeleteBtnView);
}

void PackageGridNode::unbindEntry() {
    cardNode->stopByData();
    // The entrance animations run on the card's node and canvas group, not on the slot's node, so
    // they are stopped separately. A fade left running could make an emptied slot visible again.
    NodeAction::stopAllActions(cardNode->node);
    NodeAction::stopAllActions(cardNode->canvasGroup);

    if (auto* piece = as<CardData>(cardData))
        unlisten(piece->onLockByPackageChangeAction);
    else if (auto* relic = as<RelicData>(cardData))
        unlisten(relic->onForbidChangeAction);
}

// The buttons are not touched here: they follow through the change events that bindEntry listens
// to. Entries of other kinds are ignored.
void PackageGridNode::setLocked(bool locked) {
    if (auto* piece = as<CardData>(cardData))
        piece->setIsLockByPackage(locked);
    else if (auto* relic = as<RelicData>(cardData))
        relic->setForbid(locked);
}

void PackageGridNode::setPointerEnter(bool inside) {
    isPointerEnter = inside;
    refreshDeleteBtnView();
}

// Outside a fight, a deletable unlocked piece under the pointer shows delete and lock; during a
// fight just lock remains. A relic has no delete button and cannot be locked or unlocked in a
// fight. The unlock button needs no pointer, so it also marks what is locked. On a game pad both
// lock buttons stay hidden, and an empty slot shows none of the three.
void PackageGridNode::refreshDeleteBtnView() {
    const auto* piece = as<CardData>(cardData);
    const auto* relic = as<RelicData>(cardData);
    const bool inFight = TripObject_Battle::Instance() != nullptr;
    const bool locked = piece ? piece->isLockByPackage : relic && relic->forbid;
    const bool pointedAt = isPointerEnter || wasTapped;
    const bool lockable = (piece || (relic && !inFight)) && !mainNode()->isGamePad();

    deleteBtn->node->setActive(piece && piece->canDelete && !locked && pointedAt && !inFight);
    lockBtn->node->setActive(lockable && !locked && pointedAt);
    unlockBtn->node->setActive(lockable && locked);
}

void BagPageCellNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("selectObj", selectObj);
    fields("unSelectObj", unSelectObj);
}

void BagPageCellNode::start(ShowBattlePackageUI* bag, int index) {
    ui = bag;
    page = index;
}

void BagPageCellNode::setSelectState(bool value) {
    constexpr float UnselectedScale = 0.8f;
    // A scaling still in progress would overwrite the size set below.
    NodeAction::stopAllActions(node);
    selectObj->setActive(value);
    unSelectObj->setActive(!value);
    node->setLocalScale(value ? 1 : UnselectedScale);
}

// Needs start to have run, since it uses the window and the page index stored there.
void BagPageCellNode::OnPointerClick(PointerData& pointer) {
    CustomUIDragObject::OnPointerClick(pointer);
    ui->setCurrentPage(page);
}

Sprite* BagRubbishData::iconSprite() const {
    return CacheManager::loadSpriteByAssetBundle("rubbishIcon");
}

Sprite* BagRubbishData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("cardLevel1");
}

std::string BagRubbishData::selectName() const {
    return LocalizedUtils::StringForKey("回收站");
}

// The rate is taken from CoinsPerLevel, so the text changes along with that constant.
std::string BagRubbishData::selectDesc() const {
    return LocalizedUtils::Format("回收废弃棋子，获得金币{0}*棋子等级", ShowBattlePackageUI::CoinsPerLevel);
}
