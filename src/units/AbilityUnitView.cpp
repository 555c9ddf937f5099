/*
 * Connects a unit's numbers with what the player sees of it: figure, health bar, damage labels,
 * info rows and act icons. popObject takes the pooled pieces, startView subscribes the refresh
 * methods and runs each once, and stopView and pushObject undo this. Changes to health, life and
 * the damage totals raise flags that updateView works off, while the other bound values redraw at
 * once. The act info panel has its own small state machine, started by startActView and ended by
 * stopActView.
 */
#include "units/AbilityUnit.h"

#include "battle/TripObject_Battle.h"
#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "engine/figure/Figure.h"
#include "engine/widgets/Layout.h"
#include "foundation/NodeAction.h"
#include "progression/AbilityUnitCacheData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/BossRewardData.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnitActInfoNode.h"
#include "units/AbilityUnitActNode.h"
#include "units/AbilityUnitNode.h"
#include "units/SkeletalAnimationLoader.h"

namespace {

// Popping and pushing must name the same pool, or returned nodes would not be found again.
constexpr auto UnitNodePool = "AbilityUnitNode";
/// Each figure starts somewhere within so many seconds of its idle loop, so that twins do not move in step.
constexpr float IdleSpread = 10;

/// A row that tells by how many percent a rate lies above or below 1.
void showRateRow(AbilityUnitActInfoNode& row, const std::string& text, float difference) {
    // A difference of 0.25 is shown as 25. The sign also decides visibility, so callers pass
    // opposite differences to a pair of rows and at most one of them shows.
    const std::string percent = ObjectConvert::toMPString(roundHalfEven(difference * 100));
    row.refresh(LocalizedUtils::Format(text, percent), difference > 0);
}

// The info rows and the act icons both draw on this filter, so the panel explains the same rewards
// that have an icon.
Refs<BossRewardData> shownBossRewards(const AbilityUnitActiveData& data) {
    return filtered(data.bossRewardDataList, [](BossRewardData* reward) { return reward->checkShowInNode(); });
}

} // namespace

HealthBar* AbilityUnit::healthBar() const {
    return unitNode->healthBar;
}

void AbilityUnit::popObject() {
    // The node comes first, since the figure stands on its saRoot and the info rows hang under its
    // actInfoTr.
    unitNode = CacheManager::popCompent<AbilityUnitNode>(UnitNodePool, mainNode->abilityUnitNode(), parent());
    viewObject = unitNode->node;
    sa = unitNode->dress(abilityUnitConfig());
    sa->advance(FloatConvert::toCCRandom01(IdleSpread));

    armorInfoNode = popInfoRow(UnitParameterType::Armor);
    atkInfoNode = popInfoRow(UnitParameterType::Atk);
    addAtkInfoNode = popInfoRow(UnitParameterType::AddAtkRateTemp);
    reduceAtkInfoNode = popInfoRow(UnitParameterType::ReduceAtkRateTemp);
    addHurtDamageInfoNode = popInfoRow(UnitParameterType::AddHurtRateTemp);
    reduceHurtDamageInfoNode = popInfoRow(UnitParameterType::ReduceHurtRateTemp);
    dodgeInfoNode = popInfoRow(UnitParameterType::AddDodgeRateTemp);
}

Ref<AbilityUnitActInfoNode> AbilityUnit::popInfoRow(UnitParameterType iconType) {
    AbilityUnitActInfoNode* row = mainNode->popAbilityUnitActInfoNode(unitNode->actInfoTr);
    // The text stays empty at first. The row's own refresh method writes it when startView runs
    // the bindings, and this call only supplies the icon for the parameter.
    row->refresh({}, CacheManager::loadSpriteByAssetBundle(AbilityUnitCacheData::ParameterIconUrl.at(iconType)),
                 /*show=*/true);
    return row;
}

void AbilityUnit::pushObject() {
    // Everything borrowed for the node goes back before the node itself, so its next user does not
    // find this unit's rows or figure under it. Each field is emptied in the same step.
    for (auto* row : {&atkInfoNode, &armorInfoNode, &addAtkInfoNode, &reduceAtkInfoNode, &addHurtDamageInfoNode,
                      &reduceHurtDamageInfoNode, &dodgeInfoNode})
        mainNode->pushAbilityUnitActInfoNode(std::exchange(*row, nullptr));
    SkeletalAnimationLoader::remove(std::exchange(sa, nullptr));
    // An action still running would go on moving the node after it has returned to the pool. This
    // needs viewObject, so the field is cleared afterwards.
    NodeAction::stopAllActions(viewObject);
    NodeAction::stopAllActions(unitNode->saRoot);
    viewObject = nullptr;
    // The unitNode field keeps its value, unlike viewObject, so whatever may run after this has to
    // check isOver first, as playHurtAni does.
    CacheManager::pushCompent(UnitNodePool, unitNode);
}

