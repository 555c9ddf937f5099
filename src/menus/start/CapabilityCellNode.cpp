/*
 * Runs one row of the talent list, showing either a description or tiles of what the talent
 * unlocks, along with its price and level. The content is set once when the row starts, while
 * state, price and the build switch are redrawn whenever the talent or the hero's means change. A
 * talent that unlocks a build also gets a switch, by which the player asks for that build, and a
 * question mark that opens its details. Purchases and choices go to the main data, and the row
 * follows them through its listeners. Tiles are lent from a pool, so a start must be matched by a
 * stop.
 */
#include "menus/start/CapabilityCellNode.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/LayoutGroup.h"
#include "foundation/ObjectConvert.h"
#include "menus/records/DetailCardGroupUI.h"
#include "menus/records/FreshPieces.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "pieces/CardGroupConfig.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CapabilityKinds.h"
#include "progression/CardGroupData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/TripData.h"
#include "screens/popups/RankCellNode.h"
#include "ui/CellPool.h"
#include "ui/UIManager.h"

namespace {
constexpr Color AffordableTalentColor = Color::rgb(0xFF8000);
constexpr Color DearTalentColor = Color::rgb(0xFF0000);
constexpr float BlockedChoiceAlpha = 0.7f;
/// What the price or the build switch takes at the right of a row.
constexpr float TalentRowReserve = 340;
constexpr float WidestTileGap = 20;

/// The text key that says what a row's tiles are. Null for a talent that is told in words instead.
const char* tilesCaptionOf(const CapabilityData& talent) {
    // Besides choosing the caption, the result decides the layout: showContent shows the tile row
    // for a caption and the description for null.
    switch (talent.capabilityType()) {
    case CapabilityType::UnlockCardGroup:
        return talent.config->complete ? "初始流派" : "新流派";
    case CapabilityType::UnlockCards:
        return "新棋子";
    case CapabilityType::AddRelic:
        return "初始圣物";
    case CapabilityType::UnlockTrip:
        return "新地点";
    default:
        return nullptr;
    }
}

std::string namesOf(const Refs<ISelectCardData>& entries) {
    std::string names;
    for (const ISelectCardData* entry : entries)
        names += (names.empty() ? "" : ", ") + entry->selectName();
    return names;
}

// With an allowance of 2, one chosen build leaves a choice free and two do not.
bool hasFreeBuildChoice(const ChapterDataRoot& chapters) {
    const auto isChosen = [](CardGroupData* group) { return group->isSelectByPlayer; };
    return std::ranges::count_if(chapters.cardGroupDataList, isChosen) < chapters.selectCardGroupCountByPlayer();
}
} // namespace

void CapabilitySelectNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("selectObj", selectObj);
    fields("unSelectObj", unSelectObj);
    fields("questionNode", questionNode);
}

void CapabilitySelectNode::setChosen(bool chosen) {
    selectObj->setActive(chosen);
    unSelectObj->setActive(!chosen);
}

void CapabilitySelectNode::setCantSelectState(bool blocked) {
    canvasGroup()->alpha = blocked ? BlockedChoiceAlpha : 1;
    canvasGroup()->interactable = !blocked;
    canvasGroup()->blocksRaycasts = !blocked;
}

void CapabilityCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("addHealthObj", addHealthObj);
    fields("addHealthDescLabel", addHealthDescLabel);
    fields("cardGroupObj", cardGroupObj);
    fields("cardGroupNameLabel", cardGroupNameLabel);
    fields("kindLabel", kindLabel);
    fields("rankCellTemplate", rankCellTemplate);
    fields("cardNodeTr", cardNodeTr);
    fields("lockObj", lockObj);
    fields("unLockObj", unLockObj);
    fields("ownedObj", ownedObj);
    fields("costLabel", costLabel);
    fields("buyBtn", buyBtn);
    fields("mustDealTr", mustDealTr);
    fields("capabilitySelectNode", capabilitySelectNode);
    fields("lvLabel", lvLabel);
    fields("lvObject", lvObject);
    fields("bg", bg);
}

void CapabilityCellNode::start(AbilityUnitCacheData* hero, CapabilityData* talent) {
    unitData = hero;
    capabilityData = talent;
    // Must come before the first refresh at the end, which spaces out the tiles lent here.
    showContent();
    // The switch and the question mark are wired for build talents alone, so their handlers may
    // use cardGroup() without a null check.
    if (cardGroup())
        startBuildChoice();

    listen(talent->onStateChangeAction, &CapabilityCellNode::CapabilityDataOnStateChangeAction);
    // A description may state the total of all talents of the kind.
    for (CapabilityData* each : mainData()->capabilityDataRoot()->dataList)
        if (each->capabilityType() == talent->capabilityType())
            listen(each->onCompleteChangeAction, &CapabilityCellNode::CapabilityDataOnStateChangeAction);
    // A change in the hero's means touches just the price, so the tiles and the switch are left
    // alone.
    listen(hero->onTalentChangeAction, &CapabilityCellNode::refreshBtnView);
    listen(buyBtn->onClickAction, &CapabilityCellNode::BuyBtnOnClickAction);
    // Draws the first state by the same path as later changes.
    CapabilityDataOnStateChangeAction();
}

