/*
 * Writes a unit's health figures straight into labels and bars, with health, temporary health and
 * defence each refreshed by a separate call.
 */
#include "ui/HealthBar.h"

#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeAction.h"
#include "foundation/ObjectConvert.h"

#include <cmath>

void HealthBar::describe(Fields& fields) {
    fields("nameLabel", nameLabel);
    fields("countLabel", countLabel);
    fields("barImg", barImg);
    fields("preImg", preImg);
    fields("tempImg", tempImg);
    fields("tempHealthLabel", tempHealthLabel);
    fields("tempHealthPanel", tempHealthPanel);
    fields("defenceObj", defenceObj);
    fields("defenceLabel", defenceLabel);
    fields("lifeLabel", lifeLabel);
}

void HealthBar::refreshValue(float max, float value, float preValue, float life, const std::string& name, bool) {
    nameLabel->text = name;
    countLabel->text = ObjectConvert::toMPString(value);
    lifeLabel->text = "x" + ObjectConvert::toMPString(life);
    // A single life shows no counter; "x2" is the first to appear.
    lifeLabel->node->setActive(life > 1);
    // Health of 30 out of 120 fills 0.25. Without a maximum the bar stays full, whereas the
    // temporary bar below is empty.
    barImg->fillAmount = max > 0 ? value / max : 1;
    preImg->fillAmount = max > 0 ? preValue / max : 1;
}

void HealthBar::refreshTempHpValue(float max, float value) {
    tempImg->fillAmount = max > 0 ? value / max : 0;
    tempHealthLabel->text = ObjectConvert::toMPString(value);
    // A remainder under 1, such as 0.6, hides the panel.
    tempHealthPanel->setActive(max > 0 && value >= 1);
}

void HealthBar::refreshDefence(float value) {
    // Rounded first, so 0.4 hides the shield and 0.6 shows it.
    defenceObj->setActive(std::nearbyint(value) > 0);
    defenceLabel->text = ObjectConvert::toMPString(value);
}

Vec3 HealthBar::getDefenceWorldPos() const {
    return defenceLabel->node->position();
}

void HealthBar::clear() {
    // Actions can hang on the image or on its node, so both are stopped, without jumping to their
    // end values.
    for (Image* bar : {barImg, preImg}) {
        NodeAction::stopAllActions(bar, /*complete=*/false);
        NodeAction::stopAllActions(bar->node, /*complete=*/false);
    }
}
