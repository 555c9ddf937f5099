#pragma once

#include "playtest/Driver.h"

class BattleObject;
class CardAffixesData;
class CardData;
class ChapterRecordData;
class EnableTestUI;
class CardGroupConfig;
class RelicData;
class StartUI;
class TripObject_Battle;

/// Short cuts to the situations that the gallery and the tests start from, on a booted game.
namespace Staging {

inline constexpr int EndlessChapter = 4, FirstRoadChapter = 5;
/// The ids of the shipped stops.
inline constexpr int Campfire = 4, Shop = 5, Adventure = 9, Bet = 10, DevilShop = 15, NewGround = 16;
inline constexpr int Upgrade = 6, Altar = 7, Enchant = 11, Affixes = 12, Merge = 13, Sell = 14, Missions = 17;
inline constexpr int Delete = 18, Evolve = 20;

/// Goes to the main menu, past the narration and the guide.
void openMenu(Driver& driver);
/// Puts the tabbed start screen in the main menu's place.
StartUI* openTabbedMenu(Driver& driver);
/// Opens the cheat panel and keeps it from closing itself.
EnableTestUI* openCheats();
/// As after many runs: every character met, every build unlocked, every enemy beaten and the normal mode won.
void meetEverything();
/// Puts a finished run in the history, with that many different pieces and relics.
ChapterRecordData* recordRun(int runNumber, int floor, int pieceCount, int relicCount);
/// Puts a player at the end of the leaderboard, as if the server had sent them.
void addRival(const std::string& name, int floor, const std::string& avatarAddress = {});
void buyEveryTalent();
/// Unlocks a build and chooses it for the runs to come.
CardGroupConfig* chooseBuild(int id);
/// Starts a run past the narration and the guide, and waits for its map.
BattleObject* startRun(Driver& driver, int chapterId = FirstRoadChapter);
/// Enters the first fight of the running chapter, starting one if need be, and waits for the roll.
TripObject_Battle* startFight(Driver& driver);
/// The fight with the most controls: one of an Endless run that is past its first boss. No run may be under way.
TripObject_Battle* startEndlessFight(Driver& driver);
/// Enters a stop of that kind as if it were next on the running chapter's map, starting a run if need be.
BattleObject* visitStop(Driver& driver, int tripId);

/// New things of the shipped content, which nobody owns yet.
Ref<CardData> piece(int id, int level = 1);
Ref<RelicData> relic(int id);
Ref<CardAffixesData> mark(int id);

} // namespace Staging
