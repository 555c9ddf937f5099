/*
 * Adds lines under one node of a window and closes the window when no new line has come for a
 * while. The lines share a single timer, so they leave together.
 */
#include "screens/popups/PopupTipUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"

void PopupTipCellNode::describe(Fields& fields) {
    Component::describe(fields);
    fields("normalLabel", normalLabel);
}

void PopupTipCellNode::refresh(const std::string& text) {
    normalLabel->text = text;
}

void PopupTipUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("tr", tr);
    fields("tipLineTemplate", tipLineTemplate);
}

void PopupTipUI::addTip(const std::string& text) {
    auto* line = tipLineTemplate->instantiate<PopupTipCellNode>(tr);
    line->refresh(text);
    tipList.emplace_back(line);
    // With a delay of 3, lines added at 0 and 2 seconds both stay until just after 5.
    currentDelay = 0;
}

void PopupTipUI::OnUpdate(float dt) {
    currentDelay += dt;
    if (currentDelay > delay)
        closeUI();
}

void PopupTipUI::stop() {
    // The lines themselves go with the window's node.
    tipList.clear();
    BaseUI::stop();
}
