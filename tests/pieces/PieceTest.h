/*
 * Gives piece tests a small, fixed set of types in place of the game's own content, so that
 * changes to the content cannot move the expected numbers. SetUp puts the two config roots in
 * place, and the helpers look types up in them by id and make pieces or marks from them. They
 * therefore work only once SetUp has run.
 */
#pragma once

#include "engine/io/Json.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "root/ModuleHandlers.h"
#include "support/GameTest.h"

/// Pieces outside any run, of a handful of types. Their texts have no translation, so they read as written.
class PieceTest : public EngineTest {
protected:
    // The base class goes first, and the small configs then replace whatever roots the handlers
    // held.
    void SetUp() override {
        EngineTest::SetUp();
        // The numbers in a value list belong to levels, starting at level 1: a Sword hits for 4,
        // then 10, then 30. The Clock acts only on every third round, which gives tests a counter
        // to watch. The Giant unlocks at level 3, above the default level of piece().
        loadCards(R"({"config": {
            "1": {"name": "Sword", "tag": ["soldier"], "weight": 5, "action": [
                {"type": "Atk", "value": [4, 10, 30], "condition": {"type": "Order"}, "desc": "Hits for {value}"}]},
            "2": {"name": "Clock", "desc": "Ticks", "value": 3, "action": [
                {"type": "AddCoin", "value": [1], "condition": {"type": "Order", "triggerRound": 3}}]},
            "3": {"name": "Giant", "unlockLevel": 3, "canMergeWithOther": true}}})");
        CardAffixesConfigHandler::Instance()->configRoot =
            DictionaryConvert::makeConfig<CardAffixesConfigRoot>(json(R"({"config": {
            "7": {"action": [{"type": "Cure", "value": [1, 2, 3], "desc": "Heals {value}",
                              "condition": {"type": "Order", "triggerRound": 2}}]},
            "8": {"action": [{"type": "Move", "condition": {"type": "Order"}, "desc": "Moves"}]}}})"));
    }

    static Dictionary json(std::string_view text) { return Json::parse(text).dictionary(); }
    // Replaces the whole set of types rather than adding to it, so a test that calls this must
    // name every type it needs.
    static void loadCards(std::string_view text) {
        CardDataHandler::Instance()->configRoot = DictionaryConvert::makeConfig<CardConfigRoot>(json(text));
    }
    static CardConfig* type(int cardId) { return CardConfigRoot::loaded()->getConfig(cardId); }
    static Ref<CardData> piece(int cardId, int level = 1) { return type(cardId)->getCardData(level); }
    static CardAffixesConfig* affix(int affixId) { return CardAffixesConfigRoot::loaded()->getConfig(affixId); }
    // A mark is the affix as carried by one piece, with its own level and counters, while affix()
    // gives the shared config behind it.
    static Ref<CardAffixesData> mark(int affixId) { return affix(affixId)->getAffixesData(); }
};
