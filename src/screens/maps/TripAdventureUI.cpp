/*
 * Runs an adventure as a chain of states: Select, ShowResult, CalculateResult, Over.
 * setAdventureUIState() is the one place where the state changes; it clears the old options,
 * switches the visible parts and starts the work of the new state. Clicks move the chain on from
 * Select and ShowResult, while the last two states follow within the same call. Player clicks and
 * automatic play share the same handlers.
 */
#include "screens/maps/TripAdventureUI.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"
#include "root/EducationNode.h"
#include "runs/AdventureConfig.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"

void TripAdventureSelectBtn::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("descLabel1", descLabel1);
    fields("descLabel2", descLabel2);
}

Button* TripAdventureSelectBtn::btn() const {
    return node->getComponent<Button>();
}

void TripAdventureSelectBtn::start(AdventureSelectConfig* option) {
    obj = option;
    descLabel1->text = option->getDesc1();
    descLabel2->text = option->getDesc2();
    // An option without a second text hides that label.
    descLabel2->node->setActive(!descLabel2->text.empty());
    listen(btn()->onClick, &TripAdventureSelectBtn::clickAction);
}

TripAdventureUIData::TripAdventureUIData(AdventureConfig* story) : adventureConfig(story) {}

void TripAdventureUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("descLabel", descLabel);
    fields("picture", picture);
    fields("selectBtnParentTr", selectBtnParentTr);
    fields("confirmBtn", confirmBtn);
    fields("selectBtnTemplate", selectBtnTemplate);
}

void TripAdventureUI::start(IUIData* data) {
    BaseUI::start(data);
    setStage(runningChapter());
    adventureConfig = as<TripAdventureUIData>(data)->adventureConfig;
    descLabel->text = LocalizedUtils::StringForKey(adventureConfig->desc);
    // Without a sprite for this id, the picture stays as it was.
    if (Sprite* scene = CacheManager::loadSpriteByAssetBundle("adventure" + std::to_string(adventureConfig->id)))
        picture->sprite = scene;
    confirmBtn->countLabel->text = LocalizedUtils::StringForKey("确认");
    listen(confirmBtn->onClickAction, &TripAdventureUI::clickConfirmBtn);
    // A story with nothing to choose is only read, and confirmed.
    setAdventureUIState(adventureConfig->selectList.empty() ? AdventureUIState::ShowResult : AdventureUIState::Select);
    mainNode()->addAuto(this);
}

void TripAdventureUI::stop() {
    // Gives the option buttons back before the base class stops, and leaves the state at None so
    // that a later start() is not taken for a repeat.
    setAdventureUIState(AdventureUIState::None);
    TripUI::stop();
}

void TripAdventureUI::setAdventureUIState(AdventureUIState value) {
    // The new value is stored before the comparison, and asking for the current state again does
    // nothing, so no result is applied twice.
    if (std::exchange(state, value) == value)
        return;
    // Runs on each change of state, as only Select shows options and it borrows them afresh.
    releaseOptions();
    selectBtnParentTr->setActive(value == AdventureUIState::Select);
    confirmBtn->node->setActive(value == AdventureUIState::ShowResult);
    switch (value) {
    case AdventureUIState::Select:
        return showOptions();
    case AdventureUIState::ShowResult:
        return showResult();
    case AdventureUIState::CalculateResult:
        return confirmResultAction();
    case AdventureUIState::Over:
        return closeUI();
    case AdventureUIState::None:
        return;
    }
}

void TripAdventureUI::showOptions() {
    for (AdventureSelectConfig* option : adventureConfig->selectList) {
        auto* button = CellPool::lend<TripAdventureSelectBtn>(selectBtnTemplate, selectBtnParentTr);
        button->start(option);
        listen(button->onClickAction, &TripAdventureUI::BtnOnClickAction);
        selectBtnList.emplace_back(button);
    }
}

void TripAdventureUI::releaseOptions() {
    for (TripAdventureSelectBtn* button : std::exchange(selectBtnList, {})) {
        // The window's listener must go before the button returns to the pool; otherwise a button
        // borrowed again could report one click twice.
        unlisten(button->onClickAction);
        button->stop();
        CellPool::giveBack(selectBtnTemplate, button);
    }
}

void TripAdventureUI::BtnOnClickAction(AdventureSelectConfig* option) {
    // Only the first choice counts: once the state has left Select, further clicks are dropped.
    if (state != AdventureUIState::Select || isClosing())
        return;
    // The option's own effects come before its result is drawn; those of the result wait for
    // confirmation.
    apply(option->eftConfigs);
    currentSelectResultConfig = ListConvert::getRandomOneByWeight(option->resultList);
    setAdventureUIState(AdventureUIState::ShowResult);
}

void TripAdventureUI::showResult() {
    // With no result, the label keeps the story text.
    if (currentSelectResultConfig)
        descLabel->text = currentSelectResultConfig->getDesc();
}

void TripAdventureUI::clickConfirmBtn() {
    if (state == AdventureUIState::ShowResult && !isClosing())
        setAdventureUIState(AdventureUIState::CalculateResult);
}

// Applies the result and moves straight to Over, which closes the window. This call is nested
// inside the change to CalculateResult.
void TripAdventureUI::confirmResultAction() {
    if (currentSelectResultConfig)
        apply(currentSelectResultConfig->eftConfigs);
    setAdventureUIState(AdventureUIState::Over);
}

void TripAdventureUI::apply(const Refs<AdventureEftConfig>& effects) const {
    for (AdventureEftConfig* effect : effects)
        if (effect->checkCanTrigger(heroActiveData()))
            effect->triggerEft(heroActiveData());
}

// Takes one step per call: the first picks an option, the next confirms the result. In Select
// there is at least one button, because start() sends a story without options straight to
// ShowResult.
void TripAdventureUI::tryTriggerAuto() {
    if (state == AdventureUIState::Select)
        ListConvert::getRandomOne(selectBtnList)->dummyClick();
    else
        clickConfirmBtn();
}
