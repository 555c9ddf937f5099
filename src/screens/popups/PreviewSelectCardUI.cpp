/*
 * Shows one entry enlarged near the clicked point, with its related entries and, for an advanced
 * piece, its source pieces. start makes a copy to page through levels, fills the recipe, the card
 * and the list beside it, and then places the card; update fades the window in and places the card
 * again. Two references are kept: selectCardData is what the card shows, while
 * data->selectCardData stays the clicked entry, from which the list and the paging rule are read.
 */
#include "screens/popups/PreviewSelectCardUI.h"

#include "board/CardUnit.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "pieces/CardConfigRoot.h"
#include "progression/SimpleCacheData.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "screens/popups/CollectionEntries.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "screens/popups/RankCellNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"
#include "units/AbilityUnit.h"

namespace {

/// A relic of the codex, which names its pieces although no run is on.
class CodexRelicData : public RelicData {
public:
    std::string otherDesc() const override { return config->giftDesc(); }
};

/// Something to page through the levels with, where the entry has levels; else the entry itself.
Ref<ISelectCardData> previewCopyOf(ISelectCardData* entry) {
    if (auto* piece = as<CardData>(entry))
        return piece->copy();
    if (auto* relic = as<RelicData>(entry))
        return relic->copy();
    // A codex entry is replaced by real data only once it is unlocked. A locked one matches
    // neither test and is returned as it is, so its masking stays and, being neither CardData nor
    // RelicData, it gets no level buttons.
    if (auto* listed = as<CollectionCardData>(entry); listed && listed->isUnlock())
        return listed->cardData->config->getCardData();
    if (auto* listed = as<CollectionRelicData>(entry); listed && listed->isUnlock())
        return SavedRecord::makeRecord<CodexRelicData>(nullptr, listed->relicData->config.get());
    return entry;
}

} // namespace

PreviewSelectCardUIData::PreviewSelectCardUIData(ISelectCardData* entry, float screenX, float screenY, CardUnit* unit)
    : selectCardData(entry), screenPos(screenX, screenY), cardUnit(unit) {}

void PreviewSelectCardUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("cardNode", cardNode);
    fields("closeBtn", closeBtn);
    fields("closeBtn2", closeBtn2);
    fields("leftBtn", leftBtn);
    fields("rightBtn", rightBtn);
    fields("otherInfoTitleLabel", otherInfoTitleLabel);
    fields("selectDataPageNode", selectDataPageNode);
    fields("advancePanel", advancePanel);
    fields("advanceTitleLabel", advanceTitleLabel);
    fields("advanceCellNodeList", advanceCellNodeList);
}

void PreviewSelectCardUI::start(IUIData* parameters) {
    BaseUI::start(parameters);
    data = as<PreviewSelectCardUIData>(parameters);
    otherInfoTitleLabel->text = LocalizedUtils::StringForKey("其余信息");
    advanceTitleLabel->text = LocalizedUtils::StringForKey("进阶配方");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(closeBtn2->onClickAction, &BaseUI::closeUI);
    listen(leftBtn->onClickAction, [this] { changeLevel(-1); });
    listen(rightBtn->onClickAction, [this] { changeLevel(1); });

    selectCardData = previewCopyOf(data->selectCardData);
    showRecipe();
    CardUnit* unit = data->cardUnit;
    cardNode->startByCardData(unit ? unit->abilityUnit->activeData.get() : nullptr, selectCardData,
                              {.cardUnit = unit, .maxDescLabelHeight = SelectCardOptions::Paged});
    if (unit)
        followBoardPiece(*unit);
    refreshLevelButtons();

    canvasGroup->alpha = 0;
    // Clears the list's pages, so it must run before refreshOtherInfo fills them. placeCard comes
    // last because it needs showOtherInfo for the width.
    selectDataPageNode->start(/*showPageWhenOne=*/false);
    refreshOtherInfo();
    placeCard();
}

void PreviewSelectCardUI::stop() {
    for (RankCellNode* cell : advanceCellNodeList)
        cell->stop();
    selectDataPageNode->stop();
    cardNode->stopByCardData();
    selectCardData = nullptr;
    BaseUI::stop();
}

void PreviewSelectCardUI::update(float dt) {
    BaseUI::update(dt);
    // The clamp keeps alpha at 1 once the fade is over; halfway, at 1/12 of a second, it is 0.5.
    currentDelay = std::min(currentDelay + dt, delay);
    canvasGroup->alpha = currentDelay / delay;
    // Every frame, since the window may be resized under it.
    placeCard();
}

