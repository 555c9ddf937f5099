/*
 * Runs the main menu: it wires the buttons to runs and windows, decides which buttons, landscape
 * figures and red dots show, and switches between the plain menu and the talent panel. `start`
 * looks up the endless and Hades chapters first, and the buttons, their handlers and the automatic
 * start all work from those two pointers. The red dots and the leaderboard button follow change
 * events while the menu is open; the run buttons and the landscape are worked out once, in
 * `start`. Panel changes in this class go through `setUiState`, which `stop` also uses to leave
 * nothing open.
 */
#include "menus/start/StartUI2.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/platform/Application.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeAction.h"
#include "menus/dormant/ChannalRankUI.h"
#include "menus/records/BattleRankUI.h"
#include "menus/records/CollectionWindow.h"
#include "menus/start/CapabilityPanel.h"
#include "menus/start/MenuDecorations.h"
#include "menus/start/ProfileCounters.h"
#include "menus/start/RunStart.h"
#include "menus/system/EducationWindow.h"
#include "pieces/CardGroupConfig.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/NpcDataRoot.h"
#include "progression/SimpleCacheData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "ui/UIManager.h"

namespace {
// A fixed literal, not detected at run time; it forms the first part of the version text.
constexpr const char* PlatformName = "Linux";
/// Clicks on paler pixels of the hero do not count.
constexpr float HeroHitAlpha = 0.1f;
// A poke shrinks the figure to nine tenths in about 0.07 seconds, then takes 0.1 seconds to bring
// it back.
constexpr float PokedHeroScale = 0.9f;
constexpr float HeroFlinchSeconds = 1.0f / 15;
constexpr float HeroRecoverSeconds = 0.1f;
} // namespace

void StartUI2::FigureParameter::describe(Fields& fields) {
    fields("id", id);
    fields("obj", obj);
}

void StartUI2::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("regionNodes", regionNodes);
    fields("npcParameters", npcParameters);
    fields("cardParameters", cardParameters);
    fields("normalBtn", normalBtn);
    fields("continueNormalBtn", continueNormalBtn);
    fields("startBtn", startBtn);
    fields("continueBtn", continueBtn);
    fields("talentBtn", talentBtn);
    fields("collectionBtn", collectionBtn);
    fields("exitBtn", exitBtn);
    fields("rankBtn", rankBtn);
    fields("channelRankBtn", channelRankBtn);
    fields("talentPanel", talentPanel);
    fields("talentNode", talentNode);
    fields("talentRedObj", talentRedObj);
    fields("talentGiftObj", talentGiftObj);
    fields("titlePanel", titlePanel);
    // Registered as optional, unlike the other entries; `startButtons` merely loops over the list,
    // so an empty one is fine.
    fields.optional("urlBtns", urlBtns);
    fields("versionLabel", versionLabel);
    fields("heroNode", heroNode);
    fields("heroImg", heroImg);
}

void StartUI2::start(IUIData* uiData) {
    BaseUI::start(uiData);
    voteForOverlayButtons(/*show=*/true);
    titlePanel->start();
    // The platform, version and build id are joined with hyphens first, and the joined string then
    // fills the single {0} of the localized pattern.
    versionLabel->text = LocalizedUtils::Format(
        "版本号 {0}", fmt::format("{}-{}-{}", PlatformName, TRIFOLD_VERSION, CustomGlobalConfig::BuildId));
    talentNode->start(mainData()->heroCacheData());
    talentPanel->init(this);
    listen(talentPanel->onClickReturnBtnAction, &StartUI2::TalentPanelOnClickReturnBtnAction);

    // Both must be set before `refreshBtnView`, which reads them at once. Null is a legal result
    // here and leads to hidden buttons.
    endlessChapterData = mainData()->chapterDataRoot()->firstChapterOf(ChapterType::Endless);
    hadesChapterData = mainData()->chapterDataRoot()->firstChapterOf(ChapterType::Hades);
    startButtons();
    refreshBtnView();
    startLandscape();
    startRedPoints();

    // Leaves None only after all is wired. `tryTriggerAuto` acts in Stay alone, so the menu joins
    // the automatic actors last.
    setUiState(UIState::Stay);
    mainNode()->addAuto(this);
}

void StartUI2::TalentPanelOnClickReturnBtnAction() {
    setUiState(UIState::Stay);
}

// Mirrors `start`: the poke animation ends before its node goes away, the menu leaves the
// automatic actors, and moving to None hides the talent panel if it was open.
void StartUI2::stop() {
    NodeAction::stopAllActions(heroNode->node);
    mainNode()->removeAuto(this);
    setUiState(UIState::None);
    talentNode->stop();
    voteForOverlayButtons(/*show=*/false);
    BaseUI::stop();
}

