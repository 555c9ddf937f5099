/*
 * Fills and empties lists of piece tiles for windows, and draws coin prices on buttons. The caller
 * keeps the row list, and must pass clear the same window that listened to the rows.
 */
#include "screens/pieces/PieceWidgets.h"

#include "data/LocalizedUtils.h"
#include "screens/widgets/CardDisplayObject.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "units/AbilityUnitActiveData.h"

CardDisplayObject* PieceRows::add(Refs<CardDisplayObject>& rows, Node* list, CardData* piece) {
    rows.push_back(create<CardDisplayObject>());
    rows.back()->start(piece, list);
    return rows.back();
}

void PieceRows::clear(Refs<CardDisplayObject>& rows, UIPart* window) {
    for (CardDisplayObject* row : std::exchange(rows, {})) {
        // Unlistening comes before stop, so the window hears nothing from a tile that has been
        // given up.
        window->unlisten(row->onClickAction);
        row->stop();
    }
}

void showCoinPrice(ResourceCostBtn* button, const std::string& caption, float price,
                   const AbilityUnitActiveData* hero) {
    button->refresh(price, static_cast<float>(hero->coinCount()), LocalizedUtils::StringForKey(caption), "coinIcon");
}
