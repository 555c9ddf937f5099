/*
 * Sells offers of pieces for chips and moves the picked piece into the hero's bag. refreshNodes()
 * pays for and deals an offer, and may start the Upgrade state, which lifts one piece by a level
 * after a short delay. A pick runs through OnClickConfirmAction(), flyToBag() and landInBag(),
 * which adds the piece and asks for the next paid offer, until the chips run out and the window
 * closes. While flyingTile is set, takesInput() blocks clicks, and canAutoAct holds automatic play
 * back until the next offer has faded in.
 */
#include "screens/choices/SelectCardUI.h"

#include "battle/TripObject_Battle.h"
#include "data/LocalizedUtils.h"
#include "engine/animation/Animator.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/FloatConvert.h"
#include "foundation/ListConvert.h"
#include "foundation/NodeAction.h"
#include "foundation/ObjectConvert.h"
#include "pieces/CardData.h"
#include "progression/NpcCapabilityData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/battle/BattleCounters.h"
#include "screens/battle/BattleUI.h"
#include "screens/choices/ChoiceCells.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/LineBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int PiecesPerOffer = 3;
// Must stay shorter than FlightToBagSeconds: the end of the fade clears the old offer, and the end
// of the flight deals the new one. The other way round, the late clearing would remove the new
// cells.
constexpr float OfferFadeSeconds = 4.0f / 15;
constexpr float FlightToBagSeconds = 0.6f;
/// By this floor a board is full enough to be worth a second look, so the button for that is pointed out.
constexpr int FirstFloorWithBoardHint = 20;
constexpr float AutoPlayShieldPreference = 0.5f;

CardData* pieceOf(const VerticalSelectCardNode* cell) {
    return as<CardData>(cell->data);
}

} // namespace

SelectCardUIData::SelectCardUIData(TripObject_Battle* fight) : tripObject(fight) {}

void SelectCardUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("tr", tr);
    fields("chipNode", chipNode);
    fields("closeBtn", closeBtn);
    fields("lineBtn", lineBtn);
    fields("animator", animator);
    fields("showBtn", showBtn);
    fields("hideBtn", hideBtn);
    fields("showBtnLabel", showBtnLabel);
    fields("hideBtnLabel", hideBtnLabel);
    fields("rootCanvasGroup", rootCanvasGroup);
    fields("randomBtn", randomBtn);
    fields("randomLabel", randomLabel);
    fields("guideTr", guideTr);
    fields("guideLabel", guideLabel);
}

ChapterData* SelectCardUI::chapter() const {
    return tripObjectBattle->battleObject->chapterData;
}

AbilityUnitActiveData* SelectCardUI::heroData() const {
    return tripObjectBattle->heroActiveData();
}

bool SelectCardUI::hasRefreshCount() const {
    return heroData()->checkChipEnougt(1);
}

// A set flyingTile means a pick is still under way, so a second pick, a re-roll or a close has to
// wait for it to land.
bool SelectCardUI::takesInput() const {
    return !isClosing() && !flyingTile;
}

void SelectCardUI::start(IUIData* data) {
    BaseUI::start(data);
    onEnter(UIState::Upgrade, &SelectCardUI::runUpgrade);
    onTick(UIState::Upgrade, &SelectCardUI::updateUpgrade);
    setBaseState(UIState::Wait);
    canAutoAct = true;
    tripObjectBattle = as<SelectCardUIData>(data)->tripObject;
    chipNode->start(tripObjectBattle);
    showCaptions();
    lineBtn->node->setActive(false);
    guideTr->setActive(!mainData()->chapterDataRoot()->hasHideSelectCardUI &&
                       chapter()->recordLevel() >= FirstFloorWithBoardHint);

    // Closing in mid-flight would lose the pick, because stop() returns the tile without adding
    // its piece to the hero.
    listen(closeBtn->onClickAction, [this] {
        if (takesInput())
            closeUI();
    });
    listen(lineBtn->onClickAction, &SelectCardUI::clickLineBtnAction);
    listen(randomBtn->onClickAction, &SelectCardUI::clickRandomBtnAction);
    listen(showBtn->onClickAction, &SelectCardUI::clickShowBtnAction);
    listen(hideBtn->onClickAction, &SelectCardUI::clickHideBtnAction);
    listen(chapter()->onRandomCardCountChangeAction, &SelectCardUI::ChapterDataOnRandomCardCardCountChangeAction);

    // The first offer costs a chip like the later ones, so a hero without chips sees the window
    // close right away.
    refreshNodes(/*checkRefreshCount=*/true);
    // Called by hand once, as the listener above only reacts to later changes and the button needs
    // its first label and visibility.
    ChapterDataOnRandomCardCardCountChangeAction();
    setState(SelectCardUIState::Show);
    mainNode()->addAuto(this);
}

