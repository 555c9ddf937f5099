/*
 * Greets with a fixed line on opening and takes its title from outside.
 */
#include "screens/pieces/CardDataSelectUI.h"

#include "engine/draw/Text.h"

void CardDataSelectUI::start(IUIData* data) {
    ListWorkshopUI::start(data);
    speak(nullptr, "把棋子摆出来，让我瞧瞧。");
}

void CardDataSelectUI::refreshTitleLabel(const std::string& title) {
    titleLabel->text = title;
}
