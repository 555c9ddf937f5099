/*
 * Borrows card cells from the main node's store for a choice window, and gives them back when the
 * window clears its row.
 */
#include "screens/choices/ChoiceCells.h"

#include "engine/animation/Animation.h"
#include "root/EducationNode.h"
#include "screens/widgets/SelectCardNode.h"

VerticalSelectCardNode* ChoiceCells::add(Refs<VerticalSelectCardNode>& cells, Node* row, AbilityUnitActiveData* hero,
                                         ISelectCardData* entry) {
    VerticalSelectCardNode* cell = EducationNode::Instance()->popVerticalSelectCardNode(row);
    cell->startByCardData(hero, entry);
    dealIn(cells, cell);
    return cell;
}

void ChoiceCells::dealIn(Refs<VerticalSelectCardNode>& cells, VerticalSelectCardNode* cell) {
    // Each card comes in a little slower than the one before, which reads as a hand being dealt.
    constexpr float SlowingPerCard = 0.3f;
    auto* entrance = cell->node->getComponent<Animation>();
    // The first card plays at full speed, the second at 1 / 1.3, about 0.77, and the third at 1 /
    // 1.6, about 0.63. The cell must be appended afterwards, or it would count itself.
    entrance->speed = 1 / (1 + SlowingPerCard * static_cast<float>(cells.size()));
    entrance->play("DealAni");
    cells.emplace_back(cell);
}

void ChoiceCells::clear(Refs<VerticalSelectCardNode>& cells, UIPart* window) {
    // The window's list is emptied before the first cell is stopped, so nothing called from the
    // loop finds returned cells in it.
    for (VerticalSelectCardNode* cell : std::exchange(cells, {})) {
        window->unlisten(cell->onClickConfirmAction);
        cell->stopByCardData();
        EducationNode::Instance()->pushVerticalSelectCardNode(cell);
    }
}

VerticalSelectCardNode* ChoiceCells::find(const Refs<VerticalSelectCardNode>& cells, const ISelectCardData* entry) {
    // Compares addresses, so an equal entry in another object does not match.
    return firstWhere(cells, [entry](const VerticalSelectCardNode* cell) { return cell->data == entry; });
}
