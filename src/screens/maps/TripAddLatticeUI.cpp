/*
 * Offers locked squares of the board for coins. start() fixes latticeCount, and the text, the
 * pictures, the price and the number unlocked all follow from it, so it must be set before any of
 * them is used. A click on the cost button pays, unlocks and closes; a change in coins only
 * refreshes that button.
 */
#include "screens/maps/TripAddLatticeUI.h"

#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "ui/CommonBtn.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int MostSquaresOnSale = 5;
constexpr int CoinsPerSquare = 60;

} // namespace

TripAddLatticeUIData::TripAddLatticeUIData(ChapterData* run) : chapterData(run) {}

void TripAddLatticeUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("title", title);
    fields("desc", desc);
    fields("costBtn", costBtn);
    fields("closeBtn", closeBtn);
    fields("squares", squares);
}

void TripAddLatticeUI::start(IUIData* data) {
    BaseUI::start(data);
    setStage(as<TripAddLatticeUIData>(data)->chapterData);
    const auto locked = filtered(chapterData->latticeDataList, [](const auto& square) { return square->isLocked(); });
    // Seven locked squares put five on sale for 300 coins; three put three on sale for 180.
    latticeCount = std::min(countOf(locked), MostSquaresOnSale);

    title->text = LocalizedUtils::StringForKey("开荒！");
    desc->text = LocalizedUtils::Format("花费{0}金币，解锁{1}个格子", cost(), latticeCount);
    showSquares();

    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(costBtn->btn()->onClick, &TripAddLatticeUI::clickConfirmAction);
    listen(heroActiveData()->onCoinChangeAction, &TripAddLatticeUI::refreshCostBtn);
    refreshCostBtn();
    mainNode()->addAuto(this);
}

void TripAddLatticeUI::showSquares() {
    // Pictures beyond the number on sale are hidden.
    for (int index = 0; index < countOf(squares); ++index) {
        squares[index]->node->setActive(index < latticeCount);
        squares[index]->sprite = CacheManager::loadSpriteByAssetBundle(chapterData->latticeUrl());
    }
}

int TripAddLatticeUI::cost() const {
    return latticeCount * CoinsPerSquare;
}

void TripAddLatticeUI::refreshCostBtn() {
    costBtn->refresh(static_cast<float>(cost()), static_cast<float>(heroActiveData()->coinCount()), {}, "coinIcon");
}

void TripAddLatticeUI::clickConfirmAction() {
    // The closing check comes before payment, so a second click while the window closes cannot
    // charge again. If payment fails, nothing is unlocked and the window stays open.
    if (isClosing() || !tryPay(cost()))
        return;
    chapterData->unlockLattices(latticeCount);
    closeUI();
}

void TripAddLatticeUI::tryTriggerAuto() {
    clickConfirmAction();
    // Closes the window even when the hero could not pay, so automatic play does not wait here.
    closeUI();
}
