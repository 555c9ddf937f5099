/*
 * Lays out one card node for each affix on offer, bound to a copy of the piece that already
 * carries that affix. A click goes from the node through its SelectObject to pick, which reports
 * the piece's type and the affix and then closes the window. CardAffixesUI opens this window and
 * acts on the report; the close button reports nothing.
 */
#include "screens/pieces/CardAffixesSelectUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "root/EducationNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

void CardAffixesSelectUI::SelectObject::start() {
    cardData = ui->sourceCardData->copy();
    // The affix goes on the copy, so the piece itself stays as it was while the player compares.
    cardData->addAffixesData(affixesConfig);
    node = EducationNode::Instance()->popSelectCardNode(ui->cardNodeTr);
    node->startByCardData(ui->tripObject->heroActiveData(), cardData);
    node->onClickConfirmAction.add(this, [this](ISelectCardData*) { onSelectAction(affixesConfig); });
}

void CardAffixesSelectUI::SelectObject::stop() {
    // The node is handed back for reuse, so its listener comes off first; a later click would
    // otherwise still reach this choice.
    node->onClickConfirmAction.removeAll(this);
    node->stopByCardData();
    EducationNode::Instance()->pushSelectCardNode(node);
    node = nullptr;
    cardData = nullptr;
}

void CardAffixesSelectUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("cardNodeTr", cardNodeTr);
    fields("closeBtn", closeBtn);
}

void CardAffixesSelectUI::start(IUIData* data) {
    BaseUI::start(data);
    const auto& offer = *as<CardAffixesSelectUIData>(data);
    tripObject = offer.tripObject;
    sourceCardData = offer.sourceCardData;
    cardAffixesConfigList = offer.cardAffixesConfigList;
    for (CardAffixesConfig* affix : cardAffixesConfigList) {
        const auto choice = create<SelectObject>(this, affix);
        choice->start();
        listen(choice->onSelectAction, &CardAffixesSelectUI::pick);
        selectObjectList.push_back(choice);
    }
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    mainNode()->addAuto(this);
}

void CardAffixesSelectUI::stop() {
    mainNode()->removeAuto(this);
    for (SelectObject* choice : std::exchange(selectObjectList, {}))
        choice->stop();
    BaseUI::stop();
}

void CardAffixesSelectUI::pick(CardAffixesConfig* affix) {
    // A further click while the window closes must not report a second affix.
    if (isClosing())
        return;
    onSuccessAffixesAction(sourceCardData->config, affix);
    closeUI();
}

void CardAffixesSelectUI::tryTriggerAuto() {
    if (const auto choice = ListConvert::getRandomOne(selectObjectList))
        pick(choice->affixesConfig);
}
