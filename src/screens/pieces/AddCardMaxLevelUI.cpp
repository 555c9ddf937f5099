/*
 * Trades random pieces of the run for a higher level cap, in a sequence of states. Stay makes the
 * offer, Delete removes the pieces and flies their tiles into the badge, Confirm shows the new
 * cap, and Over closes the window. The main button and automatic play both advance through
 * proceed. The work sits in the enter and leave handlers, and leaving Delete is what raises the
 * cap and returns the borrowed tiles.
 */
#include "screens/pieces/AddCardMaxLevelUI.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/animation/Animation.h"
#include "engine/animation/ParticleSystem.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeAction.h"
#include "pieces/CardData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "screens/widgets/CardNode.h"
#include "ui/CommonBtn.h"
#include "units/AbilityUnitActiveData.h"

#include <cmath>

namespace {

namespace Altar {
constexpr float DegreesPerSecond = -20;
constexpr float TileSize = 192;
constexpr float TileGap = 24;
constexpr float TileScale = 0.75f;
constexpr float SwallowedScale = 0.25f;

constexpr float SecondsBetweenTiles = 0.2f;
constexpr float AppearSeconds = 8.0f / 30;
constexpr float HoverSeconds = 0.4f;
constexpr float FlightSeconds = 16.0f / 30;
constexpr float ResultDelay = 0.2f;
} // namespace Altar

/// A piece that a run offers only once could never be had again.
bool isReplaceable(CardData* piece) {
    // One such entry in getAllCardData is enough to spare the whole piece.
    return std::ranges::none_of(piece->getAllCardData(),
                                [](const CardData* part) { return part->config->selectOnlyOne(); });
}

} // namespace

void AddCardMaxLevelUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("cardBg", cardBg);
    fields("levelLabel", levelLabel);
    fields("descLabel", descLabel);
    fields("confirmBtn", confirmBtn);
    fields("cancelBtn", cancelBtn);
    fields("ani", ani);
    fields("sparks", sparks);
    fields("cardTr", cardTr);
    fields("rotateTr", rotateTr);
    fields("offerGroup", offerGroup);
}

void AddCardMaxLevelUI::start(IUIData* data) {
    TripUI::start(data);
    setStage(as<AddCardMaxLevelUIData>(data)->battleObject->chapterData);
    listen(confirmBtn->onClickAction, &AddCardMaxLevelUI::proceed);
    // Cancelling works in Stay alone, before a piece has been removed.
    listen(cancelBtn->onClickAction, [this] {
        if (baseState() == UIState::Stay)
            setBaseState(UIState::Over);
    });

    // The handlers are registered before the first setBaseState below, otherwise enterStay would
    // miss the opening state.
    onEnter(UIState::Stay, &AddCardMaxLevelUI::enterStay);
    onLeave(UIState::Stay, &AddCardMaxLevelUI::leaveStay);
    onEnter(UIState::Delete, &AddCardMaxLevelUI::enterDelete);
    onLeave(UIState::Delete, &AddCardMaxLevelUI::leaveDelete);
    onEnter(UIState::Confirm, &AddCardMaxLevelUI::enterConfirm);
    onLeave(UIState::Confirm, &AddCardMaxLevelUI::leaveConfirm);
    onEnter(UIState::Over, &BaseUI::closeUI);
    mainNode()->addAuto(this);
    setBaseState(UIState::Stay);
}

void AddCardMaxLevelUI::update(float dt) {
    TripUI::update(dt);
    // At -20 degrees per second a full turn takes 18 seconds. fmod keeps the angle from growing
    // without limit while the window stays open.
    rotateTr->setAngle(std::fmod(rotateTr->angle() + Altar::DegreesPerSecond * dt, 360.0f));
}

// Leaving the current state first runs its leave handler, so closing during Delete still stops the
// timers, returns the tiles and raises the cap.
void AddCardMaxLevelUI::stop() {
    setBaseState(UIState::None);
    TripUI::stop();
}

// Does nothing in Delete, so the flight cannot be skipped or started twice from here.
void AddCardMaxLevelUI::proceed() {
    if (isClosing())
        return;
    if (baseState() == UIState::Stay)
        setBaseState(UIState::Delete);
    else if (baseState() == UIState::Confirm)
        setBaseState(UIState::Over);
}

// The label is filled first because the sprite name is built from its text: a cap of 4 loads
// "cardLevel4".
void AddCardMaxLevelUI::showCap() {
    levelLabel->text = std::to_string(CardData::MaxLevel());
    cardBg->sprite = CacheManager::loadSpriteByAssetBundle("cardLevel" + levelLabel->text);
}

// Kept apart from alpha, since a fully transparent group could still catch clicks.
void AddCardMaxLevelUI::setOfferInteractive(bool interactive) {
    offerGroup->interactable = interactive;
    offerGroup->blocksRaycasts = interactive;
}

void AddCardMaxLevelUI::enterStay() {
    descLabel->text = LocalizedUtils::Format("献祭随机<color=#FF6600>{0}</color>个棋子，使棋子等级上限+1", cardCount);
    confirmBtn->countLabel->text = LocalizedUtils::StringForKey("献祭");
    showCap();
    offerGroup->alpha = 1;
    setOfferInteractive(true);
}

