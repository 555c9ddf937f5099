/*
 * Shows either a text or a card and keeps it at the pointer. Both show overloads first call
 * present, which swaps the active content and the listeners, then fill it, rebuild its layout and
 * run update(0), so the first placement already uses the new size. While something is shown,
 * update moves it each time, and hide returns to the state in which update stops early.
 */
#include "screens/popups/ToolTipWindow.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Layout.h"
#include "root/EducationNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/UIManager.h"

void ToolTipWindow::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("descLabel", descLabel);
    fields("tipTr", tipTr);
    fields("cardNode", cardNode);
}

void ToolTipWindow::show(const std::string& text) {
    present(TipType::Desc);
    descLabel->text = text;
    Layout::rebuild(tipTr);
    update(0);
}

void ToolTipWindow::show(ISelectCardData* entry, Vec2 cardOffset) {
    present(TipType::Card);
    offset = cardOffset;
    cardNode->startByCardData(nullptr, entry);
    Layout::rebuild(cardNode->node);
    update(0);
}

void ToolTipWindow::hide() {
    present(TipType::None);
}

void ToolTipWindow::stop() {
    hide();
    BaseUI::stop();
}

void ToolTipWindow::present(TipType type) {
    // Also runs when one card replaces another, so startByCardData finds the earlier entry already
    // released.
    if (tipType == TipType::Card)
        cardNode->stopByCardData();
    tipType = type;
    tipTr->setActive(type == TipType::Desc);
    cardNode->node->setActive(type == TipType::Card);

    // Whatever the tooltip explains may be covered or gone once a window opens or closes.
    unlistenAll();
    if (isShow()) {
        listen(UIManager::Instance()->onOpenUIAction, &ToolTipWindow::hide);
        listen(UIManager::Instance()->onCloseUIAction, &ToolTipWindow::hide);
    }
}

void ToolTipWindow::update(float dt) {
    BaseUI::update(dt);
    if (!isShow())
        return;
    const Vec2 pointer(Camera::main()->screenToWorld(mainNode()->getMousePostion()));
    if (tipType == TipType::Card)
        placeCard(pointer);
    else
        placeText(pointer);
}

void ToolTipWindow::placeCard(Vec2 pointer) {
    const Vec2 edgeDistance(160, 70);
    Node* card = cardNode->node;
    const Vec2 size = card->size() * Vec2(card->localScale());
    const Vec2 reach = card->parent()->size() / 2.0f - edgeDistance;
    const Vec2 wanted = card->parent()->toLocal(pointer) - Vec2(size.x / 2, 0);
    // Limits for the pivot that keep the card's edges inside reach. With a parent 1920 wide,
    // reach.x is 800, so a card 200 wide with pivot 0.5 may move between -700 and 700. offset is
    // added after this clamp.
    const Vec2 lowest = size * card->pivot() - reach;
    const Vec2 highest = reach - size * (1.0f - card->pivot());
    card->setLocalPosition(offset + glm::max(glm::min(wanted, highest), lowest));
}

void ToolTipWindow::placeText(Vec2 pointer) {
    const Vec2 point = tipTr->parent()->toLocal(pointer);
    const Vec2 size = tipTr->size();
    const Vec2 reach = tipTr->parent()->size() / 2.0f;
    // Below the pointer and to its right, unless that would leave the screen.
    const Vec2 side(point.x + size.x < reach.x ? 1 : -1, point.y - size.y > -reach.y ? -1 : 1);
    // With a centred pivot, half the size puts a corner at the pointer. For reach.x 960, point.x
    // 900 and width 200, the right side would end at 1100, so the centre goes to 800.
    tipTr->setLocalPosition(point + side * size / 2.0f);
}
