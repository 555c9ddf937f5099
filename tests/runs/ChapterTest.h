#pragma once

#include "engine/core/Lists.h"
#include "engine/io/Json.h"
#include "playtest/Staging.h"
#include "progression/AbilityUnitCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterConfigs.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterData_Hades.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData_Battle.h"
#include "support/GameTest.h"
#include "units/AbilityUnitActiveData.h"

/// A test of a run's rules on the shipped content, with no controller and no window.
class ChapterTest : public GameTest {
protected:
    enum ShippedChapter { Normal = 1, Alina, Spire, Endless, Hades };
    enum ShippedTrip { Fight = 1, Elite, Boss, Campfire, Shop, Upgrade, LevelCap, RelicGift };

    static EducationData* data() { return EducationData::Instance(); }
    static ChapterDataRoot* root() { return data()->chapterDataRoot(); }
    static Dictionary json(std::string_view text) { return Json::parse(text).dictionary(); }

    template <class Chapter = ChapterData>
    static Chapter* begin(int chapterId) {
        ChapterData* chapter = root()->datas.get(chapterId);
        data()->enterChapter(chapter, root()->heroCacheData->getAbilityUnitActiveData(root(), chapter));
        return as<Chapter>(chapter);
    }

    /// Replaces the rules of a shipped chapter.
    template <class Config>
    static void redefine(int chapterId, std::string_view rules) {
        root()->datas.get(chapterId)->config = DictionaryConvert::makeConfig<Config>(chapterId, json(rules));
    }

    /// The open nodes that the hero can walk to.
    static Refs<TripData> ahead(const ChapterData* run) {
        return filtered(run->currentTripData->nextTripDataList, [](const TripData* trip) { return trip->isUnLock(); });
    }

    /// Enters and completes a node.
    static void pass(ChapterData* run, TripData* trip) {
        run->enterTrip(trip);
        data()->tryCompleteTripData(run, trip);
    }

    /// Takes random roads; returns how many nodes were passed before the road ended.
    static int walk(ChapterData* run, int most) {
        int passed = 0;
        for (; passed < most && !ahead(run).empty(); ++passed)
            pass(run, ListConvert::getRandomOne(ahead(run)));
        return passed;
    }

    /// The saved form as it comes back from a file, sharing nothing with the record.
    static Dictionary saved(SavedRecord* record) { return json(Json::write(record->toCache())); }
};
