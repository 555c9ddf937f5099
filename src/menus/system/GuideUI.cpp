/*
 * Shows the guide as pairs of facing pages. `start` localizes the texts and opens the first pair;
 * the arrows then go through `setCurrentPage`, which fills both sides and decides which arrows and
 * notes show.
 */
#include "menus/system/GuideUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"
#include "foundation/ObjectConvert.h"
#include "foundation/StringConvert.h"
#include "menus/system/EducationWindow.h"
#include "root/EducationData.h"
#include "root/GameCtrl.h"
#include "runs/ChapterDataRoot.h"
#include "ui/CommonBtn.h"

namespace {

// The order matters: each text shares its index with the picture in `guideSprites` and the note in
// `pageNotes`.
constexpr std::array GuidePageTexts{
    "战斗开始时，棋子会随机分布在棋盘上。",
    "棋子间可以产生协同效应，使它们变得更强大。",
    "当三个同等级的相同棋子相邻时，它们会合成一个更高等级的棋子。",
    "不断获取新的棋子，强化你的阵容，努力向更远的目标前进吧！",
};

} // namespace

void GuideUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("closeBtn", closeBtn);
    fields("fullBtn", fullBtn);
    fields("leftPageBtn", leftPageBtn);
    fields("rightPageBtn", rightPageBtn);
    fields("leftImg", leftImg);
    fields("rightImg", rightImg);
    fields("leftDescLabel", leftDescLabel);
    fields("rightDescLabel", rightDescLabel);
    fields("leftPageLabel", leftPageLabel);
    fields("rightPageLabel", rightPageLabel);
    fields("guideSprites", guideSprites);
    fields("pageNotes", pageNotes);
}

void GuideUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    mainData()->chapterDataRoot()->showGuideUI();
    for (const char* text : GuidePageTexts)
        descList.push_back(LocalizedUtils::StringForKey(text));
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(fullBtn->onClick, &BaseUI::closeUI);
    listen(leftPageBtn->onClickAction, [this] { setCurrentPage(pair - 1); });
    listen(rightPageBtn->onClickAction, [this] { setCurrentPage(pair + 1); });
    // `pair` starts as `IC::NotFound`, so opening pair 0 counts as a change and is not skipped.
    setCurrentPage(0);
    // Hides the overlay button that opens this very window until `stop` votes for it again.
    GameCtrl::instance->educationWindow->setRemindBtnValue(className(), false);
}

void GuideUI::stop() {
    GameCtrl::instance->educationWindow->setRemindBtnValue(className(), true);
    BaseUI::stop();
}

// Does not check the range of `value`; the arrows keep within it because each one hides at its
// end.
void GuideUI::setCurrentPage(int value) {
    if (std::exchange(pair, value) == value)
        return;
    // With four texts, pair 0 shows indexes 0 and 1, and pair 1 shows 2 and 3. There 2 + 2 is no
    // longer below 4, so the right arrow hides.
    const int left = 2 * pair;
    showPage(left, *leftImg, *leftDescLabel, *leftPageLabel);
    showPage(left + 1, *rightImg, *rightDescLabel, *rightPageLabel);
    // Integer division maps notes 0 and 1 to pair 0, and 2 and 3 to pair 1.
    for (int page = 0; page < countOf(pageNotes); ++page)
        pageNotes[page]->setActive(page / 2 == pair);
    leftPageBtn->node->setActive(pair > 0);
    rightPageBtn->node->setActive(left + 2 < countOf(descList));
}

// Page numbers count from 1. A missing picture or text hides its own node, while the number is
// still written.
void GuideUI::showPage(int index, Image& picture, Text& desc, Text& number) const {
    number.text = ObjectConvert::toMPString(index + 1);
    picture.sprite = ListConvert::objectValue(guideSprites, index);
    picture.node->setActive(picture.sprite != nullptr);
    desc.text = ListConvert::objectValue(descList, index);
    desc.node->setActive(!StringConvert::IsNullOrEmpty(desc.text));
}
