#pragma once

#include "runs/ChapterData.h"

/// The chapter types whose whole map is built when the run starts.

/// Layers of up to two nodes. Taking one closes the other.
class ChapterData_Normal : public ChapterData {
public:
    void enter(AbilityUnitActiveData* hero) override;
    void tryCompleteTripData(TripData* trip) override;
};

/// Groups of up to three lanes, each group ending in a boss.
class ChapterData_Alina : public ChapterData {
public:
    void enter(AbilityUnitActiveData* hero) override;
    void tryCompleteTripData(TripData* trip) override;
};

/// A start node and nothing else.
class ChapterData_Spire : public ChapterData {
public:
    void enter(AbilityUnitActiveData* hero) override;
    void tryCompleteTripData(TripData* trip) override;
};
