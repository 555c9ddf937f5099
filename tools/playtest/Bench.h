#pragma once

#include <string>

class Driver;
class TripObject_Battle;

struct BenchReport {
    /// The median and the 99th percentile of a whole frame, and the median of its update alone.
    double frameMs = 0;
    double frameMsP99 = 0;
    double updateMs = 0;
    /// Of the busiest frame.
    int drawCalls = 0;
    /// Processor time for writing the run to its slot.
    double saveMs = 0;
    double peakRssMb = 0;

    std::string json() const;
};

/// In a booted game, a fight that waits for its roll, with pieces for every cell and health for ever on both sides.
TripObject_Battle* stageLateFight(Driver& driver);
/// Stages that fight, and times that many of its frames.
BenchReport runBench(Driver& driver, int frames);
