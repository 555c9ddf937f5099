/*
 * Has the player choose a type of piece and then an affix for it. pick opens CardAffixesSelectUI
 * for the clicked piece, and only that window's success event leads to giveAffix, so backing out
 * there gives nothing and does not close this list.
 */
#include "screens/pieces/CardAffixesUI.h"

#include "pieces/CardData.h"
#include "root/EducationNode.h"
#include "screens/pieces/CardAffixesSelectUI.h"
#include "screens/widgets/CardDisplayObject.h"
#include "units/AbilityUnitActiveData.h"

void CardAffixesUI::start(IUIData* data) {
    ListWorkshopUI::start(data);
    const auto& offer = *as<CardAffixesUIData>(data);
    tripObject = offer.tripObject;
    cardAffixesConfigList = offer.cardAffixesConfigList;
    speak(nullptr, "挑一种棋子，同种的我全给你打上词缀。");
    mainNode()->addAuto(this);
}

void CardAffixesUI::pick(CardData* card) {
    auto* choice = ask(UIManager::Instance()->OpenUI<CardAffixesSelectUI>(
        create<CardAffixesSelectUIData>(card, cardAffixesConfigList, tripObject)));
    listen(choice->onSuccessAffixesAction, &CardAffixesUI::giveAffix);
}

// The clicked row only stands for its type: the affix is registered for the kind, not for one
// piece.
void CardAffixesUI::giveAffix(CardConfig* kind, CardAffixesConfig* affix) {
    heroActiveData()->addCardAffixesConfig(kind, affix, /*addToCard=*/true);
    closeUI();
}

void CardAffixesUI::tryTriggerAuto() {
    if (isClosing())
        return;
    if (const auto row = ListConvert::getRandomOne(cardDisplayObjectList))
        pick(row->cardData);
    else
        closeUI();
}
