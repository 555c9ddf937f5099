// The service's life: start, the frame, stop, and the roots and marks that everything else uses.

#include "root/EducationData.h"

#include "data/NTPManager.h"
#include "data/SystemData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/EnergyDataRoot.h"
#include "relics/RelicConfigRoot.h"
#include "root/DataBaseManager.h"
#include "root/GameCtrl.h"
#include "root/ModuleHandlers.h"
#include "runs/ChapterDataRoot.h"

namespace {
// Does not own the service. It is set by the constructor and cleared by stop or the destructor, so
// Instance returns null outside that span.
EducationData* liveService = nullptr;
} // namespace

EducationData* EducationData::Instance() {
    return liveService;
}

EducationData::EducationData(EducationNode* owner) : mainNode(owner) {
    liveService = this;
}

EducationData::~EducationData() {
    // A newer service may already have taken the place, and destroying the old one must not clear
    // it.
    if (liveService == this)
        liveService = nullptr;
}

void EducationData::start() {
    // The display settings belong to GameCtrl and may be absent, so stop makes the same test
    // before unsubscribing.
    if (SystemData* display = systemData())
        display->onResolutionChangeAction.add(this, &EducationData::SystemDataOnResolutionChangeAction);
    currentUpdateDelay = updateDelay; // The first update ticks at once.
    relicConfigRoot()->resetRelicConfigByType(this);
    startEnergy();
    startChapter();
    startCapability();
    startAchievement();
}

void EducationData::update(float dt) {
    updateTime(dt);
    // Runs before the database update, so a module marked here is written in the same frame.
    updateAchievement();
    DataBaseManager::Instance()->update(dt);
}

void EducationData::flush() {
    // Keeps the order of update, so the last achievement changes are part of the flush.
    updateAchievement();
    DataBaseManager::Instance()->flush();
}

// Nothing is flushed: at a restart that would stamp the old slot again, or bring a deleted one back.
void EducationData::stop() {
    stopAchievement();
    stopChapter();
    // The subscription points at this object, so it must be gone before the service is destroyed.
    if (SystemData* display = systemData())
        display->onResolutionChangeAction.removeAll(this);
    if (liveService == this)
        liveService = nullptr;
}

void EducationData::addUpdateTimeObject(IUpdateTimeObject* object) {
    // Registering twice has no effect, so an object is updated once per tick.
    if (!contains(updateTimeObjectList, object))
        updateTimeObjectList.emplace_back(object);
}

void EducationData::updateTime(float dt) {
    currentUpdateDelay += dt;
    if (currentUpdateDelay < updateDelay)
        return;
    // Subtracting instead of resetting keeps the remainder: with an updateDelay of 1, a count of
    // 0.8 and a frame of 0.4, it ticks and leaves 0.2. A frame ticks at most once, so after a long
    // one the following frames catch up.
    currentUpdateDelay -= updateDelay;

    // Null entries go first, as the loop calls each object without a test.
    std::erase(updateTimeObjectList, nullptr);
    // The loop runs over a copy, because an update may register further objects and change the
    // list.
    for (IUpdateTimeObject* object : snapshot(updateTimeObjectList))
        object->updateByNtpTime(NTPManager::Instance()->time());
}

void EducationData::SystemDataOnResolutionChangeAction() {
    GameCtrl::instance->refreshCanvasScaler();
}

// This and the following getters ask the handler on every call and keep no pointer here, so they
// return the root it holds at that moment. They need the handler to exist.
RelicConfigRoot* EducationData::relicConfigRoot() const {
    return RelicConfigHandler::Instance()->configRoot;
}

AbilityUnitConfigRoot* EducationData::abilityUnitConfigRoot() const {
    return AbilityUnitConfigHandler::Instance()->configRoot;
}

AdventureConfigRoot* EducationData::adventureConfigRoot() const {
    return AdventureConfigHandler::Instance()->configRoot;
}

CardAffixesConfigRoot* EducationData::cardAffixesConfigRoot() const {
    return CardAffixesConfigHandler::Instance()->configRoot;
}

