#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/scene/Component.h"

class Template;

/// Moves between two poses for each of its flags. A flag has the clip of its name, which runs forwards while the flag
/// is true and backwards while it is false, so a change of mind halfway turns round smoothly. Flags start false.
class Animator : public Component {
public:
    void describe(Fields& fields) override;

    /// An unknown flag is logged.
    void setBool(std::string_view flag, bool value);

    /// The name of the controller that was installed; empty while the animator has its template's own flags.
    const std::string& controllerName() const { return installed; }
    /// Replaces the flags by those of the `Animator` at the root of a template. Their tracks drive the nodes that have
    /// the same names below this one.
    void setController(Template* controller);

protected:
    void awake() override;

private:
    struct Flag {
        AnimationClip clip;
        bool value = false;
        float time = 0;

        void describe(Fields& fields) { clip.describe(fields); }
    };

    void onUpdate(float dt) override;

    std::vector<Flag> flags;
    std::string installed;
};
