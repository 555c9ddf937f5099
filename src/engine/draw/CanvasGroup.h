#pragma once

#include "engine/draw/CanvasElement.h"

/// Fades a part of the tree, and takes it out of play, as a whole.
class CanvasGroup : public CanvasElement {
public:
    /// False when a group on the node or above it is not interactable. Controls ask this before they act.
    static bool allowsInteraction(const Node* node);

    void describe(Fields& fields) override;
    void govern(CanvasState& state) const override;

    float alpha = 1;
    /// Shows with its own alpha, however faded the groups above it are.
    bool ignoreParentAlpha = false;
    bool interactable = true;
    /// When false, the pointer goes through to whatever lies behind.
    bool blocksRaycasts = true;
};
