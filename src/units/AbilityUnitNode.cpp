/*
 * Prepares a unit's view for use and plays its hurt animation. Because the node is used again for
 * other units, dress first undoes what an earlier use changed and then loads the figure. The
 * preview pair startView and stopView builds on dress, keeps the figure in sa, and hides the fight
 * parts for as long as the preview lasts.
 */
#include "units/AbilityUnitNode.h"

#include "engine/animation/Animation.h"
#include "engine/draw/Material.h"
#include "engine/draw/Text.h"
#include "engine/figure/Figure.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeSetter.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnitConfig.h"
#include "units/SkeletalAnimationLoader.h"
#include "units/SkeletalAnimationPlayer.h"

void AbilityUnitNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("atkLabelTr", atkLabelTr);
    fields("atkLabel", atkLabel);
    fields("hurtLabel", hurtLabel);
    fields("criticalLabel", criticalLabel);
    fields("healthBar", healthBar);
    fields("unitTr", unitTr);
    fields("actNodeTr", actNodeTr);
    fields("saRoot", saRoot);
    fields("hurtAni", hurtAni);
    fields("actInfoTr", actInfoTr);
}

void AbilityUnitNode::playHurtAni() {
    NodeSetter::playAni(hurtAni, "UnitHurtAni", /*replay=*/true);
}

Figure* AbilityUnitNode::dress(const AbilityUnitConfig* config) {
    constexpr float FigureScale = 1.44f;

    // A preview hides these parts on the node, so a fighting unit has to turn them on again.
    showFightParts(true);
    for (Node* part : {atkLabelTr, actInfoTr, hurtLabel->node, criticalLabel->node})
        part->setActive(false);
    // The root makes the lunges, so a move cut short could leave it shifted or turned.
    saRoot->setAnchoredPosition({0, 0});
    saRoot->setLocalEulerAngles(Vec3(0));

    Figure* figure =
        SkeletalAnimationLoader::loadUiSkeleton(config->url, saRoot, FigureScale, config->outlineMaterial());
    SkeletalAnimationPlayer::playAnimation(figure, "hold", /*loop=*/true);
    return figure;
}

void AbilityUnitNode::startView(const AbilityUnitConfig* config) {
    sa = dress(config);
    // Must follow dress, which shows the fight parts.
    showFightParts(false);
}

void AbilityUnitNode::stopView() {
    // The field is emptied as the figure is removed, so a second call does not remove it again.
    if (sa)
        SkeletalAnimationLoader::remove(std::exchange(sa, nullptr));
    showFightParts(true);
}

void AbilityUnitNode::showFightParts(bool show) {
    healthBar->node->setActive(show);
    actNodeTr->setActive(show);
}
