#pragma once

#include "runs/ChapterData.h"

/// A chapter whose whole map is built when the run starts.
class FixedMapChapterData : public ChapterData {
public:
    void enter(AbilityUnitActiveData* hero) override;
    void tryCompleteTripData(TripData* trip) override;

protected:
    /// Adds the layers that follow the start.
    virtual void buildMap() {}
};

/// Layers of up to two nodes. Taking one closes the other.
class ChapterData_Normal : public FixedMapChapterData {
public:
    void tryCompleteTripData(TripData* trip) override;

protected:
    void buildMap() override;
};

/// Groups of up to three lanes, each group ending in a boss.
class ChapterData_Alina : public FixedMapChapterData {
protected:
    void buildMap() override;
};

/// A start node and nothing else.
class ChapterData_Spire : public FixedMapChapterData {};