void SelectCardUI::showCaptions() {
    using LocalizedUtils::StringForKey;
    titleLabel->text = StringForKey("选择一个棋子");
    closeBtn->countLabel->text = StringForKey("不要了");
    lineBtn->countLabel->text = StringForKey("点击查看已获得棋子");
    randomLabel->text = StringForKey("换一批");
    showBtnLabel->text = StringForKey("展示");
    hideBtnLabel->text = StringForKey("查看战场");
    guideLabel->text = StringForKey("点击这里，暂停下来查看战场！");
}

void SelectCardUI::stop() {
    mainNode()->removeAuto(this);
    clearNodes();
    // Also stops the tile's movement, so landInBag() is not reached after the window has stopped.
    returnFlyingTile();
    setBaseState(UIState::None);
    chipNode->stop();
    NodeAction::stopAllActions(rootCanvasGroup);
    BaseUI::stop();
}

void SelectCardUI::refreshNodes(bool checkRefreshCount) {
    // Collected before clearNodes() empties the cells, so that the chapter is told which pieces
    // the new offer replaces. After a flight the cells are already gone and this list is empty.
    Refs<CardData> replaced;
    for (const VerticalSelectCardNode* cell : selectCardNodes)
        replaced.emplace_back(pieceOf(cell));
    clearNodes();

    // A re-roll passes false because clickRandomBtnAction() has already charged the chapter's own
    // count for it.
    if (checkRefreshCount) {
        if (!hasRefreshCount()) {
            closeUI();
            return;
        }
        heroData()->costChip(1);
    }

    const bool widerChoice = chapter()->tryTriggerNpcCapability(NPCCapabilityType::AddSelectCardCount) != nullptr;
    // Three pieces, or four when the capability triggers.
    const int count = widerChoice ? PiecesPerOffer + 1 : PiecesPerOffer;
    for (CardData* piece :
         chapter()->getSelectCardDataList(IC::NotFound, /*statCardShowCount=*/true, count, replaced)) {
        listen(ChoiceCells::add(selectCardNodes, tr, heroData(), piece)->onClickConfirmAction,
               &SelectCardUI::OnClickConfirmAction);
        tripObjectBattle->addCardShowValue(piece->config);
        mainData()->tryUnlockCardBySimpleCache(piece->config);
    }

    // A rate of 0.25 starts the upgrade when the random number is 0.25 or less. The test for a
    // rate above 0 is needed because a draw of exactly 0 would otherwise pass at rate 0.
    if (selectCardNodes.empty())
        closeUI();
    else if (const float rate = chapter()->addSelectCardRareRate(); rate > 0 && FloatConvert::toCCRandom01() <= rate)
        setBaseState(UIState::Upgrade);
}

void SelectCardUI::clearNodes() {
    ChoiceCells::clear(selectCardNodes, this);
    // Drops a pending upgrade along with the cells it would have chosen from.
    setBaseState(UIState::Wait);
}

void SelectCardUI::runUpgrade() {
    // Each entry into Upgrade counts from zero, so time left over from an earlier offer does not
    // shorten the wait.
    currentDelay = 0;
}

void SelectCardUI::updateUpgrade(float dt) {
    currentDelay += dt;
    if (currentDelay < delay)
        return;
    // Pieces at their highest level are left out of the draw. If the whole offer is at its
    // highest, nothing is upgraded.
    const auto canGrow = [](const VerticalSelectCardNode* cell) { return !pieceOf(cell)->isMaxLevel(); };
    if (const auto lucky = ListConvert::getRandomOne(filtered(selectCardNodes, canGrow))) {
        pieceOf(lucky)->shiftLevel(1);
        lucky->cardNode->playShakeAni();
    }
    // Leaving the state limits the upgrade to one per offer.
    setBaseState(UIState::Wait);
}

void SelectCardUI::OnClickConfirmAction(ISelectCardData* data) {
    auto* piece = as<CardData>(data);
    if (!piece || !takesInput())
        return;
    // The player gets the piece as it was when picked, so a pending upgrade is off.
    setBaseState(UIState::Wait);
    // The cell is needed only as the starting point of the flight. Without one the piece is added
    // at once and the next offer is dealt directly.
    if (const VerticalSelectCardNode* cell = ChoiceCells::find(selectCardNodes, data)) {
        flyToBag(piece, *cell);
    } else {
        takePiece(piece);
        refreshNodes(/*checkRefreshCount=*/true);
    }
}

