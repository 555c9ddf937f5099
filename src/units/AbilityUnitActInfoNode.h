#pragma once

#include "ui/CustomUIComponent.h"

#include <string>

class AbilityUnit;
class AbilityUnitActConfig;
class Image;
class Sprite;
class Text;

/// One row of a fighting body's info panel: an icon and a line about a modifier, reward or act.
class AbilityUnitActInfoNode : public CustomUIComponent {
public:
    Ref<Image> bg, icon;
    Ref<Text> descLabel;

    void describe(Fields& fields) override;
    void refresh(const std::string& desc, Sprite* iconSprite, bool show);
    void refresh(const std::string& desc, Sprite* iconSprite, Sprite* bgSprite, bool show);
    void refresh(const std::string& desc, bool show);
    void refresh(AbilityUnit* abilityUnit, AbilityUnitActConfig* actConfig);
};
