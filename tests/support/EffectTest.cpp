/*
 * Turns a board drawn as text into pieces in a real fight, and turns what they do back into text.
 * SetUp redefines the pieces behind the letters and starts a fight with two enemies. setScene then
 * clears the fight, lets the deal pass, places the drawn pieces and notes how things stand;
 * playPhase lets them act and reports the differences. Hits reach that report through newHits,
 * which a listener on the fight fills.
 */
#include "support/EffectTest.h"

#include "foundation/StringConvert.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardConfigRoot.h"
#include "root/ModuleHandlers.h"

#include <fmt/ranges.h>

namespace {

/// A piece's id is the position of its letter.
constexpr std::string_view PieceLetters = ".SDCTFBXA";
constexpr float SceneEnemyHealth = 1000;
constexpr auto SwordAttack = R"("type": "Atk", "value": [10, 20, 30])";

// The dot takes position 0, so ids run from 1 for S to 8 for A. A character that is not in the
// list gives -1.
int idOfLetter(char letter) {
    return static_cast<int>(PieceLetters.find(letter));
}

// Replaces the loaded config under the letter's id. setScene uses this to give A and X a new
// effect for each scene, before it makes their cards.
void defineLetter(char letter, const std::string& tag, const List& effects, int counter = 0) {
    Dictionary record{{"name", "短剑"}, {"url", "pieceShortSword"}, {"action", effects}, {"value", counter}};
    if (!tag.empty())
        record["tag"] = std::vector{tag};
    CardConfigRoot::loaded()->configs[idOfLetter(letter)] =
        DictionaryConvert::makeConfig<CardConfig>(idOfLetter(letter), record);
}

// Sorted, so that the text does not depend on the order of the pieces. Level 1 is left out: a
// level 2 sword reads S2, a level 1 sword S. An id beyond the letters throws.
std::string describeCards(const Refs<CardData>& cards) {
    std::vector<std::string> names;
    for (const auto& card : cards)
        names.push_back(PieceLetters.at(card->config->id) + (card->level() > 1 ? std::to_string(card->level()) : ""));
    std::ranges::sort(names);
    return fmt::format("{}", fmt::join(names, " "));
}

} // namespace

void EffectTest::SetUp() {
    FightTest::SetUp();
    const auto only = [](const std::string& effect) { return List{Value(effectJson(effect))}; };
    defineLetter('S', "soldier", only(SwordAttack));
    defineLetter('B', "sniper", only(R"("type": "Fire", "value": [10, 20, 30])"));
    defineLetter('D', "shield", only(R"("type": "AddHeroDefence", "value": [5, 9])"));
    defineLetter('C', "chest", {}, 4);
    defineLetter('T', "",
                 only(R"("type": "AddCoin", "value": [7], "condition": {"type": "Order", "triggerRound": 2})"));
    defineLetter('F', "pig", only(R"("type": "AddFood", "value": [4])"));

    const Dictionary affix{{"action", only(R"("type": "AddCoin", "value": [3])")}};
    CardAffixesConfigRoot::loaded()->initialize({{"config", Dictionary{{"1", affix}}}});

    run->setSkipAnimation(GetParam());
    startFight({.health = SceneEnemyHealth, .count = 2});
    heroData->cardDealPool = {card('S')};
    // Repeated after each deal, not done once for the fight.
    fight->onAfterCardDealAction.add(run.get(), [this] { ruleOutCriticals(); });
    fight->onCardAtkAbilityUnitAction.add(run.get(),
                                          [this](UnitHurtParameters* hit) { newHits.push_back(hit->count); });
}

void EffectTest::ruleOutCriticals() {
    for (const auto& each : fight->getAllLattices(true))
        each->criticalRateObj->set("test", -1);
}

// The scenes share one fight, and setScene puts it back in order between them. The trace names the
// scene that failed.
void EffectTest::expectScenes(const std::vector<Scene>& scenes) {
    for (const Scene& scene : scenes) {
        SCOPED_TRACE(scene.effect + " on " + scene.board);
        setScene(scene.effect, scene.board);
        EXPECT_EQ(playPhase(), scene.outcome);
    }
}

void EffectTest::expectReadings(const std::vector<Reading>& readings) {
    for (const Reading& reading : readings) {
        SCOPED_TRACE(reading.effect + " on " + reading.board);
        setScene(reading.effect, reading.board);
        // The reading is taken after the pieces have acted, so it sees the state they leave
        // behind.
        playPhase();
        EXPECT_FLOAT_EQ(reading.read(), reading.expected);
    }
}

