/*
 * Takes runs and the chapter root through a save and a load and checks what must survive, what is
 * repaired and what is dropped. Most tests call reloaded(), which writes a run to a Dictionary,
 * lets the test alter that form and builds a second run from it with the same config.
 * expectStableSave() does the same for the whole root and compares the texts of the two saves. The
 * remaining tests cover the list of finished runs: how many are kept, that their relics are
 * separate copies, and how a malformed record loads.
 */
#include "runs/ChapterTest.h"

#include "pieces/CardData.h"
#include "progression/NpcDataRoot.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicMissionData.h"
#include "relics/TempRelicData.h"
#include "runs/ChapterFoodUseData.h"
#include "runs/ChapterRecordData.h"
#include "runs/PlainRecord.h"

namespace {

class RunSaveTest : public ChapterTest {
protected:
    // The tamper function gets its Dictionary by value, yet its edits reach the load, because
    // copies of a Dictionary share their contents. Without a tamper function this is a plain round
    // trip.
    static Ref<ChapterData> reloaded(ChapterData* run, const std::function<void(Dictionary)>& tamper = {}) {
        const Dictionary form = saved(run);
        if (tamper)
            tamper(form);
        return ChapterData::make(form, run->config);
    }

    // Both texts are cut to the same window of 160 characters around the first difference, so a
    // failure prints the spot instead of two whole saves. If the texts agree, mismatch stops at
    // their end and the last characters are compared, which also agree.
    static void expectStableSave() {
        const auto copy = SavedRecord::makeRecord<ChapterDataRoot>(saved(root()), root()->config.get());
        const std::string before = Json::write(root()->toCache()), after = Json::write(copy->toCache());
        const size_t same = std::ranges::mismatch(before, after).in1 - before.begin();
        // The min keeps the unsigned subtraction from wrapping: a difference at 500 starts the
        // window at 420, one at 30 starts it at 0. The start never lies past the end of the
        // shorter text, so substr cannot throw.
        const size_t shown = same - std::min<size_t>(same, 80);
        EXPECT_EQ(after.substr(shown, 160), before.substr(shown, 160));
    }

    // Picks a node by layer and by place in the layer, both from zero. The result shares its
    // contents with the form, so assigning to it damages the save itself.
    static Dictionary nodeOf(const Dictionary& form, int depth, int position) {
        return form.at("trip").list().at(depth).list().at(position).dictionary();
    }

    // The relic id is not checked here, which lets a test plant a mission for a relic that does
    // not exist.
    static void giveMission(ChapterData* run, int relicId) {
        const auto mission =
            SavedRecord::makeRecord<RelicMissionData>(nullptr, data()->relicConfigRoot()->missionConfigList[0].get());
        mission->setRelicIndex(relicId);
        mission->tryAddCurrentValue(2);
        run->addRelicMissionData(mission);
    }
};

} // namespace

TEST_F(RunSaveTest, EveryStateOfEveryChapterSavesTheSameAfterLoading) {
    expectStableSave();
    root()->setParameterByCapability(CapabilityType::RandomCardCount, 3);
    for (NpcData* npc : data()->npcDataRoot()->dataList)
        npc->addRelationShip(NpcData::maxRelationShip);

    // The root is carried over from one chapter to the next, so a later comparison also covers
    // whatever the earlier runs left in it.
    for (int chapterId : {Normal, Alina, Spire, Endless, Hades}) {
        SCOPED_TRACE(chapterId);
        ChapterData* run = begin(chapterId);
        expectStableSave();
        giveMission(run, 102);
        run->heroActiveData->addRelicData(run->getSelectRelic(1, 1, 3).at(0));
        run->heroActiveData->addTempRelic(run->getTempRelicDataList(1).at(0));
        run->getSelectCardDataList(IC::NotFound, true, 3);
        run->foodUseData->selectCard->addUseCount(1);
        run->costRandomCardCount();
        run->addExtraMaxLevel(1);
        run->addTime(0.1f);
        run->setAverageDefence(-1);
        // A third has no finite decimal form, so the texts agree only if enough digits are written
        // to read the same number back.
        run->setAverageDamage(1.0 / 3);
        // Comparing after each leg covers states in the middle of the map, where a check at the
        // start and the end alone would miss them.
        for (int leg = 0; leg < 4; ++leg) {
            walk(run, 9);
            expectStableSave();
            EXPECT_TRUE(reloaded(run)->isStay);
        }
        data()->leaveChapter(run, true);
        expectStableSave();
    }
}