TripConfigRoot* EducationData::tripConfigRoot() const {
    return TripConfigHandler::Instance()->configRoot;
}

BossRewardConfigRoot* EducationData::bossRewardConfigRoot() const {
    return BossRewardConfigHandler::Instance()->configRoot;
}

RemindTipConfigRoot* EducationData::remindTipConfigRoot() const {
    return RemindTipConfigHandler::Instance()->configRoot;
}

// Pieces, like chapters below, have one handler for both configuration and saved data, so it is
// the data handler that is asked here.
CardConfigRoot* EducationData::cardConfigRoot() const {
    return CardDataHandler::Instance()->configRoot;
}

ChapterConfigRoot* EducationData::chapterConfigRoot() const {
    return ChapterDataHandler::Instance()->configRoot;
}

AchievementDataRoot* EducationData::achievementDataRoot() const {
    return AchievementDataHandler::Instance()->dataRoot;
}

CapabilityDataRoot* EducationData::capabilityDataRoot() const {
    return CapabilityDataHandler::Instance()->dataRoot;
}

CardDataRoot* EducationData::cardDataRoot() const {
    return CardDataHandler::Instance()->dataRoot;
}

ChapterDataRoot* EducationData::chapterDataRoot() const {
    return ChapterDataHandler::Instance()->dataRoot;
}

EnergyDataRoot* EducationData::energyDataRoot() const {
    return EnergyDataHandler::Instance()->dataRoot;
}

// Energy and its additions are two parts of one root, and so of one saved module.
EnergyData* EducationData::energyData() const {
    return energyDataRoot()->energy;
}

EnergyAddData* EducationData::energyAddData() const {
    return energyDataRoot()->add;
}

GuideDataRoot* EducationData::guideDataRoot() const {
    return GuideDataHandler::Instance()->dataRoot;
}

NpcDataRoot* EducationData::npcDataRoot() const {
    return NpcDataHandler::Instance()->dataRoot;
}

SimpleCacheData* EducationData::simpleCacheData() const {
    return SimpleCacheDataHandler::Instance()->dataRoot;
}

// Hangs on the chapter root instead of having a handler of its own.
AbilityUnitCacheData* EducationData::heroCacheData() const {
    return chapterDataRoot()->heroCacheData;
}

SystemData* EducationData::systemData() const {
    // Null while there is no GameCtrl, so callers have to test the result.
    return GameCtrl::instance ? GameCtrl::instance->systemData.get() : nullptr;
}

bool EducationData::isPortrait() const {
    // Without display settings the answer is false, that is, landscape.
    return systemData() && systemData()->isPortrait();
}

void EducationData::cacheModule(const std::string& module) {
    // This only marks the module; the writing is left to the next database update or flush.
    // Several marks in one frame therefore cost a single write.
    DataBaseManager::Instance()->cacheModule(module);
}

void EducationData::cacheAchievement() {
    cacheModule(DataModule::Achievement);
}

void EducationData::cacheCapability() {
    cacheModule(DataModule::Capability);
}

void EducationData::cacheCard() {
    cacheModule(DataModule::Card);
}

void EducationData::cacheEnergy() {
    cacheModule(DataModule::Energy);
}

void EducationData::toCacheGuide() {
    cacheModule(DataModule::Guide);
}

void EducationData::cacheNpc() {
    cacheModule(DataModule::Npc);
}

void EducationData::cacheSimpleCache() {
    cacheModule(DataModule::SimpleCache);
}

void EducationData::cacheChapter() {
    cacheModule(DataModule::Chapter);
    // Achievements are marked along with the chapter, so both are handed to the store in the same
    // pass.
    cacheAchievement();
}

// Returns its argument, so a caller can make a change, mark the chapter if needed and pass the
// outcome on in one expression. False leaves both modules unmarked.
bool EducationData::cacheChapterIf(bool changed) {
    if (changed)
        cacheChapter();
    return changed;
}

// The same pattern for the simple cache, without touching achievements.
bool EducationData::cacheSimpleCacheIf(bool changed) {
    if (changed)
        cacheSimpleCache();
    return changed;
}
