#pragma once

#include "ui/CustomUIDragObject.h"

class Button;
class Text;

/// A button that is only a line of text.
class LineBtn : public CustomUIDragObject {
public:
    Ref<Text> countLabel;

    void describe(Fields& fields) override;

    Button* btn() const;
};
