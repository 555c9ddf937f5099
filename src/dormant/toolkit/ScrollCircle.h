#pragma once

#include "engine/widgets/ScrollView.h"

namespace ZentuFrameWork {

/// An on-screen joystick: the child named "Image" can be dragged to the rim, and springs back.
class ScrollCircle : public ScrollView {
public:
    float mRadius = 0;

    void OnDrag(PointerData& data) override;
    void OnEndDrag(PointerData& data) override;

protected:
    void awake() override;
    void onStart() override;
};

} // namespace ZentuFrameWork

using ZentuFrameWork::ScrollCircle;