// Nothing is redrawn here. If the purchase goes through, the row learns of it from the listeners
// set in start.
void CapabilityCellNode::BuyBtnOnClickAction() {
    mainData()->tryCompleteCapabilityData(unitData, capabilityData);
}

void CapabilityCellNode::stop() {
    // Both tips are closed by hand, because once the listeners are gone the row no longer hears
    // the pointer leave.
    setTipState(TipState::None);
    setLockBuildTipState(TipState::None);
    unlistenAll();
    CellPool::stopAll(rankCellTemplate, cardNodes);
}

// The meaning of config->value depends on the type: here it is the key of a build, in
// unlockedEntries the id of a relic. The type must therefore be checked before the lookup.
CardGroupData* CapabilityCellNode::cardGroup() const {
    if (capabilityData->capabilityType() != CapabilityType::UnlockCardGroup)
        return nullptr;
    return mainData()->chapterDataRoot()->cardGroupDatas.get(capabilityData->config->value);
}

// A build is shown by its main cards, not by all it holds. A trip without data, an unknown relic
// id or a talent of another kind gives an empty list, and the row then has no tiles.
Refs<ISelectCardData> CapabilityCellNode::unlockedEntries() const {
    if (const CardGroupData* group = cardGroup())
        return freshPieces(group->config->mainCardList);
    if (const auto* pieces = as<UnlockCardsCapabilityData>(capabilityData))
        return freshPieces(mainData()->cardConfigRoot()->getConfigs(pieces->cards()));
    if (auto* trip = as<UnlockTripCapabilityData>(capabilityData); trip && trip->tempTripData())
        return {trip->tempTripData()};
    if (as<AddRelicCapabilityData>(capabilityData))
        if (RelicConfig* relic = mainData()->relicConfigRoot()->getConfig(capabilityData->config->value))
            return {relic->getRelicData()};
    return {};
}

void CapabilityCellNode::showContent() {
    const char* tilesCaption = tilesCaptionOf(*capabilityData);
    cardGroupObj->setActive(tilesCaption != nullptr);
    addHealthObj->setActive(tilesCaption == nullptr);
    kindLabel->text = tilesCaption ? LocalizedUtils::StringForKey(tilesCaption) : "";

    // A pooled row must show nothing of its last talent.
    const CardGroupData* group = cardGroup();
    const auto entries = unlockedEntries();
    // A build goes by its own name, other talents by the names of their entries joined with
    // commas. With no entries the label is cleared.
    cardGroupNameLabel->text = group ? group->config->name() : namesOf(entries);
    bg->sprite = group ? group->config->bg() : capabilityData->iconSprite();
    capabilitySelectNode->questionNode->node->setActive(group != nullptr);
    // Tiles are appended to cardNodes, so the list must be empty when a row is started again.
    for (ISelectCardData* entry : entries) {
        cardNodes.emplace_back(CellPool::lend<RankCellNode>(rankCellTemplate, cardNodeTr->node));
        cardNodes.back()->start(/*showPreviewDataByClick=*/true);
        cardNodes.back()->setCardData(entry);
    }
}

void CapabilityCellNode::startBuildChoice() {
    CustomUIDragObject* question = capabilitySelectNode->questionNode;
    listen(question->onPointerEnterAction, [this] { setTipState(TipState::Show); });
    listen(question->onPointerExitAction, [this] { setTipState(TipState::None); });
    listen(question->onClickAction, [this] {
        UIManager::Instance()->OpenUI<DetailCardGroupUI>(create<DetailCardGroupUIData>(cardGroup()->config));
    });
    listen(capabilitySelectNode->onClickAction, &CapabilityCellNode::CapabilitySelectNodeOnClickAction);
    listen(capabilitySelectNode->onPointerEnterAction, &CapabilityCellNode::CapabilitySelectNodeOnPointerEnterAction);
    listen(capabilitySelectNode->onPointerExitAction, [this] { setLockBuildTipState(TipState::None); });
}

void CapabilityCellNode::CapabilityDataOnStateChangeAction() {
    lockObj->setActive(capabilityData->isLock());
    unLockObj->setActive(capabilityData->isUnlock());
    ownedObj->setActive(capabilityData->isComplete());
    addHealthDescLabel->text = capabilityData->selectDesc();
    refreshBtnView();
    refreshSelectCardGroupBtn();
}

