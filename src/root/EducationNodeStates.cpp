/*
 * Moves the game between guide, main menu and battle. setEducationState makes each change: it
 * leaves the old state, stores the new one and enters it, while Prepare waits for the next
 * updateBattle to pick guide or menu. Entering a battle needs chapterData set first, because
 * runBattle builds the battle object from it. The try methods act only from the state they expect;
 * the force methods skip that check, so the end of the guide can lead straight into a run.
 */
#include "data/CustomGlobalConfig.h"
#include "menus/start/StartUI2.h"
#include "menus/system/NpcGuideUI.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/GuideDataRoot.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterConfig.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterLeaveRewardData.h"
#include "ui/AudioManager.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

namespace {

// Here isStay marks a chapter whose run has begun and can be continued.
bool hasRunInProgress(const ChapterData* chapter) {
    return chapter->isStay;
}

bool hasHeroConfig(const EducationData& data) {
    const bool found = data.chapterDataRoot()->heroCacheData->config;
    if (!found)
        Log::error("No run can begin: abilityUnit.json lacks the hero");
    return found;
}

/// Whatever the player left open, such as the bag or the handbook, would lie buried under the next screen.
void closeScreen() {
    UIManager::Instance()->closeLayer(UICanvasType::Main);
}

} // namespace

void EducationNode::startBattle() {
    setEducationState(EducationState::Prepare);
}

// Asking for the present state does nothing, so a battle cannot be restarted this way;
// reloadBattle is there for that.
void EducationNode::setEducationState(EducationState state) {
    if (state == _educationState)
        return;
    // leaveState and enterState both branch on _educationState, so the assignment must stand
    // between them. While a state is being left, it still counts as the current one.
    leaveState();
    _educationState = state;
    enterState();
}

void EducationNode::enterState() {
    if (_educationState == EducationState::NpcGuide)
        runNpcGuide();
    else if (_educationState == EducationState::Education)
        runEducation();
    else if (_educationState == EducationState::Battle)
        runBattle();
}

void EducationNode::updateBattle(float dt) {
    if (_educationState == EducationState::Prepare)
        setEducationState(mainData->guideDataRoot()->hasShowGuide ? EducationState::Education
                                                                  : EducationState::NpcGuide);
    else if (_educationState == EducationState::Battle)
        battleObject->update(dt);
}

void EducationNode::leaveState() {
    // Runs on any way out of the guide, stopBattle included, not just when the player finishes it.
    if (_educationState == EducationState::NpcGuide)
        mainData->hasShowGuide();
    else if (_educationState == EducationState::Education)
        leaveEducation();
    else if (_educationState == EducationState::Battle)
        leaveBattle();
}

void EducationNode::runNpcGuide() {
    UIManager::Instance()->OpenUI<NpcGuideUI>()->onDestroyAction.add(this, &EducationNode::onNpcGuideEnd);
}

// Chooses what follows the guide: a run in progress first, then the first chapter of type Hades,
// else the main menu.
void EducationNode::onNpcGuideEnd() {
    // The window may also be destroyed after the state has moved on, as when the game stops, and
    // must not start a battle then.
    if (_educationState != EducationState::NpcGuide)
        return;
    const auto& chapters = mainData->chapterDataRoot()->dataList;
    const auto isFirstRoad = [](const ChapterData* chapter) { return chapter->config->type == ChapterType::Hades; };
    if (ChapterData* inProgress = firstWhere(chapters, hasRunInProgress))
        forceContinueBattle(inProgress);
    else if (ChapterData* firstRoad = firstWhere(chapters, isFirstRoad))
        forceEnterBattle(firstRoad);
    else
        setEducationState(EducationState::Education);
}

void EducationNode::runEducation() {
    AudioManager::Instance()->Play(CustomGlobalConfig::MainBgm);
    _startUI = UIManager::Instance()->OpenUI<StartUI2>();
}

void EducationNode::leaveEducation() {
    // The member is cleared before the window closes, so nothing called during the closing finds a
    // menu that is on its way out.
    std::exchange(_startUI, nullptr)->closeUI();
    closeScreen();
}

void EducationNode::runBattle() {
    battleObject = BattleObject::make(chapterData->config->battleObjClassName(), chapterData);
    battleObject->start();
}

void EducationNode::leaveBattle() {
    // stop runs while battleObject is still set, so code it reaches can use the battle; only then
    // is the object released.
    battleObject->stop();
    battleObject = nullptr;
    closeScreen();
}

// Starts a new run from the main menu, asking first if any chapter has a run that would be lost.
// onEntered is called only when a battle really began, since enterChapter can turn back for lack
// of the hero's configuration.
void EducationNode::tryEnterBattle(ChapterData* chapter, Callback<> onEntered) {
    if (!isInEducationState())
        return;
    const auto enter = [this, chapter = Ref<ChapterData>(chapter), onEntered] {
        // A second question may have been open, and answered first.
        if (!isInEducationState())
            return;
        enterChapter(chapter);
        if (battleObject)
            onEntered();
    };
    if (std::ranges::any_of(mainData->chapterDataRoot()->dataList, hasRunInProgress))
        UIManager::askToConfirm("提示", "当前存在正在进行的冒险进度，重新开始会清空冒险进度，是否继续？",
                                whileAlive(this, enter));
    else
        enter();
}

// Gives up every run in progress and begins a new one. The hero's configuration is checked first,
// so a failure costs the player no saved run.
void EducationNode::enterChapter(ChapterData* chapter) {
    if (!hasHeroConfig(*mainData)) {
        setEducationState(EducationState::Education);
        return;
    }
    // Includes the given chapter if it is in progress, which makes this a restart. It must come
    // before beginRun, or the new run would be given up with the old ones.
    for (ChapterData* abandoned : filtered(mainData->chapterDataRoot()->dataList, hasRunInProgress))
        mainData->leaveChapter(abandoned, /*completed=*/false);
    beginRun(chapter);
    chapterData = chapter;
    setEducationState(EducationState::Battle);
}

void EducationNode::tryContinueBattle(ChapterData* chapter) {
    if (isInEducationState())
        forceContinueBattle(chapter);
}

// Resumes the chapter's run, or begins one if there is none. Unlike enterChapter, it leaves the
// runs of other chapters alone.
void EducationNode::forceContinueBattle(ChapterData* chapter) {
    if (!hasHeroConfig(*mainData)) {
        setEducationState(EducationState::Education);
        return;
    }
    if (!hasRunInProgress(chapter))
        beginRun(chapter);
    chapterData = chapter;
    setEducationState(EducationState::Battle);
}

void EducationNode::beginRun(ChapterData* chapter) {
    ChapterDataRoot* chapters = mainData->chapterDataRoot();
    mainData->enterChapter(chapter, chapters->heroCacheData->getAbilityUnitActiveData(chapters, chapter));
}

void EducationNode::tryEnterEducation() {
    if (_educationState == EducationState::Battle)
        setEducationState(EducationState::Education);
}

// Rebuilds the battle from the same chapterData. The state stays Battle, so the leave and run
// steps are called directly.
void EducationNode::reloadBattle() {
    if (_educationState != EducationState::Battle)
        return;
    leaveBattle();
    runBattle();
}

void EducationNode::stopBattle() {
    setEducationState(EducationState::None);
}