void PreviewSelectCardUI::showRecipe() {
    for (RankCellNode* cell : advanceCellNodeList)
        cell->start(/*showPreviewDataByClick=*/true);
    const auto* piece = as<CardData>(selectCardData);
    advancePanel->setActive(piece && piece->config->isAdvancedCard());
    if (!advancePanel->activeSelf())
        return;
    for (int i = 0; i < countOf(advanceCellNodeList); ++i)
        if (CardConfig* source =
                mainData()->cardConfigRoot()->getConfig(ListConvert::intValue(piece->config->sourceCards, i)))
            advanceCellNodeList[i]->setCardData(source->getCardData());
}

void PreviewSelectCardUI::followBoardPiece(CardUnit& unit) {
    // The preview must not outlast its piece on the board, so it closes when the unit stops.
    listen(unit.onStopAction, &BaseUI::closeUI);
    CardData& piece = *unit.cardData;
    // Folds over its arguments, so each event passed gets its own listener; add an event to the
    // call below to have the list follow it too.
    const auto refreshOn = [this](auto&... events) { (listen(events, &PreviewSelectCardUI::refreshOtherInfo), ...); };
    refreshOn(piece.onAddMarkAffixesData, piece.onRemoveMarkAffixesData, piece.onAddTempMarkAffixesData,
              piece.onRemoveTempMarkAffixesData, piece.onAddAttachCardData, piece.onRemoveAttachCardData,
              piece.onAddAffixesDataAction);
}

void PreviewSelectCardUI::refreshOtherInfo() {
    // Reads the clicked entry and not the copy, so paging through levels leaves the list alone. A
    // codex entry is not a CardData, so its list is empty and hidden even when the copy is a
    // piece.
    const auto* piece = as<CardData>(data->selectCardData);
    const Refs<ISelectCardData> entries = piece ? piece->getOwnSelelctData() : Refs<ISelectCardData>{};
    showOtherInfo = !entries.empty();
    selectDataPageNode->setDatas(entries);
    selectDataPageNode->node->setActive(showOtherInfo);
}

bool PreviewSelectCardUI::canPageLevels() const {
    return !data->cardUnit && !as<TempRelicData>(data->selectCardData);
}

void PreviewSelectCardUI::changeLevel(int step) {
    if (!canPageLevels())
        return;
    if (auto* piece = as<CardData>(selectCardData))
        piece->shiftLevel(step);
    else if (auto* relic = as<RelicData>(selectCardData))
        relic->setLevel(relic->level + step);
    refreshLevelButtons();
}

void PreviewSelectCardUI::refreshLevelButtons() {
    bool hasLower = false;
    bool hasHigher = false;
    if (const auto* piece = as<CardData>(selectCardData)) {
        // With an unlockLevel of 2, a piece at level 2 has no way down and one at level 3 has.
        hasLower = piece->level() > piece->config->unlockLevel;
        hasHigher = !piece->isMaxLevel();
    } else if (const auto* relic = as<RelicData>(selectCardData)) {
        hasLower = relic->level > relic->config->lv;
        hasHigher = !relic->isMaxLevel();
    }
    leftBtn->node->setActive(hasLower && canPageLevels());
    rightBtn->node->setActive(hasHigher && canPageLevels());
}

void PreviewSelectCardUI::placeCard() {
    // The card hangs by the middle of its bottom edge, and keeps a share of its size from the screen's edges.
    Node* card = cardNode->node;
    const Vec2 point = card->parent()->toLocal(Vec2(Camera::main()->screenToWorld(data->screenPos)));
    const Vec2 room = card->parent()->size();
    const float extraWidth = showOtherInfo ? selectDataPageNode->node->size().x : 0;
    const Vec2 size = (card->size() + Vec2(extraWidth, 0)) * Vec2(card->localScale());

    const Vec2 wanted(point.x - size.x / 2, point.y);
    // Bounds for the card's bottom middle, measured from the centre of the parent. In a room of
    // 1000 by 600, a 200 by 300 card may sit from x = -370 to 370 and y = -240 to -60, which
    // leaves 30 at the sides and 60 above and below.
    const Vec2 lowest((1.3f * size.x - room.x) / 2, 0.2f * size.y - room.y / 2);
    const Vec2 highest((room.x - 1.3f * size.x) / 2, room.y / 2 - 1.2f * size.y);
    // Applying the lower bound last decides the case of a card too large for the room: a width of
    // 800 in 1000 gives bounds of 20 and -20, and x becomes 20.
    card->setLocalPosition(glm::max(glm::min(wanted, highest), lowest));
}
