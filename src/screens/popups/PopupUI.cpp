/*
 * Fills a message window from its data and ties two buttons to the callbacks stored there. Both
 * clicks, and the automatic press of the first button, pass through answer, which runs the
 * callback and closes the window. The window registers itself for automatic play in start and must
 * leave again in stop.
 */
#include "screens/popups/PopupUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/StringConvert.h"
#include "root/EducationNode.h"
#include "ui/CommonBtn.h"

namespace {

void showAnswer(CommonBtn& button, const std::string& caption) {
    button.countLabel->text = caption;
    button.node->setActive(!StringConvert::IsNullOrEmpty(caption));
}

} // namespace

PopupUIData::PopupUIData(std::string title, std::string desc, std::string btn1Desc, Callback<> btn1Action,
                         std::string btn2Desc, Callback<> btn2Action)
    : title(std::move(title)), desc(std::move(desc)), btn1Desc(std::move(btn1Desc)), btn2Desc(std::move(btn2Desc)),
      btn1Action(std::move(btn1Action)), btn2Action(std::move(btn2Action)) {}

void PopupUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("title", title);
    fields("descLabel", descLabel);
    fields("btn1", btn1);
    fields("btn2", btn2);
}

void PopupUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    data = as<PopupUIData>(uiData);
    title->text = data->title;
    descLabel->text = data->desc;
    showAnswer(*btn1, data->btn1Desc);
    showAnswer(*btn2, data->btn2Desc);
    listen(btn1->onClickAction, &PopupUI::clickBtn1Action);
    listen(btn2->onClickAction, &PopupUI::clickBtn2Action);
    mainNode()->addAuto(this);
}

void PopupUI::stop() {
    mainNode()->removeAuto(this);
    // An action may hold the popup's opener, which may hold the popup.
    data->btn1Action = data->btn2Action = nullptr;
    BaseUI::stop();
}

void PopupUI::answer(const Callback<>& action) {
    // A second press while the window is closing must not run an action again.
    if (isClosing())
        return;
    // Runs before closeUI because action refers to a member of data, which stop empties.
    action();
    closeUI();
}
