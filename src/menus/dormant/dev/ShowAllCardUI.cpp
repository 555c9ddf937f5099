/*
 * Shows the game's content as clickable cells, one tab at a time. Each tab is a state of the base
 * UI: entering it runs a fill method that makes one cell per entry through addCell, and leaving it
 * runs clearCells. The cells are borrowed from a pool on mainNode() and listed in nodes, which is
 * how they find their way back. A click goes to handToHero or preview, depending on whether a run
 * exists at that moment.
 */
#include "menus/dormant/dev/ShowAllCardUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardAffixesData.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/BossRewardConfigRoot.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "screens/popups/PreviewSelectCardUI.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

namespace {
// Picks the way of giving by the entry's actual type. An entry that matches none of the three
// types is left alone, without a tip.
void handToHero(BattleObject& run, ISelectCardData* entry) {
    AbilityUnitActiveData* hero = run.heroActiveData();
    if (const auto* piece = as<CardData>(entry)) {
        // Asks the config for a piece instead of handing over the one in the cell, which still
        // belongs to the list. Relics below are treated the same way.
        hero->addNewCard(piece->config->getCardData());
        UIManager::showTipUI("添加棋子:" + entry->selectName());
    } else if (const auto* relic = as<RelicData>(entry)) {
        // A temporary relic also passes the cast to RelicData, so this narrower test is needed to
        // send it through the hero's separate call.
        if (as<TempRelicData>(entry))
            hero->addTempRelic(relic->config->getTempRelicData());
        else
            hero->addRelicData(relic->config->getRelicData());
        UIManager::showTipUI("添加圣物:" + entry->selectName());
    } else if (auto* affix = as<CardAffixesData>(entry)) {
        const Refs<CardData> owned = run.chapterData->getAllOwnCardData(/*containAttach=*/false);
        // With no piece to carry the affix there is nothing to draw from, so the click ends here
        // without a tip.
        if (owned.empty())
            return;
        CardData* bearer = ListConvert::getRandomOne(owned);
        // A mark follows its bearer's level, so two clicks must not share one.
        bearer->addMarkAffixesData(affix->copy());
        UIManager::showTipUI("向一个" + bearer->config->name() + "添加附魔:");
    }
}
} // namespace

void ShowAllCardUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("tr", tr);
    fields("closeBtn", closeBtn);
    fields("cardBtn", cardBtn);
    fields("advanceCardBtn", advanceCardBtn);
    fields("relicBtn", relicBtn);
    fields("advanceRelicBtn", advanceRelicBtn);
    fields("affixesBtn", affixesBtn);
    fields("bossRewardBtn", bossRewardBtn);
}

// The flag is a template argument and not a parameter, so that each variant is a method without
// arguments, the form addTab accepts as fill.
template <bool Advanced>
void ShowAllCardUI::showPieces() {
    for (CardConfig* kind : mainData()->cardConfigRoot()->configList) {
        if (kind->isAdvancedCard() != Advanced)
            continue;
        const Ref<CardData> piece = kind->getCardData();
        // Shows a piece at the level where it unlocks, but at least at 1: an unlockLevel of 0
        // gives 1, and 3 stays 3.
        piece->setBaseLevel(std::max(kind->unlockLevel, 1));
        addCell(piece);
    }
}

template <bool Advanced>
void ShowAllCardUI::showRelics() {
    const RelicConfigRoot* relics = mainData()->relicConfigRoot();
    for (RelicConfig* kind : relics->configList) {
        if (kind->isAdvancedRelic() != Advanced)
            continue;
        // Whether a relic is temporary is decided by its id in the root's table. The data type
        // chosen here is what handToHero later tests.
        if (relics->tempRelicConfigs.contains(kind->id))
            addCell(kind->getTempRelicData());
        else
            addCell(kind->getRelicData());
    }
}

void ShowAllCardUI::showAffixes() {
    for (CardAffixesConfig* kind : mainData()->cardAffixesConfigRoot()->configList)
        addCell(kind->getAffixesData(1));
}

void ShowAllCardUI::showBossRewards() {
    for (BossRewardConfig* kind : mainData()->bossRewardConfigRoot()->configList)
        addCell(kind->getBossRewradData());
}

void ShowAllCardUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    listen(closeBtn->onClick, &BaseUI::closeUI);
    addTab(cardBtn, "棋子", UIState::Card, &ShowAllCardUI::showPieces<false>);
    addTab(advanceCardBtn, "进阶棋子", UIState::AdvanceCard, &ShowAllCardUI::showPieces<true>);
    addTab(relicBtn, "圣物", UIState::Relic, &ShowAllCardUI::showRelics<false>);
    addTab(advanceRelicBtn, "进阶圣物", UIState::AdvanceRelic, &ShowAllCardUI::showRelics<true>);
    addTab(affixesBtn, "词缀", UIState::CardAffixes, &ShowAllCardUI::showAffixes);
    addTab(bossRewardBtn, "Boss奖励", UIState::BossReward, &ShowAllCardUI::showBossRewards);
    // Must follow the addTab calls: entering Card runs the fill registered for it, and before that
    // there would be nothing to run.
    setBaseState(UIState::Card);
}

void ShowAllCardUI::stop() {
    // None has no tab, so this just leaves the current one. Its leave handler returns the cells to
    // the pool before the base class stops.
    setBaseState(UIState::None);
    BaseUI::stop();
}

// Binds a button, a state and a fill method together. Switching relies on the old state being left
// before the new one is entered; the other way round, clearCells would also take away the cells
// just added.
void ShowAllCardUI::addTab(CommonBtn* button, const char* label, int state, void (ShowAllCardUI::*fill)()) {
    button->countLabel->text = LocalizedUtils::StringForKey(label);
    listen(button->onClickAction, [this, state] { setBaseState(state); });
    onEnter(state, fill);
    onLeave(state, &ShowAllCardUI::clearCells);
}

void ShowAllCardUI::addCell(ISelectCardData* entry) {
    SelectCardNode* cell = mainNode()->popSelectCardNode(tr);
    cell->startByCardData(nullptr, entry);
    listen(cell->onClickConfirmAction, &ShowAllCardUI::CellOnClickConfirmAction);
    // Needed for the way back: clearCells returns just what is listed here, and preview searches
    // the same list.
    nodes.emplace_back(cell);
}

void ShowAllCardUI::clearCells() {
    // The exchange empties nodes before the first cell is handed back, so the list doesn't hold
    // cells that are already in the pool.
    for (SelectCardNode* cell : std::exchange(nodes, {})) {
        // A pooled cell is used again elsewhere, and a listener left on it would still call this
        // window.
        unlisten(cell->onClickConfirmAction);
        cell->stopByCardData();
        mainNode()->pushSelectCardNode(cell);
    }
}

void ShowAllCardUI::CellOnClickConfirmAction(ISelectCardData* entry) {
    if (BattleObject* run = mainNode()->battleObject)
        handToHero(*run, entry);
    else
        preview(entry);
}

void ShowAllCardUI::preview(ISelectCardData* entry) const {
    // Finds the clicked cell by the identity of its entry, so that the preview can open at its
    // place on screen. Without a match the point is (0, 0).
    const SelectCardNode* cell = firstWhere(nodes, [entry](SelectCardNode* each) { return each->data == entry; });
    const Vec2 point = cell ? Camera::main()->worldToScreen(cell->node->position()) : Vec2(0);
    UIManager::Instance()->OpenUI<PreviewSelectCardUI>(
        create<PreviewSelectCardUIData>(entry, point.x, point.y, nullptr));
}
