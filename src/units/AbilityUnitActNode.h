#pragma once

#include "ui/CustomUIDragObject.h"

class AbilityUnit;
class AbilityUnitActConfig;
class Animation;
class Image;
class ISelectCardData;
class Sprite;
class Text;

/// A small icon over a fighting body: one of its acts, which fills up as its round comes nearer, or a
/// boss reward or perk of the hero.
class AbilityUnitActNode : public CustomUIDragObject {
public:
    static constexpr Color ActBgColor{60 / 255.0f, 60 / 255.0f, 60 / 255.0f, 120 / 255.0f};
    static constexpr Color OtherBgColor{1, 1, 1, 1};

    Ref<Image> bg, icon;
    Ref<Animation> shakeAni;
    Ref<Text> descLabel;
    Ref<Node> descTr, cantActObj;
    Handle<AbilityUnit> abilityUnit;
    Ref<AbilityUnitActConfig> actConfig;

    void describe(Fields& fields) override;
    void startByActConfig(AbilityUnit* unit, AbilityUnitActConfig* config);
    void stopByActConfig();
    void startByCardData(ISelectCardData* data);
    void stopByData();
    void refresh();
    void playShakeAni();

private:
    void show(Sprite* picture, Sprite* background, Color backgroundTint);
    void refreshCanAct();
};