void SelectCardUI::flyToBag(CardData* piece, const VerticalSelectCardNode& cell) {
    canAutoAct = false;
    // From here until returnFlyingTile(), takesInput() is false.
    flyingTile = mainNode()->popCardNode(node);
    flyingTile->startByData(piece, {.showPreviewDataByClick = true});
    Node* tile = flyingTile->node;
    tile->setPosition(cell.cardNode->node->position());
    // Dividing by the window's own world scale keeps the tile the size of its cell: a cell at 1.2
    // in a window at 1.5 gives a local scale of 0.8.
    tile->setLocalScale(cell.cardNode->node->worldScale().x / node->worldScale().x);

    rootCanvasGroup->blocksRaycasts = false;
    NodeAction::stopAllActions(rootCanvasGroup);
    NodeAction::fadeTo(rootCanvasGroup, 0, OfferFadeSeconds)->onComplete(whileAlive(this, &SelectCardUI::clearNodes));

    // The bag belongs to the battle window, so its position is converted to this node's space for
    // the local move below.
    const Vec3 bag = node->toLocal(tripObjectBattle->battleUI->dealCardTr()->position());
    NodeAction::scaleTo(tile, Vec3(0.5f), FlightToBagSeconds)->setEase(Ease::InBack);
    NodeAction::moveLocalPosTo(tile, bag, FlightToBagSeconds)
        ->setEase(Ease::InBack)
        ->onComplete(whileAlive(this, &SelectCardUI::landInBag));
}

void SelectCardUI::landInBag() {
    // Has to come before returnFlyingTile(), which stops the tile's data and clears the member the
    // piece is read from.
    takePiece(as<CardData>(flyingTile->selectCardData));
    returnFlyingTile();
    rootCanvasGroup->blocksRaycasts = true;
    refreshNodes(/*checkRefreshCount=*/true);
    // refreshNodes() closes the window when no chip or no piece is left. There is then nothing to
    // fade in, and canAutoAct stays false.
    if (!isClosing())
        NodeAction::fadeTo(rootCanvasGroup, 1, OfferFadeSeconds)->onComplete(whileAlive(this, [this] {
            canAutoAct = true;
        }));
}

void SelectCardUI::returnFlyingTile() {
    // The member is emptied first, so a second call finds null and does nothing. stop() relies on
    // this when no tile is flying.
    if (const Ref<CardNode> tile = std::exchange(flyingTile, nullptr)) {
        // The tile goes back to a shared store, so its running actions must not follow it there.
        NodeAction::stopAllActions(tile->node);
        tile->stopByData();
        mainNode()->pushCardNode(tile);
    }
}

void SelectCardUI::takePiece(CardData* piece) {
    heroData()->addNewCard(piece);
    tripObjectBattle->addCardSelectValue(piece->config);
}

void SelectCardUI::clickRandomBtnAction() {
    if (!takesInput())
        return;
    chapter()->costRandomCardCount();
    refreshNodes(/*checkRefreshCount=*/false);
}

void SelectCardUI::ChapterDataOnRandomCardCardCountChangeAction() {
    using ObjectConvert::toMPString;
    const int uses = chapter()->randomCardCount();
    // Relics grant re-rolls also to a hero who has no allowance to count them against.
    const int allowance = chapter()->maxRandomCardCount();
    // Two uses with an allowance of three show both numbers around a slash, and with an allowance
    // of 0 only the uses are shown.
    randomBtn->countLabel->text = toMPString(uses) + (allowance > 0 ? "/" + toMPString(allowance) : "");
    randomBtn->node->setActive(uses > 0);
}

void SelectCardUI::setState(SelectCardUIState value) {
    // Setting the same state again changes neither buttons nor animator. The first call from
    // start() goes through because the state begins as None.
    if (std::exchange(displayState, value) == value)
        return;
    showBtn->node->setActive(value == SelectCardUIState::Hide);
    hideBtn->node->setActive(value == SelectCardUIState::Show);
    animator->setBool("Show", value == SelectCardUIState::Show);
}

void SelectCardUI::clickShowBtnAction() {
    setState(SelectCardUIState::Show);
}

void SelectCardUI::clickHideBtnAction() {
    mainData()->chapterDataRoot()->hideSelectCardUI();
    guideTr->setActive(false);
    setState(SelectCardUIState::Hide);
}

void SelectCardUI::clickLineBtnAction() {
    UIManager::Instance()->OpenUI<ShowBattlePackageUI>(create<ShowBattlePackageUIData>(chapter()));
}

void SelectCardUI::tryTriggerAuto() {
    if (!canAutoAct)
        return;
    if (selectCardNodes.empty()) {
        closeUI();
        return;
    }
    auto choice = firstWhere(selectCardNodes, [](const auto& cell) { return pieceOf(cell)->isShield(); });
    // A shield piece is taken outright about half the time, otherwise the draw is over all cells
    // and may still hit it. With one shield among three cells that makes about 0.5 + 0.5 / 3, or
    // two in three.
    if (!choice || FloatConvert::toCCRandom01() > AutoPlayShieldPreference)
        choice = ListConvert::getRandomOne(selectCardNodes);
    OnClickConfirmAction(choice->data);
}
