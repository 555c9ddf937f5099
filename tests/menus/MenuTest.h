/*
 * Puts each menu test in the main menu of a new player and gives it short access to the
 * progression data, the hero and the targets on screen.
 */
#pragma once

#include "playtest/Staging.h"
#include "progression/AbilityUnitCacheData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "support/GameTest.h"

/// A test that starts in the main menu of a new player.
class MenuTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        // Uses the driver, so GameTest::SetUp has to run first.
        Staging::openMenu(*driver);
    }

    static EducationData& data() { return *EducationData::Instance(); }
    static AbilityUnitCacheData& hero() { return *data().heroCacheData(); }
    static int count(const std::string& target) { return countOf(Targets::find(target)); }
    static bool isThere(const std::string& target) { return count(target) > 0; }

    static void winNormalMode() {
        // Finishes the chapter without playing it, then caches it so that the win outlasts a
        // relaunch.
        data().chapterDataRoot()->datas.get(Staging::FirstRoadChapter)->forceComplete();
        data().cacheChapter();
    }
};
