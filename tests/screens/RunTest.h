/*
 * Shared base for window tests: it begins a run in SetUp and gives short access to the game, the
 * run and the hero. These are looked up at each call, so they follow a change of run.
 */
#pragma once

#include "pieces/CardData.h"
#include "playtest/Staging.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "support/GameTest.h"
#include "units/AbilityUnitActiveData.h"

/// A test of a window, on the map of a run that has just begun.
class RunTest : public GameTest {
protected:
    static constexpr int Sword = 1, Shield = 2, Bow = 3;

    void SetUp() override {
        GameTest::SetUp();
        Staging::startRun(*driver);
    }

    static EducationNode* game() { return EducationNode::Instance(); }
    static BattleObject* run() { return game()->battleObject; }
    static AbilityUnitActiveData* hero() { return run()->heroActiveData(); }

    // Builds the window's parameter object from the arguments and hands it to the UI manager,
    // which opens the window.
    template <class Window, class Parameters, class... Args>
    Ref<Window> open(Args... args) {
        return UIManager::Instance()->OpenUI<Window>(create<Parameters>(args...));
    }
};