void CapabilityCellNode::refreshBtnView() {
    const int repeats = capabilityData->config->repeatCount;
    lvObject->setActive(repeats > 1);
    // A talent that can be taken 5 times and has been taken twice reads Lv.2/5. The label is
    // written even while lvObject hides it, for talents that can be taken once.
    lvLabel->text = LocalizedUtils::Format("Lv.{0}/{1}", capabilityData->completeCount, repeats);
    costLabel->text = ObjectConvert::toMPString(capabilityData->cost());
    costLabel->color = unitData->checkTalentEnough(capabilityData->cost()) ? AffordableTalentColor : DearTalentColor;
}

void CapabilityCellNode::refreshSelectCardGroupBtn() {
    // The order is free: refreshCardTr asks showMustDealTr itself and does not look at whether
    // mustDealTr is active.
    refreshCardTr();
    mustDealTr->setActive(showMustDealTr());
    // An active switch implies a build, since showMustDealTr gives false without one.
    if (mustDealTr->activeSelf())
        capabilitySelectNode->setChosen(cardGroup()->isSelectByPlayer);
}

bool CapabilityCellNode::showMustDealTr() const {
    const ChapterDataRoot& chapters = *mainData()->chapterDataRoot();
    const auto unlocked = filtered(chapters.cardGroupDataList, [](CardGroupData* group) { return group->isUnlock; });
    // Choosing starts when more builds are unlocked than the weight list has entries: with a list
    // of 4, the fifth unlocked build is the first to bring out the switch.
    if (unlocked.size() <= CustomGlobalConfig::CardGroupWeightList.size() ||
        chapters.selectCardGroupCountByPlayer() <= 0)
        return false;
    const CardGroupData* group = cardGroup();
    // A chosen build keeps its switch when the allowance is used up, or it could not be turned off
    // again. With an allowance of 1 and build A chosen, this is true for A and false for an owned
    // build B until A is released.
    return group && capabilityData->isComplete() && (group->isSelectByPlayer || hasFreeBuildChoice(chapters));
}

void CapabilityCellNode::refreshCardTr() {
    if (cardNodes.empty())
        return;
    Node* tiles = cardNodeTr->node;
    // The right side is free for tiles only when the talent is owned and has no switch to show.
    const float reserve = capabilityData->isComplete() && !showMustDealTr() ? 0 : TalentRowReserve;
    // Takes the left offset off both sides and converts to the tiles' own scale before subtracting
    // the reserve. A row 1000 wide with offset 20 and scale 0.8 gives 960 / 0.8 - 340 = 860.
    const float width = (node->size().x - 2 * tiles->anchoredPosition().x) / tiles->localScale().x - reserve;
    const auto count = static_cast<float>(cardNodes.size());
    tiles->setSize({width, tiles->size().y});
    // In that width, 4 tiles of 180 get a share of 215 each, and the gap of 35 is cut to 20. Five
    // get 172 each, so the spacing becomes -8 and they overlap. The early return above keeps count
    // from being zero.
    cardNodeTr->setSpacing(std::min(WidestTileGap, width / count - cardNodes.front()->node->size().x));
}

void CapabilityCellNode::CapabilitySelectNodeOnClickAction() {
    CardGroupData* group = cardGroup();
    if (group->isSelectByPlayer) {
        mainData()->setCardGroupIsSelectedByPlayer(group, false);
        // The pointer is still over the switch, so the tip comes back as if it had just entered.
        // This has to follow the change, because the handler shows the tip only for a build that
        // is not chosen.
        CapabilitySelectNodeOnPointerEnterAction();
    } else if (hasFreeBuildChoice(*mainData()->chapterDataRoot())) {
        // Reached only while a choice is free; otherwise a click on an unchosen build does nothing
        // and leaves the tip open.
        mainData()->setCardGroupIsSelectedByPlayer(group, true);
        setLockBuildTipState(TipState::None);
    }
}

void CapabilityCellNode::CapabilitySelectNodeOnPointerEnterAction() {
    if (!cardGroup()->isSelectByPlayer)
        setLockBuildTipState(TipState::Show);
}

void CapabilityCellNode::setTipState(TipState state) {
    switchTextTip(tipState, state, LocalizedUtils::StringForKey("点击查看流派详情"));
}

void CapabilityCellNode::setLockBuildTipState(TipState state) {
    // The text is put together on each call, so the allowance it names is the current one, which
    // grows as builds are unlocked.
    switchTextTip(
        lockBuildTipState, state,
        LocalizedUtils::Format("开启后此流派一定会在冒险中遇到。最多开启<color=#FF6600>{0}</"
                               "color>个流派（每解锁<color=#FF6600>{1}</color>个流派<color=#FF6600>+1</color>）。",
                               mainData()->chapterDataRoot()->selectCardGroupCountByPlayer(),
                               ChapterDataRoot::selectCardGroupCountGap));
}
