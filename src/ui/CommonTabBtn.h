#pragma once

#include "ui/CustomUIDragObject.h"

#include <string>

class Button;
class Image;
class Text;

/// One tab of a row, with a selected and an unselected face. Its `onClickAction` stands for the
/// clicks of `btn`, so a tab whose button is not interactable stays quiet.
class CommonTabBtn : public CustomUIDragObject {
public:
    Refs<Text> descLabel;
    Ref<Button> btn;
    Ref<Image> selectImg, unselectImg;

    void describe(Fields& fields) override;
    void OnPointerClick(PointerData& pointer) override;

    void refreshDesc(const std::string& text); // Dormant.
    void select() { setSelected(true); }       // Dormant.
    void unselect() { setSelected(false); }    // Dormant.
    void setSelected(bool selected);
};
