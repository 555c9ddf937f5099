#pragma once

#include "ui/CustomUIDragObject.h"

#include <string>

class Text;

/// A tab of the codex, the history or the bag. It has three looks: selected, unselected and locked.
class CollectTabCellNode : public CustomUIDragObject {
public:
    Ref<Node> selectObj, unselectObj, lockObj;
    /// The name, once for each look.
    Refs<Text> descLabel;

    void describe(Fields& fields) override;

    void refreshDesc(const std::string& desc);
    void selectAction();
    void unselectAction();
    void lockAction();
    void setSelected(bool selected) { showOnly(selected ? selectObj : unselectObj); }

private:
    void showOnly(const Node* look);
};
