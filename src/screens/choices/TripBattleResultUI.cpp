/*
 * Fills the window shown after a fight with a title, a row of rewards and a ranking of pieces by
 * damage. The opener's data comes in through start, which sets the texts, then lends a cell from a
 * pool for each reward and each ranked piece, and last signs up with the main node for automatic
 * play. Both cell lists hold what was lent, and stop uses them to give the cells back. A click on
 * the close button and the automatic trigger end the window in the same way, through closeUI.
 */
#include "screens/choices/TripBattleResultUI.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/LayoutGroup.h"
#include "foundation/ObjectConvert.h"
#include "foundation/StringConvert.h"
#include "pieces/CardData.h"
#include "root/EducationNode.h"
#include "runs/TripConfig_Battle.h"
#include "screens/choices/BattleRewardData.h"
#include "screens/widgets/CardNode.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"

namespace {

// The name is the key of the pool, so lending and stopAll must use the same one.
constexpr const char* RewardCellPool = "TripBattleRewardCellNode";
constexpr const char* DamageCellPool = "TripBattleDamageCellNode";

} // namespace

TripBattleResultUIData::TripBattleResultUIData(bool won, TripConfig_Battle* trip,
                                               Refs<TripObject_Battle::CardDamageData> damages,
                                               Refs<BattleRewardData> rewards)
    : isWin(won), tripConfig(trip), damageDataList(std::move(damages)), rewardDatas(std::move(rewards)) {}

void TripBattleRewardCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cardNode", cardNode);
    fields("fgIcon", fgIcon);
    fields("countLabel", countLabel);
}

// Cells are lent again and again, so the label and the corner icon are switched on or off for each
// reward rather than left as the last one set them. A value of 3 reads "x3"; at 0 or below the
// label is hidden.
void TripBattleRewardCellNode::start(BattleRewardData* reward) {
    rewardData = reward;
    cardNode->startByData(reward, {.showPreviewDataByClick = true});
    countLabel->text = "x" + ObjectConvert::toMPString(reward->value);
    countLabel->node->setActive(reward->value > 0);
    const bool hasCornerIcon = !StringConvert::IsNullOrEmpty(reward->fgUrl());
    fgIcon->node->setActive(hasCornerIcon);
    if (hasCornerIcon)
        fgIcon->sprite = CacheManager::loadSpriteByAssetBundle(reward->fgUrl());
}

void TripBattleRewardCellNode::stop() {
    cardNode->stopByData();
    rewardData = nullptr;
}

void TripBattleDamageCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cardNode", cardNode);
    fields("countLabel", countLabel);
}

// The damage is rounded to a whole number, halves going to the even neighbour: 2.5 shows as 2 and
// 3.5 as 4.
void TripBattleDamageCellNode::start(CardData* cardData, float value) {
    cardNode->startByData(cardData, {.showPreviewDataByClick = true});
    countLabel->text = ObjectConvert::toMPString(roundHalfEven(value));
}

void TripBattleDamageCellNode::stop() {
    cardNode->stopByData();
}

void TripBattleResultUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("getRewardLabel", getRewardLabel);
    fields("damageTitel", damageTitel);
    fields("closeBtn", closeBtn);
    fields("tr", tr);
    fields("damageTr", damageTr);
    fields("cellTemplate", cellTemplate);
    fields("damageCellTemplate", damageCellTemplate);
}

void TripBattleResultUI::start(IUIData* data) {
    BaseUI::start(data);
    auto& result = *as<TripBattleResultUIData>(data);
    using LocalizedUtils::StringForKey;
    titleLabel->text = StringForKey(result.isWin ? "战斗胜利!" : "战斗失败");
    getRewardLabel->text = StringForKey("获得奖励");
    damageTitel->text = StringForKey("伤害统计");
    closeBtn->countLabel->text = StringForKey("确定");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);

    showRewards(result.rewardDatas);
    showDamageRanking(result.damageDataList);
    // Comes last, so that the window is filled before automatic play can close it. It must be
    // matched by removeAuto in stop.
    mainNode()->addAuto(this);
}

void TripBattleResultUI::showRewards(const Refs<BattleRewardData>& rewards) {
    // The row squeezes its cells together when they would not fit.
    for (BattleRewardData* reward : rewards) {
        auto* cell = CellPool::lend<TripBattleRewardCellNode>(RewardCellPool, cellTemplate, tr->node);
        cell->start(reward);
        cellNodeList.emplace_back(cell);
    }
}

void TripBattleResultUI::showDamageRanking(Refs<TripObject_Battle::CardDamageData>& damages) {
    // Sorts the list inside the opener's data, not a copy. Equal values keep their order: 30, 50,
    // 30 becomes 50, 30, 30, with the first 30 still ahead of the other.
    std::ranges::stable_sort(damages, [](const auto& a, const auto& b) { return a->value > b->value; });
    for (const auto& damage : damages) {
        // A piece with no health left gets no row, however much damage it dealt.
        if (damage->cardData->currentHealth <= 0)
            continue;
        auto* cell = CellPool::lend<TripBattleDamageCellNode>(DamageCellPool, damageCellTemplate, damageTr);
        cell->start(damage->cardData, damage->value);
        damageCellNodeList.emplace_back(cell);
    }
}

void TripBattleResultUI::stop() {
    mainNode()->removeAuto(this);
    CellPool::stopAll(DamageCellPool, damageCellNodeList);
    CellPool::stopAll(RewardCellPool, cellNodeList);
    BaseUI::stop();
}

void TripBattleResultUI::tryTriggerAuto() {
    closeUI();
}
