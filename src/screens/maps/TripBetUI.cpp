/*
 * Runs the betting table as a loop of states: Stay offers a stake, Bet deals, Result pays, and
 * then Stay returns with a higher stake. setBetState prepares each state, while update drives
 * dealing and paying through one shared timer and queue, tempNodeList. When that queue is empty,
 * the next tick moves to the following state instead of handling a cell. The cost stays fixed from
 * payment to the last payout, because winReward is computed from it each time.
 */
#include "screens/maps/TripBetUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/NpcDataRoot.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "screens/maps/TripBetCellNode.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"
#include "ui/CommonBtn.h"
#include "units/AbilityUnitActiveData.h"
#include "units/UnitManager.h"

namespace {

constexpr int StakeStep = 25;
constexpr int PiecesOnTheTable = 4;
constexpr float SecondsPerDeal = 0.1f;
constexpr float SecondsPerPayout = 0.5f;

} // namespace

TripBetUIData::TripBetUIData(NpcDialogData* line) : dialogData(line) {}

void TripBetUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("remindLabel", remindLabel);
    fields("cellNodeList", cellNodeList);
    fields("costBtn", costBtn);
    fields("closeBtn", closeBtn);
}

// The opening pieces are set directly, without a flip, and matches among them pay nothing because
// the table starts in Stay.
void TripBetUI::start(IUIData* data) {
    BaseUI::start(data);
    setStage(runningChapter());
    const auto* visit = as<TripBetUIData>(data);
    speak(visit ? visit->dialogData.get() : nullptr, "欢迎光临。");

    choosePieces();
    for (TripBetCellNode* cell : cellNodeList) {
        cell->refreshRound(cellNodeList);
        cell->setCardData(ListConvert::getRandomOne(cardDataList));
    }

    closeBtn->countLabel->text = LocalizedUtils::StringForKey("取消");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(costBtn->btn()->onClick, &TripBetUI::clickCostBtnAction);
    listen(heroActiveData()->onCoinChangeAction, &TripBetUI::HeroActiveDataOnCoinChangeAction);
    // Entering Stay adds another step at once, so the first stake offered is 25 + 25 = 50 and a
    // winning cell then pays 100.
    cost = StakeStep;
    setBetState(BetState::Stay);
}

void TripBetUI::stop() {
    for (TripBetCellNode* cell : cellNodeList)
        cell->stop();
    setBetState(BetState::None);
    TripUI::stop();
}

// Pieces of level 1 or lower are candidates, and a random choice of them is kept for this visit.
// Every later deal draws from this list.
void TripBetUI::choosePieces() {
    for (CardConfig* kind : mainData()->cardConfigRoot()->configList)
        if (const auto piece = kind->getCardData(); piece->level() <= 1)
            cardDataList.push_back(piece);
    ListConvert::keepRandom(cardDataList, PiecesOnTheTable);
}

// Setting the current state again does nothing, so a stake is not raised twice by a repeated call.
// The new state is stored before its begin step runs. Both buttons show in Stay alone, which keeps
// the player from betting or leaving by them during a round.
void TripBetUI::setBetState(BetState value) {
    if (std::exchange(state, value) == value)
        return;
    costBtn->node->setActive(value == BetState::Stay);
    closeBtn->node->setActive(value == BetState::Stay);
    remindLabel->text.clear();
    if (value == BetState::Stay)
        offerNextStake();
    else if (value == BetState::Bet)
        beginDealing();
    else if (value == BetState::Result)
        beginPaying();
}

// The cost rises before the label and the reminder are written, so both show the new stake.
void TripBetUI::offerNextStake() {
    cost += StakeStep;
    HeroActiveDataOnCoinChangeAction();
    remindLabel->text = LocalizedUtils::Format("三个相同棋子相邻时，获得<color=#FF6600>{0}</color>金", winReward());
}

// Also runs on each coin change, so the offer turns red or back as the balance crosses the cost.
void TripBetUI::HeroActiveDataOnCoinChangeAction() {
    const std::string offer = LocalizedUtils::Format("{0}金    赌一把！", cost);
    const bool payable = heroActiveData()->checkCoinEnough(static_cast<float>(cost));
    costBtn->refreshDescLabel(payable ? offer : "<color=#FF0000>" + offer + "</color>");
}

void TripBetUI::clickCostBtnAction() {
    // tryPay comes last, so no payment is attempted outside Stay or while the window closes.
    if (state == BetState::Stay && !isClosing() && tryPay(cost))
        setBetState(BetState::Bet);
}

void TripBetUI::beginDealing() {
    tempNodeList = cellNodeList;
    // The timer starts full, so the first tile turns on the next frame that has a positive dt.
    currentDelay = delay = SecondsPerDeal;
}

void TripBetUI::beginPaying() {
    // After one long frame the last tile may still be turning.
    for (TripBetCellNode* cell : cellNodeList)
        cell->finishChange();
    // The winners are picked after finishChange, since checkNeedReward compares the pieces now
    // held by the cells. With no winner the list is empty, and the table returns to Stay after the
    // half-second wait.
    tempNodeList = filtered(cellNodeList, [](const auto& cell) { return cell->checkNeedReward(); });
    delay = SecondsPerPayout;
    currentDelay = 0;
}

void TripBetUI::update(float dt) {
    TripUI::update(dt);
    if (!isPayoutPending())
        return;
    currentDelay += dt;
    if (currentDelay > delay) {
        // The excess time is dropped, so one frame takes one step at most: a frame of 0.35 seconds
        // deals one tile, not three.
        currentDelay = 0;
        takeStep();
    }
}

void TripBetUI::takeStep() {
    const bool dealing = state == BetState::Bet;
    if (tempNodeList.empty()) {
        setBetState(dealing ? BetState::Result : BetState::Stay);
        return;
    }
    // This reference keeps the cell at hand after its entry is erased from the queue.
    const Ref<TripBetCellNode> cell = tempNodeList.front();
    tempNodeList.erase(tempNodeList.begin());
    if (dealing)
        cell->playChangeAni(ListConvert::getRandomOne(cardDataList));
    else
        payOut(cell);
}

// Each winning cell pays separately: at a stake of 50, two winners bring 100 each, 200 in total.
void TripBetUI::payOut(TripBetCellNode* cell) {
    cell->playShakeAniByGroup();
    mainNode()->unitManager->createFlyIconUnit(cell->node->position(), "coinIcon", static_cast<float>(winReward()));
    heroActiveData()->addCoin(winReward());
    AudioManager::Instance()->PlaySound(cell->node, AudioClips::BuffEft);
}
