#pragma once

#include "data/NSObject.h"

class ChapterData;
class RelicConfig;

/// What a run must have reached before a relic is offered in it.
class RelicUnlockConfig : public NSConfigObject {
public:
    /// Piece types that must all be owned.
    std::vector<int> cards;
    int unlockBattle = -1;
    bool needAdvanceCard = false;

    void initializeByParameters(const Dictionary& parameters) override;

    bool checkIsUnlock(const RelicConfig* relic, const ChapterData* run) const;
    std::string getUnlockDesc() const; // Dormant.
};
