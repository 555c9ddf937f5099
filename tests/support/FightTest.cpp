/*
 * Puts a test into a real fight and moves it forward from state to state. SetUp starts a run and
 * strips its hero, startFight builds a trip with its own enemy kind and enters it, and playUntil,
 * which the shorter play helpers use, rolls and waits until a wanted state is entered. Placed
 * cards are only noted down at first; a listener deals them in each round. The fight has to be
 * started before a helper that touches cells, pieces or enemies is called.
 */
#include "support/FightTest.h"

#include "engine/io/Json.h"
#include "pieces/CardConfigRoot.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/TripData_Battle.h"
#include "screens/choices/SelectCardUI.h"
#include "units/AbilityUnitConfigRoot.h"

namespace {

constexpr int FixedMapChapter = 1;
constexpr float HeroHealth = 100;
/// Game seconds that one round may take.
constexpr float RoundPatience = 90;

// Throws on bad text, so that a mistake in a test's JSON stops the test at once. The bare word
// null counts as bad too.
Value parseOrThrow(std::string_view text) {
    std::string error;
    Value value = Json::parse(text, &error);
    if (value.isNull())
        throw PlaytestFailure("Bad JSON in a test: " + error);
    return value;
}

} // namespace

void FightTest::SetUp() {
    GameTest::SetUp();
    run = Staging::startRun(*driver, FixedMapChapter);
    run->chapterData->npcCapabilityDataList.clear();
    heroData = run->heroActiveData();
    // What the run's hero starts with is taken away, so that its cards and relics do not add to a
    // test's numbers.
    heroData->cardDataList.clear();
    heroData->relicDataList.clear();
    heroData->setMaxHp(HeroHealth);
    heroData->setCurrentHp(HeroHealth);
    // The flag is read when a window opens, so a test may change it in the middle of a fight.
    UIManager::Instance()->onOpenUIAction.add(run.get(), [this](BaseUI* window) {
        if (declineChoices && as<SelectCardUI>(window))
            window->closeUI();
    });
}

// Lets go of the cards, units, fight and run before the game itself is taken down.
void FightTest::TearDown() {
    placements.clear();
    enemyLine.clear();
    fight = nullptr;
    heroData = nullptr;
    run = nullptr;
    GameTest::TearDown();
}

Dictionary FightTest::json(std::string_view text) {
    return parseOrThrow(text).dictionary();
}

Ref<TripData> FightTest::makeTrip(const Enemies& enemies) {
    // One counter serves enemy kinds, trips and pieces, so a later definition does not replace an
    // earlier one of the same test.
    const int id = nextConfigId++;
    // The kind has 1 health, and the wanted health goes in as its hpRate in the trip, with one
    // entry for each enemy.
    const Dictionary kind{
        {"name", "野猪"}, {"url", "boar"}, {"hp", 1}, {"atk", enemies.attack}, {"act", parseOrThrow(enemies.acts)}};
    EducationData::Instance()->abilityUnitConfigRoot()->configs[id] =
        DictionaryConvert::makeConfig<AbilityUnitConfig>(id, kind);

    const Dictionary trip{{"type", "Battle"},
                          {"url", "tripBattle"},
                          {"enemy", std::vector{id}},
                          {"count", enemies.count},
                          {"hpRate", std::vector<double>(enemies.count, enemies.health)},
                          {"atkRate", std::vector<double>(enemies.count, 1)}};
    // Added after the defaults above, so that a test can extend the trip's record.
    DictionaryConvert::addEntriesFromDictionary(trip, json(enemies.trip));
    return DictionaryConvert::makeConfig<TripConfig_Battle>(id, trip)->getTrigData();
}

void FightTest::startFight(const Enemies& enemies) {
    const Ref<TripData> trip = makeTrip(enemies);
    trip->tryUnlock();
    // As a node of the map, so that the run goes on once it is won.
    trip->setNextTripDataList(run->currentTripData()->nextTripDataList);
    run->tryEnterTripStay(trip);
    fight = TripObject_Battle::Instance();
    // A copy of the line as it stands now, so enemy(1) means the same unit after the first one has
    // died.
    enemyLine = fight->enemyList;
    fight->onPrepareDealAction.add(run.get(), [this] { dealPlacements(); });
    // With no enemies there is no roll to wait for, so an empty line ends the wait as well.
    waitUntil([this] { return fight->isInWaitToRollState() || enemyLine.empty(); });
}

