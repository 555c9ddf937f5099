/*
 * Turns button clicks into speed steps on the battle controller and shows the step it reports
 * back. Clicks go through stepSpeed and setSpeed, which also saves the choice; start and stop set
 * the controller directly and so leave the saved choice alone. The highest step depends on whether
 * the Hades chapter is complete and on the level recorded for the run.
 */
#include "screens/battle/BattleSpeedBtn.h"

#include "data/LocalizedUtils.h"
#include "engine/animation/Animation.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"

#include <cmath>

namespace {

constexpr int NewcomerSpeedSteps = 2;
constexpr int VeteranSpeedSteps = 4;
/// Past this level of a run, one more step opens every so many levels.
constexpr int FirstSpeedLevel = 10;
constexpr int LevelsPerSpeedStep = 30;

bool hasCompletedHades(const ChapterDataRoot& root) {
    const ChapterData* hades =
        firstWhere(root.dataList, [](ChapterData* chapter) { return chapter->config->type == ChapterType::Hades; });
    // A player with no Hades chapter in the list counts as not having completed it.
    return hades && hades->isComplete();
}

} // namespace

void BattleSpeedBtn::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("descLabel", descLabel);
    fields("btn", btn);
    fields("ani", ani);
    fields("reduceSpeedBtn", reduceSpeedBtn);
    fields("addSpeedBtn", addSpeedBtn);
    fields("skipBtn", skipBtn);
    fields("skipLabel", skipLabel);
}

void BattleSpeedBtn::start(BattleObject* controller) {
    battleObject = controller;
    const ChapterDataRoot& root = *mainData()->chapterDataRoot();
    const ChapterData& run = *controller->chapterData;
    // maxTimeSpeed adds to this base, so it must be set before the saved speed is clamped below.
    baseMaxSpeed = hasCompletedHades(root) ? VeteranSpeedSteps : NewcomerSpeedSteps;
    skipBtn->node->setActive(run.config->type == ChapterType::Endless && run.bossIndex > 0);

    listen(btn->onClick, &BattleSpeedBtn::AddSpeedBtnOnClickAction);
    listen(addSpeedBtn->onClickAction, &BattleSpeedBtn::AddSpeedBtnOnClickAction);
    listen(reduceSpeedBtn->onClickAction, &BattleSpeedBtn::ReduceSpeedBtnOnClickAction);
    listen(controller->onCurrentTimeScaleChangeAction, &BattleSpeedBtn::refreshView);
    // Drawn once directly, so the label is right even if the call below changes nothing.
    refreshView();
    // The saved step may come from a run with a higher limit: a saved 4 under a maximum of 2
    // starts at 2, while the save keeps 4.
    controller->setCurrentTimeScale(std::clamp(root.battleSpeed, 0, maxTimeSpeed()));

    listen(skipBtn->onClickAction, &BattleSpeedBtn::SkipBtnOnClickAction);
    listen(controller->onSkipAnimationChangeAction, &BattleSpeedBtn::BattleObjectOnSkipAnimationChangeAction);
    BattleObjectOnSkipAnimationChangeAction();
}

void BattleSpeedBtn::AddSpeedBtnOnClickAction() {
    stepSpeed(1);
}

void BattleSpeedBtn::ReduceSpeedBtnOnClickAction() {
    stepSpeed(-1);
}

void BattleSpeedBtn::SkipBtnOnClickAction() {
    battleObject->setSkipAnimation(!battleObject->skipAnimation);
}

void BattleSpeedBtn::stop() {
    // Listeners must go before the speed is reset, since battleObject is already null by then and
    // refreshView would read it.
    unlistenAll();
    std::exchange(battleObject, nullptr)->setCurrentTimeScale(0);
}

int BattleSpeedBtn::maxTimeSpeed() const {
    // Division drops the remainder, so level 39 adds nothing, level 40 adds one step and level 70
    // two. From a base of 2, level 70 allows steps 0 to 4.
    return baseMaxSpeed +
           std::max(0, (battleObject->chapterData->recordLevel() - FirstSpeedLevel) / LevelsPerSpeedStep);
}

void BattleSpeedBtn::stepSpeed(int direction) {
    const int steps = maxTimeSpeed() + 1;
    // Adding steps keeps the left side of % from going negative. With a maximum of 2, going down
    // from 0 gives (0 - 1 + 3) % 3 = 2, and going up from 2 gives 0.
    setSpeed((battleObject->currentTimeScale + direction + steps) % steps);
}

void BattleSpeedBtn::setSpeed(int value) {
    mainData()->chapterDataRoot()->setBattleSpeed(value);
    battleObject->setCurrentTimeScale(value);
}

void BattleSpeedBtn::refreshView() {
    const int step = battleObject->currentTimeScale;
    descLabel->text = "X" + std::to_string(step + 1);
    // The button's animation triples its pace with each step: 1, 3, 9 and so on.
    ani->speed = std::pow(3.0f, static_cast<float>(step));
}

void BattleSpeedBtn::BattleObjectOnSkipAnimationChangeAction() {
    skipLabel->text = LocalizedUtils::StringForKey(battleObject->skipAnimation ? "跳过动画中" : "跳过动画");
}
