/*
 * Tallies the damage of each card for the round and for the whole battle, and lists one of the two
 * tallies as ranked rows. A hit only adds to the tallies and raises a flag; the next update ranks
 * them, and the rows are redrawn at intervals, so a burst of hits costs little. Rows are borrowed
 * from a pool in start and returned in stop. The owning window must call update for anything to
 * appear.
 */
#include "screens/battle/CardDamagePanel.h"

#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "data/LocalizedUtils.h"
#include "engine/animation/Animator.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Time.h"
#include "engine/widgets/Button.h"
#include "foundation/StringConvert.h"
#include "root/EducationData.h"
#include "screens/battle/BattleBottomBtn.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/SimpleCardNode.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"
#include "units/EnemyRegionConfig.h"
#include "units/UnitHurtParameters.h"

namespace {

constexpr auto DamageCellPool = "CardDamageCellNode";
constexpr float RedrawInterval = 0.1f;

} // namespace

void CardDamageCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("icon", icon);
    fields("barImage", barImage);
    fields("barBg", barBg);
    fields("countLabel", countLabel);
    fields("rateLabel", rateLabel);
}

void CardDamageCellNode::refresh(const DamageTally::DamageData* data) {
    // Null means an empty row: it is hidden and its icon let go of the card.
    node->setActive(data != nullptr);
    setCardData(data ? data->cardData.get() : nullptr);
    if (!data)
        return;
    // The rate is a fraction, so 0.256 fills about a quarter of the bar and reads 25.6%.
    barImage->fillAmount = data->rate;
    // Halves round to the even neighbour: 2.5 shows as 2 and 3.5 as 4.
    countLabel->text = ObjectConvert::toMPString(roundHalfEven(data->value));
    rateLabel->text = StringConvert::format("{0:0.0}%", data->rate * 100);
}

void CardDamageCellNode::setCardData(CardData* card) {
    // Redraws often bring the same card to the same row; returning here keeps the icon from being
    // restarted each time.
    if (card == _cardData)
        return;
    // The icon must be stopped for the old card before it is started for the next one.
    if (_cardData)
        icon->stopByData();
    _cardData = card;
    if (card)
        icon->startByData(card, {.showPreviewDataByClick = true});
}

void CardDamagePanel::DamagePanelResourceData::describe(Fields& fields) {
    fields("id", id);
    fields("bg", bg);
}

void CardDamagePanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("title", title);
    fields("bg", bg);
    fields("roundBtn", roundBtn);
    fields("battleBtn", battleBtn);
    fields("tr", tr);
    fields("emptyMark", emptyMark);
    fields("cellTemplate", cellTemplate);
    fields("animator", animator);
    // May be absent from the scene; dressForRegion then has nothing to go through and the
    // background stays.
    fields.optional("resourDatas", resourDatas);
}

void CardDamagePanel::start(TripObject_Battle* tripObject, BattleUI* screen) {
    battleUI = screen;
    title->text = LocalizedUtils::StringForKey("伤害统计");
    node->setActive(true);
    for (int i = 0; i < nodeCount; ++i) {
        cellNodeList.push_back(CellPool::lend<CardDamageCellNode>(DamageCellPool, cellTemplate, tr));
        // Rows start out empty, so nothing from an earlier use of a pooled cell shows before the
        // first hit.
        cellNodeList.back()->refresh(nullptr);
    }
    listen(tripObject->onEnemyHurtActionByCardAction, &CardDamagePanel::TripObjectOnCardAtkAbilityUnitAction);
    listen(tripObject->onRoundClearDataActionBefore, &CardDamagePanel::TripObjectOnRoundClearDataActionBefore);
    startButtons();
    dressForRegion();
    setShowState(mainData()->isPortrait() ? ShowState::Hide : ShowState::Show);
    setInfoState(InfoState::Total);
}

void CardDamagePanel::TripObjectOnRoundClearDataActionBefore() {
    // Only the round tally is emptied; the battle tally runs on across rounds.
    damageDatasByRound.clear();
    tryRefreshView();
}

