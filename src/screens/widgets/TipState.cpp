/*
 * Opens or closes the tooltip on a change of state; repeating a state does not replace its text.
 */
#include "screens/widgets/TipState.h"

#include "ui/UIManager.h"

#include <utility>

void switchTextTip(TipState& current, TipState wanted, const std::string& text) {
    if (std::exchange(current, wanted) == wanted)
        return;
    if (wanted == TipState::Show)
        UIManager::showToolTip(text);
    else
        UIManager::hideToolTip();
}
