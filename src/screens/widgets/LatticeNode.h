#pragma once

#include "ui/CustomUIDragObject.h"

class Image;

/// The view of one board cell: its ground, and the obstacle on it while it is locked.
class LatticeNode : public CustomUIDragObject {
public:
    Ref<Image> icon, lockIcon;

    void describe(Fields& fields) override;
};
