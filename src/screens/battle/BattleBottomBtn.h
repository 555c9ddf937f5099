#pragma once

#include "ui/CustomUIComponent.h"

#include <string>

class Button;
class Image;
class Sprite;
class Text;

/// A button at the foot of the battle screen, with two lines of text on the region's plate.
class BattleBottomBtn : public CustomUIComponent {
public:
    Ref<Image> bg;
    Ref<Text> label1, label2;

    void describe(Fields& fields) override;
    Button* btn() const;
    void refresh(Sprite* background, const std::string& desc1, const std::string& desc2);
};
