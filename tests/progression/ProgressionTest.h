#pragma once

#include "progression/AbilityUnitCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "support/GameTest.h"
#include "units/AbilityUnitActiveData.h"

/// The real game with a handful of talents, characters and achievements in place of the shipped ones.
class ProgressionTest : public GameTest {
protected:
    ProgressionTest() { options.configDir = fixturePath("progression"); }

    static EducationData& data() { return *EducationData::Instance(); }
    static ChapterDataRoot& chapters() { return *data().chapterDataRoot(); }
    static AbilityUnitCacheData* profile() { return data().heroCacheData(); }

    static Ref<AbilityUnitActiveData> newHero() {
        return profile()->getAbilityUnitActiveData(&chapters(), chapters().dataList.front());
    }

    /// Lets the game write what has been marked, and starts it again.
    void saveAndRelaunch() {
        step();
        relaunch();
    }
};
