#pragma once

#include "ui/CustomUIDragObject.h"

class AbilityUnitConfig;
class Animation;
class Figure;
class HealthBar;
class Text;

/// The view of a fighting body: its figure, health bar, damage labels, act icons and info panel. The
/// codex uses it as a still preview of a unit kind.
class AbilityUnitNode : public CustomUIDragObject {
public:
    /// `unitTr` marks the figure's middle; `saRoot` carries the figure and makes its lunges.
    Ref<Node> atkLabelTr, unitTr, actNodeTr, saRoot, actInfoTr;
    Ref<Text> atkLabel, hurtLabel, criticalLabel;
    Ref<HealthBar> healthBar;
    Ref<Animation> hurtAni;
    /// The preview's figure.
    Ref<Figure> sa;

    void describe(Fields& fields) override;
    void playHurtAni();
    /// Clears what the node's last user left, and stands a breathing figure of this kind on it.
    Figure* dress(const AbilityUnitConfig* config);
    void startView(const AbilityUnitConfig* config); // Dormant.
    void stopView();                                 // Dormant.

private:
    void showFightParts(bool show);
};