TEST_F(RunSaveTest, TwinsInALayerKeepTheirOwnLinksAndTheHeroStandsOnTheOneHeTook) {
    // Both nodes of a layer come from the same fixedTrip value, so nothing but their position
    // tells them apart. Links restored by id alone could join both twins to the same successor.
    redefine<ChapterConfig_Endless>(Endless, R"({"type": "Endless", "fillTripList": ["hades"],
        "seqTrip": [[{"count": 2, "fixedTrip": [1, 1]}, {"count": 2, "fixedTrip": [1, 1]}]]})");
    ChapterData* run = begin(Endless);
    pass(run, run->tripDataList[1][0]);

    const auto copy = reloaded(run);
    const auto& map = copy->tripDataList;
    EXPECT_EQ(copy->currentTripData, map[1][0]);
    EXPECT_THAT(map[1][0]->nextTripDataList, testing::ElementsAre(map[2][0]));
    EXPECT_THAT(map[1][1]->nextTripDataList, testing::ElementsAre(map[2][1]));
}

TEST_F(RunSaveTest, AnOlderSaveWithFewerFillWordsDoesNotMeetTheOpeningAgain) {
    const auto copy = reloaded(begin(Hades), [](Dictionary form) { form["fillTripList"] = List{"normal"}; });
    EXPECT_THAT(as<ChapterData_Hades>(copy)->fillTripList, testing::ElementsAre("normal", "normal", "normal"));
}

// Links are matched forward through the next layer. For the ids 5 and 7 against the layer 7, 5, 7,
// the 5 is found at position 1 and the 7 after it at position 2, not at 0.
TEST_F(RunSaveTest, ASaveWithoutPositionsIsLinkedByIdsInOrder) {
    const auto copy = reloaded(begin(Normal), [](Dictionary form) {
        form.erase("currentTripPosition");
        form["trip"] = Json::parse(R"([[{"id": 0, "state": 2, "nextTripList": [5, 7]}],
                                       [{"id": 7}, {"id": 5}, {"id": 7}]])");
    });
    const auto& map = copy->tripDataList;
    // Asserted rather than expected, since the next line follows currentTripData.
    ASSERT_TRUE(copy->isStay);
    EXPECT_THAT(copy->currentTripData->nextTripDataList, testing::ElementsAre(map[1][1], map[1][2]));
}

TEST_F(RunSaveTest, ARunThatLacksAnyOfItsPartsCannotBeContinuedButStillSaves) {
    // Each entry spoils one thing, and each reload takes a new save of the run, so the damages do
    // not add up. Loading must neither throw nor leave a run that claims it can go on.
    const std::pair<const char*, std::function<void(Dictionary)>> damages[] = {
        {"unknown node", [](Dictionary form) { nodeOf(form, 2, 0)["id"] = 99999; }},
        {"link to nowhere", [](Dictionary form) { nodeOf(form, 0, 0)["nextTripList"] = List{99999}; }},
        {"layer of the wrong form", [](Dictionary form) { form.at("trip").list()[1] = "layer"; }},
        {"no current node", [](Dictionary form) { form["currentTripIndex"] = 99999; }},
        {"no board", [](Dictionary form) { form["latticeList"] = List{}; }},
        {"unknown hero", [](Dictionary form) { form.at("heroActiveData").dictionary()["id"] = 99999; }},
        {"no food", [](Dictionary form) { form.erase("foodUse"); }},
        {"half the food", [](Dictionary form) { form.at("foodUse").dictionary().erase("deleteFromCardPool"); }},
    };
    ChapterData* run = begin(Hades);
    for (const auto& [name, damage] : damages) {
        const auto copy = reloaded(run, damage);
        EXPECT_FALSE(copy->isStay) << name;
        // This holds even for the damage that erased the food, so the loaded run has a food part
        // to write out again.
        EXPECT_TRUE(copy->toCache().contains("foodUse")) << name;
    }
}

TEST_F(RunSaveTest, AHadesRunSavedAfterItsLastBossIsStillAWin) {
    ChapterData* run = begin(Hades);
    walk(run, 999);
    const auto copy = reloaded(run);
    // An empty map normally looks like a lost one. Here it is the finished state, so the run must
    // still count as present and its map as unbroken.
    EXPECT_TRUE(copy->tripDataList.empty());
    EXPECT_TRUE(copy->isStay);
    EXPECT_FALSE(copy->isMapBroken());
}

