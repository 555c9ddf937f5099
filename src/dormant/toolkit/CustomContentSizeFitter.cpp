/*
 * Caps the size that SizeFitter computes, with a separate limit for each axis.
 */
#include "dormant/toolkit/CustomContentSizeFitter.h"

#include "engine/scene/Fields.h"
#include "engine/widgets/Layout.h"

void CustomContentSizeFitter::describe(Fields& fields) {
    SizeFitter::describe(fields);
    fields.optional("maxWidth", m_maxWidth);
    fields.optional("maxHeight", m_maxHeight);
}

float CustomContentSizeFitter::fittedSize(int axis) const {
    // With the limit at 500, a fitted 620 becomes 500 and 320 stays 320.
    return std::min(SizeFitter::fittedSize(axis), axis == Layout::Horizontal ? m_maxWidth : m_maxHeight);
}
