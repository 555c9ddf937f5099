#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <limits>
#include <string>

class Text;

/// Gives its node the size that its content asks for: its text's, its picture's or its layout group's.
class SizeFitter : public Component {
public:
    /// Which axes follow the content.
    bool fitWidth = false, fitHeight = false;
    Vec2 minSize{0};
    Vec2 maxSize{std::numeric_limits<float>::max()};

    void describe(Fields& fields) override;

    bool fits(int axis) const;
    /// The size that the node gets along an axis that follows the content.
    virtual float fittedSize(int axis) const;
    void fit(int axis);

protected:
    void awake() override;

private:
    void onLateUpdate(float dt) override;

    /// A label does not announce a new text, so the fitter looks once a frame.
    Handle<Text> label;
    std::string fittedText;
};