void AddCardMaxLevelUI::leaveStay() {
    offerGroup->alpha = 0;
    setOfferInteractive(false);
}

// Returns fewer than cardCount pieces when too few are replaceable, and possibly none. The run's
// own list is not touched here.
Refs<CardData> AddCardMaxLevelUI::drawSacrifice() const {
    auto pieces = filtered(heroActiveData()->cardDataList, isReplaceable);
    ListConvert::shuffle(pieces);
    ListConvert::keepRandom(pieces, cardCount);
    return pieces;
}

void AddCardMaxLevelUI::enterDelete() {
    cancelBtn->node->setActive(false);
    const auto pieces = drawSacrifice();
    // With nothing to give up, the window goes straight on to Confirm, passing through leaveDelete
    // on the way.
    if (pieces.empty()) {
        setBaseState(UIState::Confirm);
        return;
    }
    constexpr float Pitch = Altar::TileSize + Altar::TileGap;
    // Three pieces give 3 * 216 - 24 = 624, so the tiles are placed at -312, -96 and 120 from
    // cardTr.
    const float rowWidth = static_cast<float>(pieces.size()) * Pitch - Altar::TileGap;
    Vec2 place(cardTr->localPosition().x - rowWidth / 2, cardTr->localPosition().y);
    float delay = 0;
    for (const Ref<CardData>& piece : pieces) {
        // The piece leaves the run right away, while its tile appears later. The delayed call
        // therefore captures its own reference to the piece, and a copy of place before the next
        // step moves it.
        heroActiveData()->removeCard(piece);
        NodeAction::runDelay(node, delay, whileAlive(this, [this, piece, place] { launchTile(piece, place); }));
        place.x += Pitch;
        delay += Altar::SecondsBetweenTiles;
    }
    // The loop adds one interval too many, which is taken off here. Three tiles start at 0, 0.2
    // and 0.4 seconds and each takes 1.2, so the last one arrives at 1.6.
    const float lastArrival =
        delay - Altar::SecondsBetweenTiles + Altar::AppearSeconds + Altar::HoverSeconds + Altar::FlightSeconds;
    NodeAction::runDelay(node, lastArrival, whileAlive(this, [this] { setBaseState(UIState::Confirm); }));
}

void AddCardMaxLevelUI::launchTile(CardData* piece, Vec2 from) {
    // The tile gets the same parent as cardTr, because its start position is computed from
    // cardTr's local position. Being in cardNodeList is what lets leaveDelete return it.
    cardNodeList.emplace_back(mainNode()->popCardNode(cardTr->parent()));
    cardNodeList.back()->startByData(piece);
    const Ref<Node> tile = cardNodeList.back()->node;
    tile->setLocalPosition(from);
    tile->setLocalScale(0);
    // The tile pops up, hovers, then moves and shrinks together, since join runs the second
    // scaling alongside the move. On arrival it is hidden and the badge plays its clip.
    NodeAction::createSequence(tile)
        ->append(NodeAction::scaleTo(tile, Vec3(Altar::TileScale), Altar::AppearSeconds)->setEase(Ease::OutBack))
        ->appendInterval(Altar::HoverSeconds)
        ->append(NodeAction::moveTo(tile, cardBg->node->position(), Altar::FlightSeconds)->setEase(Ease::InBack))
        ->join(NodeAction::scaleTo(tile, Vec3(Altar::SwallowedScale), Altar::FlightSeconds)->setEase(Ease::InBack))
        ->onComplete(whileAlive(this, [this, tile] {
            tile->setActive(false);
            ani->play();
        }));
}

void AddCardMaxLevelUI::leaveDelete() {
    // Stopping the window's own timers first keeps waiting tiles from being launched after the
    // list is emptied.
    NodeAction::stopAllActions(node);
    for (CardNode* tile : std::exchange(cardNodeList, {})) {
        // The tile's animation must end before its scale is reset, or it would go on changing it.
        // Scale and visibility are restored because the flight leaves the tile small and hidden,
        // and the next borrower would get it that way.
        NodeAction::stopAllActions(tile->node);
        tile->node->setLocalScale(1);
        tile->node->setActive(true);
        tile->stopByData();
        mainNode()->pushCardNode(tile);
    }
    // The pieces are gone by now, so the cap rises even when the window is closed halfway.
    chapterData->addExtraMaxLevel(1);
}

// Leaving Delete has already raised the cap, so the text and the badge show the new value.
void AddCardMaxLevelUI::enterConfirm() {
    descLabel->text = LocalizedUtils::Format("棋子最大等级提升至<color=#FF6600>{0}</color>", CardData::MaxLevel());
    confirmBtn->countLabel->text = LocalizedUtils::StringForKey("确认");
    showCap();
    ani->play();
    sparks->play();
    // The delay and the fade both belong to offerGroup rather than to node, which is how
    // leaveConfirm can stop them together. Until the delay ends, the group stays unclickable.
    NodeAction::runDelay(offerGroup, Altar::ResultDelay, whileAlive(this, [this] {
                             NodeAction::fadeTo(offerGroup, 1, Altar::AppearSeconds);
                             setOfferInteractive(true);
                         }));
}

void AddCardMaxLevelUI::leaveConfirm() {
    NodeAction::stopAllActions(offerGroup);
}
