#pragma once

#include "ui/CustomUIDragObject.h"

class Animation;
class Text;

/// A tab of the tabbed start screen. It takes no clicks while it is locked or already selected.
class StartTabBtn : public CustomUIDragObject {
public:
    Ref<Node> selectObj, unSelectObj, lockObj, unlockObj, redPoint;
    Refs<Text> descList;
    Ref<Animation> unselectRedPointAni;

    void describe(Fields& fields) override;

    bool isLock() const { return _isLock; }
    void setLockState(bool locked);
    bool isSelect() const { return _isSelect; }
    void setIsSelect(bool selected);
    void select() { setIsSelect(true); }
    void unSelect() { setIsSelect(false); }

    void refreshDesc(const std::string& text);
    void setRedPoint(bool shown);
    void refreshInteractable();

private:
    bool _isLock = false;
    bool _isSelect = false;
};