// Votes under this class's name, so the false vote from `stop` replaces the true one from `start`.
// The overlay joins these votes with Or: another window's true vote still keeps a button visible
// afterwards.
void StartUI2::voteForOverlayButtons(bool show) {
    EducationWindow* overlay = GameCtrl::instance->educationWindow;
    overlay->setShowThanksBtnValue(className(), show);
    overlay->setShowSaveBtnValue(className(), show);
}

void StartUI2::startButtons() {
    const auto wire = [this](StartUIBtn* button, const char* key, auto action) {
        // `countLabel` holds the caption here, and the Chinese text itself is the lookup key.
        button->countLabel->text = LocalizedUtils::StringForKey(key);
        listen(button->onClickAction, action);
    };
    wire(normalBtn, "普通模式", &StartUI2::clickNormalBtnAction);
    // Both continue buttons carry the same caption; the handler alone decides which chapter is
    // resumed.
    wire(continueNormalBtn, "继续冒险", &StartUI2::clickContinueNormalBtnAction);
    wire(startBtn, "无尽模式", &StartUI2::clickStratBtnAction);
    wire(continueBtn, "继续冒险", &StartUI2::clickContinueBtnAction);
    wire(talentBtn, "天赋", &StartUI2::clickTalentBtnAction);
    wire(collectionBtn, "收藏图鉴", &StartUI2::clickCollectionBtnAction);
    wire(rankBtn, "猎人履历", &StartUI2::clickRankBtnAction);
    wire(channelRankBtn, "排行榜", &StartUI2::ChannelRankBtnOnClickAction);
    wire(exitBtn, "退出游戏", &StartUI2::clickExitBtnAction);
    for (UrlBtn* link : urlBtns)
        link->start();

    listen(mainNode()->onRankListChangeAction, &StartUI2::MainNodeOnRankListChangeAction);
    // The event reports later changes only, so the first state is set by a direct call.
    MainNodeOnRankListChangeAction();
}

// Passes the chapter on without a null check, because `refreshBtnView` hides the button when there
// is no Hades chapter.
void StartUI2::clickNormalBtnAction() {
    RunStart::tryStart(hadesChapterData);
}

void StartUI2::clickContinueNormalBtnAction() {
    mainNode()->tryContinueBattle(hadesChapterData);
}

// Relies on `refreshBtnView` in the same way: the button stays hidden without an endless chapter.
void StartUI2::clickStratBtnAction() {
    RunStart::tryStart(endlessChapterData);
}

void StartUI2::clickContinueBtnAction() {
    mainNode()->tryContinueBattle(endlessChapterData);
}

void StartUI2::clickTalentBtnAction() {
    setUiState(UIState::Talent);
}

void StartUI2::clickCollectionBtnAction() {
    UIManager::Instance()->OpenUI<CollectionWindow>();
}

void StartUI2::clickRankBtnAction() {
    UIManager::Instance()->OpenUI<BattleRankUI>();
}

void StartUI2::ChannelRankBtnOnClickAction() {
    UIManager::Instance()->OpenUI<ChannalRankUI>();
}

void StartUI2::clickExitBtnAction() {
    Application::quit();
}

void StartUI2::refreshBtnView() {
    // An unfinished Hades chapter locks the endless mode unless `ShowAllModBtn` is on. Without a
    // Hades chapter nothing locks it. With Hades at hand but incomplete and the flag off,
    // `offersEndless` is false, so `startBtn` and `continueBtn` hide while `normalBtn` shows.
    const bool endlessLocked =
        hadesChapterData && !hadesChapterData->isComplete() && !CustomGlobalConfig::ShowAllModBtn;
    const bool offersEndless = endlessChapterData && !endlessLocked;
    normalBtn->node->setActive(hadesChapterData != nullptr);
    continueNormalBtn->node->setActive(hadesChapterData && hadesChapterData->isStay);
    startBtn->node->setActive(offersEndless);
    // `offersEndless` already implies a chapter, so the short circuit guards the access to
    // `isStay`.
    continueBtn->node->setActive(offersEndless && endlessChapterData->isStay);
    rankBtn->node->setActive(!mainData()->chapterDataRoot()->chapterRecordDatas.empty());
}

void StartUI2::MainNodeOnRankListChangeAction() {
    channelRankBtn->node->setActive(!mainNode()->rankDataList.empty());
}

void StartUI2::startLandscape() {
    refreshNpcView();
    refreshCardView();
    for (StartUIEnemyRegionNode* region : regionNodes)
        region->start(mainData()->simpleCacheData()->enemyRegions.get(region->id));

    listen(heroNode->onClickAction, &StartUI2::HeroNodeOnClickAction);
    for (Image* image : heroImg)
        image->alphaHitThreshold = HeroHitAlpha;
}

void StartUI2::refreshNpcView() {
    for (const NPCParameter& figure : npcParameters) {
        // An id without data gives null and hides its figure, just like a character that is still
        // locked.
        const NpcData* npc = mainData()->npcDataRoot()->datas.get(figure.id);
        figure.obj->setActive(npc && npc->isUnlock());
    }
}

