#pragma once

#include "foundation/IC.h"
#include "ui/BaseUI.h"

#include <string>
#include <vector>

class Button;
class CommonBtn;
class Image;
class Sprite;
class Text;

/// The picture book of the basic rules, open at two pages at a time.
class GuideUI : public BaseUI {
public:
    Ref<CommonBtn> closeBtn, leftPageBtn, rightPageBtn;
    Ref<Button> fullBtn;
    Ref<Image> leftImg, rightImg;
    Ref<Text> leftDescLabel, rightDescLabel, leftPageLabel, rightPageLabel;
    /// One picture and one text for each page.
    Refs<Sprite> guideSprites;
    std::vector<std::string> descList;
    /// The finer rules below each page's text.
    Refs<Node> pageNotes;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

    /// The open pair of pages, from 0.
    int currentPage() const { return pair; }
    void setCurrentPage(int value);

private:
    void showPage(int index, Image& picture, Text& desc, Text& number) const;

    int pair = IC::NotFound;
};