// Coins and food are not reset, because playPhase reports them as differences.
void EffectTest::clearFight() {
    clearPieces();
    // Below the maximum of 100, so that healing has room to show.
    heroData->setCurrentHp(80);
    for (int index : {0, 1}) {
        enemyData(index)->setLife(3);
        enemyData(index)->setCurrentHp(SceneEnemyHealth);
    }
}

void EffectTest::setScene(const std::string& effect, const std::string& board) {
    clearFight();
    // The bag is empty during this deal and the drawn pieces go down after it, so the deal does
    // not place them elsewhere.
    playDeal();
    defineLetter('A', "wolf", {Value(effectJson(effect))});
    defineLetter('X', "wolf", {Value(effectJson(SwordAttack)), Value(effectJson(effect))});

    std::vector<std::vector<std::string>> rows;
    int width = 0;
    for (const std::string& row : StringConvert::split(board, '/')) {
        rows.push_back(StringConvert::split(StringConvert::trim(row), ' '));
        width = std::max(width, countOf(rows.back()));
    }

    // Taken before the pieces go down, so that coins, food or health gained by placing them count
    // as changes.
    before = standing();
    Refs<CardData> drawn;
    for (int row = 0; row < countOf(rows); ++row) {
        for (int column = 0; column < countOf(rows[row]); ++column) {
            const std::string& name = rows[row][column];
            if (name == ".")
                continue;
            drawn.push_back(card(name[0], name.size() > 1 ? name[1] - '0' : 1));
            // The expected board comes from the drawing, not from the fight, so a piece that is
            // added or changed by the placing itself shows up as a change.
            before.board = describeCards(drawn);
            // Centres the drawing on cell 0, 0 with y pointing up. With three columns and two
            // rows, the middle of the first row lands on x = 1 - 1 = 0 and y = 1 - 0 = 1, and the
            // second row on y = 0.
            cell(column - width / 2, countOf(rows) / 2 - row)
                ->addCardUnitByStart(hero(), drawn.back(), {}, AppearType::Normal);
        }
    }
}

std::string EffectTest::playPhase() {
    playPieces();
    // Takes the hits collected so far and leaves the collector empty for the next phase.
    hits = std::exchange(newHits, {});
    std::ranges::sort(hits);
    const Standing now = standing();

    std::vector<std::string> changes;
    // Trimming removes the blank left by an empty amount, so a board that has lost its last piece
    // reads just "board".
    const auto tell = [&changes](bool hasChanged, const char* what, const auto& amount) {
        if (hasChanged)
            changes.emplace_back(StringConvert::trim(fmt::format("{} {}", what, amount)));
    };
    tell(!hits.empty(), "hits", fmt::format("{}", fmt::join(hits, " ")));
    // Told as the full amount and not as a difference, because Standing does not hold the defence.
    tell(hero()->defence() != 0, "shield", hero()->defence());
    tell(now.health != before.health, "health", now.health - before.health);
    tell(now.coins != before.coins, "coins", now.coins - before.coins);
    tell(now.food != before.food, "food", now.food - before.food);
    tell(now.board != before.board, "board", now.board);
    tell(now.bag != before.bag, "bag", now.bag);
    // A second call without a new scene then reports only what has changed since this one.
    before = now;
    return fmt::format("{}", fmt::join(changes, ", "));
}

EffectTest::Standing EffectTest::standing() const {
    return {heroData->currentHp(), heroData->coinCount(), heroData->foodCount(), describeBoard(),
            describeCards(heroData->cardDataList)};
}

std::string EffectTest::describeBoard() const {
    Refs<CardData> cards;
    for (const auto& piece : fight->getAllCardUnits())
        cards.push_back(piece->cardData);
    return describeCards(cards);
}

Dictionary EffectTest::effectJson(const std::string& effect) {
    // The dictionary is a handle to shared entries, so the next line can add the effect's members
    // although it is const.
    const Dictionary members = json(R"({"targetType": "Range", "condition": {"type": "Order"}})");
    DictionaryConvert::addEntriesFromDictionary(members, json("{" + effect + "}"));
    return members;
}

Ref<CardBaseActConfig> EffectTest::effectConfig(const std::string& effect) {
    return CardBaseActConfig::build(effectJson(effect));
}

Ref<CardData> EffectTest::card(char letter, int level) {
    return Staging::piece(idOfLetter(letter), level);
}

Ref<CardAffixesData> EffectTest::coinMark() {
    // The id under which SetUp registers its affix.
    return Staging::mark(1);
}

// Compares config ids, so pieces of any level match. No match gives an empty list, on which
// pieceOf throws.
Refs<CardUnit> EffectTest::piecesOf(char letter) const {
    return filtered(fight->getAllCardUnits(),
                    [letter](CardUnit* piece) { return piece->cardConfig()->id == idOfLetter(letter); });
}
