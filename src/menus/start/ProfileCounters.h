#pragma once

#include "ui/UIPart.h"

class AbilityUnitCacheData;
class Text;

/// A label that follows one number of the hero's profile from `start` to `stop`.
class ProfileCounter : public UIPart {
public:
    Ref<Text> countLabel;
    Handle<AbilityUnitCacheData> activeData;

    void describe(Fields& fields) override;

    void start(AbilityUnitCacheData* profile);
    void stop() { unlistenAll(); }

protected:
    virtual Event<>& changeEvent() const = 0;
    virtual int count() const = 0;

private:
    void refreshView();
};

/// Shows the talent points.
class AbilityUnitTalentNode : public ProfileCounter {
    Event<>& changeEvent() const override;
    int count() const override;
};

/// Shows the gifts.
class AbilityUnitGiftNode : public ProfileCounter {
    Event<>& changeEvent() const override;
    int count() const override;
};
