#pragma once

#include "engine/core/Callback.h"
#include "ui/CustomUIComponent.h"
#include "units/EffectBulletLocusType.h"
#include "units/Unit.h"

class Image;
class LocusObject;
class Trail;
class TripObject_Battle;

class EffectBulletNode : public CustomUIComponent {
public:
    Ref<Image> icon;
    Ref<Trail> trail;

    void describe(Fields& fields) override;
};

/// An icon with a trail that carries an effect from one point to another. The fight waits for it.
class EffectBullet : public Unit {
public:
    /// In the space of the battle screen's effect layer.
    Vec3 startPos{}, stopPos{};
    std::string url;
    EffectBulletLocusType locusType = EffectBulletLocusType::Line;
    Handle<TripObject_Battle> tripObject;
    Ref<EffectBulletNode> node;
    Ref<LocusObject> locusObject;
    /// Runs once, on arrival; never when the bullet is removed before.
    Callback<> callBack;

    void update(float dt) override;
    Node* parent() const override;

protected:
    void popPrepare() override;
    void popObject() override;
    void popExtra() override;
    void pushExtra() override;
    void pushObject() override;
};
