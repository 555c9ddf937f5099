#pragma once

#include "data/NSObject.h"

/// A window that opens every year on a local date and stays open for `gap` days.
class UnlockTimeConfig : public NSConfigObject {
public:
    int mouth = 0;
    int day = 0;
    int gap = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    bool checkIsUnlock() const;
    bool isOpenAt(double epochSeconds) const;
};
