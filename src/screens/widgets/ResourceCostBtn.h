#pragma once

#include "engine/core/Math.h"
#include "ui/CustomUIDragObject.h"

#include <string>

class Button;
class Image;
class Text;

/// A button with a price, which turns red when the player cannot pay it.
class ResourceCostBtn : public CustomUIDragObject {
public:
    Ref<Image> icon;
    Ref<Text> countLabel, descLabel;
    Color enoughColor{1, 1, 1, 1};
    Color shortColor{1, 0, 0, 1};

    void describe(Fields& fields) override;

    Button* btn() const;
    /// `value` is what the player has, and `url` names the currency's sprite.
    void refresh(float cost, float value, const std::string& desc, const std::string& url);
    void refreshDescLabel(const std::string& desc);
};