int FightTest::definePiece(std::string_view record) {
    const int id = nextConfigId++;
    Dictionary members{{"name", "短剑"}, {"url", "pieceShortSword"}};
    DictionaryConvert::addEntriesFromDictionary(members, json(record));
    CardConfigRoot* root = EducationData::Instance()->cardConfigRoot();
    // The config is stored in the root before its actions are refreshed, as the refresh is handed
    // that root.
    root->configs[id] = DictionaryConvert::makeConfig<CardConfig>(id, members);
    root->configs[id]->refreshActionConfig(root);
    return id;
}

CardData* FightTest::place(int cardId, int x, int y, int level) {
    return place(Staging::piece(cardId, level), x, y);
}

// The card goes into the bag at once but onto its cell only at the next deal, so call this before
// the round in which it should act.
CardData* FightTest::place(CardData* card, int x, int y) {
    heroData->addCard(card, false);
    placements.push_back({card, {x, y}});
    return card;
}

CardData* FightTest::give(int cardId, int level) {
    const Ref<CardData> card = Staging::piece(cardId, level);
    heroData->addCard(card, false);
    return card;
}

// Placements are kept, but they do nothing once their cards have left the bag. Locked cells are
// cleared too.
void FightTest::clearPieces() {
    for (const auto& each : fight->getAllLattices(/*containLock=*/true)) {
        for (const auto& piece : each->getCardUnits())
            each->removeCardUnitByStop(piece);
        each->canDealObject->clear();
    }
    heroData->cardDataList.clear();
    heroData->resetByStart();
}

void FightTest::dealPlacements() {
    for (const Placement& each : placements) {
        LatticeObject* target = cell(each.cell.x, each.cell.y);
        // Skips a card that is no longer in the bag and a cell that is already taken, so a
        // placement never puts a second piece on a cell.
        if (contains(heroData->cardDataList, each.card) && !target->hasCardUnit())
            hero()->tryDealCard(target, AppearType::Normal, each.card, 0);
    }
}

// Waits for the state to be entered, not for the fight to be in it. If the fight already stands in
// that state, it plays on to the next time, which is what lets playRounds repeat the same call.
void FightTest::playUntil(int state) {
    const auto watcher = create<Object>();
    bool reached = false;
    // Remembers that the state was entered, since the fight may have moved on before the next
    // check.
    fight->onStateChangeAction.add(watcher.get(), [&] { reached = reached || fight->baseState() == state; });
    try {
        driver->waitUntil(
            "state " + std::to_string(state) + " of the fight",
            [&] {
                fight->tryLeaveWaitToRollState();
                return reached;
            },
            RoundPatience);
    } catch (const PlaytestFailure& failure) {
        // The listener refers to locals of this method, so it has to go on the failing way out as
        // well as on the normal one.
        fight->onStateChangeAction.removeAll(watcher.get());
        throw PlaytestFailure(failure.what() + (", which is in state " + std::to_string(fight->baseState())));
    }
    fight->onStateChangeAction.removeAll(watcher.get());
}

void FightTest::playRounds(int rounds) {
    for (int i = 0; i < rounds; ++i)
        playUntil(Status::HeroCheck);
}

// Gives up after 40 rounds of 90 game seconds each, 3600 in all. The listed windows are closed
// only in the PrepareOver state, where they would otherwise hold up the end.
void FightTest::playToEnd() {
    constexpr float MostRounds = 40;
    waitUntil(
        [this] {
            fight->tryLeaveWaitToRollState();
            if (fight->baseState() == Status::PrepareOver)
                for (const char* name : {"TripBattleResultUI", "SelectTempRelicUI", "SelectBossRewardUI"})
                    if (BaseUI* window = Driver::window(name))
                        window->closeUI();
            return fight->isOver;
        },
        MostRounds * RoundPatience);
}

void FightTest::expectFightIsFreed() {
    // These handles do not keep their objects alive and turn null when the objects go. They are
    // collected first, because the fight can no longer be asked once it has been let go.
    std::vector<Handle<Object>> parts{fight, fight->hero, fight->getLattice(0, 0)};
    appendAll(parts, enemyLine);
    fight = nullptr;
    enemyLine.clear();
    // Leaves a moment for releases that do not happen at once.
    wait(1);
    for (const Object* part : parts)
        EXPECT_FALSE(part) << part->className() << " outlives its fight";
}

// A dead piece can still be in the cell's list, so the first living one is looked for.
CardUnit* FightTest::pieceAt(int x, int y) const {
    return firstWhere(cell(x, y)->cardUnitList, [](CardUnit* piece) { return !piece->isDeath(); });
}

float FightTest::damageDealt() const {
    float total = 0;
    for (const auto& record : fight->damageDataList)
        total += record->value;
    return total;
}