// One table serves both startView and stopView, so a binding added here is subscribed and removed
// without further changes. The events are looked up anew on each call, which means activeData and
// tripObject must still be the same objects when the view stops.
std::vector<AbilityUnit::ViewBinding> AbilityUnit::viewBindings() {
    AbilityUnitActiveData& data = *activeData;
    return {
        {data.onHealthChangeAction, &AbilityUnit::markHealthBar},
        {data.onLifeChangeAction, &AbilityUnit::markHealthBar},
        {data.onTempHealthChangeAction, &AbilityUnit::refreshTempHealthView},
        {data.onDefenceChangeAction, &AbilityUnit::DefenceObjOnValueChangeAction},
        {data.onArmorChangeAction, &AbilityUnit::ActiveDataOnArmorChangeAction},
        {data.onAtkValueChangeAction, &AbilityUnit::refreshAtkView},
        {data.onHurtRateChangeAction, &AbilityUnit::ActiveDataOnHurtRateChangeAction},
        {data.onAtkRateChangeAction, &AbilityUnit::ActiveDataOnAtkRateChangeAction},
        {data.onDodgeChangeAction, &AbilityUnit::ActiveDataOnDodgeChangeAction},
        {onAddActObjectAction, &AbilityUnit::refreshAtkView},
        {onRemoveActObjectAction, &AbilityUnit::refreshAtkView},
        {tripObject()->onStateChangeAction, &AbilityUnit::TripObjectOnStateChangeAction},
    };
}

void AbilityUnit::startView() {
    for (const ViewBinding& binding : viewBindings()) {
        // Running the refresh right after subscribing fills the view with the current values
        // instead of leaving it blank until the first change. For the state change binding this
        // also sets preHealth to the present health and may reset the damage totals.
        binding.event.add(this, binding.refresh);
        (this->*binding.refresh)();
    }
    refreshTotalHurtValueView();
    refreshTotalCriticalValueView();

    for (const BossRewardData* reward : shownBossRewards(*activeData)) {
        bossRewardNodeList.push_back(mainNode->popAbilityUnitActInfoNode(unitNode->actInfoTr));
        bossRewardNodeList.back()->refresh(reward->selectDesc(), reward->iconSprite(), reward->bgSprite(),
                                           /*show=*/true);
    }
}

void AbilityUnit::updateView() {
    // The flag is lowered before the redraw, so a change made during the redraw raises it again
    // and is handled by the next update.
    if (std::exchange(needRefreshTotalCriticalValueView, false))
        refreshTotalCriticalValueView();
    if (std::exchange(needRefreshTotalHurtValueView, false))
        refreshTotalHurtValueView();
    if (std::exchange(needRefreshHealthBar, false))
        refreshHealthView();
}

void AbilityUnit::stopView() {
    // The list is emptied before its rows are handed back, so a later startView begins with a
    // fresh one.
    for (AbilityUnitActInfoNode* row : std::exchange(bossRewardNodeList, {}))
        mainNode->pushAbilityUnitActInfoNode(row);
    NodeAction::stopAllActions(unitNode->hurtLabel->node);
    healthBar()->clear();
    for (const ViewBinding& binding : viewBindings())
        binding.event.remove(this, binding.refresh);
}

void AbilityUnit::startActView() {
    for (BossRewardData* reward : shownBossRewards(*activeData)) {
        actNodeList.push_back(mainNode->popAbilityUnitActNode(unitNode->actNodeTr));
        actNodeList.back()->startByCardData(reward);
    }
    // In portrait a click toggles the panel; otherwise it follows the pointer as it enters and
    // leaves the node.
    if (mainData->isPortrait()) {
        unitNode->onClickAction.add(
            this, [this] { _showActInfoState == ShowActInfoState::Show ? hideActInfoPanel() : showActInfoPanel(); });
    } else {
        unitNode->onPointerEnterAction.add(this, &AbilityUnit::showActInfoPanel);
        unitNode->onPointerExitAction.add(this, &AbilityUnit::hideActInfoPanel);
    }
    // Leaving None is what lets showActInfoPanel work, as it acts only from Hide.
    setShowActInfoState(ShowActInfoState::Hide);
}

void AbilityUnit::stopActView() {
    // All three events are cleared, so it does not matter which branch startActView took or
    // whether the orientation has changed since.
    unitNode->onClickAction.removeAll(this);
    unitNode->onPointerEnterAction.removeAll(this);
    unitNode->onPointerExitAction.removeAll(this);
    for (AbilityUnitActNode* icon : std::exchange(actNodeList, {})) {
        icon->stopByData();
        mainNode->pushAbilityUnitActNode(icon);
    }
    // From None neither showing nor hiding does anything, so the panel stays shut until
    // startActView runs again. Setting it here also hides a panel that was open.
    setShowActInfoState(ShowActInfoState::None);
}

void AbilityUnit::showActInfoPanel() {
    if (canShowActInfoPanel() && _showActInfoState == ShowActInfoState::Hide)
        setShowActInfoState(ShowActInfoState::Show);
}

void AbilityUnit::hideActInfoPanel() {
    if (canShowActInfoPanel() && _showActInfoState == ShowActInfoState::Show)
        setShowActInfoState(ShowActInfoState::Hide);
}