TEST_F(RunSaveTest, LoadingReadsMarkedTagsCapsRedrawsAndDropsWhatNoLongerExists) {
    ChapterData* run = begin(Normal);
    giveMission(run, 99999);
    const auto copy = reloaded(run, [](Dictionary form) {
        // Three spellings of a tag are read: a name, a bare number, and a name with a number
        // behind the underscore, where the number decides. A word that is none of these is
        // dropped.
        form["cardSelectCount"] = json(R"({"shield": 4, "101": 2, "none_205": 1, "nonsense": 9})");
        form["parametersByCapability"] = json(R"({"RandomCardCount": 1, "Forgotten": 5})");
        // The save claims 2 redraws while its RandomCardCount parameter allows 1, so 1 is what
        // loads.
        form["currentRandomCardCount"] = 2;
    });
    const OrderedMap<TagType, int> tags{{TagType::shield, 4}, {TagType{101}, 2}, {TagType{205}, 1}};
    EXPECT_EQ(copy->cardSelectCount, tags);
    EXPECT_EQ(copy->currentRandomCardCount(), 1);
    EXPECT_TRUE(copy->relicMissionDataList.empty());
    EXPECT_TRUE(driver->log.mentions("no relic 99999"));
}

// Of three saved entries, the lone Thorn vanishes, the Thorn with a Sword fused into it gives back
// the Sword at level 4, and the Bow stays but loses the Thorn fused into it.
TEST_F(RunSaveTest, JunkInASavedBagIsDroppedAndGivesBackThePiecesFusedWithIt) {
    constexpr int Sword = 1, Bow = 3, Thorn = 92;
    const auto thorn = [] {
        const auto junk = Staging::piece(Thorn);
        junk->setTemp();
        return junk;
    };
    const auto host = thorn(), bow = Staging::piece(Bow);
    host->addAttachCardData(Staging::piece(Sword, 4));
    bow->addAttachCardData(thorn());

    const auto copy = reloaded(begin(Normal), [&](const Dictionary& form) {
        form.at("heroActiveData").dictionary()["card"] = List{thorn()->toCache(), host->toCache(), bow->toCache()};
    });
    std::vector<std::pair<int, int>> owned;
    for (const CardData* card : copy->getAllOwnCardData(true))
        owned.emplace_back(card->config->id, card->level());
    EXPECT_THAT(owned, testing::UnorderedElementsAre(std::pair(Sword, 4), std::pair(Bow, 1)));
}

TEST_F(RunSaveTest, TheTenBestRecordsAndTheLatestAreKept) {
    // Runs 4, 9 and 13 get the low value 2 and the other ten get 50. Those ten stay, 13 stays only
    // as the latest, and 4 and 9 go, which leaves eleven.
    for (int number = 1; number <= 13; ++number)
        root()->addRecordData(number, 1, number == 4 || number == 9 || number == 13 ? 2 : 50, 0, {}, {});
    std::vector<int> kept;
    for (const ChapterRecordData* record : root()->chapterRecordDatas)
        kept.push_back(record->enterCount);
    EXPECT_THAT(kept, testing::ElementsAre(1, 2, 3, 5, 6, 7, 8, 10, 11, 12, 13));
}

TEST_F(RunSaveTest, ATalentRelicIsSharedWithNeitherTheRunNorItsRecord) {
    root()->addRelicData(Staging::relic(102));
    ChapterData* run = begin(Normal);
    RelicData* inRun = run->heroActiveData->relicDataList.at(0);
    inRun->addLevel(1);
    data()->leaveChapter(run, false);
    // The second raise comes after the record was made. The run's relic has then been raised
    // twice, the record must still say 2 and the root's own relic 1.
    inRun->addLevel(1);
    EXPECT_EQ(root()->relicDataList[0]->level, 1);
    EXPECT_EQ(root()->lastData()->relicDatas.at(0)->level, 2);
}

TEST_F(RunSaveTest, AStrangersRecordLoadsWhateverIsInIt) {
    // Each bad value stands for one way to fail: a number too large for an int is clamped to its
    // maximum, a level of the wrong type becomes 1, and of the three cards only the one with a
    // known id is kept.
    const auto record = makePlainRecord<ChapterRecordData>(json(R"({"id": [], "maxLv": 1e300, "time": "soon",
        "cardDatas": [7, {"id": 99999}, {"id": 1}], "relicDatas": [{"id": 102, "level": {}, "useCount": -1e99}]})"));
    EXPECT_EQ(record->level, std::numeric_limits<int>::max());
    EXPECT_EQ(countOf(record->cardDatas()), 1);
    EXPECT_EQ(record->relicDatas.at(0)->level, 1);
}
