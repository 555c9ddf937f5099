/*
 * Offers relics from a character and gives the picked one to the hero straight away. start() deals
 * the cells and enters Stay, the only state that accepts a pick or a press of the close button. A
 * pick adds the relic, then enters Ani, which on the endless map waits for the relic to reach its
 * place and elsewhere closes at once. Close is the last step and shuts the window.
 */
#include "screens/choices/SelectRelicUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ListConvert.h"
#include "foundation/NodeAction.h"
#include "progression/NpcDataRoot.h"
#include "relics/RelicData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "runs/EndlessBattleObject.h"
#include "screens/choices/ChoiceCells.h"
#include "screens/maps/EndlessBattleMapUI.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

namespace {

constexpr int RelicsPerOffer = 3;
constexpr float LongestRelicWindowFade = 8.0f / 15;

} // namespace

SelectRelicUIData::SelectRelicUIData(BattleObject* controller, int relatedRelics, NpcDialogData* line)
    : battleObject(controller), relateCardCount(relatedRelics), dialogData(line) {}

void SelectRelicUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("tr", tr);
    fields("closeBtn", closeBtn);
}

void SelectRelicUI::start(IUIData* data) {
    BaseUI::start(data);
    const auto& offer = *as<SelectRelicUIData>(data);
    battleObject = offer.battleObject;
    setStage(battleObject->chapterData);
    speak(offer.dialogData, "小伙子，加油啊！");
    mainNode()->addAuto(this);
    closeBtn->countLabel->text = LocalizedUtils::StringForKey("返回");
    listen(closeBtn->onClickAction, &SelectRelicUI::clickCloseBtnAction);

    auto relics = chapterData->getSelectRelic(offer.relateCardCount, 1, RelicsPerOffer);
    // Trims the list to three at random, should the chapter return more.
    ListConvert::keepRandom(relics, RelicsPerOffer);
    for (RelicData* relic : relics)
        listen(ChoiceCells::add(selectCardNodes, tr, battleObject->heroActiveData(), relic)->onClickConfirmAction,
               &SelectRelicUI::OnClickConfirmAction);

    setRelicUIState(RelicUIState::Stay);
    // With nothing to choose the window closes again by itself.
    if (selectCardNodes.empty())
        closeUI();
}

void SelectRelicUI::stop() {
    NodeAction::stopAllActions(canvasGroup);
    setRelicUIState(RelicUIState::None);
    ChoiceCells::clear(selectCardNodes, this);
    TripUI::stop();
}

void SelectRelicUI::setRelicUIState(RelicUIState value) {
    // Entering the current state again does nothing, so the animation and the closing each run
    // once per entry.
    if (std::exchange(state, value) == value)
        return;
    if (value == RelicUIState::Ani)
        runAniState();
    else if (value == RelicUIState::Close)
        closeUI();
}

void SelectRelicUI::OnClickConfirmAction(ISelectCardData* data) {
    // The state alone is not enough: the close button shuts the window while it is still in Stay,
    // and a pick during that closing must not add a relic.
    if (state != RelicUIState::Stay || isClosing())
        return;
    // This call hands the relic over. The cell tells it where the relic starts, and the seconds it
    // returns set how long runAniState() keeps the window.
    aniDelay =
        battleObject->addRelicDataByRelicUI(ChoiceCells::find(selectCardNodes, data), as<RelicData>(data)).seconds;
    setRelicUIState(RelicUIState::Ani);
}

void SelectRelicUI::runAniState() {
    // Only the endless map has a column for the relic to fly to.
    const auto* endless = as<EndlessBattleObject>(battleObject);
    if (!endless) {
        setRelicUIState(RelicUIState::Close);
        return;
    }
    endless->mapUI->showMapView();
    // The fade takes half the delay, capped at 8/15 of a second: a delay of 0.8 fades in 0.4, a
    // delay of 2 in about 0.53. The map is thus visible for the rest of the flight.
    NodeAction::fadeTo(canvasGroup, 0, std::min(aniDelay / 2, LongestRelicWindowFade));
    NodeAction::runDelay(node, aniDelay, whileAlive(this, [this] { setRelicUIState(RelicUIState::Close); }));
}

void SelectRelicUI::clickCloseBtnAction() {
    // Ignored during Ani, where the delayed step closes the window itself.
    if (state == RelicUIState::Stay)
        closeUI();
}

void SelectRelicUI::tryTriggerAuto() {
    if (state != RelicUIState::Stay)
        return;
    if (const auto cell = ListConvert::getRandomOne(selectCardNodes))
        OnClickConfirmAction(cell->data);
    else
        closeUI();
}
