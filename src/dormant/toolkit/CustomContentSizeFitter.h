#pragma once

#include "engine/widgets/SizeFitter.h"

/// A size fitter that never lets its node grow past a limit.
class CustomContentSizeFitter : public SizeFitter {
public:
    float m_maxWidth = 500, m_maxHeight = 500;

    void describe(Fields& fields) override;
    float fittedSize(int axis) const override;
};
