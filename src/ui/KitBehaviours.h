#pragma once

#include "ui/CustomUIComponent.h"

#include <string>

class Sprite;

// The small behaviours that the template kit is made of. No window needs to know of them.

/// Shows the text of a key, in the player's language, on the label of its node.
class LocalizedText : public Component {
public:
    std::string key;

    void describe(Fields& fields) override;

protected:
    void awake() override;
    void onEnable() override;

private:
    std::string shown;
};

/// Shows, on the image of its node, the picture drawn for the player's language.
class LocalizedSprite : public Component {
public:
    /// One for each supported language, in their order.
    Refs<Sprite> sprites;

    void describe(Fields& fields) override;

protected:
    void onEnable() override;
};

/// Fades and grows its node into view whenever that is shown, whatever the game speed.
class EaseIn : public Component {
public:
    float fromScale = 0.9f;

    void describe(Fields& fields) override;

protected:
    void onEnable() override;

private:
    void onUpdate(float dt) override;
    void show(float share);

    float age = 0;
};

/// Scrolls the list on its node with the pad's triggers, since the stick only reaches what is in view.
class TriggerScroll : public CustomUIComponent {
private:
    void onUpdate(float dt) override;
};
