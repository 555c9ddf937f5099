/*
 * Reads the map rules of each chapter type. Every reader first lets the base class take the common
 * fields, then turns its own keys into trip lists. Normal, Alina and Spire read "trip" as a list
 * of group objects, while Endless reads it directly as layers; Hades inherits the Endless reader.
 * Trip ids are resolved through `EducationData` on the spot, so the trip module must be loaded
 * before the chapters.
 */
#include "runs/ChapterConfigs.h"

#include "root/EducationData.h"
#include "runs/HadesSequence.h"
#include "runs/TripConfigRoot.h"

namespace {

constexpr int FillerListLimit = 1000;

Refs<TripConfig> readTrips(const Dictionary& parameters, const std::string& key) {
    return EducationData::Instance()->tripConfigRoot()->getConfigs(DictionaryConvert::intListValue(parameters, key));
}

// Dropped layers leave no gap, so later ones move up: if the second of three lists has no known
// trip, the third ends up at index 1.
std::vector<Refs<TripConfig>> readTripLayers(const Dictionary& parameters, const std::string& key) {
    std::vector<Refs<TripConfig>> layers;
    for (const auto& tripIds : DictionaryConvert::intListListValue(parameters, key))
        if (auto trips = EducationData::Instance()->tripConfigRoot()->getConfigs(tripIds); !trips.empty())
            layers.push_back(std::move(trips));
    return layers;
}

} // namespace

void ChapterConfig_Normal::NormalChapterTripGroupConfig::initializeByParameters(const Dictionary& parameters) {
    // Keeps the raw ids, including lists that `tripConfigList` drops. The two can differ in
    // length, so don't pair them by index.
    tripList = DictionaryConvert::intListListValue(parameters, "trip");
    tripConfigList = readTripLayers(parameters, "trip");
}

void ChapterConfig_Normal::initializeByParameters(const Dictionary& parameters) {
    ChapterConfig::initializeByParameters(parameters);
    groupConfigList = DictionaryConvert::objectListValue<NormalChapterTripGroupConfig>(parameters, "trip");
}

void ChapterConfig_Alina::AlinaChapterTripGroupConfig::initializeByParameters(const Dictionary& parameters) {
    bossTrip = EducationData::Instance()->tripConfigRoot()->getConfig(DictionaryConvert::intValue(parameters, "boss"));
    battleTripList = readTrips(parameters, "battle");
    // Tries "other_0" to "other_999" in number order, which becomes the order of the lists.
    // Missing numbers are skipped: with only "other_0" and "other_3" present, the second list
    // lands at index 1.
    for (int number = 0; number < FillerListLimit; ++number)
        if (auto fillers = readTrips(parameters, "other_" + std::to_string(number)); !fillers.empty())
            otherTripList.push_back(std::move(fillers));
}

void ChapterConfig_Alina::initializeByParameters(const Dictionary& parameters) {
    ChapterConfig::initializeByParameters(parameters);
    groupConfigList = DictionaryConvert::objectListValue<AlinaChapterTripGroupConfig>(parameters, "trip");
}

void ChapterConfig_Spire::SpireChapterTripGroupConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    layerCount = intValue(parameters, "layerCount");
    road = intValue(parameters, "road");
    enemyHealth = floatListValue(parameters, "enemyHealth");
    enemyAtk = floatListValue(parameters, "enemyAtk");
    tripConfigList = readTrips(parameters, "trip");
}

void ChapterConfig_Spire::initializeByParameters(const Dictionary& parameters) {
    ChapterConfig::initializeByParameters(parameters);
    groupConfigList = DictionaryConvert::objectListValue<SpireChapterTripGroupConfig>(parameters, "trip");
}

void ChapterConfig_Endless::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    ChapterConfig::initializeByParameters(parameters);
    // An absent or empty list becomes a single "normal", which keeps the promise that the cycle is
    // never empty.
    fillTripList = stringListValue(parameters, "fillTripList");
    if (fillTripList.empty())
        fillTripList = {FillTripType::Normal};
    seqTripConfigList = objectListListValue<HadesSeqTripConfig>(parameters, "seqTrip");
    tripLimitConfigs = objectDictValueByDict<HadesTripLimitConfig>(parameters, "tripLimit");
    unlockPreTripCount = intValue(parameters, "unlockPreTripCount");
    preTripList = readTripLayers(parameters, "pretrip");
    tripsList = readTripLayers(parameters, "trip");
}