void StartUI2::refreshCardView() {
    for (const CardParameter& figure : cardParameters)
        figure.obj->setActive(isCardKnown(figure.id));
}

// A piece is known when its own unlock flag is set and its group, if it has one, is unlocked too.
// An unlocked piece in a locked group therefore stays hidden.
bool StartUI2::isCardKnown(int cardId) const {
    const CardUnlockData* card = mainData()->cardDataRoot()->datas.get(cardId);
    if (!card || !card->unlock)
        return false;
    // The first group whose cards include this piece decides; null means that no group holds it,
    // and then its own flag is enough.
    const CardGroupData* group =
        firstWhere(mainData()->chapterDataRoot()->cardGroupDataList,
                   [card](CardGroupData* each) { return contains(each->config->getAllCards(), card->config); });
    return !group || group->isUnlock;
}

// Sets up two separate dots, each with listeners on the data it depends on and one direct refresh
// for the opening state.
void StartUI2::startRedPoints() {
    AbilityUnitCacheData* hero = mainData()->heroCacheData();
    listen(hero->onTalentChangeAction, &StartUI2::refreshRedPointView);
    for (CapabilityData* talent : mainData()->capabilityDataRoot()->dataList) {
        listen(talent->onCompleteChangeAction, &StartUI2::refreshRedPointView);
        listen(talent->onStateChangeAction, &StartUI2::refreshRedPointView);
    }
    refreshRedPointView();

    listen(hero->onGiftChangeAction, &StartUI2::refreshGiftRedPointView);
    for (NpcData* npc : mainData()->npcDataRoot()->dataList)
        listen(npc->onRelationShipChangeAction, &StartUI2::refreshGiftRedPointView);
    refreshGiftRedPointView();
}

// Only whether the panel finds something matters here; the object it returns is not used.
void StartUI2::refreshRedPointView() {
    talentRedObj->setActive(talentPanel->checkCapabilityPanelRedPoint() != nullptr);
}

// Needs both a gift in hand and someone who welcomes it: three gifts and no welcoming character
// leave the mark hidden. With no gifts the characters are not searched.
void StartUI2::refreshGiftRedPointView() {
    talentGiftObj->setActive(mainData()->heroCacheData()->gift() > 0 &&
                             std::ranges::any_of(mainData()->npcDataRoot()->dataList, &NpcData::welcomesGift));
}

// Ignored entirely, animation included, once the click reward has been given.
void StartUI2::HeroNodeOnClickAction() {
    if (mainData()->heroCacheData()->hasRewardByClick)
        return;
    Node* figure = heroNode->node;
    // A click during the animation starts it afresh; otherwise two sequences would drive the same
    // scale.
    NodeAction::stopAllActions(figure);
    NodeAction::createSequence(figure)
        ->append(NodeAction::scaleTo(figure, Vec3(PokedHeroScale), HeroFlinchSeconds))
        ->append(NodeAction::scaleTo(figure, Vec3(1), HeroRecoverSeconds));

    // Counts before comparing: with a `HeroClickCount` of 10, the tenth click is the first to
    // reach the popup. The count is not reset, so later clicks reach it too until
    // `hasRewardByClick` is set.
    if (++heroClickCount < CustomGlobalConfig::HeroClickCount)
        return;
    // The reward call is handed to the popup instead of being made here, and it is tied to the
    // life of `mainData()`, not of this menu.
    UIManager::showPopupUI(LocalizedUtils::StringForKey("别点了！"),
                           LocalizedUtils::Format("别点了，别点了，我把私房钱给你行不！(获得{0}天赋点)",
                                                  CustomGlobalConfig::RewardTalentByClickHero),
                           LocalizedUtils::StringForKey("确认"),
                           whileAlive(mainData(), &EducationData::tryRewardByClickHero));
}

// Asking for the current state does nothing, so the panel is not shown or hidden twice in a row.
void StartUI2::setUiState(UIState state) {
    if (state == _uiState)
        return;
    // The new state is stored before `hide` runs, so code called from there already sees it.
    // Talent to Stay hides the panel, while None to Stay leaves it alone.
    if (std::exchange(_uiState, state) == UIState::Talent)
        talentPanel->hide();
    if (state == UIState::Talent)
        talentPanel->show();
}

// Returns to the plain menu and tells whether that changed anything; the answer must be taken
// before the state is overwritten.
bool StartUI2::autoSelectTab() {
    const bool elsewhere = _uiState != UIState::Stay;
    setUiState(UIState::Stay);
    return elsewhere;
}

void StartUI2::tryTriggerAuto() {
    // Prefers Hades until it is complete, then falls back to the endless chapter, which may be
    // null. Nothing starts while the talent panel is open or the run is not affordable.
    ChapterData* next = hadesChapterData && !hadesChapterData->isComplete() ? hadesChapterData : endlessChapterData;
    if (_uiState == UIState::Stay && next && RunStart::isAffordable())
        RunStart::tryStart(next);
}
