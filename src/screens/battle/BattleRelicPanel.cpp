/*
 * Lends a pooled cell for each relic and lays the cells out in a grid that adapts to their number.
 * Adding and removing both end in arrangeTiles, which picks the column count and scale and then
 * lets refreshCardNodeSpace set the gaps. The card node returned on adding is the key by which the
 * cell is found again on removal.
 */
#include "screens/battle/BattleRelicPanel.h"

#include "data/LocalizedUtils.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/LayoutGroup.h"
#include "foundation/NodeAction.h"
#include "root/EducationData.h"
#include "root/GameCtrl.h"
#include "screens/battle/BattleBottomBtn.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/CellPool.h"
#include "units/EnemyRegionConfig.h"

namespace {

constexpr auto RelicCellPool = "BattleRelicCellNode";
constexpr int MostRelicRows = 8;
/// So many columns fit side by side; more overlap.
constexpr int RoomyRelicColumns = 7;
constexpr float RelicGap = 3;

// Gaps lie between columns, so there is one fewer than columns: 7 columns of width 100 take 700 +
// 18 = 718.
float widthOfColumns(int columns, float cellWidth) {
    return cellWidth * static_cast<float>(columns) + RelicGap * static_cast<float>(columns - 1);
}

} // namespace

void BattleRelicPanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("title", title);
    fields("tr", tr);
    fields("cellTemplate", cellTemplate);
    fields("animator", animator);
    fields("bg", bg);
    fields("emptyMark", emptyMark);
}

void BattleRelicPanel::start(BattleUI* screen) {
    battleUI = screen;
    title->text = LocalizedUtils::StringForKey("圣物");
    node->setActive(true);
    listen(screen->relicHideBtn->btn()->onClick, [this] { setShowState(ShowState::Hide); });
    listen(screen->relicShowBtn->btn()->onClick, [this] { setShowState(ShowState::Show); });
    // Without a region, or without a sprite for its id, the background keeps the image it had.
    if (const EnemyRegionConfig* region = screen->region())
        if (Sprite* regionBg = GameCtrl::getSprite("RelicBg" + std::to_string(region->id)))
            bg->sprite = regionBg;
    setShowState(mainData()->isPortrait() ? ShowState::Hide : ShowState::Show);
}

void BattleRelicPanel::setShowState(ShowState state) {
    if (state == std::exchange(_showState, state))
        return;
    battleUI->relicHideBtn->node->setActive(false);
    battleUI->relicShowBtn->node->setActive(false);
    animator->setBool("show", true);
}

CardNode* BattleRelicPanel::addCardNodeByRelic(ISelectCardData* data) {
    auto* cell = CellPool::lend<BattleRelicCellNode>(RelicCellPool, cellTemplate, tr->node);
    cell->start(data);
    cellNodeList.push_back(cell);
    arrangeTiles();
    return cell->cardNode;
}

void BattleRelicPanel::removeCardNodeByRelic(CardNode* cardNode) {
    NodeAction::stopAllActions(cardNode->node);
    // The caller knows only the card node, so the owning cell is searched for. An unknown node
    // leaves the list untouched.
    BattleRelicCellNode* cell = firstWhere(cellNodeList, [&](const auto& each) { return each->cardNode == cardNode; });
    if (!cell)
        return;
    // The cell is stopped before it goes back to the pool, so that it carries no listeners or
    // relic into its next use.
    cell->stop();
    removeFirst(cellNodeList, cell);
    CellPool::giveBack(RelicCellPool, cell);
    arrangeTiles();
}

void BattleRelicPanel::arrangeTiles() {
    // The grid is laid out for a full panel. A handful of relics is shown larger, in fewer columns.
    constexpr int FewestColumns = 4;
    const int count = countOf(cellNodeList);
    emptyMark->setActive(count == 0);
    int columns = FewestColumns;
    // Integer division gives the rows that fit at each scale: 4 columns hold 4 * 4 = 16 tiles, 5
    // hold 25 and 6 hold 36. So 17 relics take 5 columns.
    while (columns < RoomyRelicColumns && count > columns * (columns * MostRelicRows / RoomyRelicColumns))
        ++columns;
    tr->node->setLocalScale(widthOfColumns(RoomyRelicColumns, tr->cellSize().x) /
                            widthOfColumns(columns, tr->cellSize().x));
    // Past 56 tiles the row limit decides: 57 give (57 + 7) / 8 = 8 columns. This must be set
    // before refreshCardNodeSpace, which reads it.
    tr->columns = std::max(columns, (count + MostRelicRows - 1) / MostRelicRows);
    refreshCardNodeSpace();
    tr->node->invalidateLayout();
}

void BattleRelicPanel::refreshCardNodeSpace() {
    const int columns = tr->columns;
    const float excess =
        widthOfColumns(columns, tr->cellSize().x) - widthOfColumns(RoomyRelicColumns, tr->cellSize().x);
    // A negative gap makes tiles overlap. For 8 columns of width 100 the excess is 821 - 718 =
    // 103, the gap -103 / 7, and the row 697 wide. A positive excess implies more than 7 columns,
    // so the divisor is not zero.
    tr->setSpacing({excess > 0 ? -excess / static_cast<float>(columns - 1) : RelicGap, RelicGap});
}
