#pragma once

#include "runs/ChapterConfig.h"

class TripConfig;

/// The map rules of the five chapter types. Trip ids without a config are dropped while reading, and so is
/// a list that this leaves empty.

/// Layers of two random nodes.
class ChapterConfig_Normal : public ChapterConfig {
public:
    class NormalChapterTripGroupConfig : public NSConfigObject {
    public:
        std::vector<std::vector<int>> tripList;
        /// The candidates of one layer each.
        std::vector<Refs<TripConfig>> tripConfigList;

        void initializeByParameters(const Dictionary& parameters) override;
    };

    Refs<NormalChapterTripGroupConfig> groupConfigList;

    void initializeByParameters(const Dictionary& parameters) override;
};

/// Lanes that run side by side and meet at a boss.
class ChapterConfig_Alina : public ChapterConfig {
public:
    class AlinaChapterTripGroupConfig : public NSConfigObject {
    public:
        Ref<TripConfig> bossTrip;
        /// One layer each.
        Refs<TripConfig> battleTripList;
        /// What stands beside the fights. A list is used up before the next is touched.
        std::vector<Refs<TripConfig>> otherTripList;

        void initializeByParameters(const Dictionary& parameters) override;
    };

    Refs<AlinaChapterTripGroupConfig> groupConfigList;

    void initializeByParameters(const Dictionary& parameters) override;
};

/// The tower. Its map holds nothing but the start, whatever its groups say.
class ChapterConfig_Spire : public ChapterConfig {
public:
    class SpireChapterTripGroupConfig : public NSConfigObject {
    public:
        int layerCount = 0;
        int road = 0;
        std::vector<float> enemyHealth;
        std::vector<float> enemyAtk;
        Refs<TripConfig> tripConfigList;

        void initializeByParameters(const Dictionary& parameters) override;
    };

    Refs<SpireChapterTripGroupConfig> groupConfigList;

    void initializeByParameters(const Dictionary& parameters) override;
};

class HadesSeqTripConfig;
class HadesTripLimitConfig;

/// Stage after stage, each filled with weighted layers or from a fixed sequence.
class ChapterConfig_Endless : public ChapterConfig {
public:
    struct FillTripType {
        static constexpr const char* Normal = "normal";
        static constexpr const char* Hades = "hades";
    };

    /// The cycle of fill words; never empty.
    std::vector<std::string> fillTripList;
    std::vector<Refs<HadesSeqTripConfig>> seqTripConfigList;
    /// By trip id.
    OrderedMap<int, Ref<HadesTripLimitConfig>> tripLimitConfigs;
    /// From this run on, the layers of `preTripList` come before the first stage.
    int unlockPreTripCount = 0;
    std::vector<Refs<TripConfig>> preTripList;
    std::vector<Refs<TripConfig>> tripsList;

    void initializeByParameters(const Dictionary& parameters) override;
};

/// The same rules over exactly four regions.
class ChapterConfig_Hades : public ChapterConfig_Endless {};
