#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <string>

class Image;
class Text;

/// A unit's health, with its temporary health, its shield and its spare lives.
class HealthBar : public Component {
public:
    Ref<Text> nameLabel, countLabel, tempHealthLabel, defenceLabel, lifeLabel;
    /// Health, the paler bar of what was just lost, and temporary health.
    Ref<Image> barImg, preImg, tempImg;
    Ref<Node> tempHealthPanel, defenceObj;

    void describe(Fields& fields) override;

    void refreshValue(float max, float value, float preValue, float life, const std::string& name, bool needAni);
    void refreshTempHpValue(float max, float value);
    void refreshDefence(float value);
    /// Where flying shield icons land.
    Vec3 getDefenceWorldPos() const;
    void clear();
};