void CardDamagePanel::startButtons() {
    listen(battleUI->damageHideBtn->btn()->onClick, [this] { setShowState(ShowState::Hide); });
    listen(battleUI->damageShowBtn->btn()->onClick, [this] { setShowState(ShowState::Show); });

    const auto startTab = [this](CommonBtn& tab, const std::string& caption, InfoState tally) {
        tab.countLabel->text = LocalizedUtils::StringForKey(caption);
        tab.node->setActive(false);
        // The tally is captured by value, since the parameter is gone by the time of a click.
        // Clicks count only while the panel is shown.
        listen(tab.onClickAction, [this, tally] {
            if (showState == ShowState::Show)
                setInfoState(tally);
        });
    };
    startTab(*roundBtn, "当前回合", InfoState::Round);
    startTab(*battleBtn, "当前战斗", InfoState::Total);
}

void CardDamagePanel::dressForRegion() {
    const EnemyRegionConfig* region = battleUI->region();
    for (const DamagePanelResourceData& look : resourDatas)
        if (region && look.id == region->id)
            bg->sprite = look.bg;
}

void CardDamagePanel::update() {
    // Ranking comes before the redraw below, so the rows are drawn from sorted tallies. The flag
    // is cleared in the same step, and many hits in one frame lead to a single ranking.
    if (std::exchange(needRefreshList, false))
        refreshList();
    if (!needRefreshView)
        return;
    // Time adds up only while a redraw is pending. With frames of 0.04 seconds the sum passes 0.1
    // on the third frame, which draws and starts again from zero.
    currentDelay += Time::deltaTime();
    if (currentDelay > RedrawInterval) {
        currentDelay = 0;
        needRefreshView = false;
        refreshView();
    }
}

void CardDamagePanel::stop() {
    unlistenAll();
    // Going back to None lets the next start apply its state, which setShowState would otherwise
    // ignore as unchanged.
    setShowState(ShowState::None);
    for (CardDamageCellNode* cell : std::exchange(cellNodeList, {})) {
        // Emptying the row stops its icon and drops its card before the pool can lend it out
        // again.
        cell->refresh(nullptr);
        CellPool::giveBack(DamageCellPool, cell);
    }
}

void CardDamagePanel::setShowState(ShowState state) {
    if (state == std::exchange(showState, state))
        return;
    battleUI->damageHideBtn->node->setActive(false);
    battleUI->damageShowBtn->node->setActive(false);
    animator->setBool("show", state == ShowState::Show);
}

void CardDamagePanel::setInfoState(InfoState state) {
    if (state != std::exchange(infoState, state))
        tryRefreshView();
}

void CardDamagePanel::TripObjectOnCardAtkAbilityUnitAction(UnitHurtParameters* hit) {
    // Hits that did no damage would only add empty entries to the ranking.
    if (hit->finalHurtValue <= 0)
        return;
    // Both tallies are fed whichever one is on display, so switching tabs needs no recount.
    damageDatasByRound.add(hit->sourceCard->cardData, hit->finalHurtValue);
    damageDatasByTotal.add(hit->sourceCard->cardData, hit->finalHurtValue);
    needRefreshList = true;
}

void CardDamagePanel::refreshList() {
    damageDatasByRound.rank();
    // Dead pieces leave the battle tally before it is ranked, so they take up no place in the
    // list. The round tally keeps them until it is cleared.
    damageDatasByTotal.dropDeadPieces();
    damageDatasByTotal.rank();
    tryRefreshView();
}

void CardDamagePanel::refreshView() {
    const auto& ranking = (infoState == InfoState::Round ? damageDatasByRound : damageDatasByTotal).ranking();
    emptyMark->setActive(ranking.empty());
    // With 3 entries and 5 rows, rows 0 to 2 are filled and the last two hidden. Entries beyond
    // the number of rows are not shown.
    for (size_t row = 0; row < cellNodeList.size(); ++row)
        cellNodeList[row]->refresh(row < ranking.size() ? &ranking[row] : nullptr);
}