void AbilityUnit::setShowActInfoState(ShowActInfoState state) {
    // The new state is stored even as the old one is compared, and an unchanged state skips the
    // layout work.
    if (state == std::exchange(_showActInfoState, state))
        return;
    Node* panel = unitNode->actInfoTr;
    // With nothing to tell, there would only be an empty frame.
    const bool hasRows = std::ranges::any_of(panel->children(), [](Node* row) { return row->activeSelf(); });
    panel->setActive(state == ShowActInfoState::Show && hasRows);
    // The height read below is only current once the layout has been rebuilt with the rows now
    // active.
    Layout::rebuild(panel);
    // Only the part by which the panel is taller than the node moves it down: a height of 300
    // against 200 gives -100, and one of 150 gives 0.
    panel->setAnchoredPosition({0, -std::max(0.0f, panel->size().y - unitNode->node->size().y)});
}

void AbilityUnit::TripObjectOnStateChangeAction() {
    // The bar is given the health at the last state change along with the present one. Both are
    // equal here, so the next losses are measured from this point.
    preHealth = activeData->currentHp();
    refreshHealthView();
    // Later rounds pass the wait for the roll so fast that the first step after it is all that is heard of.
    const TripObject_Battle& fight = *tripObject();
    const bool roundBegins =
        fight.isInWaitToRollState() || fight.baseState() == TripObject_Battle::TripBattleStatus::CostCardLife;
    // The totals start again at the beginning of a round and again when the enemies act, so the
    // labels tell the damage of the current stretch and not of the whole fight.
    if (roundBegins || fight.isInEnemyActState()) {
        setTotalHurtValue(0);
        setTotalCriticalValue(0);
    }
}

void AbilityUnit::refreshHealthView() {
    healthBar()->refreshValue(maxHp(), activeData->currentHp(), preHealth, activeData->life(),
                              abilityUnitConfig()->localizedName(), /*needAni=*/true);
}

void AbilityUnit::refreshTempHealthView() {
    healthBar()->refreshTempHpValue(maxHp(), activeData->currentHpTemp());
}

void AbilityUnit::DefenceObjOnValueChangeAction() {
    healthBar()->refreshDefence(defence());
}

void AbilityUnit::refreshTotalHurtValueView() {
    unitNode->hurtLabel->text = "-" + ObjectConvert::toMPString(_totalHurtValue);
    // At zero the label is hidden, as it would otherwise read "-0".
    unitNode->hurtLabel->node->setActive(_totalHurtValue > 0);
}

void AbilityUnit::refreshTotalCriticalValueView() {
    unitNode->criticalLabel->text = LocalizedUtils::Format("暴击 {0}", ObjectConvert::toMPString(_totalCriticalValue));
    unitNode->criticalLabel->node->setActive(_totalCriticalValue > 0);
}

std::string AbilityUnit::atkInfoDesc() const {
    return LocalizedUtils::Format("攻击力<color=#ff6600>{0}</color>", ObjectConvert::toMPString(atkValue()));
}

void AbilityUnit::refreshAtkView() {
    // The row needs both a positive attack and an act that attacks, which is why adding or
    // removing an act also leads here.
    atkInfoNode->refresh(atkInfoDesc(), atkValue() > 0 && hasAtkObject());
}

void AbilityUnit::ActiveDataOnArmorChangeAction() {
    const float armor = activeData->armorValue();
    // The rate is the share of damage that gets through, so the row shows its complement: a rate
    // of 0.75 reads as 25%.
    const int percentTaken = roundToInt(100 - activeData->armorHurtRate() * 100);
    armorInfoNode->refresh(LocalizedUtils::Format("护甲：{0}，伤害减免：{1}%", armor, percentTaken), armor > 0);
}

void AbilityUnit::ActiveDataOnAtkRateChangeAction() {
    const float rate = activeData->atkRate();
    // A rate of 1.5 shows 50 in the first row and hides the second; 0.5 does the reverse, and
    // exactly 1 hides both.
    showRateRow(*addAtkInfoNode, "攻击力提升<color=#FF6600>{0}%</color>", rate - 1);
    showRateRow(*reduceAtkInfoNode, "攻击力降低<color=#EC2323>{0}%</color>", 1 - rate);
}

void AbilityUnit::ActiveDataOnHurtRateChangeAction() {
    const float rate = activeData->hurtRate();
    // Here a rate above 1 is bad for the unit, so the colours are the reverse of those in the
    // attack rows.
    showRateRow(*addHurtDamageInfoNode, "受到的伤害提升<color=#EC2323>{0}%</color>", rate - 1);
    showRateRow(*reduceHurtDamageInfoNode, "受到的伤害降低<color=#FF6600>{0}%</color>", 1 - rate);
}

void AbilityUnit::ActiveDataOnDodgeChangeAction() {
    const float chance = activeData->dodgeRate();
    // The chance is a fraction, so 0.25 reads as 25%.
    dodgeInfoNode->refresh(LocalizedUtils::Format("闪避：{0}%", ObjectConvert::toMPString(chance * 100)), chance > 0);
}
